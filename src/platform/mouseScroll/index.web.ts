import { useEffect } from 'react';
import type { UseMouseScroll } from './types';

/** A press that moves further is a drag. */
const DRAG_DISTANCE = 5;

export const useMouseScroll: UseMouseScroll = (scroller, isScrollable = true) => {
  useEffect(() => {
    const element = scroller.current?.getScrollableNode() as HTMLElement | undefined;
    if (!element || !isScrollable) return;
    let drag: { x: number; y: number; left: number; top: number; hasMoved: boolean } | undefined;

    const turnWheel = (event: WheelEvent) => {
      const scrollsSideways = element.scrollHeight <= element.clientHeight;
      if (!scrollsSideways || event.deltaX !== 0) return;
      const before = element.scrollLeft;
      element.scrollLeft += event.deltaY;
      // At either end the wheel moves the page again.
      if (element.scrollLeft !== before) event.preventDefault();
    };
    const begin = (event: MouseEvent) => {
      if (event.button !== 0) return;
      drag = {
        x: event.clientX,
        y: event.clientY,
        left: element.scrollLeft,
        top: element.scrollTop,
        hasMoved: false,
      };
    };
    const move = (event: MouseEvent) => {
      if (!drag) return;
      const [x, y] = [event.clientX - drag.x, event.clientY - drag.y];
      drag.hasMoved ||= Math.hypot(x, y) > DRAG_DISTANCE;
      if (!drag.hasMoved) return;
      element.scrollLeft = drag.left - x;
      element.scrollTop = drag.top - y;
    };
    const end = () => {
      if (drag?.hasMoved) {
        // The click that ends a drag presses nothing.
        const swallow = (click: MouseEvent) => click.stopPropagation();
        element.addEventListener('click', swallow, { capture: true, once: true });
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
  }, [scroller, isScrollable]);
};
