import { useEffect, useRef } from 'react';
import type { View } from 'react-native';
import type { ModalKeys } from './types';

const STOPS = 'a[href], button, input, textarea, select, iframe, [tabindex="0"]';

const isTextField = (element: Element) => element.matches('input, textarea, [contenteditable="true"]');

/** Whether something is drawn above a view, and so may be used while that view is open. */
const isAbove = (view: Node, target: Node | null) =>
  !!target &&
  !view.contains(target) &&
  !!(view.compareDocumentPosition(target) & Node.DOCUMENT_POSITION_FOLLOWING);

/** The open dialogs, the newest last: that one has the keyboard. */
const open: HTMLElement[] = [];

function turn(event: KeyboardEvent) {
  const box = open.at(-1);
  if (event.key !== 'Tab' || !box || isAbove(box, document.activeElement)) return;
  const stops = [...box.querySelectorAll<HTMLElement>(STOPS)].filter(({ tabIndex }) => tabIndex >= 0);
  const at = stops.indexOf(document.activeElement as HTMLElement);
  const isLeaving = event.shiftKey ? at <= 0 : at < 0 || at === stops.length - 1;
  if (!isLeaving) return;
  event.preventDefault();
  stops.at(event.shiftKey ? -1 : 0)?.focus();
}

const holdsFocus = (box: HTMLElement) => box.contains(document.activeElement);

/** A page under a dialog may give the focus to one of its fields as it appears. */
function bringBack({ target }: FocusEvent) {
  const box = open.at(-1);
  if (
    box?.getAttribute('aria-modal') !== 'true' ||
    box.contains(target as Node) ||
    isAbove(box, target as Node)
  )
    return;
  box.focus({ preventScroll: true });
}

export const useModalFocus: ModalKeys['useModalFocus'] = (isOpen = true) => {
  const modal = useRef<View>(null);

  useEffect(() => {
    const box = modal.current as unknown as HTMLElement | null;
    if (!box || !isOpen) return;
    const before = document.activeElement;
    let nextTry = 0;
    // What is about to fade in stays hidden for a frame or two, and can't have the focus until then.
    const takeFocus = () => {
      if (holdsFocus(box) || open.at(-1) !== box) return;
      box.focus({ preventScroll: true });
      nextTry = requestAnimationFrame(takeFocus);
    };
    box.tabIndex = -1;
    box.style.outline = 'none';
    open.push(box);
    takeFocus();
    // However many dialogs are open, each is added once.
    document.addEventListener('keydown', turn);
    document.addEventListener('focusin', bringBack);

    return () => {
      cancelAnimationFrame(nextTry);
      open.splice(open.indexOf(box), 1);
      if (open.length === 0) {
        document.removeEventListener('keydown', turn);
        document.removeEventListener('focusin', bringBack);
      }
      const isFree = document.activeElement === document.body || holdsFocus(box);
      // A text field would bring the on-screen keyboard back with it.
      if (isFree && before instanceof HTMLElement && !isTextField(before))
        before.focus({ preventScroll: true });
    };
  }, [isOpen]);

  return modal;
};

export const useBlockedKeys: ModalKeys['useBlockedKeys'] = () => {
  const cover = useRef<View>(null);

  useEffect(() => {
    const swallow = (event: KeyboardEvent) => {
      // The browser's own shortcuts go on working, and so does a dialog that lies above.
      if (event.ctrlKey || event.metaKey || event.altKey) return;
      if (isAbove(cover.current as unknown as Node, event.target as Node)) return;
      event.preventDefault();
      event.stopPropagation();
    };
    document.addEventListener('keydown', swallow, true);
    return () => document.removeEventListener('keydown', swallow, true);
  }, []);

  return cover;
};
