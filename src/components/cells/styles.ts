import { StyleSheet } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';

/** How views lay out their children. */
export const flex = StyleSheet.create({
  flexSpaceBetween: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
  flexCenter: { flexDirection: 'row', justifyContent: 'center', alignItems: 'center' },
  flexRowCenter: { flexDirection: 'row', alignItems: 'center' },
  flexRow: { flexDirection: 'row', alignItems: 'flex-start' },
  flexRowWrap: { flexDirection: 'row', alignItems: 'center', flexWrap: 'wrap' },
  flexColumnCenter: { flexDirection: 'column', alignItems: 'center' },
  flexColumnSpaceBetween: { flexDirection: 'column', justifyContent: 'space-between' },
  flexColumn: { flexDirection: 'column', alignItems: 'flex-start' },
  flexEndSpaceBetween: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'flex-end' },
  flexEnd: { flexDirection: 'row', justifyContent: 'flex-end', alignItems: 'center' },
});

/** The fonts of titles. */
export const font = StyleSheet.create({
  font12Weight: { fontSize: px(12), fontWeight: 'bold', color: colors.text },
  font13Weight: { fontSize: px(13), fontWeight: 'bold', color: colors.text },
  font14Weight: textStyles.strong,
  font18Weight: { fontSize: px(18), fontWeight: 'bold', color: colors.text },
});
