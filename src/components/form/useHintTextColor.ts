import { useMemoizedFn } from 'ahooks';
import { useState } from 'react';

/** Whether a question's title turns red: from the moment its answer is found missing until the next good answer. */
export function useHintTextColor() {
  const [hint, setHint] = useState(false);
  const errorCallback = useMemoizedFn((_position?: unknown) => setHint(true));
  const reset = useMemoizedFn(() => setHint(false));
  return { hint, errorCallback, reset };
}
