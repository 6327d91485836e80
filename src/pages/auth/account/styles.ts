import { StyleSheet } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';

/** The pages around the bound number look alike. */
export const phonePage = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundPage },
  caption: { marginTop: px(15), marginHorizontal: px(15), fontSize: px(12), color: colors.textMuted },
  card: { margin: px(15), borderRadius: px(10), backgroundColor: colors.ground },
  button: { marginTop: px(36), marginHorizontal: px(40) },
});
