import { useEffect } from 'react';
import { swallowDragClicks } from '../dragClicks/index.web';
import type { UseMouseScroll } from './types';

/** A press that moves further is a drag. */
const DRAG_DISTANCE = 5;
/** Dragged by this part of its width, a page turns. */
const PAGE_TURN = 0.15;

const liesInList = (element: HTMLElement) => {
  for (let around = element.parentElement; around; around = around.parentElement)
    if (/auto|scroll/.test(getComputedStyle(around).overflowY)) return true;
  return false;
};

export const useMouseScroll: UseMouseScroll = (scroller, isScrollable = true, isInverted = false) => {
  useEffect(() => {
    const element = scroller.current?.getScrollableNode() as HTMLElement | undefined;
    if (!element || !isScrollable) return;
    /** From where to where; `scrolled` is how far down that has brought the list. */
    let drag:
      | { x: number; y: number; left: number; top: number; scrolled: number; hasMoved: boolean }
      | undefined;

    const isPaged = getComputedStyle(element).scrollSnapType.includes('mandatory');
    const turnPage = (from: number) => {
      const width = element.clientWidth;
      const moved = (element.scrollLeft - from) / width;
      const pages =
        Math.abs(moved) > PAGE_TURN ? Math.sign(moved) * Math.max(1, Math.round(Math.abs(moved))) : 0;
      element.addEventListener('scrollend', () => element.style.removeProperty('scroll-snap-type'), {
        once: true,
      });
      element.scroll({ left: from + pages * width, behavior: 'smooth' });
    };

    const turnWheel = (event: WheelEvent) => {
      // Only now is that certain: a list can't be scrolled while it loads.
      if (liesInList(element)) return element.removeEventListener('wheel', turnWheel);
      if (event.deltaX !== 0) return;
      const before = element.scrollLeft;
      element.scrollLeft += event.deltaY;
      // At either end the wheel moves the page again.
      if (element.scrollLeft !== before) event.preventDefault();
    };
    // A browser follows a finger on a mirrored list, but not the wheel.
    const turnInverted = (event: WheelEvent) => {
      event.preventDefault();
      element.scrollTop -= event.deltaY;
    };
    const begin = (event: MouseEvent) => {
      if (event.button !== 0) return;
      drag = {
        x: event.clientX,
        y: event.clientY,
        left: element.scrollLeft,
        top: element.scrollTop,
        scrolled: element.scrollTop,
        hasMoved: false,
      };
    };
    const move = (event: MouseEvent) => {
      if (!drag) return;
      const [x, y] = [event.clientX - drag.x, event.clientY - drag.y];
      drag.hasMoved ||= Math.hypot(x, y) > DRAG_DISTANCE;
      if (!drag.hasMoved) return;
      // A strip of pages would jump from one to the next under the mouse.
      element.style.scrollSnapType = 'none';
      element.scrollLeft = drag.left - x;
      // Meanwhile the list may have followed its rows by itself.
      drag.top += element.scrollTop - drag.scrolled;
      element.scrollTop = isInverted ? drag.top + y : drag.top - y;
      drag.scrolled = element.scrollTop;
    };
    const end = () => {
      if (drag?.hasMoved && isPaged) turnPage(drag.left);
      drag = undefined;
    };

    let start = { x: 0, y: 0 };
    const remember = ({ clientX, clientY }: PointerEvent) => {
      start = { x: clientX, y: clientY };
    };
    // Pages around a strip would be swiped along with it.
    const keepFromPages = (event: TouchEvent | MouseEvent) => {
      const point = 'touches' in event ? event.touches[0] : event;
      if (!point) return;
      const isSideways = Math.abs(point.clientX - start.x) > Math.abs(point.clientY - start.y);
      if (isSideways && element.scrollWidth > element.clientWidth) event.stopPropagation();
    };

    const allowDragClicks = swallowDragClicks(element);
    // A list that scrolls up and down has the wheel already, and would wait for this listener at each turn.
    const scrollsSideways = getComputedStyle(element).overflowX !== 'hidden';
    if (scrollsSideways && !isPaged) element.addEventListener('wheel', turnWheel, { passive: false });
    if (isInverted) element.addEventListener('wheel', turnInverted, { passive: false });
    if (scrollsSideways) {
      element.addEventListener('pointerdown', remember);
      element.addEventListener('touchmove', keepFromPages, { passive: true });
      element.addEventListener('mousemove', keepFromPages);
    }
    element.addEventListener('mousedown', begin);
    window.addEventListener('mousemove', move, { capture: true });
    window.addEventListener('mouseup', end, { capture: true });
    return () => {
      allowDragClicks();
      element.removeEventListener('wheel', turnWheel);
      element.removeEventListener('wheel', turnInverted);
      element.removeEventListener('pointerdown', remember);
      element.removeEventListener('touchmove', keepFromPages);
      element.removeEventListener('mousemove', keepFromPages);
      element.removeEventListener('mousedown', begin);
      window.removeEventListener('mousemove', move, { capture: true });
      window.removeEventListener('mouseup', end, { capture: true });
    };
  }, [scroller, isScrollable, isInverted]);
};
