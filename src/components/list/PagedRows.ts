import { uniqBy } from 'es-toolkit/array';
import { MOST_ROWS } from '@/shared/paging';
import { madeOf } from './rowIdentity';

/** Endpoints that take no size give at least so many rows a page, unless there are no more. */
const SHORTEST_PAGE = 10;

/** Where the rows of a list come from. */
export interface RowSource<Row, Answer extends { rows?: Row[] }> {
  /**
   * Asks for a page; an answer without rows is a failure. Endpoints that go on after a row do so after `last`, whatever page
   * it is.
   */
  ask(page: number, size?: number, last?: Row): Promise<Answer>;
  /** None for endpoints that take no size. */
  pageSize?: number;
  /** The first page holds all rows. */
  isOnePage?: boolean;
  keyOf(row: Row): unknown;
  /** Whether a row goes on with one that is gone, and so takes its place. */
  isNext?(gone: Row, row: Row): boolean;
  /** Whether new rows may come in now above those that are shown, and between them. */
  canGrow?(): boolean;
  /** Called when a load begins; what it gives back tells whether the answer may be shown. */
  noteLoad(): () => boolean;
}

/**
 * What a list shows of the rows that a server has, while others change them.
 *
 * It is always a true beginning of them, but for new ones above the last one shown: those would move the others under the
 * finger, and wait for the next refresh. As long as nothing has changed, the next page follows that beginning. Else no page
 * number can be trusted, and the whole beginning is asked for again.
 *
 * Each load resolves with its last answer, or with nothing once another load has taken its place.
 */
export class PagedRows<Row, Answer extends { rows?: Row[] }> {
  rows: Row[] = [];
  /** Whether no more follow. */
  isComplete = false;
  /** The keys of the rows with which the server's begin, as far as they were loaded: those shown, and those that wait. */
  private known = new Set<unknown>();
  /** How long the pages of an endpoint are that takes no size: as long as the first one. */
  private ownSize = SHORTEST_PAGE;
  /** How often something has changed, and how much of that the rows show. */
  private changes = 0;
  private shownChanges = 0;
  /** The load whose answer counts. */
  private load = 0;

  constructor(private readonly source: () => RowSource<Row, Answer>) {}

  /** Whether a first page has come. */
  get isOpen() {
    return this.known.size > 0 || this.isComplete;
  }

  /** Whether something has changed that the rows don't show. */
  get isOutdated() {
    return this.changes !== this.shownChanges;
  }

  /** Whether new rows wait above those shown, or between them. */
  get hasWaiting() {
    return this.known.size > this.rows.length;
  }

  private get size() {
    return this.source().pageSize ?? this.ownSize;
  }

  noteChange() {
    this.changes++;
  }

  /** Nobody waits for an answer any more. */
  stop() {
    this.load++;
  }

  clear() {
    this.stop();
    this.begin([], false);
    this.ownSize = SHORTEST_PAGE;
  }

  /** Takes the rows as the user has changed them. */
  change(rows: Row[]) {
    // For each that was deleted, a later one has moved up into a page that is loaded already.
    if (rows.length < this.rows.length) this.noteChange();
    this.rows = rows;
  }

  /** Takes a beginning as it is. */
  begin(rows: Row[], isAll = rows.length < this.size) {
    this.rows = rows;
    this.known = new Set(rows.map(this.source().keyOf));
    this.isComplete = isAll;
  }

  /** Loads the first page anew. */
  refresh() {
    return this.renew(0, true);
  }

  /**
   * Loads everything anew, as far as it was loaded. Views that go with their rows keep in sight what the user looks at, but
   * also the former order, for the keyboard and screen readers.
   */
  reload(keepsViews = false) {
    return this.renew(this.rows.length, true, keepsViews);
  }

  /** Brings what has changed, while new rows wait. */
  follow() {
    return this.renew(this.rows.length);
  }

  /** Loads the next page. */
  async more(): Promise<Answer | undefined> {
    const { ask, keyOf, pageSize, noteLoad } = this.source();
    if (!this.isOutdated) {
      const thisLoad = ++this.load;
      noteLoad();
      const answer = await ask(Math.floor(this.known.size / this.size) + 1, pageSize, this.rows.at(-1));
      if (thisLoad !== this.load) return undefined;
      const { rows: page } = answer;
      if (!page) return answer;
      // It begins with rows that are known where the last one ended half way.
      const further = page.filter((row) => !this.known.has(keyOf(row)));
      const rows = uniqBy([...this.rows, ...further], keyOf);
      // Nothing comes also after a row that is gone, though nobody has told of it. Without a size, a list mostly ends so.
      const isTrusted = rows.length > this.rows.length || !pageSize;
      if (isTrusted && !this.isOutdated) {
        this.rows = rows;
        for (const row of page) this.known.add(keyOf(row));
        this.isComplete = page.length < this.size;
        return answer;
      }
    }
    return this.renew(this.rows.length + this.size);
  }

