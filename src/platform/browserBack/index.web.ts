import { offerBack, onOverlaysChange } from '../escapeKey/index.web';
import type { WatchBrowserBack } from './types';

/** Marks the one entry of the browser's history that the back button may use up without leaving the app. */
const SPARE = { fenlo: 'spare' };

export const watchBrowserBack: WatchBrowserBack = ({ canGoBack, goBack }) => {
  let hasSpare = history.state?.fenlo === SPARE.fenlo;
  let isOurStep = false;

  const update = (hasOverlay = false) => {
    const isNeeded = canGoBack() || hasOverlay;
    if (isNeeded === hasSpare) return;
    hasSpare = isNeeded;
    if (isNeeded) return history.pushState(SPARE, '');
    // Else the first page would need two presses to leave.
    isOurStep = true;
    history.back();
  };
  onOverlaysChange(update);

  window.addEventListener('popstate', () => {
    if (isOurStep) {
      isOurStep = false;
      return;
    }
    hasSpare = false;
    if (offerBack()) update(true);
    else if (canGoBack()) {
      goBack();
      update();
    } else history.back();
  });
  return () => update();
};
