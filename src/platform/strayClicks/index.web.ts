const isWithin = (outer: Element, inner: Element) => outer === inner || outer.contains(inner);

/**
 * After a touch the browser clicks whatever lies under the finger by then. A sheet that a long press has just opened
 * would close at once, so a press that ends on another element than it began on presses nothing.
 */
export function swallowStrayClicks() {
  let pressed: EventTarget[] = [];
  window.addEventListener(
    'pointerdown',
    (event) => {
      pressed = event.composedPath();
    },
    { capture: true },
  );
  window.addEventListener(
    'click',
    (event) => {
      // A redraw during the press may have replaced what lay right under the finger.
      const begun = pressed.find((target) => target instanceof Element && target.isConnected) as
        | Element
        | undefined;
      pressed = [];
      const ended = event.target;
      if (!begun || !(ended instanceof Element) || isWithin(begun, ended) || isWithin(ended, begun)) return;
      event.preventDefault();
      event.stopPropagation();
    },
    { capture: true },
  );
}
