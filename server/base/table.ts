import { onFailure } from './atomic';

type Field<Row> = keyof Row & string;
/** A row with a list is found by each value in it. */
type Wanted<Value> = Value extends readonly (infer Item)[] ? Item : Value;
type Filter<Row> = { readonly [Name in keyof Row]?: Wanted<Row[Name]> };

/** Rows by their values in some fields; without a field, all rows in one group. */
interface Index<Row> {
  fields: Field<Row>[];
  /** The groups are in the order of this number, else in the order in which the rows came. */
  sortedBy?: Field<Row>;
  groups: Map<unknown, Row[]>;
}

/**
 * The rows of one kind, in the order in which they came. Rows change only through their table, so that what is found by
 * a field stays right, and a call that fails leaves no trace.
 */
export class Table<Row extends object> {
  private readonly numbers = new Map<Row, number>();
  private lastNumber = 0;
  private readonly indexes: Index<Row>[];
  private readonly order: Index<Row>;

  /**
   * `indexes` names the fields, alone or together, by which rows are found at once; among the rows found, other fields
   * are searched. `sortedBy` keeps the rows ready in the order of a number, too.
   */
  constructor(indexes: (Field<Row> | Field<Row>[])[], sortedBy?: Field<Row>) {
    const fieldLists = [...indexes.map((names) => [names].flat() as Field<Row>[]), []];
    // The more fields an index has, the fewer rows it leaves.
    fieldLists.sort((a, b) => b.length - a.length);
    this.indexes = fieldLists.map((fields) => ({ fields, groups: new Map() }));
    this.order = { fields: [], sortedBy, groups: new Map() };
    if (sortedBy) this.indexes.push(this.order);
  }

  get size() {
    return this.numbers.size;
  }

  /** Every row, in the order in which they came. */
  all(): Row[] {
    return this.where({});
  }

  /** Every row in the order of `sortedBy`, as it is now: not for a loop that changes the table. */
  sorted(): readonly Row[] {
    return this.order.groups.get(ALL) ?? [];
  }

  /** Where the sorted rows begin whose number is above this one. */
  firstAbove(value: number): number {
    const field = this.order.sortedBy as Field<Row>;
    return countWhile(this.sorted(), (row) => (row[field] as number) <= value);
  }

  /** The rows with these values, in the order in which they came. */
  where(filter: Filter<Row>): Row[] {
    const { rows, rest } = this.candidates(filter);
    return rest.length === 0 ? rows.slice() : rows.filter((row) => matches(row, filter, rest));
  }

  find(filter: Filter<Row>): Row | undefined {
    const { rows, rest } = this.candidates(filter);
    return rest.length === 0 ? rows[0] : rows.find((row) => matches(row, filter, rest));
  }

  /** The row with these values, where one has to be. */
  get(filter: Filter<Row>): Row {
    const row = this.find(filter);
    if (!row) throw new Error(`There is no row with ${JSON.stringify(filter)}.`);
    return row;
  }

  has(filter: Filter<Row>): boolean {
    return this.find(filter) !== undefined;
  }

  count(filter: Filter<Row>): number {
    const { rows, rest } = this.candidates(filter);
    return rest.length === 0 ? rows.length : this.where(filter).length;
  }

  insert(...rows: Row[]) {
    for (const row of rows) {
      this.add(row, ++this.lastNumber);
      onFailure(() => this.drop(row));
    }
  }

  change(row: Row, changes: Partial<Row>) {
    if (!this.numbers.has(row)) throw new Error('The row is not in its table.');
    const former = Object.fromEntries(Object.keys(changes).map((name) => [name, row[name as keyof Row]]));
    this.assign(row, changes);
    onFailure(() => this.assign(row, former as Partial<Row>));
  }

  remove(...rows: Row[]) {
    this.removeAll(rows);
  }

  removeWhere(filter: Filter<Row>) {
    this.removeAll(this.where(filter));
  }

  /** Replaces each row by what is made of it. */
  renew(make: (row: Row) => Row) {
    const rows = this.all().map(make);
    this.numbers.clear();
    for (const { groups } of this.indexes) groups.clear();
    for (const row of rows) this.add(row, ++this.lastNumber);
  }

