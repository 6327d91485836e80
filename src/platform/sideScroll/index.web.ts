/*
 * Scrolls a strip sideways by wheel or mouse drag, through listeners that one effect sets on its
 * DOM node and the window. A left press notes pointer and scroll position, movement past the
 * threshold makes it a drag, and the release ends it. The mouse handlers share `drag`, which is
 * undefined between presses.
 */
import { useEffect } from 'react';
import type { UseSideScroll } from './types';

/** A press that moved further is a drag. */
const DRAG_DISTANCE = 5;

export const useSideScroll: UseSideScroll = (strip, isScrollable = true) => {
  useEffect(() => {
    const element = strip.current?.getScrollableNode() as HTMLElement | undefined;
    if (!element || !isScrollable) return;
    let drag: { pointerX: number; scrollLeft: number; hasMoved: boolean } | undefined;

    const turnWheel = (event: WheelEvent) => {
      const before = element.scrollLeft;
      // A wheel or touchpad that already moves sideways is left to the browser.
      if (event.deltaX !== 0 || event.deltaY === 0) return;
      element.scrollLeft += event.deltaY;
      // At either end the wheel moves the page again.
      if (element.scrollLeft !== before) event.preventDefault();
    };
    const begin = (event: MouseEvent) => {
      if (event.button === 0)
        drag = { pointerX: event.clientX, scrollLeft: element.scrollLeft, hasMoved: false };
    };
    const move = (event: MouseEvent) => {
      if (!drag) return;
      const distance = event.clientX - drag.pointerX;
      drag.hasMoved ||= Math.abs(distance) > DRAG_DISTANCE;
      // Counted from the press, not the last event: begun at 100, a pointer 30 pixels further left
      // gives 130.
      if (drag.hasMoved) element.scrollLeft = drag.scrollLeft - distance;
    };
    const end = () => {
      if (drag?.hasMoved) {
        // The click that ends a drag presses nothing.
        const swallow = (click: MouseEvent) => click.stopPropagation();
        element.addEventListener('click', swallow, { capture: true, once: true });
        // If the release brings no click here, the listener must go, or it would swallow the next
        // real one.
        setTimeout(() => element.removeEventListener('click', swallow, { capture: true }), 0);
      }
      drag = undefined;
    };

    element.addEventListener('wheel', turnWheel, { passive: false });
    element.addEventListener('mousedown', begin);
    window.addEventListener('mousemove', move);
    window.addEventListener('mouseup', end, { capture: true });
    return () => {
      element.removeEventListener('wheel', turnWheel);
      element.removeEventListener('mousedown', begin);
      window.removeEventListener('mousemove', move);
      window.removeEventListener('mouseup', end, { capture: true });
    };
  }, [strip, isScrollable]);
};
