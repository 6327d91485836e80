import { expect, it, vi } from 'vitest';
import { MOST_ROWS } from '@/shared/paging';
import { PagedRows, type RowSource } from './PagedRows';
import { identityOf, madeOf } from './rowIdentity';

interface Row {
  id: number;
  version: number;
}
type Source = RowSource<Row, { rows?: Row[] }>;

const row = (id: number): Row => ({ id, version: 0 });
const idsOf = (rows: readonly Row[]) => rows.map(({ id }) => id);
/** Rows that come later have higher ids. */
const FIRST_NEW = 1000;

/** Throws dice, in the same way for the same seed. */
const diceOf = (seed: number) => {
  let state = Math.imul(seed + 1, 2654435761);
  return (sides: number) => {
    state = Math.imul(state ^ (state >>> 15), 2246822519) + 374761393;
    return (state >>> 8) % sides;
  };
};

/** What its users see of a list while they scroll and delete, others change it, and answers come late or never. */
async function playList(kind: 'by page' | 'without a size' | 'after a row', seed: number) {
  const roll = diceOf(seed);
  const size = kind === 'without a size' ? 10 + roll(3) : 3 + roll(6);
  const hasMoves = roll(2) === 0;
  let onServer = Array.from({ length: roll(size * 6) }, (_, id) => row(id));
  let lastId = FIRST_NEW;
  const moved = new Set<number>();
  let hasSunk = false;
  const answers: (() => void)[] = [];
  let ownChanges = 0;
  let isRunning = false;
  let before: Row[] = [];
  const story = () => `${kind}, seed ${seed}: ${idsOf(before)} → ${idsOf(list.rows)} of ${idsOf(onServer)}`;

  const pageOf = (page: number, length: number, last?: Row) => {
    if (kind !== 'after a row' || !last) return onServer.slice((page - 1) * length, page * length);
    const place = onServer.findIndex(({ id }) => id === last.id) + 1;
    return place === 0 ? [] : onServer.slice(place, place + length);
  };
  const source: Source = {
    ask(page, length = size, last) {
      const answer = () =>
        roll(20) === 0 ? {} : { rows: pageOf(page, length, last).map((row) => ({ ...row })) };
      // Something may change before it is written, or while it is on its way.
      const written = roll(2) === 0 ? answer() : undefined;
      return new Promise((resolve) => answers.push(() => resolve(written ?? answer())));
    },
    pageSize: kind === 'without a size' ? undefined : size,
    keyOf: ({ id }) => id,
    noteLoad() {
      const known = ownChanges;
      return () => {
        if (known !== ownChanges) follow();
        return known === ownChanges;
      };
    },
  };
  const list = new PagedRows(() => source);

  const check = () => {
    const now = new Map(list.rows.map((row) => [row.id, row]));
    const known = before.filter(({ id }) => now.has(id));
    const seen = new Set(idsOf(before).filter((id) => !moved.has(id)));
    const vanished = onServer.findIndex(({ id }) => seen.has(id) && !now.has(id));
    // Only where a whole page of others has come above it.
    const others = vanished - onServer.findLastIndex(({ id }, place) => place < vanished && seen.has(id)) - 1;
    expect(vanished < 0 || others >= size, `a row vanished, ${story()}`).toBe(true);
    expect(idsOf(list.rows.slice(0, known.length)), `came in between, ${story()}`).toEqual(idsOf(known));
    expect(
      known.filter(({ id, version }) => now.get(id)!.version < version),
      `taken back, ${story()}`,
    ).toEqual([]);
    before = list.rows;
  };
  const load = async (what: 'reload' | 'more' | 'follow') => {
    isRunning = what !== 'follow';
    const answer = await list[what]();
    if (!answer) return;
    isRunning = false;
    if (answer.rows && list.isOutdated) void load('follow');
  };
  const follow = () => {
    list.noteChange();
    if (!isRunning) void load(list.isOpen ? 'follow' : 'reload');
  };
  const settle = async (most = Number.POSITIVE_INFINITY) => {
    for (let i = 0; i < most && answers.length > 0; i++) {
      answers.splice(roll(answers.length), 1)[0]?.();
      await new Promise(setImmediate);
      check();
    }
  };
  const scrollOn = () => {
    if (!isRunning && list.isOpen && !list.isComplete) void load('more');
  };
  const touch = () => {
    const chosen = list.rows[roll(list.rows.length || 1)]?.id;
    const isRemoved = roll(2) === 0;
    const change = (rows: Row[]) =>
      isRemoved
        ? rows.filter(({ id }) => id !== chosen)
        : rows.map((row) => (row.id === chosen ? { ...row, version: row.version + 1 } : row));
    onServer = change(onServer);
    ownChanges++;
    list.change(change(list.rows));
    before = list.rows;
  };
  const move = (moving: Row | undefined, place: number) => {
    if (!moving) return;
    moved.add(moving.id);
    onServer = onServer.filter(({ id }) => id !== moving.id);
    onServer.splice(place, 0, moving);
  };
  const othersChange = () => {
    const place = roll(onServer.length + 1);
    const found = onServer[place];
    const change = roll(hasMoves ? 6 : 4);
    if (change === 0) onServer.splice(place, 0, row(++lastId));
    if (change === 1) onServer.unshift(...Array.from({ length: roll(size * 2) }, () => row(++lastId)));
    if (change === 2) onServer.splice(place, 1);
    if (change === 3 && found) onServer[place] = { ...found, version: found.version + 1 };
    if (change === 4) move(found, roll(place + 1));
    // Where the last one shown has sunk, it looks as if new ones had come above it.
    if (change === 5 && !hasSunk && list.rows.length > size) {
      hasSunk = true;
      move(
        onServer.find(({ id }) => id === list.rows[0]?.id),
        onServer.length,
      );
    }
    follow();
  };

  void load('reload');
  for (let round = 0; round < 6; round++) {
    for (let step = 0; step < 5; step++) {
      const what = roll(6);
      if (what < 2) othersChange();
      else if (what < 4) scrollOn();
      else if (what === 4) touch();
      else await settle(roll(3));
    }
    await settle();
  }
  do {
    if (list.isOutdated || !list.isOpen) follow();
    else scrollOn();
    await settle();
  } while (list.isOutdated || !list.isComplete);

  const shown = new Set(idsOf(list.rows));
  const lastShown = onServer.findLastIndex(({ id }) => shown.has(id));
  const mayWait = ({ id }: Row, place: number) => place < lastShown && (id > FIRST_NEW || moved.has(id));
  const expected = onServer.filter((row, place) => shown.has(row.id) || !mayWait(row, place));
  const sorted = (rows: Row[]) => (hasMoves ? rows.toSorted((a, b) => a.id - b.id) : rows);
  expect(sorted(list.rows), story()).toEqual(sorted(expected));
}

