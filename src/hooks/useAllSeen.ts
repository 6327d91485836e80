import { type PrimitiveAtom, useSetAtom } from 'jotai';
import { useEffect } from 'react';

/** Whoever opens the page has seen all that this counter of unread notices stands for. */
export function useAllSeen(counter: PrimitiveAtom<number>) {
  const setUnread = useSetAtom(counter);
  useEffect(() => setUnread(0), [setUnread]);
}
