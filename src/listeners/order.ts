import type { ChatListItem } from '@/services/chat/records';
import type { NoticeListItem } from '@/shared/api/types';

/** Puts new entries at the head of a list in place of those with the same key; with `increment` their counts go on. */
function toHead<Entry extends object>(
  list: Entry[],
  entries: Entry[],
  key: keyof Entry,
  count: keyof Entry,
  increment: boolean,
): Entry[] {
  let rest = list;
  const heads = entries.map((entry) => {
    const former = rest.find((item) => item[key] === entry[key]);
    rest = rest.filter((item) => item[key] !== entry[key]);
    return former && increment ? { ...entry, [count]: Number(former[count]) + 1 } : entry;
  });
  return [...heads, ...rest];
}

export function updateChatListsOrder(
  list: ChatListItem[],
  entries: ChatListItem[],
  key: keyof ChatListItem,
  increment: boolean,
): ChatListItem[] {
  const seen = new Set<string>();
  return toHead(list, entries, key, 'readNum', increment).filter(
    ({ roomId }) => !seen.has(roomId) && seen.add(roomId),
  );
}

export const updateNoticeListsOrder = (
  list: NoticeListItem[],
  entries: NoticeListItem[],
  key: keyof NoticeListItem,
  increment: boolean,
): NoticeListItem[] => toHead(list, entries, key, 'messageNum', increment);
