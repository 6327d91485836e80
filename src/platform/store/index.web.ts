import type { KeyValueStore } from './types';

export const store: KeyValueStore = {
  set: (key, value) => {
    try {
      localStorage.setItem(key, String(value));
      return true;
    } catch {
      // A browser grants a few megabytes, which many chats can fill. The app must go on all the same.
      return false;
    }
  },
  getString: (key) => localStorage.getItem(key) ?? undefined,
  getBoolean: (key) => {
    const text = localStorage.getItem(key);
    return text === null ? undefined : text === 'true';
  },
  has: (key) => localStorage.getItem(key) !== null,
  remove: (key) => localStorage.removeItem(key),
  keys: () => Object.keys(localStorage),
  clearAll: () => localStorage.clear(),
};

/** For chat messages. A browser has one store for everything. */
export const messageStore = store;
