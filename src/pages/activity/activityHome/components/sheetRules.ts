/** A fling faster than this decides alone, in points a second. */
const FLING = 1000;
const CLOSING_DISTANCE = 200;

/**
 * Whether a sheet that was let go opens. `speed` and `distance` are positive downwards, `offset` is how far it stands
 * from its closed place, below zero while it is up.
 */
export function opensAfter(speed: number, distance: number, offset: number, height: number): boolean {
  'worklet';
  if (speed < -FLING) return true;
  if (speed > FLING) return false;
  if (distance < 0) return offset < -CLOSING_DISTANCE;
  if (distance > 0) return offset + height <= CLOSING_DISTANCE;
  return true;
}
