import { useEffect, useMemo, useRef } from 'react';
import {
  cancelAnimation,
  clamp,
  interpolate,
  useAnimatedReaction,
  useAnimatedStyle,
  useDerivedValue,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import type { FeedScroll } from './scroll';
import { headerHeight, pullLimits } from './sizes';

const HOLD_MS = 2000;
const RETURN = { duration: 200 };
const STICK = { duration: 300 };

/** Where the feed's header lies: it goes up with the lists, and can be pulled down beyond its place. */
export function useFeedScroll() {
  const translationY = useSharedValue(0);
  const outTranslateY = useSharedValue(0);
  const onHeaderActive = useSharedValue(false);
  const drivingList = useSharedValue(0);
  const listOffset = useSharedValue(0);
  const clampedTranslateY = useDerivedValue(() => clamp(translationY.value, 0, headerHeight));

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
      if (pull >= pullLimits.hold) scheduleOnRN(refreshHandler);
    },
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
      // A list that lies further up stays there.
      const target = Math.max(headerHeight, listOffset.value);
      translationY.value = withTiming(target, STICK, (isFinished) => {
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
      listOffset,
      stickHeader,
      takeOver,
    };
  }, [translationY, clampedTranslateY, outTranslateY, onHeaderActive, drivingList, listOffset]);

  const feedStyle = useAnimatedStyle(() => {
    const pull = clamp(outTranslateY.value, 0, pullLimits.most);
    return { transform: [{ translateY: interpolate(pull, [0, 20, 61], [0, 20, 60]) }] };
  });
  return { scroll, feedStyle };
}
