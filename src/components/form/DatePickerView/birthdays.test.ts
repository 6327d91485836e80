/*
 * Checks how many years, months and days can be chosen for a date, and which date takes the place
 * of an impossible one. `today` is passed in, so the results don't depend on the clock.
 */
import { expect, it } from 'vitest';
import { birthDateLists, withinLists } from './birthdays';

/**
 * 9 March, as `Date` counts months from 0.
 */
const today = new Date(2026, 2, 9);
const date = (text: string) => {
  const [year = '', month = '', day = ''] = text.split('/');
  return { year, month, day };
};

// For 2026 the months end with March, and March with the 9th; February is over and has all its 28
// days.
it.each([
  ['1996/02/01', 12, 29],
  ['2000/02/01', 12, 29],
  ['1995/02/01', 12, 28],
  ['1995/04/01', 12, 30],
  ['2026/02/01', 3, 28],
  ['2026/03/01', 3, 9],
])('%s has %i months and %i days to choose from', (text, months, days) => {
  const lists = birthDateLists(date(text), today);
  expect([lists.years.length, lists.months.length, lists.days.length]).toEqual([100, months, days]);
  expect(lists.years[0]).toBe('2026');
});

// The month is settled before the day: May 2026 becomes March, which then has no 20th yet.
it.each([
  ['a day that the new month lacks', '1995/04/31', '1995/04/30'],
  ['a month still to come', '2026/05/20', '2026/03/09'],
  ['a day still to come', '2026/03/31', '2026/03/09'],
  ['a date that exists', '1993/05/20', '1993/05/20'],
])('turns %s into the latest possible one', (_name, text, expected) => {
  expect(withinLists(date(text), today)).toEqual(date(expected));
});
