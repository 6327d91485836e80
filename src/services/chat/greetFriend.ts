import { ChatType } from '@/shared/api/types';
import { changeCards } from './changeCards';
import { createRoomId } from './chatRooms';

/** Whoever has become a friend is no longer introduced as a stranger, neither in the chat nor in the list of chats. */
export const greetFriend = (userId: number) =>
  changeCards(createRoomId(ChatType.SINGLE, null, userId), ({ userInfo }) =>
    userInfo?.strangerMessage ? { userInfo: { ...userInfo, strangerMessage: 0 } } : undefined,
  );
