import { startTransition, useEffect, useState } from 'react';

/** Calls back once what was just drawn is on the screen; gives back what calls that off. */
export function onceDrawn(act: () => void) {
  // The next frame still draws what there is; what follows must not hold it up.
  let frame = requestAnimationFrame(() => {
    frame = requestAnimationFrame(act);
  });
  return () => cancelAnimationFrame(frame);
}

/** True once the component is on the screen: for parts that may follow a moment later. */
export function useWhenDrawn() {
  const [isDrawn, setIsDrawn] = useState(false);
  useEffect(() => onceDrawn(() => startTransition(() => setIsDrawn(true))), []);
  return isDrawn;
}
