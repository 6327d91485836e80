import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Tap } from '@/platform/tap';

interface CardRowProps {
  isFirst: boolean;
  isLast: boolean;
  /** Without it the row is no button. */
  onPress?: () => void;
  /** What a button is called; without one, by its texts. */
  label?: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** One row of a list whose rows form a single rounded card. */
export function CardRow({ isFirst, isLast, onPress, label, style, children }: CardRowProps) {
  const rowStyle = [styles.row, isFirst && styles.first, isLast && styles.last, style];
  if (!onPress) return <View style={rowStyle}>{children}</View>;
  return (
    <Tap role="button" aria-label={label} style={rowStyle} onPress={onPress}>
      {children}
    </Tap>
  );
}

const styles = StyleSheet.create({
  row: {
    paddingHorizontal: px(15),
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: colors.ground,
  },
  first: { borderTopLeftRadius: px(10), borderTopRightRadius: px(10) },
  last: { borderBottomLeftRadius: px(10), borderBottomRightRadius: px(10) },
});
