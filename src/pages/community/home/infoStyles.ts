import { StyleSheet } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';

/** Of the sections on a community's own colour. */
export const infoStyles = StyleSheet.create({
  section: { marginTop: px(30) },
  title: { fontSize: px(16), lineHeight: px(22), fontWeight: 'bold', color: colors.textOnDark },
  missing: { marginTop: px(12), fontSize: px(13), lineHeight: px(20), color: colors.textOnDarkSoft },
  band: { borderRadius: px(10), backgroundColor: 'rgba(0, 0, 0, 0.1)' },
});
