export const ViewTypes = { HEADER: 'HEADER', ITEM: 'ITEM' } as const;

const EMPTY = 'EMPTY';

/** An entry as `renderItem` receives it. Whatever its own `type` was, it now reads "ITEM". */
export type ItemRow<Entry> = Omit<Entry, 'type'> & { type: 'ITEM'; __itemHeight?: number };

export type Row<Entry> = ItemRow<Entry> | { type: 'HEADER' } | { type: 'EMPTY' };

interface Drawn<Entry> {
  entries: readonly Entry[];
  rows: readonly Row<Entry>[];
}

/**
 * The rows of a list. Every entry is copied, so that a change made inside one shows with the next array; only entries
 * already typed "ITEM" stay the same object, and are drawn anew only when they are replaced. So do those that merely get
 * more below them; the one that was the last may look otherwise now.
 */
export function toRows<Entry>(data: readonly Entry[], previous?: Drawn<Entry>): Row<Entry>[] {
  if (data.length === 0) return [{ type: EMPTY }];
  const { entries, rows } = previous ?? { entries: [], rows: [] };
  const hasGrown = entries.length < data.length && entries.every((entry, index) => entry === data[index]);
  return data.map((entry, index) => {
    const type = (entry as { type?: unknown } | undefined)?.type;
    if (type === ViewTypes.HEADER) return { type };
    if (hasGrown && index < entries.length - 1) return rows[index]!;
    if (type === ViewTypes.ITEM) return entry as ItemRow<Entry>;
    return { ...entry, type: ViewTypes.ITEM };
  });
}
