/*
 * Checks which tags `setShowTags` keeps, with tags given by their letter counts.
 */
import { expect, it, vi } from 'vitest';
import { setShowTags } from './showTags';

// With sizes unscaled the room is exactly 270: two tags of 12 letters take 136 + 124 = 260, two of
// 13 take 276.
vi.mock('@/fe-design/px', () => ({ px: (size: number) => size }));

const tag = (letters: number) => 'x'.repeat(letters);

it.each<[string, number[], number[]]>([
  ['two that fit', [12, 12], [12, 12]],
  ['one of two that are too long', [13, 13], [13]],
  ['three that fit', [4, 4, 4], [4, 4, 4]],
  ['two of three', [10, 10, 10], [10, 10]],
  ['the first and the third, which is shorter', [14, 20, 6], [14, 6]],
  ['one of three long ones', [25, 25, 25], [25]],
  ['all of many short ones', [2, 2, 2, 2], [2, 2, 2, 2]],
])('shows %s', (_name, lengths, shown) => {
  expect(setShowTags(lengths.map(tag))).toEqual(shown.map(tag));
});
