import { expect, it } from 'vitest';
import type { FanListItem } from '@/services/api/types';
import { withoutFan } from './fanRows';

/** "A12" is a letter with the fans 1 and 2 below it. */
const list = (text: string) =>
  [...text].map((sign) =>
    /\d/.test(sign) ? { userId: Number(sign) } : { isCategory: true, categoryName: sign },
  ) as FanListItem[];

it.each([
  ['takes the letter along with the only one below it', 'A1B2C3', 2, 'A1C3'],
  ['takes the last letter along, too', 'A1C3', 3, 'A1'],
  ['leaves the letter to the others', 'A12B3', 1, 'A2B3'],
  ['leaves the letter to those above', 'A12B3', 2, 'A1B3'],
  ['leaves a list alone that has lost them already', 'A1', 7, 'A1'],
])('%s', (_name, before, userId, after) => {
  expect(withoutFan(list(before), userId)).toEqual(list(after));
});
