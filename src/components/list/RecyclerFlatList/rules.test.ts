import { expect, it } from 'vitest';
import { RowLayout } from './RowLayout';
import { toRows } from './rows';
import { moveSlots, nearerToOrder, planSlots, type Slot } from './slots';

it('copies every entry but those typed "ITEM", and leaves the caller’s own as they are', () => {
  const kept = { type: 'ITEM', id: 1 };
  const typed = { type: 3, id: 2 };
  const rows = toRows([{ type: 'HEADER', id: 0 }, kept, typed, undefined] as object[]);
  expect(rows).toEqual([{ type: 'HEADER' }, kept, { type: 'ITEM', id: 2 }, { type: 'ITEM' }]);
  expect(rows[1]).toBe(kept);
  expect(typed.type).toBe(3);
  expect(toRows([])).toEqual([{ type: 'EMPTY' }]);
});

it('keeps the rows that merely get more below them, but for the last one and headers', () => {
  const entries = [{ type: 'HEADER' }, { id: 1 }, { id: 2 }, { id: 3 }];
  const rows = toRows(entries);
  const isKept = (next: object[]) => toRows(next, { entries, rows }).map((row, index) => row === rows[index]);
  expect(isKept([...entries, { id: 4 }])).toEqual([false, true, true, false, false]);
  expect(isKept([...entries])).toEqual([false, false, false, false]);
  expect(isKept([...entries.slice(1), { id: 4 }, { id: 5 }])).toEqual([false, false, false, false, false]);
});

const heights = { headerHeight: 58, itemHeight: 140, isMeasured: false };
const layoutOf = (entries: object[], more = {}, previous?: RowLayout<object>) =>
  new RowLayout(toRows(entries), { ...heights, ...more }, entries, previous);

it('places rows by their own height, else by the list’s, and draws no hidden ones', () => {
  const layout = layoutOf([
    { type: 'HEADER' },
    { __itemHeight: 66 },
    { __itemHeight: 0.01 },
    { __itemHeight: 0 },
    {},
  ]);
  expect([1, 2, 3, 4, 5].map((index) => Math.round(layout.topOf(index)))).toEqual([58, 124, 124, 264, 404]);
  expect(layout.between(0, 300)).toEqual([0, 1, 3, 4]);
  expect(layout.between(60, 120)).toEqual([1]);
});

it('keeps measured heights for entries that stay, and for one that took another’s place', () => {
  const entries = [{ id: 1 }, { id: 2 }, { id: 3 }];
  const layout = layoutOf(entries, { isMeasured: true });
  layout.measure(0, 200);
  layout.measure(1, 90);
  const next = layoutOf([{ id: 1, collected: true }, entries[2]!, entries[1]!], { isMeasured: true }, layout);
  expect([0, 2].map((index) => next.heightOf(index))).toEqual([200, 90]);
});

it.each([
  ['one that comes above', 140, 'nabcdef', 140],
  ['one that comes above a list that stands at its top', 139, 'nabcdef', 0],
  ['one that goes above', 420, 'acdef', -140],
  ['several that go above, and one in sight', 420, 'bdf', -280],
  ['the one at the edge, half in sight', 350, 'abdef', -140],
  ['one that goes below the edge', 280, 'abcef', 0],
  ['all in sight', 140, 'af', 0],
])('tells how far what stays on the screen is moved by %s', (_name, top, rest, distance) => {
  const entries = new Map([...'nabcdef'].map((id) => [id, { id }]));
  const layoutWith = (ids: string) => layoutOf([...ids].map((id) => entries.get(id)!));
  expect(layoutWith('abcdef').shiftOf({ top, height: 400 }, layoutWith(rest))).toBe(distance);
});

const all = { budget: () => true, stays: () => false };
const indices = (slots: readonly Slot[]) => slots.map(({ index }) => index);

it('hands the views that have left the screen to the rows that come', () => {
  const first = planSlots([], { ...all, visible: [0, 1, 2, 3, 4], around: [] }).slots;
  const next = planSlots(first, { ...all, visible: [2, 3, 4, 5, 6], around: [] }).slots;
  expect(next.map(({ key }) => key)).toEqual(first.map(({ key }) => key));
  expect(indices(next)).toEqual([5, 6, 2, 3, 4]);
  const steps = [next];
  while (nearerToOrder(steps.at(-1)!) !== steps.at(-1)) steps.push(nearerToOrder(steps.at(-1)!));
  expect(steps.map(indices)).toEqual([
    [5, 6, 2, 3, 4],
    [5, 2, 3, 4, 6],
    [2, 3, 4, 5, 6],
  ]);
  expect(planSlots(next, { ...all, visible: [2, 3, 4, 5, 6], around: [] }).slots).toBe(next);
});

it.each([
  ['one comes above', 'nabcdef', [2, 3, 4, 5]],
  ['one goes above', 'bcdef', [0, 1, 2, 3]],
  ['one of them goes', 'abdef', [1, 4, 2, 3]],
  ['others take the place of all', 'uvwxyz', [1, 2, 3, 4]],
])('lets views go with their rows when %s', (_what, rest, places) => {
  const entries = new Map([...'nabcdefuvwxyz'].map((id) => [id, { id }]));
  const [layout, next] = ['abcdef', rest].map((ids) => layoutOf([...ids].map((id) => entries.get(id)!)));
  const { slots } = planSlots([], { ...all, visible: [1, 2, 3, 4], around: [] });
  const moved = moveSlots(slots, (index) => layout!.placeIn(next!, index));
  expect(moved).toEqual(slots.map(({ key }, i) => ({ key, index: places[i] })));
});

it('draws the rows around the screen only as far as the budget goes, and never reuses a header', () => {
  const start = planSlots([], { ...all, visible: [0, 1], around: [] }).slots;
  let room = 1;
  const plan = planSlots(start, {
    visible: [7],
    around: [8, 9],
    budget: () => room-- > 0,
    stays: (index) => index === 0,
  });
  expect([indices(plan.slots), plan.isComplete]).toEqual([[0, 7, 8], false]);
});
