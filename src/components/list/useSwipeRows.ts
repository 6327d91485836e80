import { useMemoizedFn } from 'ahooks';
import { throttle } from 'es-toolkit/function';
import { useMemo } from 'react';
import type { SwipeableMethods } from 'react-native-gesture-handler/ReanimatedSwipeable';
import { useSwipeable } from './useSwipeable';

const SCROLL_CLOSES_EVERY_MS = 2000;

/** A list whose rows can be swiped aside: one is open at most, and scrolling closes it. */
export function useSwipeRows() {
  const { saveSwipeableRefs, closeSwipeable, setActiveIndex } = useSwipeable();
  const closeRows = useMemoizedFn(() => closeSwipeable(-1));
  const closeOnScroll = useMemo(
    () => throttle(closeRows, SCROLL_CLOSES_EVERY_MS, { edges: ['leading'] }),
    [closeRows],
  );
  return {
    closeRows,
    closeOnScroll,
    /** For the `SwipeableRow` at this place. */
    swipeRow: (index: number) => ({
      index,
      keepSwiperRow: closeSwipeable,
      onActivedRow: (row: SwipeableMethods) => {
        saveSwipeableRefs(row, index);
        setActiveIndex(index);
      },
    }),
  };
}
