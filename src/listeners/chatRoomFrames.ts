import { appStore } from '@/services/appStore';
import { isAfterPause, timeDivider } from '@/services/chat/chatMessages';
import { chatStorageService } from '@/services/chat/chatStorageService';
import type { SocketMessage } from '@/services/socket/SocketTool';
import type { ChatCommunityCard, ChatMessageInfo, UserCard } from '@/shared/api/types';
import { MessageStatus } from '@/shared/api/types/chat';

export interface ChatFrameData {
  /** A list, newest first, in a history frame. */
  message: ChatMessageInfo | ChatMessageInfo[];
  chatType?: number;
  userInfo?: UserCard;
  communityInfo?: ChatCommunityCard;
  /** The recalled message. */
  uuid?: string;
}

/** A time divider before a message that comes after a pause; a frame that the server repeats brings no second one. */
function divider(roomId: string, shown: ChatMessageInfo[], firstNew: ChatMessageInfo): ChatMessageInfo[] {
  if (!isAfterPause(shown)) return [];
  const { uuid, createTime } = firstNew;
  if (chatStorageService.findMessage(roomId, uuid, createTime)) return [];
  // Two tabs that store the same frame make the same divider.
  return [{ ...timeDivider(), uuid: `${uuid}_time`, createTime: createTime - 1 }];
}

/** Somebody who has changed name or picture gets the new ones on older messages too. */
function refreshProfile(roomId: string, message: ChatMessageInfo, data: ChatFrameData) {
  const { userId, userAvatarUrl, userNick } = message;
  const isOutdated = (item: ChatMessageInfo) =>
    item.userId === userId && (item.userAvatarUrl !== userAvatarUrl || item.userNick !== userNick);
  // The newest messages tell whether the old ones have to be read.
  if (!shownMessages(roomId).some(isOutdated)) return;
  const { messages = [], userInfo, communityInfo, ...room } = chatStorageService.getChatRoom(roomId);
  chatStorageService.setChatRoom({
    ...room,
    userInfo: userInfo && (data.userInfo ?? userInfo),
    communityInfo: communityInfo && (data.communityInfo ?? communityInfo),
    messages: messages.filter(isOutdated).map((item) => ({ ...item, userAvatarUrl, userNick })),
  });
}

const shownMessages = (roomId: string) => appStore.get(chatStorageService.shownRoom(roomId)).messages ?? [];

/** Writes a chat frame into its stored room. Gives the message whose arrival the server is to be told. */
export function storeChatFrame(frame: SocketMessage<ChatFrameData>): ChatMessageInfo | undefined {
  const roomId = String(frame.msgId);
  const data = frame.msgData;
  if (!data || !chatStorageService.checkChatRoom(roomId)) return undefined;
  if (frame.msgSubType === 'TYPE_WITHDRAW') {
    if (data.uuid)
      chatStorageService.changeMessage(roomId, data.uuid, { messageStatus: MessageStatus.RECALLED });
    return undefined;
  }

  const messages = [data.message].flat();
  const [newest] = messages;
  if (!newest) return undefined;
  const isReview = frame.msgSubType === 'TYPE_VIDEO_AUDIT';
  // The result of a review replaces its message; it brings none back that the user has deleted.
  if (isReview && !chatStorageService.findMessage(roomId, newest.uuid)) return newest;
  const added = isReview ? messages : [...messages, ...divider(roomId, shownMessages(roomId), newest)];
  const isStored = chatStorageService.putMessages(roomId, added);
  if (frame.msgSubType !== 'TYPE_HISTORY_CHAT') refreshProfile(roomId, newest, data);
  // A message that found no room comes again, as the server hears nothing of it.
  return isStored ? newest : undefined;
}
