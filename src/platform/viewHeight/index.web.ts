import { useLayoutEffect, useRef } from 'react';
import type { UseViewHeight } from './types';

const listeners = new WeakMap<Element, (height: number) => void>();
const props = {};

/** On a page that lies hidden under others nothing has a height, and everything keeps its own. */
const isLaidOut = (element: Element) => element.getClientRects().length > 0;

/**
 * The browser hands the heights over once it has laid the page out. `onLayout` would ask for them later, and so have the
 * page laid out once more for each view.
 */
const observer = new ResizeObserver((entries) => {
  for (const { target, borderBoxSize } of entries) {
    const height = borderBoxSize[0]!.blockSize;
    if (height > 0 || isLaidOut(target)) listeners.get(target)?.(height);
  }
});

export const useViewHeight: UseViewHeight = (view, { content, isUrgent, onHeight }) => {
  const latest = useRef(onHeight);
  latest.current = onHeight;

  // biome-ignore lint/correctness/useExhaustiveDependencies: another content has another height.
  useLayoutEffect(() => {
    const element = view.current as Element | null;
    if (!element || !onHeight) return;
    if (isUrgent() && isLaidOut(element)) onHeight(element.getBoundingClientRect().height);
    listeners.set(element, (height) => latest.current?.(height));
    // Begun anew for each content, it always reports once.
    observer.observe(element);
    return () => observer.unobserve(element);
  }, [content, !onHeight]);
  return props;
};
