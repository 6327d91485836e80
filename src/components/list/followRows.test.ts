import { expect, it } from 'vitest';
import { followRows, identityOf, madeOf } from './followRows';

const none = new Set();
const rows = (text: string) => text.split(' ').filter((row) => row);

it.each([
  ['shows what changed in its place', 'a1 b1 c1', 'a1 b2 c1', 'a1 b2 c1'],
  ['loses what is gone', 'a1 b1 c1', 'a1 c1', 'a1 c1'],
  ['puts nothing new in between', 'a1 b1 c1', 'n1 a2 b1', 'a2 b1 c1'],
  ['loses what is gone although something new came', 'a1 b1 c1', 'n1 a1 c1', 'a1 c1'],
  ['gains what follows its last row', 'a1 b1', 'n1 a1 b1 c1', 'a1 b1 c1'],
  ['begins anew where nothing is left', 'a1', 'b1', 'b1'],
  ['ends empty', 'a1', '', ''],
  ['fills up when it was empty', '', 'a1', 'a1'],
])('a list that somebody comes back to %s', (_what, known, fresh, shown) => {
  expect(followRows(rows(known), rows(fresh), (row) => row[0], true, none)).toEqual(rows(shown));
});

it('loses its last rows, too, where the fresh ones are all that there are', () => {
  expect(followRows(rows('a1 b1 c1'), rows('n1 a1'), (row) => row[0], false, none)).toEqual(rows('a1'));
});

it.each([
  ['d', 'n1 a1 c1 d1 o1 e1', 'a1 c1 d1 e1'],
  ['d', 'n1 a1 c1 e1', 'a1 c1 e1'],
  ['a', 'n1 a1 c1 d1 e1', 'a1 d1 e1'],
])(
  'gains where a page began with "%s" what slipped through there, and nothing else',
  (seam, fresh, shown) => {
    const known = rows('a1 b1 d1 e1');
    expect(followRows(known, rows(fresh), (row) => row[0], true, new Set([seam]))).toEqual(rows(shown));
  },
);

it('lets what goes on with a row that is gone take its place', () => {
  const isNext = (gone: string, row: string) => gone[0] === row[0];
  const known = rows('run1 climb1 read1');
  expect(followRows(known, rows('climb1 read1 run2 sing1'), (row) => row, false, none, isNext)).toEqual(
    rows('run2 climb1 read1 sing1'),
  );
});

it('lets a list find rows that have changed, or gone on, again and again', () => {
  const [keyOf, isNext] = [({ id }: { id: number }) => id, () => true];
  const known = [{ id: 1 }, { id: 2 }, { id: 3 }];
  const next = followRows(known, [{ id: 2 }, { id: 3 }, { id: 4 }], keyOf, false, none, isNext);
  const last = followRows(next, [{ id: 3 }, { id: 4 }], keyOf, false, none);
  for (const shown of [last, last.map((row) => madeOf(row, { ...row }))])
    expect(shown.map((row) => known.indexOf(identityOf(row) as { id: number }))).toEqual([0, 2]);
});
