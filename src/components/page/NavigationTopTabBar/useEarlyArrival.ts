import type { MaterialTopTabBarProps } from '@react-navigation/material-top-tabs';
import { useLatest } from 'ahooks';
import { useEffect, useLayoutEffect, useRef } from 'react';
import { hasNativeDriver } from '@/platform/animation';

/** In pages: nobody sees what is left to go. */
const SETTLED = 0.01;

/**
 * After a swipe, the browser's pager names the new tab only when its spring has come to rest, almost a second after the
 * tab stands there. This names it on arrival.
 */
export function useEarlyArrival(
  { state: { index }, position }: Pick<MaterialTopTabBarProps, 'state' | 'position'>,
  arrive: (index: number) => void,
) {
  const latest = useLatest({ index, arrive });
  /** Where the pager stands, in pages. */
  const place = useRef(index);
  /** A pressed tab is focused at once, and the pager passes others on its way there. */
  const isOnWay = useRef(false);

  useLayoutEffect(() => {
    isOnWay.current = Math.abs(place.current - index) > SETTLED;
  }, [index]);
  useEffect(() => {
    if (hasNativeDriver) return;
    const id = position.addListener(({ value }) => {
      place.current = value;
      const nearest = Math.round(value);
      if (Math.abs(value - nearest) > SETTLED) return;
      if (nearest === latest.current.index) isOnWay.current = false;
      else if (!isOnWay.current) latest.current.arrive(nearest);
    });
    return () => position.removeListener(id);
  }, [position, latest]);
}
