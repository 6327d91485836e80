import { startTransition, useEffect, useState } from 'react';

/** True once the component has been drawn: for parts that may follow a moment later. */
export function useWhenDrawn() {
  const [isDrawn, setIsDrawn] = useState(false);
  useEffect(() => startTransition(() => setIsDrawn(true)), []);
  return isDrawn;
}