  private removeAll(rows: Row[]) {
    // The last one first: what stands behind a row has to move up.
    for (const row of rows.toReversed()) {
      const number = this.numbers.get(row);
      if (number === undefined) continue;
      this.drop(row);
      onFailure(() => this.add(row, number));
    }
  }

  /** As few rows as an index can tell, and the fields that must still be compared. */
  private candidates(filter: Filter<Row>): { rows: readonly Row[]; rest: Field<Row>[] } {
    const names = Object.keys(filter) as Field<Row>[];
    const index = this.indexes.find(({ fields }) => fields.every((name) => name in filter)) as Index<Row>;
    const rows = index.groups.get(keyOf(filter as Row, index.fields)) ?? [];
    const isWhole = names.length === index.fields.length;
    return { rows, rest: isWhole ? [] : names.filter((name) => !index.fields.includes(name)) };
  }

  private add(row: Row, number: number) {
    this.numbers.set(row, number);
    for (const index of this.indexes) this.enter(index, row);
  }

  private drop(row: Row) {
    for (const index of this.indexes) this.leave(index, row);
    this.numbers.delete(row);
  }

  private assign(row: Row, changes: Partial<Row>) {
    const moved = this.indexes.filter(
      ({ fields, sortedBy }) => fields.some((name) => name in changes) || (sortedBy && sortedBy in changes),
    );
    for (const index of moved) this.leave(index, row);
    Object.assign(row, changes);
    for (const index of moved) this.enter(index, row);
  }

  private enter(index: Index<Row>, row: Row) {
    for (const key of keysOf(row, index.fields)) {
      const group = index.groups.get(key);
      if (group) group.splice(this.placeIn(group, index, row), 0, row);
      else index.groups.set(key, [row]);
    }
  }

  private leave(index: Index<Row>, row: Row) {
    for (const key of keysOf(row, index.fields)) {
      const group = index.groups.get(key) as Row[];
      if (group.length === 1) index.groups.delete(key);
      // Many rows change in their order, and the first one leaves without moving the others.
      else if (group[0] === row) group.shift();
      else group.splice(this.placeIn(group, index, row), 1);
    }
  }

  /** Where a row of the table stands in a group, or belongs. */
  private placeIn(group: Row[], { sortedBy }: Index<Row>, row: Row): number {
    // Most rows are new, and belong behind the others.
    return this.isBefore(group.at(-1) as Row, row, sortedBy)
      ? group.length
      : countWhile(group, (other) => this.isBefore(other, row, sortedBy));
  }

  private isBefore(one: Row, other: Row, sortedBy?: Field<Row>): boolean {
    const distance = sortedBy ? (one[sortedBy] as number) - (other[sortedBy] as number) : 0;
    return (
      distance < 0 ||
      (distance === 0 && (this.numbers.get(one) as number) < (this.numbers.get(other) as number))
    );
  }
}

/** How many rows at the beginning meet a condition that none behind them meets. */
function countWhile<Row>(rows: readonly Row[], isMet: (row: Row) => boolean): number {
  let [from, to] = [0, rows.length];
  while (from < to) {
    const middle = (from + to) >> 1;
    if (isMet(rows[middle] as Row)) from = middle + 1;
    else to = middle;
  }
  return from;
}

/** The key of the only group of an index without a field. */
const ALL = '';

const keyOf = <Row extends object>(row: Row, fields: Field<Row>[]): unknown =>
  fields.length === 1
    ? row[fields[0] as Field<Row>]
    : fields.reduce((key, name) => `${key}${row[name]}\n`, '');

/** The groups in which a row stands: one for each value of a list. */
function keysOf<Row extends object>(row: Row, fields: Field<Row>[]): Iterable<unknown> {
  const key = keyOf(row, fields);
  return Array.isArray(key) ? new Set(key) : [key];
}

const matches = <Row extends object>(row: Row, filter: Filter<Row>, names: Field<Row>[]) =>
  names.every((name) => {
    const value: unknown = row[name];
    return value === filter[name] || (Array.isArray(value) && value.includes(filter[name]));
  });
