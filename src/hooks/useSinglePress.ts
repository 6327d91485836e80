import { debounce } from 'es-toolkit/function';
import { useEffect, useMemo, useRef } from 'react';

const QUIET_MS = 1000;

/** The first press counts at once; further ones count again only after a pause. It survives redraws. */
export function useSinglePress<Args extends unknown[]>(action: (...args: Args) => void, quietMs = QUIET_MS) {
  const latest = useRef(action);
  latest.current = action;
  const press = useMemo(
    () => debounce((...args: Args) => latest.current(...args), quietMs, { edges: ['leading'] }),
    [quietMs],
  );
  useEffect(() => press.cancel, [press]);
  return press;
}
