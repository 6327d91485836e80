import { expect, it } from 'vitest';
import { random } from '../seed/random';
import { atomically } from './atomic';
import { Table } from './table';

interface Ticket {
  id: number;
  userId: number;
  state?: string;
  at: number;
  guestIds: number[];
}

const STATES = ['free', 'sold', undefined];

it('finds what a search through plain rows finds, whatever was changed or taken back', () => {
  const pick = random('table');
  const below = (end: number) => Math.floor(pick() * end);
  const table = new Table<Ticket>(['id', 'userId', ['userId', 'state'], 'guestIds'], 'at');
  let lastId = 0;
  let rows: Ticket[] = [];

  const changeSomething = () => {
    const row = rows[below(rows.length)];
    const kind = below(4);
    if (!row || kind === 0) {
      const guestIds = Array.from({ length: below(3) }, () => below(4));
      const fresh = { id: ++lastId, userId: below(4), state: STATES[below(3)], at: below(9), guestIds };
      table.insert(fresh);
      rows.push(fresh);
    } else if (kind === 1) {
      table.remove(row);
      rows = rows.filter((other) => other !== row);
    } else if (kind === 2) table.change(row, { userId: below(4), state: STATES[below(3)] });
    else table.change(row, { at: below(9) });
  };

  const check = () => {
    expect(table.all()).toEqual(rows);
    expect(table.sorted()).toEqual(rows.toSorted((a, b) => a.at - b.at));
    expect(table.sorted().slice(table.firstAbove(4))).toEqual(table.sorted().filter(({ at }) => at > 4));
    for (const userId of [0, 1, 2, 3]) {
      expect(table.where({ userId })).toEqual(rows.filter((row) => row.userId === userId));
      const withGuest = rows.filter(({ guestIds }) => guestIds.includes(userId));
      expect(table.where({ guestIds: userId })).toEqual(withGuest);
      expect(table.where({ guestIds: userId, userId })).toEqual(
        withGuest.filter((row) => row.userId === userId),
      );
      for (const state of STATES) {
        const wanted = rows.filter((row) => row.userId === userId && row.state === state);
        expect(table.where({ state, userId })).toEqual(wanted);
        expect(table.count({ userId, state, at: 3 })).toBe(wanted.filter(({ at }) => at === 3).length);
      }
    }
  };

  for (let call = 0; call < 300; call++) {
    const before = { rows: [...rows], copies: rows.map((row) => ({ ...row })) };
    const willFail = below(3) === 0;
    const run = () =>
      atomically(() => {
        for (let i = below(6); i >= 0; i--) changeSomething();
        if (willFail) throw new Error('refused');
      });
    if (willFail) {
      expect(run).toThrow('refused');
      rows = before.rows;
      expect(rows).toEqual(before.copies);
    } else run();
    if (call % 50 === 49) {
      table.renew((row) => ({ ...row, at: below(9) }));
      rows = table.all();
    }
    check();
  }
});
