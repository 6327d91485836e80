/*
 * Checks the tab bar's arithmetic with plain numbers, without drawing anything.
 */
import { expect, it } from 'vitest';
import { indicatorOffsets, labelScroll } from './tabLayout';

it.each([
  ['centres the indicator under each tab', [60, 80, 70], [0, 1, 2], [22, 92, 167]],
  ['gives a single tab the second point that an interpolation needs', [60], [0, 1], [22, 52]],
])('%s', (_name, widths, positions, offsets) => {
  expect(indicatorOffsets(widths, 16)).toEqual({ positions, offsets });
});

// The third tab ends at 300, just within sight, so nothing scrolls; the fourth gives 400 - (100 +
// 300) / 2 = 200.
it('keeps the focused one of twelve tabs in sight', () => {
  const widths = Array<number>(12).fill(100);
  expect(widths.map((_, focused) => labelScroll(widths, focused, 300))).toEqual([
    0, 0, 0, 200, 300, 400, 500, 600, 700, 800, 900, 1000,
  ]);
});
