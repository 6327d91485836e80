import {
  type ChatCommunityCard,
  type ChatMessageInfo,
  MessageContentType,
  MessageStatus,
  type UserCard,
} from '@/services/api/types';
import { assembleSendMessage } from '@/services/chat/chatMessages';
import { chatStorageService } from '@/services/chat/chatStorageService';
import type { ChatRoomData } from '@/services/chat/records';
import type { SocketMessage } from '@/services/socket/SocketTool';
import { updateChatRoomMessageOrder } from './order';

export interface ChatFrameData {
  /** A list, newest first, in a history frame. */
  message: ChatMessageInfo | ChatMessageInfo[];
  chatType?: number;
  userInfo?: UserCard;
  communityInfo?: ChatCommunityCard;
  /** The recalled message. */
  uuid?: string;
}

const DIVIDER_AFTER_MS = 300_000;

/** A time divider before a message that comes after a pause; a frame that the server repeats brings no second one. */
function divider(room: ChatRoomData, firstNew: ChatMessageInfo): ChatMessageInfo[] {
  const newest = room.messages[0];
  if (newest && Date.now() - newest.createTime <= DIVIDER_AFTER_MS) return [];
  if (room.messages.some(({ uuid }) => uuid === firstNew.uuid)) return [];
  const line = assembleSendMessage({ messageContentType: MessageContentType.TIME_DIVIDER, communityId: 0 });
  return [{ ...line, createTime: firstNew.createTime - 1 }];
}

/** Somebody who has changed name or picture gets the new ones on older messages too. */
function refreshProfile(room: ChatRoomData, message: ChatMessageInfo, data: ChatFrameData) {
  const { userId, userAvatarUrl, userNick } = message;
  const isOutdated = room.messages.some(
    (item) => item.userId === userId && (item.userAvatarUrl !== userAvatarUrl || item.userNick !== userNick),
  );
  if (!isOutdated) return;
  room.messages = room.messages.map((item) =>
    item.userId === userId ? { ...item, userAvatarUrl, userNick } : item,
  );
  if (room.userInfo && data.userInfo) room.userInfo = data.userInfo;
  if (room.communityInfo && data.communityInfo) room.communityInfo = data.communityInfo;
}

/** Writes a chat frame into its stored room. Gives the message whose arrival the server is to be told. */
export function storeChatFrame(frame: SocketMessage<ChatFrameData>): ChatMessageInfo | undefined {
  const roomId = String(frame.msgId);
  const data = frame.msgData;
  if (!data || !chatStorageService.checkChatRoom(roomId)) return undefined;
  const stored = chatStorageService.getChatRoom(roomId) as ChatRoomData;
  const room = { ...stored, messages: stored.messages ?? [] };

  if (frame.msgSubType === 'TYPE_WITHDRAW') {
    room.messages = room.messages.map((item) =>
      item.uuid === data.uuid ? { ...item, messageStatus: MessageStatus.RECALLED } : item,
    );
    chatStorageService.setChatRoom(room);
    return undefined;
  }

  const messages = [data.message].flat();
  const [newest] = messages;
  if (!newest) return undefined;
  if (frame.msgSubType === 'TYPE_VIDEO_AUDIT') {
    room.messages = room.messages.map((item) => (item.uuid === newest.uuid ? newest : item));
  } else {
    room.messages = updateChatRoomMessageOrder([...divider(room, newest), ...room.messages], messages);
  }
  if (frame.msgSubType !== 'TYPE_HISTORY_CHAT') refreshProfile(room, newest, data);
  // A message that found no room comes again, as the server hears nothing of it.
  return chatStorageService.setChatRoom(room) ? newest : undefined;
}
