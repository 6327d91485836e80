/*
 * Checks how the chat storage service pages, orders, merges and discards the messages of a room,
 * against the store itself. Messages are built from plain numbers, where one number serves as
 * time, `uuid` and server id, so a list of times tells both content and order. A fresh import
 * after a module reset gives a second service with empty memory, which plays a restarted app or
 * another browser tab. The tests share one store, so each starts from a cleared one with a single
 * empty room.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { store } from '@/platform/store';
import { appStore } from '@/services/appStore';
import { Storage, stored } from '@/services/storage/Storage';
import { storageService } from '@/services/storage/storageService';
import type { ChatMessageInfo, UserCard } from '@/shared/api/types';
import { chatStorageService } from './chatStorageService';

const ROOM = 'room_0_0_9_C';
/**
 * The user id and the side stand around the room id, as the service builds its keys; the 7 has to
 * match the `UserId` that is set before each test.
 */
const KEY = `7_${ROOM}_C`;
const head = { roomId: ROOM, chatType: 0, userInfo: { userId: 9 } as UserCard, communityInfo: null };

/** The message that the server has numbered and dated so; -1 isn't sent yet. */
const message = (createTime: number, rest: Partial<ChatMessageInfo> = {}) =>
  ({
    uuid: `${createTime}`,
    createTime,
    messageId: createTime,
    messageStatus: 1,
    ...rest,
  }) as ChatMessageInfo;
/** From the newest to the oldest. */
const messages = (newest: number, oldest = 1) =>
  Array.from({ length: newest - oldest + 1 }, (_, i) => message(newest - i));
const times = (list: ChatMessageInfo[] = []) => list.map(({ createTime }) => createTime);
const all = () => times(chatStorageService.getChatRoom(ROOM).messages);
const shown = () => appStore.get(chatStorageService.shownRoom(ROOM)).messages;

// The user id has to be set before the room is made, because it is part of the room's key.
// Clearing first matters too: `creatChatRoom` does nothing for a room that is already stored.
beforeEach(() => {
  storageService.clearAll();
  storageService.updateStorage('UserId', 7);
  chatStorageService.creatChatRoom(head);
});
// Without this the spies on the store, and the size limit that one test puts on it, would last
// into the next test.
afterEach(() => {
  vi.restoreAllMocks();
});

it('shows the newest messages of a long room first, and older ones when asked', () => {
  chatStorageService.putMessages(ROOM, messages(260));
  const first = times(shown());
  expect([first[0], first.length < 100]).toEqual([260, true]);
  // Subscribing mounts the atom, which marks the room as open. In a room that isn't open, the next
  // `putMessages` would cut the view back to the newest messages.
  const close = appStore.sub(chatStorageService.shownRoom(ROOM), () => {});
  while (chatStorageService.showOlderMessages(ROOM));
  chatStorageService.putMessages(ROOM, [message(261)]);
  expect(times(shown())).toEqual(times(messages(261)));
  // The last unsubscribe unmounts the atom, and that shrinks the view again.
  close();
  expect(shown()?.length).toBeLessThan(100);
});

// Each case adds one message to a room holding 30, 20 and 10. The last has time 5, older than all
// of them, but its `messageId` of -1 marks it as unsent, and so it goes on top.
it.each([
  ['a new one on top', message(31), [31, 30, 20, 10]],
  ['a repeated one where it stands', message(20), [30, 20, 10]],
  ['a late one where it belongs', message(15), [30, 20, 15, 10]],
  ['an own one on top, though this clock is slow', message(5, { messageId: -1 }), [5, 30, 20, 10]],
])('puts %s', (_name, added, expected) => {
  chatStorageService.putMessages(ROOM, [message(30), message(20), message(10)]);
  chatStorageService.putMessages(ROOM, [added]);
  expect(all()).toEqual(expected);
  expect(times(shown())).toEqual(expected);
});

it('writes and reads for a new message as little in a long room as in a short one', () => {
  chatStorageService.putMessages(ROOM, messages(5000));
  // The spies start after the 5000 messages are stored, so they count the two small changes alone:
  // one write for the new message and one for its status.
  const [written, read] = [vi.spyOn(store, 'set'), vi.spyOn(store, 'getString')];
  chatStorageService.putMessages(ROOM, [message(5001)]);
  chatStorageService.changeMessage(ROOM, '5001', { messageStatus: 2 });
  expect(written.mock.calls.every(([, text]) => String(text).length < 10_000)).toBe(true);
  expect([written.mock.calls.length, read.mock.calls.length < 10]).toEqual([2, true]);
  expect(shown()?.[0]?.messageStatus).toBe(2);
});

it('lets an older copy of the room take nothing back', () => {
  chatStorageService.putMessages(ROOM, messages(3));
  const copy = chatStorageService.getChatRoom(ROOM);
  chatStorageService.changeMessage(ROOM, '3', { messageStatus: 2 });
  chatStorageService.putMessages(ROOM, [message(4)]);
  // The copy was taken before both changes, so it still has message 3 with status 1 and knows
  // nothing of 4. Storing it must add 5 and leave those two as they are.
  const own = message(5, { messageId: -1 });
  chatStorageService.setChatRoom({ ...copy, messages: [own, ...(copy.messages ?? [])] });
  expect(all()).toEqual([5, 4, 3, 2, 1]);
  expect(chatStorageService.findMessage(ROOM, '3')?.messageStatus).toBe(2);
});

