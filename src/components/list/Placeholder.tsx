import { StyleSheet, View } from 'react-native';
import Animated, { css } from 'react-native-reanimated';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';

const shimmering = {
  animationName: css.keyframes({ from: { opacity: 0.5 }, to: { opacity: 1 } }),
  animationDuration: 1000,
  animationTimingFunction: 'ease-in-out',
  animationIterationCount: 'infinite',
  animationDirection: 'alternate',
} as const;

interface Shape {
  left: number;
  top: number;
  width: number;
  height: number;
  radius: number;
}

interface Props {
  width: number;
  height: number;
  shapes: readonly Shape[];
}

/** Shimmering shapes where content will be. */
export function Placeholder({ width, height, shapes }: Props) {
  return (
    <Animated.View style={[{ width, height }, shimmering]} aria-hidden>
      {shapes.map(({ radius, ...place }) => (
        <View key={`${place.left}_${place.top}`} style={[styles.shape, { borderRadius: radius, ...place }]} />
      ))}
    </Animated.View>
  );
}

/** A shape in design points; its corners are in points. */
export const shape = (left: number, top: number, width: number, height: number, radius: number): Shape => ({
  left: px(left),
  top: px(top),
  width: px(width),
  height: px(height),
  radius,
});

const styles = StyleSheet.create({ shape: { position: 'absolute', backgroundColor: colors.groundDisabled } });
