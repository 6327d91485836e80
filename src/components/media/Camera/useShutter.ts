import { useMemoizedFn } from 'ahooks';
import { useRef } from 'react';

/** It answers to one press in so long. */
const PRESS_MS = 1000;

interface Shutter {
  isRecording: boolean;
  shoot: () => void;
  stop: () => void;
}

/** What a press of the shutter does. */
export function useShutter({ isRecording, shoot, stop }: Shutter) {
  const pressedAt = useRef(0);
  const press = useMemoizedFn(() => {
    const wait = pressedAt.current + PRESS_MS - Date.now();
    if (wait > 0) {
      // A film that was to end sooner ends then. A second photo would only come of a double tap.
      if (isRecording) setTimeout(press, wait);
      return;
    }
    pressedAt.current = Date.now();
    if (isRecording) stop();
    else shoot();
  });
  return press;
}
