import { px } from '@/fe-design/px';
import type { FanListItem, FanRow } from '@/services/api/types';

const LETTER_HEIGHT = px(41);
const FAN_HEIGHT = px(66);
/** Rows need one, also those that a search doesn't show. */
const HIDDEN = 0.01;

/** Typed as the list wants it, a row is no copy there. */
export type ListedFan = FanListItem & { type: 'ITEM'; __itemHeight: number };

/** Found fans stand without their letters. */
export const toRows = (items: FanListItem[], isSearch: boolean): ListedFan[] =>
  items.map((item) => ({
    ...item,
    type: 'ITEM',
    __itemHeight: !item.isCategory ? FAN_HEIGHT : isSearch ? HIDDEN : LETTER_HEIGHT,
  }));

export const isLetter = (row: FanListItem | undefined): row is Extract<FanListItem, { isCategory: true }> =>
  !!row?.isCategory;

/** The list without somebody, and without their letter when nobody else stands under it. */
export function withoutFan<Row extends FanListItem>(rows: Row[], userId: FanRow['userId']): Row[] {
  const place = rows.findIndex((row) => !isLetter(row) && row.userId === userId);
  if (place < 0) return rows;
  const next = rows[place + 1];
  const isAlone = isLetter(rows[place - 1]) && (!next || isLetter(next));
  return rows.filter((_, index) => index !== place && !(isAlone && index === place - 1));
}