it('reads a room that still holds its messages in its own record', async () => {
  // Overwrites the room's record with one that carries 120 messages inside. The first fresh
  // service moves them out of the record while reading; the second has to find them where they
  // were put.
  new Storage().set(KEY, JSON.stringify({ ...head, messages: messages(120) }));
  vi.resetModules();
  const { chatStorageService: started } = await import('./chatStorageService');
  expect(times(started.getChatRoom(ROOM).messages)).toEqual(times(messages(120)));
  vi.resetModules();
  const { chatStorageService: later } = await import('./chatStorageService');
  expect(times(later.getChatRoom(ROOM).messages)).toEqual(times(messages(120)));
});

it('gives up the oldest messages of all rooms when the store is full, for new ones and for settings', () => {
  const OTHER = 'room_0_0_8_C';
  chatStorageService.creatChatRoom({ ...head, roomId: OTHER });
  const size = () => store.keys().reduce((sum, key) => sum + (store.getString(key)?.length ?? 0), 0);
  // Taken before the spy replaces it, since the mock calls it for the real write.
  const set = store.set;
  vi.spyOn(store, 'set').mockImplementation((key, value) => {
    // Replacing a value costs only its growth: 500 characters over an old 450 add 50 to the sum.
    const added = String(value).length - (store.getString(key)?.length ?? 0);
    return size() + added <= 60_000 && set(key, value);
  });
  chatStorageService.putMessages(OTHER, messages(100));
  // These are all newer than the 100 messages of the other room, so that room has to lose its
  // pages first although nothing is written to it any more.
  for (let time = 101; time <= 2000; time++)
    expect(chatStorageService.putMessages(ROOM, [message(time)])).toBe(true);
  // A third of the whole limit, so a setting fits only when message pages make way.
  expect(storageService.set('setting', 'x'.repeat(20_000))).toBe(true);
  // Page names are told from other keys by the `#`, and the number after it grows with the age
  // order of the messages: higher is newer.
  const kept = store.keys().filter((key) => key.includes('#'));
  const ages = kept.map((key) => Number(key.split('#')[1]));
  expect(kept.every((key) => key.startsWith(stored(KEY)))).toBe(true);
  expect([Math.min(...ages) > 1000, Math.max(...ages) > 1900]).toEqual([true, true]);
});

it('shows a message once that two tabs have stored in pages of their own', async () => {
  chatStorageService.putMessages(ROOM, messages(50));
  vi.resetModules();
  const { chatStorageService: otherTab } = await import('./chatStorageService');
  // Reading the room makes this tab know it; `readAnew` passes over rooms that its service hasn't
  // read yet.
  otherTab.getChatRoom(ROOM);
  chatStorageService.putMessages(ROOM, [message(60, { uuid: 'mine', messageId: -1 })]);
  otherTab.putMessages(ROOM, [message(61)]);
  chatStorageService.putMessages(ROOM, [message(61)]);
  // Stands in for the notices that a browser gives other tabs about changed entries; here both
  // tabs take in all pages.
  for (const name of store.keys().filter((key) => key.includes('#')))
    for (const tab of [chatStorageService, otherTab]) tab.readAnew(name);
  // Sorting leaves the order out of the comparison, but a message held twice would still show as
  // an extra 61.
  for (const tab of [chatStorageService, otherTab])
    expect(times(tab.getChatRoom(ROOM).messages).sort((a, b) => b - a)).toEqual([
      61,
      60,
      ...times(messages(50)),
    ]);
});

it('keeps what two tabs write at once', async () => {
  // Status 99 is a marker: the other tab reads it now, and the last check fails if it outlives the
  // change to 1.
  chatStorageService.putMessages(ROOM, [message(3, { messageStatus: 99 }), ...messages(2)]);
  vi.resetModules();
  const { chatStorageService: otherTab } = await import('./chatStorageService');
  otherTab.getChatRoom(ROOM);
  const [page = ''] = store.keys().filter((key) => key.includes('#'));
  // Kept so that the page can be put back, as if the first tab's two writes hadn't arrived yet.
  const before = store.getString(page) ?? '';

  chatStorageService.putMessages(ROOM, [message(4, { uuid: 'mine' })]);
  chatStorageService.changeMessage(ROOM, '3', { messageStatus: 1 });
  const mine = store.getString(page) ?? '';
  // The other tab doesn't see that yet.
  store.set(page, before);
  otherTab.putMessages(ROOM, [message(5, { uuid: 'theirs' })]);
  // Proves that the stored page really differs from what the first tab wrote, so the merge below
  // has something to bring together.
  expect(store.getString(page)).not.toBe(mine);
  chatStorageService.readAnew(page);
  otherTab.readAnew(page);
  for (const tab of [chatStorageService, otherTab]) {
    const { messages: kept = [] } = tab.getChatRoom(ROOM);
    // The ids are sorted as text, which puts the digits before `mine` and `theirs`.
    expect(kept.map(({ uuid }) => uuid).sort()).toEqual(['1', '2', '3', 'mine', 'theirs']);
    expect(kept.every(({ messageStatus }) => messageStatus === 1)).toBe(true);
  }
});
