import { StyleSheet } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';

/** Of the lists in the sheet. */
export const listStyles = StyleSheet.create({
  list: { flex: 1, backgroundColor: colors.ground },
  empty: { justifyContent: 'flex-start', paddingTop: px(60) },
});
