import { onFailure } from './atomic';

type Field<Row> = keyof Row & string;
type Filter<Row> = { readonly [Name in keyof Row]?: Row[Name] };

interface Index<Row> {
  fields: Field<Row>[];
  groups: Map<unknown, Set<Row>>;
}

const NONE: ReadonlySet<never> = new Set();

/**
 * The rows of one kind, in the order in which they came. Rows change only through their table, so that what is found by
 * a field stays right, and a call that fails leaves no trace.
 */
export class Table<Row extends object> {
  private numbers = new Map<Row, number>();
  private lastNumber = 0;
  private readonly indexes: Index<Row>[];
  private readonly order?: { field: Field<Row>; rows: Row[] };

  /**
   * `indexes` names the fields, alone or together, by which rows are found at once; by others they are searched for.
   * `sortedBy` keeps the rows ready in the order of a number, too.
   */
  constructor(indexes: (Field<Row> | Field<Row>[])[], sortedBy?: Field<Row>) {
    this.indexes = indexes.map((names) => ({
      fields: Array.isArray(names) ? names : [names],
      groups: new Map(),
    }));
    // The more fields an index has, the fewer rows it leaves.
    this.indexes.sort((a, b) => b.fields.length - a.fields.length);
    if (sortedBy) this.order = { field: sortedBy, rows: [] };
  }

  get size() {
    return this.numbers.size;
  }

  /** Every row, in the order in which they came. */
  all(): Iterable<Row> {
    return this.numbers.keys();
  }

  /** Every row in the order of `sortedBy`. */
  sorted(): readonly Row[] {
    if (!this.order) throw new Error('The table keeps no order.');
    return this.order.rows;
  }

  /** Where the sorted rows begin whose number is above this one. */
  firstAbove(value: number): number {
    return this.placeOf({ [this.order?.field as string]: value } as Row);
  }

  /** The rows with these values, in the order in which they came. */
  where(filter: Filter<Row>): Row[] {
    const { rows, rest } = this.candidates(filter);
    return rest.length === 0 ? [...rows] : [...rows].filter((row) => matches(row, filter, rest));
  }

  find(filter: Filter<Row>): Row | undefined {
    const { rows, rest } = this.candidates(filter);
    for (const row of rows) if (matches(row, filter, rest)) return row;
    return undefined;
  }

  has(filter: Filter<Row>): boolean {
    return this.find(filter) !== undefined;
  }

  count(filter: Filter<Row>): number {
    const { group, rest } = this.candidates(filter);
    return group && rest.length === 0 ? group.size : this.where(filter).length;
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
    for (const row of rows) {
      const number = this.numbers.get(row);
      if (number === undefined) continue;
      this.drop(row);
      onFailure(() => {
        this.add(row, number);
        this.numbers = new Map([...this.numbers].sort(([, a], [, b]) => a - b));
        for (const group of this.groupsOf(row)) this.restoreOrder(group);
      });
    }
  }

  removeWhere(filter: Filter<Row>) {
    this.remove(...this.where(filter));
  }

  /** Replaces each row by what is made of it. */
  renew(make: (row: Row) => Row) {
    const rows = [...this.numbers.keys()].map(make);
    this.numbers.clear();
    for (const { groups } of this.indexes) groups.clear();
    if (this.order) this.order.rows = [];
    for (const row of rows) this.add(row, ++this.lastNumber);
  }

  /** As few rows as an index can tell, and the fields that must still be compared. */
  private candidates(filter: Filter<Row>) {
    const names = Object.keys(filter) as Field<Row>[];
    const index = this.indexes.find(({ fields }) => fields.every((name) => name in filter));
    if (!index) return { rows: this.numbers.keys(), rest: names };
    const group = index.groups.get(keyOf(filter as Row, index.fields)) ?? (NONE as ReadonlySet<Row>);
    return { rows: group.values(), group, rest: names.filter((name) => !index.fields.includes(name)) };
  }

  private groupsOf(row: Row) {
    return this.indexes.map(({ fields, groups }) => groups.get(keyOf(row, fields)) as Set<Row>);
  }

  private add(row: Row, number: number) {
    this.numbers.set(row, number);
    for (const { fields, groups } of this.indexes) enter(groups, keyOf(row, fields), row);
    if (this.order) this.order.rows.splice(this.placeOf(row), 0, row);
  }

  private drop(row: Row) {
    this.numbers.delete(row);
    for (const { fields, groups } of this.indexes) leave(groups, keyOf(row, fields), row);
    if (this.order) this.order.rows.splice(this.order.rows.indexOf(row, this.firstPlaceOf(row)), 1);
  }

  private assign(row: Row, changes: Partial<Row>) {
    const isMoved = (fields: string[]) => fields.some((name) => name in changes);
    const moved = this.indexes.filter(({ fields }) => isMoved(fields));
    const isResorted = this.order && isMoved([this.order.field]);
    for (const { fields, groups } of moved) leave(groups, keyOf(row, fields), row);
    if (isResorted) this.order?.rows.splice(this.order.rows.indexOf(row, this.firstPlaceOf(row)), 1);
    Object.assign(row, changes);
    for (const { fields, groups } of moved) {
      const key = keyOf(row, fields);
      enter(groups, key, row);
      this.restoreOrder(groups.get(key) as Set<Row>);
    }
    if (isResorted) this.order?.rows.splice(this.placeOf(row), 0, row);
  }

  /** A row that came back, or that changed its group, stands last; it belongs where it stood in the table. */
  private restoreOrder(group: Set<Row>) {
    if (group.size < 2) return;
    const rows = [...group].sort((a, b) => (this.numbers.get(a) ?? 0) - (this.numbers.get(b) ?? 0));
    group.clear();
    for (const row of rows) group.add(row);
  }

  /** Where the first row with the same number stands among the sorted ones. */
  private firstPlaceOf(row: Row, isBehindEquals = false): number {
    const { field, rows } = this.order as { field: Field<Row>; rows: Row[] };
    const value = row[field] as number;
    let [from, to] = [0, rows.length];
    while (from < to) {
      const middle = (from + to) >> 1;
      const other = (rows[middle] as Row)[field] as number;
      if (other < value || (isBehindEquals && other === value)) from = middle + 1;
      else to = middle;
    }
    return from;
  }

  private placeOf(row: Row) {
    return this.firstPlaceOf(row, true);
  }
}

const keyOf = <Row extends object>(row: Row, fields: Field<Row>[]): unknown =>
  fields.length === 1 ? row[fields[0] as Field<Row>] : fields.map((name) => String(row[name])).join('\n');

const matches = <Row extends object>(row: Row, filter: Filter<Row>, names: Field<Row>[]) =>
  names.every((name) => row[name] === filter[name]);

function enter<Row>(groups: Map<unknown, Set<Row>>, key: unknown, row: Row) {
  const group = groups.get(key);
  if (group) group.add(row);
  else groups.set(key, new Set([row]));
}

function leave<Row>(groups: Map<unknown, Set<Row>>, key: unknown, row: Row) {
  const group = groups.get(key);
  group?.delete(row);
  if (group?.size === 0) groups.delete(key);
}
