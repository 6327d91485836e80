/*
 * Remembers where a pointer went down and stops later moves from bubbling past the row when they
 * belong to its actions. Handlers on the row and inside it still receive them.
 */
import { useEffect } from 'react';
import type { UseRowSwipes } from './types';

/** A browser hands each movement to the row and to the pages around it: both would follow the finger. */
export const useRowSwipes: UseRowSwipes = (view, isOpen) => {
  useEffect(() => {
    const element = view.current;
    if (!(element instanceof HTMLElement)) return;
    let start = { x: 0, y: 0 };
    const remember = ({ clientX, clientY }: PointerEvent) => {
      start = { x: clientX, y: clientY };
    };
    const keep = (event: TouchEvent | MouseEvent) => {
      const point = 'touches' in event ? event.touches[0] : event;
      // A touch event can come with an empty list of touches.
      if (!point) return;
      const [x, y] = [point.clientX - start.x, point.clientY - start.y];
      // From 100, 50 to 80, 55 is -20 across and 5 down: a swipe to the left, kept here. One to
      // the right is kept only while the row is open, upright ones never.
      if (Math.abs(x) > Math.abs(y) && (x < 0 || isOpen.current)) event.stopPropagation();
    };
    element.addEventListener('pointerdown', remember);
    element.addEventListener('touchmove', keep, { passive: true });
    element.addEventListener('mousemove', keep);
    return () => {
      element.removeEventListener('pointerdown', remember);
      element.removeEventListener('touchmove', keep);
      element.removeEventListener('mousemove', keep);
    };
  }, [view, isOpen]);
};
