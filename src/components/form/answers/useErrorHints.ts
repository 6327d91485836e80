import { useMemoizedFn } from 'ahooks';
import { useRef } from 'react';
import type { ScrollView } from 'react-native';
import type { ErrorHintHandle } from './ErrorHint';

/** What the page scrolls to stands this far below its top. */
const ROOM_ABOVE = 200;

/** The parts of a form that stand in an `ErrorHint`, by a key of their own, and the scroll view around them. */
export function useErrorHints<Key>() {
  const ScrollViewRef = useRef<ScrollView>(null);
  const hints = useRef(new Map<Key, ErrorHintHandle | null>());

  const setHintRef = useMemoizedFn((key: Key, handle: ErrorHintHandle | null) => {
    hints.current.set(key, handle);
  });
  /** Marks these as wrong, and brings the first of them into view. */
  const mark = useMemoizedFn(async (keys: readonly Key[]) => {
    const places = await Promise.all(keys.map((key) => hints.current.get(key)?.show(ScrollViewRef)));
    const first = places.find((place) => place !== undefined);
    if (first !== undefined) ScrollViewRef.current?.scrollTo({ y: Math.max(0, first - ROOM_ABOVE) });
  });
  return { ScrollViewRef, setHintRef, mark };
}
