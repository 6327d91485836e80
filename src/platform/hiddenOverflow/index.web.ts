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
      // A list's own `scrollTo` takes other values than an element's.
      if (overflowX === 'hidden' && overflowY === 'hidden')
        Object.assign(target, { scrollLeft: 0, scrollTop: 0 });
      else scrollers.add(target);
    },
    { capture: true, passive: true },
  );
}
