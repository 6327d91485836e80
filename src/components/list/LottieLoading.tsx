import { memo } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import Animated, { css } from 'react-native-reanimated';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { screenHeight, screenWidth } from '@/fe-design/screen';

const turning = {
  animationName: css.keyframes({
    from: { transform: [{ rotate: '0deg' }] },
    to: { transform: [{ rotate: '360deg' }] },
  }),
  animationDuration: 1100,
  animationTimingFunction: 'ease-in-out',
  animationIterationCount: 'infinite',
} as const;

/** The looping loading animation: two dots that chase each other. */
export function LoadingDots({ size }: { size: number }) {
  const dot = { width: size * 0.34, height: size * 0.34, borderRadius: size };
  return (
    <Animated.View style={[styles.dots, { width: size, height: size }, turning]}>
      <View style={[dot, { backgroundColor: colors.brand }]} />
      <View style={[dot, { backgroundColor: '#FFC48A' }]} />
    </Animated.View>
  );
}

interface Props {
  /** What takes so long, in a dark box with the animation. */
  text?: string;
  style?: StyleProp<ViewStyle>;
}

/** The loading animation in the middle of a dimmed screen. */
export function LottieLoading({ text, style }: Props) {
  return (
    <View style={[styles.screen, style]} role="progressbar" aria-label={text ?? '加载中'}>
      <View style={text && styles.box}>
        <LoadingDots size={px(50)} />
        {text && <Text style={styles.text}>{text}</Text>}
      </View>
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
  box: {
    alignItems: 'center',
    gap: px(6),
    padding: px(20),
    borderRadius: px(12),
    backgroundColor: 'rgba(0, 0, 0, 0.7)',
  },
  text: { fontSize: px(14), color: colors.textOnDark },
  dots: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
