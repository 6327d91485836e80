/*
 * Listens for the wheel on the view from mount to unmount and passes on each `deltaY`.
 */
import { useEffect, useRef } from 'react';
import type { View } from 'react-native';
import type { UseWheel } from './types';

export const useWheel: UseWheel = (onTurn) => {
  const area = useRef<View>(null);
  const latest = useRef(onTurn);
  // The effect runs once, so its listener would otherwise keep calling the first render's
  // `onTurn`.
  latest.current = onTurn;
  useEffect(() => {
    const element = area.current as unknown as HTMLElement | null;
    const turn = (event: WheelEvent) => {
      // A strip in the area would turn along with it.
      event.stopPropagation();
      latest.current(event.deltaY);
    };
    // Capturing lets this run before the listeners of elements inside.
    element?.addEventListener('wheel', turn, { passive: true, capture: true });
    return () => element?.removeEventListener('wheel', turn, { capture: true });
  }, []);
  return area;
};
