import { useLatest } from 'ahooks';
import { useEffect, useMemo } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import { clamp, useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { lightTheme } from '@/fe-design/theme';

interface Options {
  onFinishRating?: (rating: number) => void;
  size?: number;
  count?: number;
  rating?: number;
  /** Decimal places; with none, a part of a star counts as a whole one. */
  fractions?: number;
  ratingFillColor?: string;
}

/** What a bar of this width over stars of this size stands for. */
export function ratingOf(width: number, size: number, fractions: number): number {
  if (fractions === 0) return Math.ceil(width / size);
  const unit = 10 ** fractions;
  return Math.round((width / size) * unit) / unit;
}

/** The bar that fills the stars, and the drag that moves its end. */
export function useSwipeRating({
  onFinishRating,
  size = 40,
  count = 5,
  rating = count / 2,
  fractions = 2,
  ratingFillColor = lightTheme.colors.func200,
}: Options) {
  const width = useSharedValue(rating * size);
  const start = useSharedValue(0);
  const latest = useLatest({ onFinishRating, size, fractions });
  useEffect(() => {
    width.value = rating * size;
  }, [rating, size, width]);

  const handler = useMemo(() => {
    const finish = (end: number) => {
      const { onFinishRating: report, ...scale } = latest.current;
      report?.(ratingOf(end, scale.size, scale.fractions));
    };
    return Gesture.Pan()
      .onStart(() => {
        start.value = width.value;
      })
      .onUpdate(({ translationX }) => {
        width.value = clamp(start.value + translationX, 0, count * size);
      })
      .onEnd(() => scheduleOnRN(finish, width.value));
  }, [latest, start, width, count, size]);
  const primaryViewStyle = useAnimatedStyle(
    () => ({ width: width.value, height: size - 1, backgroundColor: ratingFillColor }),
    [size, ratingFillColor],
  );
  return { primaryViewStyle, handler };
}
