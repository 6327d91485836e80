import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';
import { chatStorageService } from './chatStorageService';
import type { ChatListItem } from './records';

type Cards = Pick<ChatListItem, 'userInfo' | 'communityInfo'>;

/** Changes with whom a chat is, in the chat itself and in the list of chats; `change` gives nothing where all is right. */
export function changeCards(roomId: string, change: (known: Cards) => Cards | undefined) {
  const room = appStore.get(chatStorageService.shownRoom(roomId));
  const cards = change(room);
  if (cards) chatStorageService.setChatRoom({ ...room, ...cards });

  const list = appStore.get(globalAtoms.chatRoomLists);
  const next = list.map((entry) => {
    const changed = entry.roomId === roomId && change(entry);
    return changed ? { ...entry, ...changed } : entry;
  });
  if (next.some((entry, i) => entry !== list[i])) appStore.set(globalAtoms.chatRoomLists, next);
}
