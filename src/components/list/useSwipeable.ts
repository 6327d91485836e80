import { useMemoizedFn } from 'ahooks';
import { useRef } from 'react';

interface SwipeRow {
  close?(): void;
}

/** The swipeable rows of one list, of which only the last one swiped may stay open. */
export function useSwipeable() {
  const activeIndex = useRef(-1);
  const rows = useRef<(SwipeRow | undefined)[]>([]);

  /** For a row's reference. A row that goes away stays known: the list may bring it back. */
  const saveSwipeableRefs = useMemoizedFn((row: SwipeRow | null, index: number) => {
    if (!row) return row;
    // The one that was known here may have moved, and still be open.
    if (rows.current[index] !== row) rows.current[index]?.close?.();
    rows.current[index] = row;
    return row;
  });
  /** Closes every row; given the index of the active one, every row but that. */
  const closeSwipeable = useMemoizedFn((index: number) => {
    if (activeIndex.current < 0) return;
    rows.current.forEach((row, position) => {
      if (position !== activeIndex.current || position !== index) row?.close?.();
    });
  });
  const setActiveIndex = useMemoizedFn((index: number) => {
    activeIndex.current = index;
  });
  const clearSwiperRefs = useMemoizedFn(() => {
    rows.current = [];
  });
  return { saveSwipeableRefs, closeSwipeable, setActiveIndex, clearSwiperRefs };
}
