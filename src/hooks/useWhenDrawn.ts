import { startTransition, useEffect, useState } from 'react';

/** True once the component is on the screen: for parts that may follow a moment later. */
export function useWhenDrawn() {
  const [isDrawn, setIsDrawn] = useState(false);
  useEffect(() => {
    // The next frame still draws what there is; what follows must not hold it up.
    let frame = requestAnimationFrame(() => {
      frame = requestAnimationFrame(() => startTransition(() => setIsDrawn(true)));
    });
    return () => cancelAnimationFrame(frame);
  }, []);
  return isDrawn;
}
