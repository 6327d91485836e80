import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';
import { createRoomId } from './chatRooms';
import { chatStorageService } from './chatStorageService';
import type { ChatListItem } from './records';

const asFriend = <Room extends Pick<ChatListItem, 'userInfo'>>(room: Room): Room =>
  room.userInfo ? { ...room, userInfo: { ...room.userInfo, strangerMessage: 0 } } : room;

/** Whoever has become a friend is no longer introduced as a stranger, neither in the chat nor in the list of chats. */
export function greetFriend(userId: number) {
  const roomId = createRoomId(0, null, userId);
  const room = appStore.get(chatStorageService.shownRoom(roomId));
  if (!room.userInfo?.strangerMessage) return;
  chatStorageService.setChatRoom(asFriend(room));
  const list = appStore.get(globalAtoms.chatRoomLists);
  appStore.set(
    globalAtoms.chatRoomLists,
    list.map((entry) => (entry.roomId === roomId ? asFriend(entry) : entry)),
  );
}
