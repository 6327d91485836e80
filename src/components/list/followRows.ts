/** What each row was at first: with a change another object takes its place. */
const firsts = new WeakMap<object, unknown>();

/** By this a list finds a row that `followRows` has changed since. */
export const identityOf = (row: unknown) => firsts.get(row as object) ?? row;

/** Lets a list find also what its page makes of a row anew at each change. */
export const madeOf = <Made extends object>(row: object, made: Made): Made => {
  firsts.set(made, identityOf(row));
  return made;
};

/**
 * What a list shows of its rows as they are now. Rows that are gone go, new ones come at the end, and none comes in between,
 * which would move the others under the finger: those wait for the next refresh. `hasMore` tells whether others come after
 * the fresh ones, and `isNext` whether a new row goes on with one that is gone: it takes that one's place. `seams` are the keys
 * of rows with which a page began: rows above that went meanwhile have let some slip through there, and these come in.
 */
export function followRows<Row>(
  before: Row[],
  fresh: Row[],
  keyOf: (row: Row) => unknown,
  hasMore: boolean,
  seams: ReadonlySet<unknown>,
  isNext: (gone: Row, row: Row) => boolean = () => false,
): Row[] {
  const found = new Map(fresh.map((row) => [keyOf(row), row]));
  const isNew = (row: Row) => !before.some((shown) => keyOf(shown) === keyOf(row));
  const known = before.map((row) =>
    found.has(keyOf(row)) ? row : (fresh.find((next) => isNext(row, next) && isNew(next)) ?? row),
  );
  const knownKeys = new Set(known.map(keyOf));
  const isKnown = (row: Row) => knownKeys.has(keyOf(row));
  const last = known.findLastIndex((row) => found.has(keyOf(row)));
  if (last < 0) return fresh;
  const added = fresh.slice(fresh.findLastIndex(isKnown) + 1);
  /** New rows at the top push as many out at the end. */
  const isCut = hasMore && added.length === 0 && !fresh.every(isKnown);
  const slippedBefore = (row: Row) => {
    const place = fresh.indexOf(row);
    const above = fresh.findLastIndex((other, i) => i < place && isKnown(other));
    return above < 0 ? [] : fresh.slice(above + 1, place);
  };
  // A seam lasts until a row below it that is still there.
  let isAtSeam = false;
  const followed = known.flatMap((row, place) => {
    isAtSeam ||= seams.has(keyOf(row));
    const now = found.get(keyOf(row));
    if (now instanceof Object) firsts.set(now, identityOf(before[place]));
    if (now === undefined) return isCut && place > last ? [row] : [];
    const slipped = isAtSeam ? slippedBefore(now) : [];
    isAtSeam = false;
    return [...slipped, now];
  });
  return [...followed, ...added];
}
