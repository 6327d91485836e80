import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { monthGrid } from '@/components/form/Calendar/monthGrid';
import { starFills } from '@/components/form/StarRating';
import { cutAnswer } from '@/components/overlays/CommunityJoinSheet/answerText';
import { timeStampConvertStr } from './timeStampConvertStr';

const now = new Date(2026, 0, 2, 12);
beforeEach(() => vi.useFakeTimers({ now }));
afterEach(() => vi.useRealTimers());

it.each([
  ['刚刚', now.getTime() - 59_999],
  ['1分钟前', now.getTime() - 60_000],
  ['23小时前', now.getTime() - 86_399_999],
  ['01.01', new Date(2026, 0, 1, 10).getTime()],
  ['2025.12.31', new Date(2025, 11, 31).getTime()],
  ['刚刚', now.getTime() + 5_000],
])('a message reads "%s"', (text, time) => expect(timeStampConvertStr(time)).toBe(text));

it('fills stars in tenths', () => {
  expect(starFills(5, 3.26)).toEqual([1, 1, 1, 0.3, 0]);
  expect(starFills(2, 4)).toEqual([1, 1]);
});

it.each([
  ['a first day that is a Monday', 2026, 6, 1, 12],
  ['a first day that is a Sunday', 2026, 2, 26, 8],
])('the grid of a month begins with its week, for %s', (_name, year, month, first, last) => {
  const days = monthGrid(year, month).flat();
  expect([days.length, days[0], days.at(-1)]).toEqual([42, first, last]);
});

it('cuts an answer without leaving half an emoji', () => {
  expect(cutAnswer(`${'一'.repeat(99)}🎈`)).toBe('一'.repeat(99));
  expect(cutAnswer('🎈'.repeat(50))).toBe('🎈'.repeat(50));
});
