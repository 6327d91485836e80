import { useLayoutEffect, useRef } from 'react';
import type { UseEscapeKey } from './types';

/** What the mounted overlays do, the newest last. */
const handlers: { current: () => boolean }[] = [];
let listener = () => {};

export const hasOverlay = () => handlers.length > 0;

/** Hears of each overlay that comes or goes. */
export const onOverlaysChange = (heard: () => void) => {
  listener = heard;
};

/** Offers a step back to what lies above the page; tells whether something took it. */
export const offerBack = () => handlers.findLast((handler) => handler.current()) !== undefined;

function offer(event: KeyboardEvent) {
  // While a word is being composed, the key gives up that word.
  if (event.key === 'Escape' && !event.isComposing) offerBack();
}

export const useEscapeKey: UseEscapeKey = (onEscape) => {
  const latest = useRef(onEscape);
  latest.current = onEscape;
  // As soon as an overlay can be seen, the key closes it.
  useLayoutEffect(() => {
    handlers.push(latest);
    listener();
    // On the way down: text fields keep their keys to themselves. However many overlays there are, it is added once.
    document.addEventListener('keydown', offer, true);
    return () => {
      handlers.splice(handlers.indexOf(latest), 1);
      listener();
    };
  }, []);
};
