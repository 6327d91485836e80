import type { ChatRoomData } from '@/services/chat/records';
import {
  ChatFileStatus,
  type ChatMessageInfo,
  MessageContentType,
  type SendMessageBody,
} from '@/shared/api/types';

const { TEXT, PICTURE, VIDEO, POST, COMMUNITY, ACTIVITY, ARTICLE } = MessageContentType;

/** Where a card's record holds the id of what it shows. */
const shareIds: Record<number, string> = {
  [POST]: 'postId',
  [COMMUNITY]: 'communityId',
  [ACTIVITY]: 'activityId',
  [ARTICLE]: 'id',
};

/** What a message shares; nothing when that was gone already. */
export const shareIdOf = ({ messageContentType, share }: ChatMessageInfo) =>
  (share as Record<string, number> | null)?.[shareIds[messageContentType] ?? ''];

/** What to send for a message that failed; nothing for a file that never left the phone. */
export function resendBody(
  { roomId, chatType }: ChatRoomData,
  message: ChatMessageInfo,
): SendMessageBody | undefined {
  const { uuid, messageContentType, messageContent, strangerMessage, media } = message;
  const common = { uuid, roomId, messageContentType, messageContent, strangerMessage };
  const written = { ...common, chatType, isCommunityMsg: 0 };
  if (messageContentType === TEXT) return written;
  if (messageContentType === PICTURE || messageContentType === VIDEO) {
    const [file] = media;
    if (!file?.fileUrl.includes('https')) return undefined;
    const { fileUrl, fileWidth, fileHeight } = file;
    return {
      ...written,
      fileType: messageContentType === PICTURE ? 0 : 1,
      fileWidth,
      fileHeight,
      fileStatus: ChatFileStatus.UPLOADED,
      fileUrl,
    };
  }
  const shareId = shareIdOf(message);
  if (!shareId) return undefined;
  return { ...common, chatType: message.chatType, isCommunityMsg: message.isCommunityMsg, shareId };
}
