/** A persistent, synchronous key-value store. */
export interface KeyValueStore {
  set(key: string, value: string | number | boolean): void;
  getString(key: string): string | undefined;
  getBoolean(key: string): boolean | undefined;
  has(key: string): boolean;
  remove(key: string): void;
  clearAll(): void;
}
