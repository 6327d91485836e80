/*
 * Tests how pages of fans are merged into a list grouped by letter, and how one fan is taken out
 * again. Lists are written as short strings, which `rowsOf` turns into rows and `textOf` turns
 * back.
 */
import { expect, it } from 'vitest';
import type { FanListItem } from '@/shared/api/types';
import { isLetter, type ListedFan, withoutFan, withPage } from './fanRows';

/** "A12?" is a letter with the fans 1 and 2 below it, and a third one who isn't known yet. */
const rowsOf = (text: string) =>
  [...text.matchAll(/([A-Z])([\d?]*)/g)].flatMap(([, categoryName = '', fans = '']) => [
    { isCategory: true, categoryName, fansNum: fans.length },
    ...[...fans].map((fan) => (fan === '?' ? {} : { userId: Number(fan) })),
  ]) as ListedFan[];
/**
 * Doesn't show `fansNum`, so the `withPage` cases compare order and fans but not the counts.
 */
const textOf = (rows: ListedFan[]) =>
  rows.map((row) => (isLetter(row) ? row.categoryName : (row.userId ?? '?'))).join('');

/** A page has all letters, but no rows for the fans of other pages. */
const pageOf = (text: string) => rowsOf(text).filter((row) => isLetter(row) || row.userId) as FanListItem[];

// The number is the page's offset counted in fans, without letters. In the second case 1, 2 and
// the unknown one are 0 to 2, so from 3 on come 4 and 5.
it.each([
  ['begins with a row for everybody', '', 'A12B3?C??', 0, 'A12B3?C??'],
  ['fills in a later page, across letters', 'A12B3?C??', 'A??B?4C5?', 3, 'A12B34C5?'],
  ['fills in a page out of turn', 'A12B??C??', 'A??B??C?6', 5, 'A12B??C?6'],
  ['forgets who stood where, once somebody has come', 'A12B3', 'A??B?45', 3, 'A??B?45'],
  ['forgets who stood where, once a letter is gone', 'A1B2C3', 'A?C3', 1, 'A?C3'],
])('%s', (_name, known, page, from, rows) => {
  expect(textOf(withPage(rowsOf(known), pageOf(page), { from, isSearch: false }))).toBe(rows);
});

it.each([
  ['takes the letter along with the only one below it', 'A1B2C3', 2, 'A1C3'],
  ['takes the last letter along, too', 'A1C3', 3, 'A1'],
  ['leaves the letter to the others', 'A12B3', 1, 'A2B3'],
  ['leaves the letter to those above', 'A12B3', 2, 'A1B3'],
  ['leaves the letter to somebody unknown', 'A1?B3', 1, 'A?B3'],
  ['leaves a list alone that has lost them already', 'A1', 7, 'A1'],
])('%s', (_name, before, userId, after) => {
  // Compares whole rows, so the letter's `fansNum` has to drop as well: taking 1 out of 'A12B3'
  // leaves A with a count of 1.
  expect(withoutFan(rowsOf(before), userId)).toEqual(rowsOf(after));
});
