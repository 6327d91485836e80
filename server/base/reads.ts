import { Refusal } from './refusal';

/** Makes a value of a body what its handler expects, or refuses the call. */
export type Reads<Type> = (value: unknown) => Type;

const MOST_CHARACTERS = 2000;
const MOST_ITEMS = 1000;

const isMissing = (value: unknown) => value === undefined || value === null;

/** A value that its field can't take. For the log it says which field and why, but never the value: it may be a code. */
export class WrongValue extends Refusal {
  private readonly path: (string | number)[] = [];

  constructor(private readonly expected: string) {
    super('提交的内容有误，请检查后重试');
  }

  within(name: string | number) {
    this.path.unshift(name);
    return this;
  }

  get reason() {
    return `${this.path.join('.') || 'the body'} should be ${this.expected}`;
  }
}

const wrong = (expected: string): never => {
  throw new WrongValue(expected);
};

/** Reads a part of a value, and names it if it is wrong. */
function readPart<Type>(name: string | number, read: Reads<Type>, part: unknown): Type {
  try {
    return read(part);
  } catch (error) {
    throw error instanceof WrongValue ? error.within(name) : error;
  }
}

/** A text; a missing one is empty. */
export const textUpTo =
  (mostCharacters: number): Reads<string> =>
  (value) => {
    if (isMissing(value)) return '';
    if (typeof value !== 'string' && typeof value !== 'number') return wrong('a text');
    const text = String(value);
    if (text.length > mostCharacters) throw new Refusal('内容过长，请精简后重试');
    return text;
  };

export const text = textUpTo(MOST_CHARACTERS);

/** A number, also one that was typed; a missing one is 0. */
export const numberUpTo =
  (most: number): Reads<number> =>
  (value) => {
    if (isMissing(value) || value === '') return 0;
    const read = typeof value === 'string' ? Number(value) : value;
    return typeof read === 'number' && Math.abs(read) <= most ? read : wrong('a number');
  };

export const number = numberUpTo(Number.MAX_SAFE_INTEGER);

/** Maps end before the poles. A page that has to draw what lies far beyond their edges may never be done. */
export const latitude = numberUpTo(85);
export const longitude = numberUpTo(180);

/** An amount or a count as somebody typed it, which may be no number yet. */
export const typed: Reads<number | string> = (value) =>
  typeof value === 'string' ? text(value) : number(value);

export const flag: Reads<boolean> = (value) => {
  if (isMissing(value)) return false;
  return typeof value === 'boolean' ? value : wrong('true or false');
};

export const list =
  <Item>(item: Reads<Item>): Reads<Item[]> =>
  (value) => {
    if (isMissing(value)) return [];
    if (!Array.isArray(value) || value.length > MOST_ITEMS) return wrong(`a list of at most ${MOST_ITEMS}`);
    return value.map((entry, i) => readPart(i, item, entry));
  };

/** A value that may be missing. */
export const maybe =
  <Type>(reads: Reads<Type>): Reads<Type | undefined> =>
  (value) =>
    isMissing(value) ? undefined : reads(value);

/** A value that may be null. */
export const orNull =
  <Type>(reads: Reads<Type>): Reads<Type | null> =>
  (value) =>
    isMissing(value) ? null : reads(value);

type Fields<Type> = { [Name in keyof Type]-?: Reads<Type[Name]> };

/** A record with exactly these fields; others are dropped. */
export const record = <Type extends object>(fields: Fields<Type>) => {
  const reads: Reads<Type> = (value) => {
    if (typeof value !== 'object' || value === null || Array.isArray(value)) return wrong('a record');
    const given = value as Record<string, unknown>;
    const entries = Object.entries<Reads<unknown>>(fields).map(([name, read]) => [
      name,
      readPart(name, read, given[name]),
    ]);
    return Object.fromEntries(entries.filter(([, read]) => read !== undefined)) as Type;
  };
  return Object.assign(reads, { fields: Object.keys(fields) });
};

const MOST_DEPTH = 5;

/** Whether it can be gone through without end in sight: a body of mere brackets can't. */
const isFlat = (value: unknown, depth = 0): boolean =>
  typeof value !== 'object' ||
  value === null ||
  (depth < MOST_DEPTH && Object.values(value).every((item) => isFlat(item, depth + 1)));

/** A record that keeps what else it was sent with, so that it goes back whole. */
export const openRecord = <Type extends object>(fields: Fields<Type>) => {
  const known = record(fields);
  const reads: Reads<Type> = (value) => {
    const read = known(value);
    const others = Object.entries(value as object).filter(([name]) => !(name in fields));
    if (!others.every(([, other]) => isFlat(other))) return wrong('less deep');
    return { ...Object.fromEntries(others), ...read };
  };
  return Object.assign(reads, { fields: known.fields });
};
