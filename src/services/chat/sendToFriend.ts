import { isOk } from '@/services/api';
import { eventBus } from '@/services/eventBus';
import { signInState, UserType } from '@/services/storage/signInState';
import { type ChatMessageInfo, MessageStatus, type SendMessageBody, type UserCard } from '@/shared/api/types';
import { assembleSendMessage } from './chatMessages';
import { createRoomId } from './chatRooms';
import { chatStorageService } from './chatStorageService';
import { sendInOrder } from './sendInOrder';
import type { ShareCard } from './shareCards';

declare module '@/services/eventBus' {
  interface AppEvents {
    /** The server refused a chat message; the text tells the user why. */
    messageRefused: string;
  }
}

/** The room with another user; made when it isn't there yet. */
export function getChatRoomId(user: UserCard): string {
  const roomId = createRoomId(0, null, user.userId);
  const { userId, userNick, userAvatarUrl, userSex, verified, strangerMessage, extUserInfo } = user;
  const userInfo = { userId, userNick, userAvatarUrl, userSex, verified, strangerMessage, extUserInfo };
  chatStorageService.creatChatRoom({ roomId, chatType: 0, userInfo, communityInfo: null });
  return roomId;
}

/** Sends a message that its room already holds, and marks it there by the answer. It never fails. */
export async function postMessage({ uuid }: ChatMessageInfo, body: SendMessageBody): Promise<true> {
  const change = chatStorageService.follow(body.roomId, uuid);
  const reply = await sendInOrder(body);
  if (reply && !isOk(reply)) eventBus.emit('messageRefused', reply.msg);
  const sent = isOk(reply) ? reply.data : undefined;

  change(() => ({
    messageId: sent?.messageId ?? -1,
    messageStatus: sent?.uuid ? MessageStatus.SENT : MessageStatus.FAILED,
  }));
  return true;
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

function sendCard(roomId: string, card: ShareCard, options: ShareOptions) {
  const { userNick = '', userAvatarUrl = '' } = signInState.userInfo;
  const message: ChatMessageInfo = {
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
  };
  return () => postMessage(message, { ...body, shareId: card.shareId });
}

function sendText(roomId: string, messageContent: string) {
  const { userType, currentCommunityInfoToB } = signInState;
  const communityId = userType === UserType.MANAGE ? currentCommunityInfoToB?.communityId : undefined;
  const message = assembleSendMessage({ messageContent, communityId, isCommunityMsg: userType });
  chatStorageService.addChatRoomMessage(roomId, message);
  return () =>
    postMessage(message, {
      uuid: message.uuid,
      roomId,
      chatType: 0,
      isCommunityMsg: userType,
      messageContentType: message.messageContentType,
      messageContent,
      strangerMessage: 0,
    });
}

/** Puts a card, and the text beside it, into the receiver's room and sends both; answers the room. */
export async function shareToFriend(card: ShareCard, options: ShareOptions): Promise<string> {
  const roomId = getChatRoomId(options.userInfo);
  // The text is the newer one, on both sides.
  const sends = [sendCard(roomId, card, options)];
  if (options.messageContent) sends.push(sendText(roomId, options.messageContent));
  await Promise.all(sends.map((send) => send()));
  return roomId;
}
