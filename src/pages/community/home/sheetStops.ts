import { px } from '@/fe-design/px';

/** Moved less than this, a sheet returns to where it was. */
const LEAST_DRAG = 24;

/** Where the sheet can rest: its heights above the foot of the screen, the lowest first. */
export function sheetStops(pageHeight: number, hasMiddle: boolean): number[] {
  const highest = pageHeight - px(44);
  return hasMiddle ? [1, pageHeight - px(237), highest] : [px(106), highest];
}

/** The stop at which a sheet rests that was drawn from one height to another: the next one on its way. */
export function stopAfter(from: number, to: number, stops: readonly number[]): number {
  'worklet';
  const nearest = (height: number) =>
    stops.reduce(
      (best, stop, i) => (Math.abs(stop - height) < Math.abs((stops[best] ?? 0) - height) ? i : best),
      0,
    );
  if (Math.abs(to - from) < LEAST_DRAG) return nearest(from);
  if (to > from) {
    const above = stops.findIndex((stop) => stop >= to);
    return above < 0 ? stops.length - 1 : above;
  }
  return Math.max(
    0,
    stops.findLastIndex((stop) => stop <= to),
  );
}
