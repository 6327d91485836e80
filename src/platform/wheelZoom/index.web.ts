/*
 * Turns wheel events over the view into zoom factors for the newest `onZoom`.
 */
import { useEffect, useRef } from 'react';
import type { View } from 'react-native';
import type { UseWheelZoom } from './types';

const STEP = 0.0015;

export const useWheelZoom: UseWheelZoom = (onZoom) => {
  const area = useRef<View>(null);
  const latest = useRef(onZoom);
  latest.current = onZoom;
  useEffect(() => {
    const element = area.current as unknown as HTMLElement | null;
    const turn = (event: WheelEvent) => {
      event.preventDefault();
      // Opposite turns cancel out: a `deltaY` of -100 gives about 1.16, 100 about 0.86, and their
      // product is 1.
      latest.current(Math.exp(-event.deltaY * STEP));
    };
    // In a passive listener `preventDefault` would do nothing.
    element?.addEventListener('wheel', turn, { passive: false });
    return () => element?.removeEventListener('wheel', turn);
  }, []);
  return area;
};
