/*
 * Checks two plain functions without rendering anything: the stop at which a dragged sheet rests,
 * and the faint colour that belongs to a theme key.
 */
import { expect, it } from 'vitest';
import { getBackground } from '@/services/communityTheme';
import { stopAfter } from './sheetStops';

const stops = [1, 430, 620];
// The last number is an index into `stops`, not a height. From 620 to 300 the last stop not above
// 300 is 1, hence index 0.
it.each<[string, from: number, to: number, stop: number]>([
  ['stays after a slip of the finger', 430, 440, 1],
  ['goes up by a short drag', 430, 460, 2],
  ['goes down by a short drag', 430, 400, 0],
  ['stops on its way down', 620, 500, 1],
  ['goes past a stop that it was drawn over', 620, 300, 0],
  ['stops at the top', 430, 620, 2],
])('a sheet %s', (_name, from, to, stop) => {
  expect(stopAfter(from, to, stops)).toBe(stop);
});

// `toString` stands for names that every plain object inherits: the lookup must not take them for
// themes.
it.each([
  ['957BD1', 'rgba(149, 123, 209, 0.1)'],
  ['FFFFFF', 'rgba(240, 157, 74, 0.1)'],
  ['toString', 'rgba(240, 157, 74, 0.1)'],
  ['', 'rgba(240, 157, 74, 0.1)'],
  [null, 'rgba(240, 157, 74, 0.1)'],
])('the theme %j has a colour', (key, faint) => {
  expect(getBackground(key)[1]).toBe(faint);
});
