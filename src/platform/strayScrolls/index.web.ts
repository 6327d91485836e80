/**
 * A page that is covered while it still scrolls hears of one more scroll, to its top: by then it lies hidden, and has none.
 * When it is shown again the browser puts it back, so nobody may act on that event.
 */
export function swallowStrayScrolls() {
  window.addEventListener(
    'scroll',
    (event) => {
      const { target } = event;
      // Where it lies is asked only of what stands at its top: to know it costs a layout.
      if (target instanceof Element && target.scrollTop === 0 && target.getClientRects().length === 0)
        event.stopImmediatePropagation();
    },
    { capture: true },
  );
}
