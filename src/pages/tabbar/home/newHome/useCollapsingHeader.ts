import { useEffect, useMemo, useRef } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import {
  cancelAnimation,
  clamp,
  interpolate,
  useAnimatedReaction,
  useAnimatedStyle,
  useDerivedValue,
  useSharedValue,
  withDecay,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import type { FeedScroll } from './contexts';
import { headerHeight } from './sizes';

/** Pulled down this far, the feed stays so for a moment. */
const HOLD = 60;
const MOST_PULL = 200;
const HOLD_MS = 2000;
const RETURN = { duration: 200 };
const STICK = { duration: 300 };
const WHEEL = { duration: 60 };
/** Sideways movements belong to the carousels on the header. */
const DIRECTION_DISTANCE = 10;

/** The feed's header: it goes up with the lists, and can itself be dragged up, and down beyond its place. */
export function useCollapsingHeader() {
  const translationY = useSharedValue(0);
  const outTranslateY = useSharedValue(0);
  const onHeaderActive = useSharedValue(false);
  const drivingList = useSharedValue(0);
  const clampedTranslateY = useDerivedValue(() => clamp(translationY.value, 0, headerHeight));
  const refreshTranslateY = useDerivedValue(() => clamp(outTranslateY.value, 0, MOST_PULL));
  const start = useSharedValue({ collapse: 0, pull: 0 });

  const holdTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const endHold = () => {
    holdTimer.current = undefined;
  };
  const refreshHandler = () => {
    if (holdTimer.current) return;
    holdTimer.current = setTimeout(() => {
      outTranslateY.value = withTiming(0, RETURN, () => scheduleOnRN(endHold));
    }, HOLD_MS);
  };
  useEffect(() => () => clearTimeout(holdTimer.current), []);
  // A finger that still moves when the hold ends pulls the feed down again, which begins the next hold.
  useAnimatedReaction(
    () => outTranslateY.value,
    (pull) => {
      if (pull >= HOLD) scheduleOnRN(refreshHandler);
    },
  );

  const drag = useMemo(
    () =>
      Gesture.Pan()
        .activeOffsetY([-DIRECTION_DISTANCE, DIRECTION_DISTANCE])
        .failOffsetX([-DIRECTION_DISTANCE, DIRECTION_DISTANCE])
        .onStart(() => {
          start.value = { collapse: clampedTranslateY.value, pull: refreshTranslateY.value };
          onHeaderActive.value = true;
        })
        .onUpdate(({ translationY: dy }) => {
          translationY.value = start.value.collapse - dy;
          outTranslateY.value = start.value.pull + dy;
        })
        .onEnd(({ velocityY }) => {
          outTranslateY.value = outTranslateY.value > HOLD ? withSpring(HOLD) : withTiming(0, RETURN);
          translationY.value = withDecay({ velocity: -velocityY }, (isFinished) => {
            if (isFinished) onHeaderActive.value = false;
          });
        }),
    [translationY, outTranslateY, onHeaderActive, clampedTranslateY, refreshTranslateY, start],
  );

  /** The header is on its way out; a list can't hold it back. */
  const sticking = useRef<object>(undefined);
  const scroll = useMemo((): FeedScroll => {
    const stickHeader: FeedScroll['stickHeader'] = (callback) => {
      const thisStick = {};
      const end = (isFinished: boolean) => {
        if (sticking.current === thisStick) sticking.current = undefined;
        callback?.(isFinished);
      };
      sticking.current = thisStick;
      onHeaderActive.value = true;
      translationY.value = withTiming(headerHeight, STICK, (isFinished) => {
        // Whatever ended it early moves the header now.
        if (isFinished) onHeaderActive.value = false;
        scheduleOnRN(end, !!isFinished);
      });
    };
    const takeOver: FeedScroll['takeOver'] = (list) => {
      drivingList.value = list;
      if (sticking.current) return;
      cancelAnimation(translationY);
      onHeaderActive.value = false;
    };
    return {
      translationY,
      clampedTranslateY,
      outTranslateY,
      onHeaderActive,
      drivingList,
      stickHeader,
      takeOver,
    };
  }, [translationY, clampedTranslateY, outTranslateY, onHeaderActive, drivingList]);

  /** Moves the header by a turn of the mouse's wheel. */
  const turnWheel = (distance: number) => {
    onHeaderActive.value = true;
    const target = clamp(clampedTranslateY.value + distance, 0, headerHeight);
    translationY.value = withTiming(target, WHEEL, (isFinished) => {
      if (isFinished) onHeaderActive.value = false;
    });
  };

  const headerStyle = useAnimatedStyle(() => ({
    transform: [{ translateY: -clampedTranslateY.value }],
  }));
  const feedStyle = useAnimatedStyle(() => ({
    transform: [{ translateY: interpolate(refreshTranslateY.value, [0, 20, 61], [0, 20, 60]) }],
  }));
  return { scroll, drag, turnWheel, headerStyle, feedStyle };
}
