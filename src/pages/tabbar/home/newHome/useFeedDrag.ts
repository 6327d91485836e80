import { useContext, useMemo } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import { clamp, useSharedValue, withDecay, withSpring, withTiming } from 'react-native-reanimated';
import { useWheel } from '@/platform/wheel';
import { ScrollContext } from './scroll';
import { headerHeight, pullLimits } from './sizes';

const RETURN = { duration: 200 };
const WHEEL = { duration: 60 };
/** Sideways movements belong to the carousels and the tabs. */
const DIRECTION_DISTANCE = 10;

/** Scrolls the feed by what lies over its lists: a drag, up and down, or a mouse's wheel. */
export function useFeedDrag() {
  const { translationY, clampedTranslateY, listOffset, outTranslateY, onHeaderActive } =
    useContext(ScrollContext);
  const start = useSharedValue({ scrolled: 0, pull: 0, canPull: true });

  const drag = useMemo(
    () =>
      Gesture.Pan()
        .activeOffsetY([-DIRECTION_DISTANCE, DIRECTION_DISTANCE])
        .failOffsetX([-DIRECTION_DISTANCE, DIRECTION_DISTANCE])
        .onStart(() => {
          const scrolled = Math.max(clampedTranslateY.value, listOffset.value);
          const pull = clamp(outTranslateY.value, 0, pullLimits.most);
          start.value = { scrolled, pull, canPull: scrolled < headerHeight };
          onHeaderActive.value = true;
        })
        .onUpdate(({ translationY: dy }) => {
          translationY.value = start.value.scrolled - dy;
          if (start.value.canPull) outTranslateY.value = start.value.pull + dy;
        })
        .onEnd(({ velocityY }) => {
          outTranslateY.value =
            outTranslateY.value > pullLimits.hold ? withSpring(pullLimits.hold) : withTiming(0, RETURN);
          translationY.value = withDecay({ velocity: -velocityY }, (isFinished) => {
            if (isFinished) onHeaderActive.value = false;
          });
        }),
    [translationY, outTranslateY, onHeaderActive, clampedTranslateY, listOffset, start],
  );

  const wheelArea = useWheel((distance) => {
    onHeaderActive.value = true;
    const target = Math.max(0, Math.max(clampedTranslateY.value, listOffset.value) + distance);
    translationY.value = withTiming(target, WHEEL, (isFinished) => {
      if (isFinished) onHeaderActive.value = false;
    });
  });
  return { drag, wheelArea };
}
