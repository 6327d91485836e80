/*
 * Recognises a pull by touch, mouse or wheel in a browser and reports it through the callbacks.
 * All three inputs feed the same small state machine: `begin` sets it waiting, `move` decides once
 * whether the movement pulls, and `end` reports a release or a cancellation and returns to idle.
 * They share one state and one starting point, so a movement has to end before the next begins.
 */
import { useLatest } from 'ahooks';
import { useEffect, useRef } from 'react';
import { View } from 'react-native';
import type { PullAreaProps } from './types';

/** A press that moves less is a click. */
const DRAG_DISTANCE = 6;
/** Turns of the wheel that follow each other this closely are one movement. */
const WHEEL_GAP_MS = 200;
/** A single notch of a mouse wheel is about 100 points; one alone must not refresh. */
const WHEEL_SHARE = 0.35;

/**
 * Climbs from the touched element to the area, which isn't looked at itself. A single element on
 * the way that is scrolled down is enough to leave the movement to scrolling.
 */
function isAtTop(target: EventTarget | null, area: HTMLElement) {
  for (
    let element = target as HTMLElement | null;
    element && element !== area;
    element = element.parentElement
  )
    if (element.scrollTop > 0) return false;
  return true;
}

export function PullArea({ style, scroller, children, ...reports }: PullAreaProps) {
  const view = useRef<View>(null);
  // The listeners are attached once and reach the current callbacks and flags through this.
  const latest = useLatest(reports);

  useEffect(() => {
    const area = view.current as unknown as HTMLElement;
    // "waiting" until the first movement tells whether it pulls or scrolls.
    let state: 'idle' | 'waiting' | 'pulling' = 'idle';
    let start = { x: 0, y: 0 };

    const begin = (x: number, y: number, target: EventTarget | null) => {
      // Idle here means that the whole movement is left alone, even if the scroller reaches its
      // top on the way.
      state = latest.current.isLoose?.value || isAtTop(target, area) ? 'waiting' : 'idle';
      start = { x, y };
    };
    /** Tells whether the movement belongs to the pull. */
    const move = (x: number, y: number, threshold: number) => {
      const [across, down] = [x - start.x, y - start.y];
      // Decided once per movement. With a threshold of 6, 3 across and 4 down make 5 and go on
      // waiting; 3 across and 8 down pull; 8 across and 3 down turn idle until the next `begin`.
      if (state === 'waiting' && Math.hypot(across, down) > threshold) {
        const distance = latest.current.isLoose?.value ? Math.abs(down) : down;
        state = distance > Math.abs(across) && latest.current.isEnabled.value ? 'pulling' : 'idle';
      }
      if (state !== 'pulling') return false;
      // A pull that is disabled midway stays a pull but goes unreported; if it is still disabled
      // at the end, `end` cancels it.
      if (latest.current.isEnabled.value) latest.current.onMove(down);
      return true;
    };
    const end = (isCancelled = false) => {
      const hasPulled = state === 'pulling';
      state = 'idle';
      if (!hasPulled) return false;
      if (!isCancelled && latest.current.isEnabled.value) latest.current.onRelease();
      else latest.current.onCancel();
      return true;
    };

    const touchStart = ({ touches, target }: TouchEvent) => {
      if (touches.length === 1) begin(touches[0]!.clientX, touches[0]!.clientY, target);
      else end(true);
    };
    const touchMove = (event: TouchEvent) => {
      const touch = event.touches[0]!;
      // Otherwise the browser takes the touch for scrolling and reports no more of it.
      if (move(touch.clientX, touch.clientY, 0) && event.cancelable) event.preventDefault();
    };
    const touchEnd = () => end();
    const touchCancel = () => end(true);

    const mouseDown = (event: MouseEvent) => {
      if (event.button === 0) begin(event.clientX, event.clientY, event.target);
    };
    const mouseMove = (event: MouseEvent) => {
      if (state !== 'idle') move(event.clientX, event.clientY, DRAG_DISTANCE);
    };
    const mouseUp = () => {
      if (!end()) return;
      // The click that ends a pull presses nothing.
      const swallow = (click: MouseEvent) => click.stopPropagation();
      area.addEventListener('click', swallow, { capture: true, once: true });
      // The click follows the release at once, if there is one. Without this a release that brings
      // no click would leave the listener to swallow the next real one.
      setTimeout(() => area.removeEventListener('click', swallow, { capture: true }), 0);
    };
    // Dragging with the mouse would otherwise select text or carry off an image or a link.
    const keepSelection = (event: Event) => {
      if (state !== 'idle') event.preventDefault();
    };

    let turned = 0;
    let wheelEnd: ReturnType<typeof setTimeout> | undefined;
    const wheel = (event: WheelEvent) => {
      // Only a movement that begins at the top pulls; the swing of a long scroll upwards doesn't.
      if (!wheelEnd) {
        turned = 0;
        const isUpright = Math.abs(event.deltaY) > Math.abs(event.deltaX);
        if (isUpright && (event.deltaY < 0 || latest.current.isLoose?.value)) begin(0, 0, event.target);
      }
      clearTimeout(wheelEnd);
      // A wheel has no release, so silence stands for it: each turn puts the end off by another
      // 200 ms.
      wheelEnd = setTimeout(() => {
        wheelEnd = undefined;
        end();
      }, WHEEL_GAP_MS);
      if (state === 'idle') return;
      // Turning up gives a negative deltaY and pulls down: -100 adds 35 points.
      turned -= event.deltaY * WHEEL_SHARE;
      if (move(0, turned, 0)) event.preventDefault();
    };

    area.addEventListener('touchstart', touchStart, { passive: true });
    area.addEventListener('touchmove', touchMove, { passive: false });
    area.addEventListener('touchend', touchEnd);
    area.addEventListener('touchcancel', touchCancel);
    area.addEventListener('mousedown', mouseDown);
    area.addEventListener('selectstart', keepSelection);
    area.addEventListener('dragstart', keepSelection);
    // Not passive, as preventDefault would be ignored otherwise.
    area.addEventListener('wheel', wheel, { passive: false });
    window.addEventListener('mousemove', mouseMove);
    // On the window and in the capture phase, so that a release outside the area, or one that an
    // element inside keeps to itself, still ends the pull.
    window.addEventListener('mouseup', mouseUp, true);
    return () => {
      clearTimeout(wheelEnd);
      area.removeEventListener('touchstart', touchStart);
      area.removeEventListener('touchmove', touchMove);
      area.removeEventListener('touchend', touchEnd);
      area.removeEventListener('touchcancel', touchCancel);
      area.removeEventListener('mousedown', mouseDown);
      area.removeEventListener('selectstart', keepSelection);
      area.removeEventListener('dragstart', keepSelection);
      area.removeEventListener('wheel', wheel);
      window.removeEventListener('mousemove', mouseMove);
      window.removeEventListener('mouseup', mouseUp, true);
    };
  }, [latest]);

  return (
    <View ref={view} style={style}>
      {children(scroller)}
    </View>
  );
}
