import { messageStore, store } from '@/platform/store';
import { baseUrl } from '@/services/config';
import { setInPlaceOfMessages } from './messagePages';

type Fields = Record<string, unknown>;

/** A shallow copy without the fields that are missing, null or an empty text. */
export const removeEmpty = (record: Fields): Fields =>
  Object.fromEntries(
    Object.entries(record).filter(([, value]) => value !== null && value !== undefined && value !== ''),
  );

// Builds for different back ends share a device without reading each other's values.
const prefix = (baseUrl.split('/').pop() ?? '').split('.')[0];
/** The name that a value has in the store. */
export const stored = (key: string) => `${prefix}_${key}`;

/** What every service over the key-value store can do. */
export class Storage {
  set(key: string, value: string | number | boolean): boolean {
    return setInPlaceOfMessages(store, stored(key), value);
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
    return store.has(stored(key));
  }

  contains(key: string): boolean {
    return this.includes(key);
  }

  /** Removes everything, of every service and every back end. */
  clearAll() {
    store.clearAll();
    messageStore.clearAll();
  }

  /**
   * Stores a value by its kind. A record is laid over the stored one; its empty fields leave the stored ones alone.
   * What can't be stored leaves the stored value as it was.
   */
  updateStorage(key: string, value: object | string | number | boolean | undefined | null) {
    try {
      if (typeof value === 'number') this.set(key, String(value));
      else if (typeof value === 'string' || typeof value === 'boolean') this.set(key, value);
      else if (value && !Array.isArray(value)) {
        const text = this.getString(key);
        const former: Fields = text === '' ? {} : JSON.parse(text);
        this.set(key, JSON.stringify({ ...former, ...removeEmpty(value as Fields) }));
      }
    } catch {
      // An unreadable text stays too: overwriting it could lose what a later version can read.
    }
  }

  /** The record or list stored as JSON text; nothing when there is none or it can't be read. */
  protected getJson<Value>(key: string): Value | undefined {
    const text = this.getString(key);
    if (text === '') return undefined;
    try {
      return JSON.parse(text) as Value;
    } catch {
      return undefined;
    }
  }
}
