/** A persistent, synchronous key-value store. */
export interface KeyValueStore {
  /** Tells whether there was room for the value; without it, the former one stays. */
  set(key: string, value: string | number | boolean): boolean;
  getString(key: string): string | undefined;
  getBoolean(key: string): boolean | undefined;
  has(key: string): boolean;
  remove(key: string): void;
  keys(): string[];
  clearAll(): void;
}
