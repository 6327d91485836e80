import { useEffect } from 'react';
import {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';

/** Turns a view clockwise without end while `active`; each turn takes `duration` ms. */
export function useRotation(active: boolean, duration = 1200) {
  const angle = useSharedValue(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new duration counts from the next start.
  useEffect(() => {
    if (active) angle.value = withRepeat(withTiming(360, { duration, easing: Easing.linear }), -1);
    return () => {
      cancelAnimation(angle);
      angle.value = 0;
    };
  }, [active]);
  const rotationStyle = useAnimatedStyle(() => ({ transform: [{ rotate: `${angle.value}deg` }] }));
  return { rotationStyle };
}
