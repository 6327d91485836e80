import { getRandomBytes } from 'expo-crypto';
import * as SecureStore from 'expo-secure-store';
import { createMMKV, deleteMMKV } from 'react-native-mmkv';
import type { KeyValueStore } from './types';

const STORE = 'fenlo';
const MESSAGE_STORE = 'fenlo-messages';
const KEY_NAME = 'storeKey';
// The system may start the app while the phone is locked, to hand it a notification.
const readable = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK };

function storedKey() {
  try {
    return SecureStore.getItem(KEY_NAME, readable);
  } catch {
    // A secure store restored from another phone can't be read; its data is lost with it.
    return null;
  }
}

/** The store holds sign-in tokens, so it encrypts itself; its key lies in the system's secure store. */
function encryptionKey() {
  const stored = storedKey();
  if (stored) return stored;
  // What another key has encrypted would be read as rubbish.
  deleteMMKV(STORE);
  deleteMMKV(MESSAGE_STORE);
  // The store takes a key of 16 bytes at most.
  const key = Array.from(getRandomBytes(8), (byte) => byte.toString(16).padStart(2, '0')).join('');
  SecureStore.setItem(KEY_NAME, key, readable);
  return key;
}

const key = encryptionKey();

function openStore(id: string): KeyValueStore {
  const mmkv = createMMKV({ id, encryptionKey: key });
  return {
    set: (name, value) => {
      mmkv.set(name, value);
      return true;
    },
    getString: (name) => mmkv.getString(name),
    getBoolean: (name) => mmkv.getBoolean(name),
    has: (name) => mmkv.contains(name),
    remove: (name) => mmkv.remove(name),
    keys: () => mmkv.getAllKeys(),
    clearAll: () => mmkv.clearAll(),
  };
}

export const store = openStore(STORE);

/** For chat messages: however many there are, the settings stay quick to read. */
export const messageStore = openStore(MESSAGE_STORE);
