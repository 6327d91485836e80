/**
 * A browser scrolls whatever hides the focused element, also boxes that only cut off their overflow: the page would slide
 * aside for good. Those boxes are put back.
 */
export function keepHiddenOverflowStill() {
  const scrollers = new WeakSet<Element>();
  document.addEventListener(
    'scroll',
    ({ target }) => {
      if (!(target instanceof Element) || scrollers.has(target)) return;
      const { overflowX, overflowY } = getComputedStyle(target);
      if (overflowX === 'hidden' && overflowY === 'hidden') target.scrollTo(0, 0);
      else scrollers.add(target);
    },
    { capture: true, passive: true },
  );
}
