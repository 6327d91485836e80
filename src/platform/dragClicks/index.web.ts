import { type RefObject, useEffect } from 'react';

/** A press that moves further is a drag. */
const DRAG_DISTANCE = 5;

/** A mouse clicks whatever it lets go of, also at the end of a drag; inside this element such a click presses nothing. */
export function swallowDragClicks(element: HTMLElement) {
  let pressed = { x: 0, y: 0 };
  const remember = (event: MouseEvent) => {
    pressed = { x: event.clientX, y: event.clientY };
  };
  const check = (event: MouseEvent) => {
    const comesFromKeyboard = event.detail === 0;
    const distance = Math.hypot(event.clientX - pressed.x, event.clientY - pressed.y);
    if (!comesFromKeyboard && distance > DRAG_DISTANCE) event.stopPropagation();
  };
  element.addEventListener('mousedown', remember, true);
  element.addEventListener('click', check, true);
  return () => {
    element.removeEventListener('mousedown', remember, true);
    element.removeEventListener('click', check, true);
  };
}

export function useNoClickAfterDrag(view: RefObject<unknown>) {
  useEffect(() => {
    if (view.current instanceof HTMLElement) return swallowDragClicks(view.current);
  }, [view]);
}
