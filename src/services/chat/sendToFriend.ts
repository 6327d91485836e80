import { appStore } from '@/services/appStore';
import { signInState } from '@/services/storage/signInState';
import { type ChatMessageInfo, ChatType, type UserCard } from '@/shared/api/types';
import { assembleSendMessage, isAfterPause, timeDivider } from './chatMessages';
import { createRoomId } from './chatRooms';
import { chatStorageService } from './chatStorageService';
import { ownSide, postMessage } from './postMessage';
import type { ShareCard } from './shareCards';

/** What chats keep of a user, whatever else is known of them. */
export const cardOf = (user: UserCard): UserCard => ({
  userId: user.userId,
  userNick: user.userNick,
  remarkName: user.remarkName,
  userAvatarUrl: user.userAvatarUrl,
  userSex: user.userSex,
  verified: user.verified,
  strangerMessage: user.strangerMessage,
  extUserInfo: user.extUserInfo,
});

/** The room with another user; made when it isn't there yet. */
export function getChatRoomId(user: UserCard): string {
  const roomId = createRoomId(ChatType.SINGLE, null, user.userId);
  const userInfo = cardOf(user);
  chatStorageService.creatChatRoom({ roomId, chatType: ChatType.SINGLE, userInfo, communityInfo: null });
  return roomId;
}

export interface ShareOptions {
  /** Who gets it. */
  userInfo: UserCard;
  chatType: number;
  /** A text to go with the card. */
  messageContent: string;
  communityId?: number | null;
  isCommunityMsg?: number;
}

/** Puts a message into the room, and gives what sends it. */
function write(roomId: string, message: ChatMessageInfo, shareId?: number) {
  const { messages = [] } = appStore.get(chatStorageService.shownRoom(roomId));
  if (isAfterPause(messages)) chatStorageService.addChatRoomMessage(roomId, timeDivider());
  chatStorageService.addChatRoomMessage(roomId, message);
  const { uuid, chatType, isCommunityMsg, messageContentType, messageContent, strangerMessage } = message;
  const body = {
    uuid,
    roomId,
    chatType,
    isCommunityMsg,
    messageContentType,
    messageContent,
    strangerMessage,
    shareId,
  };
  return () => postMessage(message, body, chatStorageService.follow(roomId, uuid));
}

function cardMessage(card: ShareCard, options: ShareOptions): ChatMessageInfo {
  const { userNick = '', userAvatarUrl = '' } = signInState.userInfo;
  return {
    ...assembleSendMessage({
      messageContentType: card.messageContentType,
      isCommunityMsg: options.isCommunityMsg,
      communityId: options.communityId,
      strangerMessage: options.userInfo.strangerMessage,
      chatType: options.chatType,
    }),
    messageContent: card.label,
    share: { ...card.share },
    // A card is always from the person, on the business side too.
    userNick,
    userAvatarUrl,
  };
}

/** Puts a card, and the text beside it, into the receiver's room and sends both; answers the room. */
export async function shareToFriend(card: ShareCard, options: ShareOptions): Promise<string> {
  const roomId = getChatRoomId(options.userInfo);
  const { messageContent } = options;
  // The text is the newer one, on both sides.
  const sends = [write(roomId, cardMessage(card, options), card.shareId)];
  if (messageContent) sends.push(write(roomId, assembleSendMessage({ messageContent, ...ownSide() })));
  await Promise.all(sends.map((send) => send()));
  return roomId;
}
