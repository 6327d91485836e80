import { useEffect, useRef } from 'react';
import type { View } from 'react-native';
import type { UseWheel } from './types';

export const useWheel: UseWheel = (onTurn) => {
  const area = useRef<View>(null);
  const latest = useRef(onTurn);
  latest.current = onTurn;
  useEffect(() => {
    const element = area.current as unknown as HTMLElement | null;
    const turn = (event: WheelEvent) => latest.current(event.deltaY);
    element?.addEventListener('wheel', turn, { passive: true });
    return () => element?.removeEventListener('wheel', turn);
  }, []);
  return area;
};
