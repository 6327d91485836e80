import { hasOverlay, offerBack, onOverlaysChange } from '../escapeKey/index.web';
import type { WatchBrowserBack } from './types';

/**
 * So many entries of the browser's history the back button may use up without leaving the app. Each is given back as soon
 * as the app hears of the step, but while a page is being drawn, somebody impatient presses again.
 */
const SPARES = 3;

/** On which of them the browser stands; 0 is the app's own entry, before them. */
const place = (): number => history.state?.fenloSpare ?? 0;

export const watchBrowserBack: WatchBrowserBack = ({ canGoBack, goBack }) => {
  let lastPlace = place();
  /** Where the browser was told to move. It does so later. */
  let goal: number | undefined;

  /** Stands on the last spare entry while there is a step back to take, and else before the first. */
  const settle = (hasSparesAhead = false) => {
    const wanted = canGoBack() || hasOverlay() ? SPARES : 0;
    if (goal !== undefined || wanted === lastPlace) return;
    // The back button passes over entries that were added without a touch since the last one.
    if (wanted === 0 || hasSparesAhead) {
      goal = wanted;
      history.go(wanted - lastPlace);
    } else {
      while (lastPlace < SPARES) history.pushState({ fenloSpare: ++lastPlace }, '');
    }
  };
  onOverlaysChange(settle);

  window.addEventListener('popstate', () => {
    const isBack = place() < lastPlace && place() !== goal;
    lastPlace = place();
    goal = undefined;
    if (isBack && !offerBack()) {
      // Nothing to go back to: the step leads out of the app.
      if (!canGoBack()) return history.go(-lastPlace - 1);
      goBack();
    }
    settle(true);
  });
  // The first page may have a way back of its own.
  settle();
  return () => settle();
};
