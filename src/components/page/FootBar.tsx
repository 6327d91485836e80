import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button, type ButtonProps } from '@/components/form/Button';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';

/** Without the safe area below it. */
export const FOOT_BAR_HEIGHT = px(68);

interface FootBarProps {
  /** `FootButton`s, and what else belongs beside them. */
  children: ReactNode;
  /** It lies over the end of the page, whose content leaves it room. */
  isFloating?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The bar at the foot of a page, above the safe area, that holds what the page leads to. */
export function FootBar({ children, isFloating, style }: FootBarProps) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View
      style={[
        styles.bar,
        isFloating && styles.floating,
        { height: FOOT_BAR_HEIGHT + bottom, paddingBottom: bottom },
        style,
      ]}
    >
      {children}
    </View>
  );
}

/** A button that shares the bar's width with its neighbours. */
export const FootButton = ({ containerStyle, ...button }: ButtonProps) => (
  <Button {...button} containerStyle={[styles.button, containerStyle]} />
);

const styles = StyleSheet.create({
  bar: {
    paddingHorizontal: px(20),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: px(14),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
    backgroundColor: colors.ground,
  },
  floating: { position: 'absolute', right: 0, bottom: 0, left: 0 },
  button: { flex: 1 },
});
