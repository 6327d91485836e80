import type { KeyValueStore } from './types';

export const store: KeyValueStore = {
  set: (key, value) => localStorage.setItem(key, String(value)),
  getString: (key) => localStorage.getItem(key) ?? undefined,
  getBoolean: (key) => {
    const text = localStorage.getItem(key);
    return text === null ? undefined : text === 'true';
  },
  has: (key) => localStorage.getItem(key) !== null,
  remove: (key) => localStorage.removeItem(key),
  clearAll: () => localStorage.clear(),
};
