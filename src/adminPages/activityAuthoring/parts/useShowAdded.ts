import { type RefObject, useRef } from 'react';
import type { ScrollView } from 'react-native';

/** Brings what was added at the end of a page into view, once it is drawn. */
export function useShowAdded(scrollView: RefObject<ScrollView | null>) {
  const isAdding = useRef(false);
  return {
    showNext() {
      isAdding.current = true;
    },
    /** For the scroll view. */
    onContentSizeChange() {
      if (isAdding.current) scrollView.current?.scrollToEnd();
      isAdding.current = false;
    },
  };
}
