import { useMemoizedFn } from 'ahooks';
import { useEffect, useRef } from 'react';
import { useSharedValue, withTiming } from 'react-native-reanimated';

const SHOWN_MS = 2000;

/** A line under a question that grows to its parent's width and goes after two seconds. */
export function useHintLine() {
  const width = useSharedValue(0);
  const parentWidthRref = useRef<number>(undefined);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const errorCallback = useMemoizedFn(() => {
    if (typeof parentWidthRref.current !== 'number') return;
    width.value = withTiming(parentWidthRref.current);
    clearTimeout(timer.current);
    timer.current = setTimeout(() => {
      width.value = 0;
    }, SHOWN_MS);
  });
  return { width, parentWidthRref, errorCallback };
}
