import { useMemo, useRef } from 'react';
import { clamp, useSharedValue, withTiming } from 'react-native-reanimated';

/** A page that hasn't scrolled for so long has come to rest. */
const REST_MS = 150;
const FINISH_MS = 120;

/**
 * How far a header over a page's picture has turned into a bar: it begins `fade` before the target and ends so far behind
 * it. Where the page comes to rest in between, the nearer of the two is finished: half way there would be nothing to press.
 */
export function useFade(target: number, fade: number) {
  const offset = useSharedValue(0);
  const rest = useRef<ReturnType<typeof setTimeout>>(undefined);
  return useMemo(
    () => ({
      offset,
      /** Tells how far the page has scrolled. */
      follow(next: number) {
        clearTimeout(rest.current);
        // Further away nothing changes, and there is nothing to draw while the page scrolls on.
        const place = clamp(next, target - fade, target + fade);
        offset.value = place;
        if (Math.abs(place - target) === fade) return;
        rest.current = setTimeout(() => {
          offset.value = withTiming(place < target ? target - fade : target + fade, { duration: FINISH_MS });
        }, REST_MS);
      },
    }),
    [offset, target, fade],
  );
}
