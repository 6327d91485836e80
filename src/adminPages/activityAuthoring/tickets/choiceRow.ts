import { StyleSheet } from 'react-native';
import { px } from '@/fe-design/px';

/** A field whose two choices stand below each other, the label beside the first. */
export const choiceRow = StyleSheet.create({
  row: { alignItems: 'flex-start' },
  label: { lineHeight: px(22) },
  choices: { flex: 1, gap: px(14) },
  choice: { minHeight: px(22), flexDirection: 'row', alignItems: 'center' },
});
