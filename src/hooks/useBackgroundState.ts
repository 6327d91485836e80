import { startTransition, useCallback, useRef, useState } from 'react';

/**
 * State that many fields write into. It changes at once, and is drawn behind the typing, so that a letter never waits
 * for a long form. What is saved is `getLatest()`, drawn or not.
 */
export function useBackgroundState<State>(initial: State | (() => State)) {
  const [drawn, draw] = useState(initial);
  const latest = useRef(drawn);
  const getLatest = useCallback(() => latest.current, []);
  const change = useCallback((next: (known: State) => State) => {
    const state = next(latest.current);
    latest.current = state;
    startTransition(() => draw(() => state));
  }, []);
  return [drawn, change, getLatest] as const;
}
