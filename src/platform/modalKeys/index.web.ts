import { useEffect, useRef } from 'react';
import type { View } from 'react-native';
import type { ModalKeys } from './types';

const PRESSABLE = 'a[href], button, input, textarea, select, [tabindex="0"]';

const isTextField = (element: Element) => element.matches('input, textarea, [contenteditable="true"]');

export const useModalFocus: ModalKeys['useModalFocus'] = () => {
  const modal = useRef<View>(null);

  useEffect(() => {
    const box = modal.current as unknown as HTMLElement | null;
    if (!box) return;
    const before = document.activeElement;
    let nextTry = 0;
    // What is about to fade in stays hidden for a frame or two, and can't have the focus until then.
    const takeFocus = () => {
      if (box.contains(document.activeElement)) return;
      box.focus({ preventScroll: true });
      nextTry = requestAnimationFrame(takeFocus);
    };
    box.tabIndex = -1;
    box.style.outline = 'none';
    takeFocus();

    const turn = (event: KeyboardEvent) => {
      if (event.key !== 'Tab') return;
      const stops = [...box.querySelectorAll<HTMLElement>(PRESSABLE)];
      const at = stops.indexOf(document.activeElement as HTMLElement);
      const isLeaving = event.shiftKey ? at <= 0 : at === stops.length - 1;
      if (!isLeaving) return;
      event.preventDefault();
      stops.at(event.shiftKey ? -1 : 0)?.focus();
    };
    box.addEventListener('keydown', turn);

    return () => {
      cancelAnimationFrame(nextTry);
      box.removeEventListener('keydown', turn);
      const isFree = document.activeElement === document.body || box.contains(document.activeElement);
      // A text field would bring the on-screen keyboard back with it.
      if (isFree && before instanceof HTMLElement && !isTextField(before))
        before.focus({ preventScroll: true });
    };
  }, []);

  return modal;
};

export const useBlockedKeys: ModalKeys['useBlockedKeys'] = () => {
  const cover = useRef<View>(null);

  useEffect(() => {
    const swallow = (event: KeyboardEvent) => {
      // The browser's own shortcuts go on working, and so does a dialog that lies above.
      if (event.ctrlKey || event.metaKey || event.altKey) return;
      const order = (cover.current as unknown as Node).compareDocumentPosition(event.target as Node);
      if (order & Node.DOCUMENT_POSITION_FOLLOWING) return;
      event.preventDefault();
      event.stopPropagation();
    };
    document.addEventListener('keydown', swallow, true);
    return () => document.removeEventListener('keydown', swallow, true);
  }, []);

  return cover;
};
