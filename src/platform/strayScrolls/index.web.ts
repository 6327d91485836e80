/** What has ever scrolled, and whether it lies hidden. */
const scrollers = new WeakMap<Element, boolean>();

function tellWhenShownAgain(changes: ResizeObserverEntry[]) {
  for (const { target, contentRect } of changes) {
    const isHidden = contentRect.height === 0;
    if (scrollers.get(target) && !isHidden) target.dispatchEvent(new Event('scroll'));
    scrollers.set(target, isHidden);
  }
}

/**
 * A page that is covered while it still scrolls hears that it stands at its top: by then it lies hidden, and has none.
 * When it is shown again the browser puts it back without a word. So the one isn't told, as far as it can be kept back,
 * and the other is.
 */
export function swallowStrayScrolls() {
  const shown = new ResizeObserver(tellWhenShownAgain);
  window.addEventListener(
    'scroll',
    (event) => {
      const { target } = event;
      if (!(target instanceof Element)) return;
      if (!scrollers.has(target)) {
        scrollers.set(target, false);
        shown.observe(target);
      }
      // Where it lies is asked only of what stands at its top: to know it costs a layout.
      if (target.scrollTop === 0 && target.getClientRects().length === 0) event.stopImmediatePropagation();
    },
    { capture: true },
  );
}
