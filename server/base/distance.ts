/**
 * Measures distances as if on a flat map and words them for display.
 */
const METRES_PER_DEGREE = 111_320;

export interface Point {
  latitude: number;
  longitude: number;
}

/** Near enough within a country. */
export function metresBetween(one: Point, other: Point): number {
  // Degrees of longitude shrink towards the poles: at latitude 60 one counts half, about 55,660 m.
  const narrowing = Math.cos((one.latitude * Math.PI) / 180);
  const [north, east] = [one.latitude - other.latitude, (one.longitude - other.longitude) * narrowing];
  return Math.hypot(north, east) * METRES_PER_DEGREE;
}

export const distanceText = (metres: number) =>
  metres < 1000 ? `${Math.round(metres)}m` : `${(metres / 1000).toFixed(1)}km`;
