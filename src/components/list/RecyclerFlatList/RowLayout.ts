import { identityOf } from '../rowIdentity';
import type { Row } from './rows';

/** A row this low was hidden by its page. */
const HIDDEN_HEIGHT = 0.5;
/** Until a row without any known height has been measured. */
const UNKNOWN_HEIGHT = 100;
/** Rows estimated far too low would otherwise all be drawn at once. */
const MOST_ROWS = 60;

export interface RowHeights {
  headerHeight: number;
  itemHeight?: number;
  /** The heights are estimates: rows are measured once drawn. */
  isMeasured: boolean;
}

/** Where each row of one array of data lies. */
export class RowLayout<Entry> {
  private readonly known: number[];
  private readonly measured = new Map<number, number>();
  private tops: number[] | undefined;
  private places: Map<unknown, number> | undefined;

  constructor(
    readonly rows: readonly Row<Entry>[],
    private readonly heights: RowHeights,
    readonly entries: readonly Entry[] = [],
    previous?: RowLayout<Entry>,
  ) {
    this.known = rows.map((row) => {
      if (row.type === 'ITEM') return row.__itemHeight || heights.itemHeight || 0;
      return row.type === 'HEADER' ? heights.headerHeight : 0;
    });
    if (previous) this.keepMeasured(previous);
  }

  /** What was measured stays right for the same entry, and is the best guess for one that took its place. */
  private keepMeasured(previous: RowLayout<Entry>) {
    const byEntry = new Map<unknown, number>();
    for (const [index, height] of previous.measured) byEntry.set(identityOf(previous.entries[index]), height);
    if (byEntry.size === 0) return;
    this.entries.forEach((entry, index) => {
      const inPlace = previous.known[index] === this.known[index] ? previous.measured.get(index) : undefined;
      const height = byEntry.get(identityOf(entry)) ?? inPlace;
      if (height !== undefined) this.measured.set(index, height);
    });
  }

  /** Rows without a height of their own are measured too: they couldn't be placed otherwise. */
  isMeasured(index: number) {
    return this.heights.isMeasured || (this.rows[index]?.type === 'ITEM' && !this.known[index]);
  }

  heightOf(index: number) {
    const estimate = this.known[index] || (this.rows[index]?.type === 'ITEM' ? UNKNOWN_HEIGHT : 0);
    return this.measured.get(index) ?? estimate;
  }

  /** Tells whether the row turned out to have another height. */
  measure(index: number, height: number) {
    if (index >= this.rows.length || Math.abs(this.heightOf(index) - height) < HIDDEN_HEIGHT) return false;
    this.measured.set(index, height);
    this.tops = undefined;
    return true;
  }

  private get allTops() {
    if (!this.tops) {
      let top = 0;
      this.tops = this.rows.map((_, index) => {
        const own = top;
        top += this.heightOf(index);
        return own;
      });
      this.tops.push(top);
    }
    return this.tops;
  }

  topOf(index: number) {
    return this.allTops[Math.min(Math.max(index, 0), this.rows.length)]!;
  }

  get height() {
    return this.topOf(this.rows.length);
  }

  /** The row at a distance from the list's start; the last one beyond its end. */
  indexAt(y: number) {
    let first = 0;
    let last = this.rows.length - 1;
    while (first < last) {
      const middle = Math.ceil((first + last) / 2);
      if (this.topOf(middle) <= y) first = middle;
      else last = middle - 1;
    }
    return first;
  }

  /** Where the next layout has this row, if it does. */
  placeIn(next: RowLayout<Entry>, index: number) {
    const row = identityOf(this.entries[index]);
    if (identityOf(next.entries[index]) === row) return index;
    next.places ??= new Map(next.entries.map((entry, place) => [identityOf(entry), place]));
    return next.places.get(row);
  }

  /** How far the first row on the screen that stays is moved by the next layout. At the very top nothing has to stay. */
  shiftOf({ top, height }: { top: number; height: number }, next: RowLayout<Entry>) {
    if (this.indexAt(top) === 0) return 0;
    for (const index of this.between(top, top + height)) {
      const place = this.placeIn(next, index);
      if (place !== undefined) return next.topOf(place) - this.topOf(index);
    }
    return 0;
  }

  /** The rows to draw between two distances. Hidden ones take no view. */
  between(top: number, bottom: number) {
    const found: number[] = [];
    for (let index = this.indexAt(top); index < this.rows.length && found.length < MOST_ROWS; index++) {
      if (this.topOf(index) >= bottom) break;
      const isHidden = !this.isMeasured(index) && this.heightOf(index) < HIDDEN_HEIGHT;
      if (!isHidden) found.push(index);
    }
    return found;
  }
}
