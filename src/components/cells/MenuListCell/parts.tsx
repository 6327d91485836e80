/*
 * Provides the pieces the rows share: the star of a required entry, the arrow of a link and the
 * row itself.
 */
import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';

/**
 * Placed absolutely, 7 design points left of its parent, so the text beside it does not shift.
 */
export const RequiredStar = () => <Text style={styles.star}>*</Text>;

export const Arrow = ({
  size,
  gap = px(5),
  isLittle,
}: {
  /**
   * In design points; px is applied below.
   */
  size: number;
  /**
   * Already converted, unlike size, so callers pass px(3) and not 3.
   */
  gap?: number;
  isLittle?: boolean;
}) => (
  <View style={{ marginLeft: gap }}>
    <Icon name={isLittle ? '$icon_common_back_white_little' : '$icon_common_back_white'} size={px(size)} />
  </View>
);

interface RowProps {
  title?: string;
  onPress?(): void;
  style: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A row that is a button only where pressing it does something. */
export function Row({ title, onPress, style, children }: RowProps) {
  // Without a handler no button role is announced to screen readers.
  if (!onPress) return <View style={style}>{children}</View>;
  return (
    <Pressable
      role="button"
      aria-label={title}
      style={({ pressed }) => [style, pressed && styles.pressed]}
      onPress={onPress}
    >
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  star: {
    position: 'absolute',
    left: -px(7),
    top: px(1),
    fontSize: px(14),
    fontWeight: '400',
    color: colors.alert,
  },
  pressed: { opacity: 0.85 },
});
