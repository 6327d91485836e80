import { startTransition, useEffect, useState } from 'react';

/** Calls back once what was just drawn is on the screen; gives back what calls that off. */
export function onceDrawn(act: () => void) {
  let timer: ReturnType<typeof setTimeout>;
  // The next frame still draws what there is, and the one after it shows that this is done.
  let frame = requestAnimationFrame(() => {
    frame = requestAnimationFrame(() => {
      timer = setTimeout(act);
    });
  });
  return () => {
    cancelAnimationFrame(frame);
    clearTimeout(timer);
  };
}

/**
 * True once the component is on the screen: for parts that may follow a moment later. While `isComplete` is false, what
 * they are to follow is still to come.
 */
export function useWhenDrawn(isComplete = true) {
  const [isDrawn, setIsDrawn] = useState(false);
  useEffect(
    () => (isComplete ? onceDrawn(() => startTransition(() => setIsDrawn(true))) : undefined),
    [isComplete],
  );
  return isDrawn;
}
