import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';
import { createRoomId } from './chatRooms';
import { chatStorageService } from './chatStorageService';
import type { ChatListItem } from './records';

type Named = Pick<ChatListItem, 'userInfo'>;

const isStranger = ({ userInfo }: Named) => !!userInfo?.strangerMessage;

const asFriend = <Room extends Named>(room: Room): Room =>
  room.userInfo ? { ...room, userInfo: { ...room.userInfo, strangerMessage: 0 } } : room;

/** Whoever has become a friend is no longer introduced as a stranger, neither in the chat nor in the list of chats. */
export function greetFriend(userId: number) {
  const roomId = createRoomId(0, null, userId);
  const room = appStore.get(chatStorageService.shownRoom(roomId));
  if (isStranger(room)) chatStorageService.setChatRoom(asFriend(room));

  const list = appStore.get(globalAtoms.chatRoomLists);
  const isListed = (entry: ChatListItem) => entry.roomId === roomId && isStranger(entry);
  if (list.some(isListed))
    appStore.set(
      globalAtoms.chatRoomLists,
      list.map((entry) => (isListed(entry) ? asFriend(entry) : entry)),
    );
}
