import { hasOverlay, offerBack, onOverlaysChange } from '../escapeKey/index.web';
import type { WatchBrowserBack } from './types';

/** Marks the one entry of the browser's history that the back button may use up without leaving the app. */
const SPARE = { fenlo: 'spare' };
const isOnSpare = () => history.state?.fenlo === SPARE.fenlo;

export const watchBrowserBack: WatchBrowserBack = ({ canGoBack, goBack }) => {
  /** The browser moves later than it is told to. */
  let isMoving = false;
  const move = (step: 'back' | 'forward') => {
    isMoving = true;
    history[step]();
  };

  /** Stands on the spare entry while there is a step back to take, and else before it. */
  const settle = (hasSpareAhead = false) => {
    const isNeeded = canGoBack() || hasOverlay();
    if (isMoving || isNeeded === isOnSpare()) return;
    if (!isNeeded) move('back');
    // The back button passes over entries that were added without a touch since the last one.
    else if (hasSpareAhead) move('forward');
    else history.pushState(SPARE, '');
  };
  onOverlaysChange(settle);

  window.addEventListener('popstate', () => {
    if (isMoving || isOnSpare()) {
      isMoving = false;
      settle(true);
    } else if (offerBack()) settle(true);
    else if (canGoBack()) {
      goBack();
      settle(true);
    } else history.back();
  });
  // The first page may have a way back of its own.
  settle();
  return () => settle();
};
