import { useMemoizedFn } from 'ahooks';
import { useEffect, useMemo, useRef, useState } from 'react';
import { clamp, useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { scheduleOnRN } from 'react-native-worklets';
import { px } from '@/fe-design/px';
import { deviceHeight } from '@/fe-design/screen';
import { sheetStops, stopAfter } from './sheetStops';

const SPRING = { damping: 32, stiffness: 260, mass: 1 };
/** Beyond the foot of the screen by so much, its shadow has gone too. */
const AWAY = 40;
const FLOATING_FROM = px(250);
const RISE_AFTER_MS = 1000;
/** Shown, risen, and then moved by the user: from now on the middle is no place to rest. */
const LAST_REPORT = 3;

/** The sheet over a community's page: it rises by itself once, and then rests low or at the top. */
export function useTabSheet() {
  const pageHeight = deviceHeight - useSafeAreaInsets().top;
  const [hasMiddle, setHasMiddle] = useState(false);
  const [position, setPosition] = useState(0);
  const [isAway, setIsAway] = useState(false);
  const reports = useRef(1);
  const rising = useRef<ReturnType<typeof setTimeout>>(undefined);

  const stops = useMemo(() => sheetStops(pageHeight, hasMiddle), [pageHeight, hasMiddle]);
  const highest = stops.at(-1) ?? 0;
  const height = isAway ? -AWAY : (stops[position] ?? 0);
  const isAtTop = height === highest;

  const shown = useSharedValue(height);
  /** Every upright movement on the sheet moves it, unless it stands at the top. */
  const isLow = useSharedValue(!isAtTop);
  /** The height at which a drag found the sheet. */
  const start = useSharedValue<number | undefined>(undefined);
  useEffect(() => {
    isLow.value = !isAtTop;
    shown.value = withSpring(height, SPRING);
  }, [height, isAtTop, isLow, shown]);
  useEffect(() => () => clearTimeout(rising.current), []);

  const moveTo = useMemoizedFn((next: number) => {
    if (next === position) {
      shown.value = withSpring(height, SPRING);
      return;
    }
    reports.current += 1;
    const isLastOfThree = hasMiddle && reports.current === LAST_REPORT;
    if (isLastOfThree) setHasMiddle(false);
    setPosition(isLastOfThree ? Math.min(next, 1) : next);
  });

  /** A community has arrived. One with something to show lets its picture be seen before the sheet rises. */
  const present = useMemoizedFn((hasContent: boolean) => {
    clearTimeout(rising.current);
    setHasMiddle(hasContent);
    if (!hasContent) return;
    setPosition(0);
    rising.current = setTimeout(() => moveTo(1), RISE_AFTER_MS);
  });
  const pressHandle = useMemoizedFn(() => {
    if (!hasMiddle || position === 0) return moveTo(1 - position);
    setHasMiddle(false);
    setPosition(1);
  });
  const leave = useMemoizedFn(() => setIsAway(true));
  const comeBack = useMemoizedFn(() => {
    setIsAway(false);
    setPosition(hasMiddle ? 1 : 0);
  });

  /** For what is dragged within the sheet. */
  const drag = useMemo(
    () => ({
      onMove: (distance: number) => {
        'worklet';
        start.value ??= shown.value;
        shown.value = clamp(start.value - distance, stops[0] ?? 0, highest);
      },
      onRelease: () => {
        'worklet';
        const from = start.value ?? shown.value;
        start.value = undefined;
        scheduleOnRN(moveTo, stopAfter(from, shown.value, stops));
      },
      onCancel: () => {
        'worklet';
        start.value = undefined;
        scheduleOnRN(moveTo, stopAfter(shown.value, shown.value, stops));
      },
    }),
    [shown, start, stops, highest, moveTo],
  );

  const style = useAnimatedStyle(() => ({ transform: [{ translateY: highest - shown.value }] }), [highest]);
  // Low down there is no room for it beside the tabs.
  const mostRaised = highest - FLOATING_FROM;
  const floating = useAnimatedStyle(
    () => ({ transform: [{ translateY: -Math.min(highest - shown.value, mostRaised) }] }),
    [highest, mostRaised],
  );
  /** For what stands in the sheet; `floating` keeps something above the foot of the screen. */
  const context = useMemo(() => ({ isAtTop, isLow, drag, floating }), [isAtTop, isLow, drag, floating]);
  return { height: highest, style, isAtTop, context, present, pressHandle, leave, comeBack };
}

export type TabSheet = ReturnType<typeof useTabSheet>['context'];