  /** Asks for the beginning, to show so many rows of it. Unless it is `anew`, those that are shown keep their places. */
  private async renew(length: number, anew = false, keepsViews = !anew): Promise<Answer | undefined> {
    const { noteLoad, isOnePage, canGrow } = this.source();
    const thisLoad = ++this.load;
    // A page more tells what is gone from what new rows have pushed on.
    let count = anew || isOnePage ? Math.max(length, this.size) : this.known.size + this.size;
    while (thisLoad === this.load) {
      const { changes } = this;
      const isCurrent = noteLoad();
      const { answer, rows, isAll = false, pages = 0 } = await this.beginning(count, thisLoad);
      if (thisLoad !== this.load) break;
      if (!rows) return answer;
      // Rows may have slipped from one page into another that had come before.
      if (pages > 1 && changes !== this.changes) continue;
      if (!anew && !isCurrent()) continue;

      const wanted = isAll ? Number.POSITIVE_INFINITY : Math.max(length, this.size);
      const keepsPlaces = !anew && !canGrow?.();
      const missing = keepsPlaces && !isAll ? this.missingIn(rows, wanted) : 0;
      if (missing > 0) {
        count += missing;
        continue;
      }
      if (keepsViews) this.keepViews(rows);
      if (keepsPlaces) this.place(rows, wanted);
      else this.begin(rows.slice(0, wanted));
      this.isComplete = isAll;
      this.shownChanges = changes;
      return answer;
    }
    return undefined;
  }

  /** Asks for the first rows, at least so many of them or all. */
  private async beginning(count: number, thisLoad: number) {
    const { ask, keyOf, pageSize, isOnePage } = this.source();
    const size = pageSize && Math.ceil(count / Math.ceil(count / MOST_ROWS));
    const rows: Row[] = [];
    for (let page = 1; ; page++) {
      const answer = await ask(page, size, rows.at(-1));
      if (!answer.rows || thisLoad !== this.load) return { answer };
      if (page === 1) this.ownSize = Math.max(SHORTEST_PAGE, answer.rows.length);
      rows.push(...answer.rows);
      const isAll = !!isOnePage || answer.rows.length < (size ?? this.ownSize);
      if (isAll || rows.length >= count) return { answer, rows: uniqBy(rows, keyOf), isAll, pages: page };
    }
  }

  /** How many more rows a beginning needs to tell which of those shown are gone, and to show `length` of them. */
  private missingIn(fresh: Row[], length: number) {
    const { keyOf } = this.source();
    const shown = new Set(this.rows.map(keyOf));
    const found = fresh.filter((row) => shown.has(keyOf(row)));
    // New rows push others on: one is gone when a whole page of others follows all that are found.
    const others = Math.max(length - found.length, found.length < shown.size ? this.size : 0);
    return others - (fresh.length - 1 - fresh.lastIndexOf(found.at(-1) as Row));
  }

  /** Lets the list find the views of its rows, which are other objects now. */
  private keepViews(fresh: Row[]) {
    const { keyOf } = this.source();
    const now = new Map(fresh.map((row) => [keyOf(row), row]));
    for (const row of this.rows) madeOf(row, now.get(keyOf(row)));
  }

  /** Shows `length` rows as they are now: those that are shown in their places, and below them what follows the last one. */
  private place(fresh: Row[], length: number) {
    const { keyOf, isNext } = this.source();
    const places = new Map(fresh.map((row, place) => [keyOf(row), place]));
    const shown = new Set(this.rows.map(keyOf));
    const rows = new Map<unknown, Row>();
    // The list goes on below its last row, wherever that is now: another one that has sunk hides nothing above it.
    let reach = 0;
    for (const row of this.rows) {
      const place = places.get(keyOf(row));
      if (place !== undefined) {
        rows.set(keyOf(row), fresh[place] as Row);
        reach = place + 1;
        continue;
      }
      const next = isNext && fresh.find((other) => !shown.has(keyOf(other)) && isNext(row, other));
      if (next !== undefined) rows.set(keyOf(next), madeOf(row, next));
      // What the user has taken out may stay to be put back, until something tells of a change.
      else if (!this.isOutdated) rows.set(keyOf(row), row);
    }
    for (; reach < fresh.length && rows.size < length; reach++) {
      const row = fresh[reach] as Row;
      if (!rows.has(keyOf(row))) rows.set(keyOf(row), row);
    }
    this.rows = [...rows.values()];
    this.known = new Set([...places.keys()].slice(0, reach));
  }
}
