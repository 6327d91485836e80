/** A view of the list and the row that it shows. Scrolling hands the views that have left the screen to new rows. */
export interface Slot {
  key: number;
  index: number;
}

/** Views that no row needs just now; the next rows do. */
const MOST_SPARE = 4;

interface Plan {
  /** Rows on the screen: drawn at once. */
  visible: readonly number[];
  /** Rows around them, the most urgent first: drawn a few at a time. */
  around: readonly number[];
  /** How many of those may be drawn now. */
  budget: (index: number) => boolean;
  /** Rows whose view is never handed on. */
  stays: (index: number) => boolean;
}

let lastKey = 0;

/** Gives every row of the plan a view. Returns the same array when nothing changes. */
export function planSlots(slots: readonly Slot[], { visible, around, budget, stays }: Plan) {
  const drawn = new Set(slots.map((slot) => slot.index));
  const missing = visible.filter((index) => !drawn.has(index));
  // The last row of a short list is near the screen as well as on it.
  for (const index of missing) drawn.add(index);
  let isComplete = true;
  for (const index of around) {
    if (drawn.has(index)) continue;
    isComplete = budget(index);
    if (!isComplete) break;
    missing.push(index);
  }

  const needed = new Set([...visible, ...around]);
  const free = slots.filter((slot) => !needed.has(slot.index) && !stays(slot.index));
  if (missing.length === 0 && free.length <= MOST_SPARE) return { slots, isComplete };

  const reused = new Map(free.map((slot) => [slot.key, missing.shift()]));
  let spare = 0;
  const next = slots.flatMap((slot) => {
    if (!reused.has(slot.key)) return [slot];
    const index = reused.get(slot.key);
    if (index !== undefined) return [{ key: slot.key, index }];
    return ++spare <= MOST_SPARE ? [slot] : [];
  });
  for (const index of missing) next.push({ key: ++lastKey, index });
  return { slots: next, isComplete };
}

/**
 * Lets each view go with its row to another place: what is pressed, plays or slides in there goes on. A view whose row is
 * gone stays, or takes a place that was left. Returns the same array when none moves.
 */
export function moveSlots(slots: readonly Slot[], newPlaceOf: (index: number) => number | undefined) {
  const taken = new Set<number>();
  const take = (place: number | undefined) => {
    if (place === undefined || taken.has(place)) return undefined;
    taken.add(place);
    return place;
  };
  const moved = slots.map(({ index }) => take(newPlaceOf(index)));
  if (slots.every(({ index }, i) => index === (moved[i] ?? index))) return slots;
  const places = slots.map(({ index }, i) => moved[i] ?? take(index));
  const left = slots.map(({ index }) => index).filter((index) => !taken.has(index));
  return slots.map(({ key }, i) => ({ key, index: places[i] ?? left.shift()! }));
}

/**
 * A step towards the order of the rows, in which the keyboard and screen readers go through them. One view moves at a
 * time: the browser lays each of them out anew. Returns the same array once all are in order.
 */
export function nearerToOrder(slots: readonly Slot[]) {
  const early = slots.findLastIndex((slot, i) => slot.index > (slots[i + 1]?.index ?? Infinity));
  const moved = slots[early];
  if (!moved) return slots;
  const others = slots.toSpliced(early, 1);
  const place = others.findIndex((slot, i) => i >= early && slot.index > moved.index);
  return others.toSpliced(place === -1 ? others.length : place, 0, moved);
}
