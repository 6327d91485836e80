import { useEffect, useRef } from 'react';
import type { UseEscapeKey } from './types';

/** The overlays that listen, the newest last: only that one closes. */
const listening: object[] = [];

export const useEscapeKey: UseEscapeKey = (onEscape) => {
  const latest = useRef(onEscape);
  latest.current = onEscape;
  useEffect(() => {
    const self = {};
    listening.push(self);
    const listen = (event: KeyboardEvent) => {
      if (event.key === 'Escape' && listening.at(-1) === self) latest.current?.();
    };
    document.addEventListener('keydown', listen);
    return () => {
      listening.splice(listening.indexOf(self), 1);
      document.removeEventListener('keydown', listen);
    };
  }, []);
};
