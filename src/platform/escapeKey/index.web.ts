import { useEffect, useRef } from 'react';
import type { UseEscapeKey } from './types';

/** What the mounted overlays do, the newest last. */
const handlers: { current: () => boolean }[] = [];

function offer(event: KeyboardEvent) {
  // While a word is being composed, the key gives up that word.
  if (event.key === 'Escape' && !event.isComposing) handlers.findLast((handler) => handler.current());
}

export const useEscapeKey: UseEscapeKey = (onEscape) => {
  const latest = useRef(onEscape);
  latest.current = onEscape;
  useEffect(() => {
    handlers.push(latest);
    // On the way down: text fields keep their keys to themselves. However many overlays there are, it is added once.
    document.addEventListener('keydown', offer, true);
    return () => {
      handlers.splice(handlers.indexOf(latest), 1);
    };
  }, []);
};
