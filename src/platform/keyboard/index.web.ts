import type { KeyboardAdapter, KeyboardState } from './types';

const isTextField = (target: EventTarget | null) =>
  target instanceof HTMLElement && target.matches('input, textarea, [contenteditable="true"]');

/** What an on-screen keyboard hides of the page; 0 beside a real one. */
function coveredHeight() {
  const view = window.visualViewport;
  if (view?.scale !== 1) return 0;
  return Math.max(0, Math.round(window.innerHeight - view.height - view.offsetTop));
}

/** A browser has no keyboard events: the keyboard counts as open while a text field has the focus. */
export const keyboard: KeyboardAdapter = {
  watch(listener) {
    let last: KeyboardState = { isOpen: false, height: 0 };
    let pending: ReturnType<typeof setTimeout> | undefined;
    const report = () => {
      const isOpen = isTextField(document.activeElement);
      const next = { isOpen, height: isOpen ? coveredHeight() : 0 };
      if (next.isOpen === last.isOpen && next.height === last.height) return;
      last = next;
      listener(next);
    };
    // The focus leaves one field before it reaches the next; only where it ends up counts.
    const reportSoon = () => {
      clearTimeout(pending);
      pending = setTimeout(report, 0);
    };
    // A field may have taken the focus as it was drawn.
    reportSoon();
    document.addEventListener('focusin', reportSoon);
    document.addEventListener('focusout', reportSoon);
    window.visualViewport?.addEventListener('resize', reportSoon);
    return () => {
      clearTimeout(pending);
      document.removeEventListener('focusin', reportSoon);
      document.removeEventListener('focusout', reportSoon);
      window.visualViewport?.removeEventListener('resize', reportSoon);
    };
  },
  letOverlap: () => () => {},
  letPan: () => () => {},
  slideMs: 300,
  coversSheets: false,
  barProps: {
    onMouseDown: (event: MouseEvent) => {
      if (!isTextField(event.target)) event.preventDefault();
    },
  },
};
