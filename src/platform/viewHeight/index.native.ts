import { useLayoutEffect } from 'react';
import type { UseViewHeight } from './types';

export const useViewHeight: UseViewHeight = (view, { content, onHeight }) => {
  // The phone has laid the view out by now, so there is no need to wait.
  // biome-ignore lint/correctness/useExhaustiveDependencies: another content has another height.
  useLayoutEffect(() => {
    const height = onHeight && view.current?.getBoundingClientRect?.().height;
    if (height) onHeight(height);
  }, [content, !onHeight]);
  return onHeight ? { onLayout: ({ nativeEvent }) => onHeight(nativeEvent.layout.height) } : {};
};
