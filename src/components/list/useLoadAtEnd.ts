import { useRef } from 'react';
import type { NativeScrollEvent } from 'react-native';

/** Sizes on the screen are fractions of a point off. */
const END_DISTANCE = 5;

/**
 * Loads the next page at the end of a page's own scroll view, which tells `watchEnd` where it is. At its very end it can't be
 * scrolled on: a touch, told by `onTouchStart`, asks again for what a failed load didn't bring.
 */
export function useLoadAtEnd(loadMore: () => void) {
  const isAtEnd = useRef(false);
  const loadAtEnd = () => {
    if (isAtEnd.current) loadMore();
  };
  return {
    watchEnd({ contentOffset, layoutMeasurement, contentSize }: NativeScrollEvent) {
      isAtEnd.current = contentOffset.y + layoutMeasurement.height >= contentSize.height - END_DISTANCE;
      loadAtEnd();
    },
    onTouchStart: loadAtEnd,
  };
}
