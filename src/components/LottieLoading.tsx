import { memo, useEffect } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import { px, screenHeight, screenWidth } from '@/fe-design/screen';

const TURN_MS = 1100;

/** The looping loading animation: two dots that chase each other. Drawn by the app itself, so it costs no player. */
export function LoadingDots({ size }: { size: number }) {
  const turn = useSharedValue(0);
  useEffect(() => {
    turn.value = withRepeat(withTiming(1, { duration: TURN_MS, easing: Easing.inOut(Easing.quad) }), -1);
    return () => cancelAnimation(turn);
  }, [turn]);
  const turning = useAnimatedStyle(() => ({ transform: [{ rotate: `${turn.value * 360}deg` }] }));
  const dot = { width: size * 0.34, height: size * 0.34, borderRadius: size };
  return (
    <Animated.View style={[styles.dots, { width: size, height: size }, turning]}>
      <View style={[dot, { backgroundColor: '#FF8D1A' }]} />
      <View style={[dot, { backgroundColor: '#FFC48A' }]} />
    </Animated.View>
  );
}

/** The loading animation in the middle of a lightly dimmed screen. */
export function LottieLoading({ style }: { style?: StyleProp<ViewStyle> }) {
  return (
    <View style={[styles.screen, style]} role="progressbar" aria-label="加载中">
      <LoadingDots size={px(50)} />
    </View>
  );
}

export const Container = memo(LottieLoading);

const styles = StyleSheet.create({
  screen: {
    width: screenWidth,
    height: screenHeight,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0,0,0,0.2)',
  },
  dots: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
