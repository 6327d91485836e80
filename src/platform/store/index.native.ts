import { getRandomBytes } from 'expo-crypto';
import * as SecureStore from 'expo-secure-store';
import { createMMKV } from 'react-native-mmkv';
import type { KeyValueStore } from './types';

const KEY_NAME = 'storeKey';

/** The store holds sign-in tokens, so it encrypts itself; its key lies in the system's secure store. */
function encryptionKey() {
  const stored = SecureStore.getItem(KEY_NAME);
  if (stored) return stored;
  // The store takes a key of 16 bytes at most.
  const key = Array.from(getRandomBytes(8), (byte) => byte.toString(16).padStart(2, '0')).join('');
  SecureStore.setItem(KEY_NAME, key);
  return key;
}

const mmkv = createMMKV({ id: 'fenlo', encryptionKey: encryptionKey() });

export const store: KeyValueStore = {
  set: (key, value) => mmkv.set(key, value),
  getString: (key) => mmkv.getString(key),
  getBoolean: (key) => mmkv.getBoolean(key),
  remove: (key) => mmkv.remove(key),
  getAllKeys: () => mmkv.getAllKeys(),
  clearAll: () => mmkv.clearAll(),
};
