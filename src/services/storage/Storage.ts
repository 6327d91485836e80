import { store } from '@/platform/store';
import { baseUrl } from '@/services/config';

type Fields = Record<string, unknown>;

/** A shallow copy without the fields that are missing, null or an empty text. */
export const removeEmpty = (record: Fields): Fields =>
  Object.fromEntries(
    Object.entries(record).filter(([, value]) => value !== null && value !== undefined && value !== ''),
  );

// Builds for different back ends share a device without reading each other's values.
const prefix = (baseUrl.split('/').pop() ?? '').split('.')[0];
const stored = (key: string) => `${prefix}_${key}`;

/** What every service over the key-value store can do. */
export class Storage {
  set(key: string, value: string | number | boolean) {
    store.set(stored(key), value);
  }

  getString(key: string): string {
    return store.getString(stored(key)) ?? '';
  }

  getNumber(key: string): number {
    const text = store.getString(stored(key));
    return text === undefined ? Number.NaN : Number(text);
  }

  getBoolean(key: string): boolean | undefined {
    return store.getBoolean(stored(key));
  }

  deleteStorage(key: string) {
    store.remove(stored(key));
  }

  includes(key: string): boolean {
    return store.getString(stored(key)) !== undefined;
  }

  contains(key: string): boolean {
    return this.includes(key);
  }

  /** Removes everything, of every service and every back end. */
  clearAll() {
    store.clearAll();
  }

  /** Stores a value by its kind. A record is laid over the stored one; its empty fields leave the stored ones alone. */
  updateStorage(key: string, value: object | string | number | boolean | undefined | null) {
    if (value === undefined || value === null) return;
    if (typeof value !== 'object') return this.set(key, typeof value === 'number' ? String(value) : value);
    const text = this.getString(key);
    const former = text === '' ? {} : this.parse<Fields>(text);
    // An unreadable text stays as it is: overwriting it could lose what a later version can read.
    if (former === undefined) return;
    this.set(key, JSON.stringify(removeEmpty({ ...former, ...value })));
  }

  /** The record or list stored as JSON text; nothing when there is none or it can't be read. */
  protected getJson<Value>(key: string): Value | undefined {
    const text = this.getString(key);
    return text === '' ? undefined : this.parse<Value>(text);
  }

  private parse<Value>(text: string): Value | undefined {
    try {
      return JSON.parse(text) as Value;
    } catch {
      return undefined;
    }
  }
}
