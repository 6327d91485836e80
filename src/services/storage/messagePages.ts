import { messageStore } from '@/platform/store';
import type { KeyValueStore } from '@/platform/store/types';

/** A page of messages is stored under its room's name and the time when it was begun. */
const PAGE_KEY = /^(.*)#(\d+)$/;

export const pageKey = (room: string, start: number) => `${room}#${start}`;

export function parsePageKey(key: string) {
  const [, room, start] = PAGE_KEY.exec(key) ?? [];
  return room === undefined ? undefined : { room, start: Number(start) };
}

/** When the pages of a room were begun, the newest first. */
export const startsOfPages = (room: string) =>
  messageStore
    .keys()
    .map(parsePageKey)
    .filter((page) => page?.room === room)
    .map((page) => page?.start ?? 0)
    .sort((a, b) => b - a);

/** The page that was begun first, of all rooms. */
function oldestPage(except: string) {
  const age = (key: string) => parsePageKey(key)?.start ?? Number.POSITIVE_INFINITY;
  const keys = messageStore.keys().filter((key) => key !== except && parsePageKey(key));
  return keys.reduce<string | undefined>(
    (oldest, key) => (oldest === undefined || age(key) < age(oldest) ? key : oldest),
    undefined,
  );
}

/** Stores a value; when the store is full, in place of the oldest messages. False when even that was not enough. */
export function setInPlaceOfMessages(store: KeyValueStore, key: string, value: string | number | boolean) {
  while (!store.set(key, value)) {
    const oldest = oldestPage(key);
    if (oldest === undefined) return false;
    messageStore.remove(oldest);
  }
  return true;
}
