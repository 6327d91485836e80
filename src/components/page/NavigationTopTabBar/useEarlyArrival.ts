import type { MaterialTopTabBarProps } from '@react-navigation/material-top-tabs';
import { useLatest } from 'ahooks';
import { useEffect, useRef } from 'react';
import { hasNativeDriver } from '@/platform/animation';

/** In pages: nobody sees what is left to go. */
const SETTLED = 0.01;

/**
 * After a swipe, the browser's pager names the new tab only when its spring has come to rest, almost a second after the
 * tab stands there. This names it on arrival.
 */
export function useEarlyArrival(
  { state, position }: Pick<MaterialTopTabBarProps, 'state' | 'position'>,
  arrive: (index: number) => void,
) {
  const latest = useLatest({ index: state.index, arrive });
  /** Where the movement began. A pressed tab is focused at once, so its movement ends on the focused one. */
  const origin = useRef(state.index);

  useEffect(() => {
    if (hasNativeDriver) return;
    const id = position.addListener(({ value }) => {
      const nearest = Math.round(value);
      if (Math.abs(value - nearest) > SETTLED) return;
      const focused = latest.current.index;
      if (nearest === focused) origin.current = focused;
      else if (origin.current === focused) latest.current.arrive(nearest);
    });
    return () => position.removeListener(id);
  }, [position, latest]);
}
