import { px } from '@/fe-design/px';
import type { FanLetter, FanListItem, FanRow } from '@/shared/api/types';

const LETTER_HEIGHT = px(41);
const FAN_HEIGHT = px(66);
/** Rows need one, also those that a search doesn't show. */
const HIDDEN = 0.01;

/** Somebody whose page hasn't come yet. */
interface Unknown {
  isCategory?: undefined;
  userId?: undefined;
}

/** Typed as the list wants it, a row is no copy there. */
export type ListedFan = (FanListItem | Unknown) & { type: 'ITEM'; __itemHeight: number };

export const isLetter = (row: FanListItem | Unknown | undefined): row is FanLetter => !!row?.isCategory;

const isSameLetter = (letter: FanLetter, other: ListedFan | undefined) =>
  isLetter(other) && letter.categoryName === other.categoryName && letter.fansNum === other.fansNum;

interface Page {
  /** How many fans stand before those of the page. */
  from: number;
  /** Found fans stand without their letters. */
  isSearch: boolean;
}

const listed = (row: FanListItem | Unknown, height: number): ListedFan => ({
  ...row,
  type: 'ITEM',
  __itemHeight: height,
});

/** All rows of the list: the fans of one page in their places, and those that are known already. */
export function withPage(
  rows: readonly ListedFan[],
  page: readonly FanListItem[],
  { from, isSearch }: Page,
): ListedFan[] {
  const letters = page.filter(isLetter);
  const fans = page.filter((row) => !isLetter(row));
  const knownLetters = rows.filter(isLetter);
  const isSame =
    knownLetters.length === letters.length &&
    letters.every((letter, i) => isSameLetter(letter, knownLetters[i]));
  // Where somebody has come or gone meanwhile, the others no longer stand where they stood.
  const known = isSame ? rows : [];
  const next: ListedFan[] = [];
  let place = -from;
  for (const letter of letters) {
    next.push(known[next.length] ?? listed(letter, isSearch ? HIDDEN : LETTER_HEIGHT));
    for (let i = 0; i < letter.fansNum; i++) {
      const fan = fans[place++];
      next.push(fan ? listed(fan, FAN_HEIGHT) : (known[next.length] ?? listed({}, FAN_HEIGHT)));
    }
  }
  return next;
}

/** The list without somebody, and without their letter when nobody else stands under it. */
export function withoutFan(rows: ListedFan[], userId: FanRow['userId']): ListedFan[] {
  const place = rows.findIndex((row) => !isLetter(row) && row.userId === userId);
  const head = rows.findLastIndex((row, index) => index < place && isLetter(row));
  const letter = rows[head];
  if (!isLetter(letter)) return rows;
  const rest = letter.fansNum > 1 ? [{ ...letter, fansNum: letter.fansNum - 1 }] : [];
  return [...rows.slice(0, head), ...rest, ...rows.slice(head + 1, place), ...rows.slice(place + 1)];
}
