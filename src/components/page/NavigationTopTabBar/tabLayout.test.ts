import { expect, it } from 'vitest';
import { indicatorOffsets, labelScroll } from './tabLayout';

it.each([
  ['centres the indicator under each tab', [60, 80, 70], [0, 1, 2], [22, 92, 167]],
  ['gives a single tab the second point that an interpolation needs', [60], [0, 1], [22, 52]],
])('%s', (_name, widths, positions, offsets) => {
  expect(indicatorOffsets(widths, 16)).toEqual({ positions, offsets });
});

it('scrolls only to a tab that would be out of sight', () => {
  const widths = [100, 100, 100, 100];
  expect([labelScroll(widths, 2, 300), labelScroll(widths, 3, 300)]).toEqual([0, 550]);
});
