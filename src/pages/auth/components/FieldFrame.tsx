/*
 * Gives input fields a common rounded frame with a blurred picture behind their content, and a
 * text style that makes an input fill it. The picture is placed absolutely and takes no room in
 * the row; a caller's `style` comes after the frame's own and can override it.
 */
import type { ReactNode } from 'react';
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import background from '../assets/kongbai.png';

interface Props {
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A field of the orange pages; what it holds stands in a row. */
export const FieldFrame = ({ style, children }: Props) => (
  <View style={[styles.frame, style]}>
    <Image source={background} blurRadius={10} style={styles.background} />
    {children}
  </View>
);

/** For the input inside. */
export const fieldInput = {
  flex: 1,
  minWidth: 0,
  height: '100%',
  padding: 0,
  fontSize: px(16),
  color: colors.textOnDark,
} as const;

/**
 * `overflow: 'hidden'` cuts the picture to the rounded corners.
 */
const styles = StyleSheet.create({
  frame: {
    width: px(290),
    height: px(50),
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: px(22),
    borderRadius: px(28),
    borderWidth: px(2),
    borderColor: colors.textOnDark,
    overflow: 'hidden',
  },
  background: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
});