it.each(['by page', 'without a size', 'after a row'] as const)(
  'shows all rows but new ones above, and none comes in between or vanishes, whatever happens: %s',
  async (kind) => {
    for (let seed = 0; seed < 1000; seed++) await playList(kind, seed);
  },
);

/** A list of rows with these ids, on a server that has others by now. */
async function openList(ids: number[], options: Partial<Source> = {}) {
  let onServer = ids.map(row);
  const list = new PagedRows<Row, { rows?: Row[] }>(() => ({
    async ask(_page, size = 0, last) {
      const place = onServer.findIndex(({ id }) => id === last?.id) + 1;
      const length = last && place === 0 ? 0 : Math.min(size, MOST_ROWS);
      return { rows: onServer.slice(place, place + length) };
    },
    pageSize: 3,
    keyOf: ({ id }) => id,
    noteLoad: () => () => true,
    ...options,
  }));
  await list.refresh();
  const first = list.rows;
  const change = (...now: number[]) => {
    onServer = now.map(row);
  };
  const becomes = async (...now: number[]) => {
    change(...now);
    list.noteChange();
    await list.follow();
    return idsOf(list.rows);
  };
  /** At which places the rows stood when the list was opened. */
  const origins = (rows: readonly Row[]) => rows.map((row) => first.indexOf(identityOf(row) as Row));
  return { list, change, becomes, origins };
}

it('lets what goes on with a row that is gone take its place, and finds it again', async () => {
  const { list, becomes, origins } = await openList([11, 20, 30], {
    isNext: (gone, next) => Math.floor(gone.id / 10) === Math.floor(next.id / 10),
  });
  expect(await becomes(20, 30, 12, 40)).toEqual([12, 20, 30, 40]);
  expect(await becomes(30, 13, 40)).toEqual([13, 30, 40]);
  expect(origins(list.rows)).toEqual([0, 2, -1]);
  expect(origins(list.rows.map((row) => madeOf(row, { ...row })))).toEqual([0, 2, -1]);
});

it('takes new rows in at once where they may move the others, and finds those again', async () => {
  const { list, becomes, origins } = await openList([1, 2, 3, 4], { canGrow: () => true });
  expect(await becomes(7, 1, 2, 3, 4, 5, 6)).toEqual([7, 1, 2]);
  expect(origins(list.rows)).toEqual([-1, 0, 1]);
});

it('finds its rows again when all are loaded anew, if that is wanted', async () => {
  const { list, change, origins } = await openList([1, 2, 3, 4]);
  change(5, 1, 2, 3, 4);
  await list.reload(true);
  expect(origins(list.rows)).toEqual([-1, 0, 1]);
  change(1, 2, 3, 4);
  await list.reload();
  expect(origins(list.rows)).toEqual([-1, -1, -1]);
});

it('asks once for a short list that follows a long one, where the endpoint takes no size', async () => {
  let onPage = Array.from({ length: 50 }, (_, id) => row(id));
  const ask = vi.fn(async () => ({ rows: onPage }));
  const { list } = await openList([], { pageSize: undefined, ask });
  onPage = onPage.slice(0, 12);
  list.clear();
  await list.reload();
  expect(ask).toHaveBeenCalledTimes(2);
});

it('ends with its first page where that is all', async () => {
  const { list, becomes } = await openList([1, 2, 3, 4], { isOnePage: true });
  expect(await becomes(1, 3, 4, 5)).toEqual([1, 3, 4]);
  expect(list.isComplete).toBe(true);
});

it('goes on also after a row that is gone, which stays until somebody tells of it', async () => {
  const { list, change, becomes } = await openList([1, 2, 3, 4, 5]);
  change(1, 2, 4, 5);
  await list.more();
  expect(idsOf(list.rows)).toEqual([1, 2, 3, 4, 5]);
  expect(await becomes(1, 2, 4, 5)).toEqual([1, 2, 4, 5]);
});

it('goes on also where a whole page of new rows has come above', async () => {
  const { list, change } = await openList([1, 2, 3, 4, 5]);
  change(6, 7, 8, 1, 2, 3, 4, 5);
  list.noteChange();
  await list.more();
  expect(idsOf(list.rows)).toEqual([1, 2, 3, 4, 5]);
});

it('follows also what is longer than the longest page', async () => {
  const ids = Array.from({ length: MOST_ROWS * 2 }, (_, id) => id);
  const { list, becomes } = await openList(ids, { pageSize: 500 });
  while (!list.isComplete) await list.more();
  expect(await becomes(...ids.slice(1))).toEqual(ids.slice(1));
});
