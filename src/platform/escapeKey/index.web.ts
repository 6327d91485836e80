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
      // While a word is being composed, the key gives up that word.
      if (event.key === 'Escape' && !event.isComposing && listening.at(-1) === self) latest.current?.();
    };
    // On the way down: text fields keep their keys to themselves.
    document.addEventListener('keydown', listen, true);
    return () => {
      listening.splice(listening.indexOf(self), 1);
      document.removeEventListener('keydown', listen, true);
    };
  }, []);
};
