import { px } from '@/platform/px';
import { guid } from '@/services/guid';
import { signInState, UserType } from '@/services/storage/signInState';
import { type ChatMedia, type ChatMessageInfo, ChatType, type SendMessageReply } from '@/shared/api/types';
import { ChatFileStatus, MessageContentType, MessageStatus } from '@/shared/api/types/chat';
import { MembershipStatus } from '@/shared/api/types/records';

const VIDEO_WIDTH = px(222);
const PICTURE_WIDTH = VIDEO_WIDTH / 2;
const LEAST_HEIGHT = 20;

function adaptSize(fileWidth: number, fileHeight: number, width: number) {
  if (fileWidth < width) return { fileWidth, fileHeight };
  return { fileWidth: width, fileHeight: Math.max(LEAST_HEIGHT, (width * fileHeight) / fileWidth) };
}

export const getImageAdapterSize = (width: number, height: number) => adaptSize(width, height, PICTURE_WIDTH);
export const getVideoAdapterSize = (width: number, height: number) => adaptSize(width, height, VIDEO_WIDTH);

interface MessageOptions {
  messageContentType?: number;
  messageContent?: string;
  isCommunityMsg?: number;
  strangerMessage?: number;
  chatType?: number;
  communityId?: number | null;
  media?: Omit<ChatMedia, 'fileStatus'>[];
}

/** The name and picture under which this phone writes: the user's, or on the business side the community's. */
export function writer() {
  const { userInfo, userType, currentCommunityInfoToB: community } = signInState;
  const nick = userInfo.userNick ?? '';
  const role = community?.membershipStatusId === MembershipStatus.OWNER ? '圈子主' : '管理员';
  return {
    userNick: userType === UserType.MANAGE ? `${nick}｜${role}` : nick,
    userAvatarUrl:
      (userType === UserType.USER ? userInfo.userAvatarUrl : community?.communityProfilePictureUrl) ?? '',
  };
}

/** A message as this phone makes it, before the server has confirmed it. */
export function assembleSendMessage(options: MessageOptions): ChatMessageInfo {
  const { messageContentType = MessageContentType.TEXT, messageContent = '', media = [] } = options;
  const sizeOf = {
    [MessageContentType.PICTURE]: getImageAdapterSize,
    [MessageContentType.VIDEO]: getVideoAdapterSize,
  }[messageContentType];
  return {
    uuid: guid(),
    isCommunityMsg: options.isCommunityMsg ?? 0,
    communityId: options.communityId ?? null,
    messageStatus: MessageStatus.SENDING,
    readStatus: 0,
    createTime: Date.now(),
    createTimeStr: '',
    userId: signInState.userId,
    messageContent: messageContentType === MessageContentType.TEXT ? messageContent : '',
    messageContentType,
    messageId: -1,
    media: sizeOf
      ? media.map((item) => ({
          ...item,
          ...sizeOf(item.fileWidth, item.fileHeight),
          fileStatus: ChatFileStatus.UPLOADING,
        }))
      : [],
    share: null,
    receiverShow: 1,
    senderShown: 1,
    strangerMessage: options.strangerMessage ?? 0,
    ...writer(),
    chatType: options.chatType ?? ChatType.SINGLE,
    isMe: true,
  };
}

const DIVIDER_AFTER_MS = 300_000;

/** Whether a message that comes now stands below a time line of its own. */
export const isAfterPause = ([newest]: readonly ChatMessageInfo[]) =>
  !newest || Date.now() - newest.createTime > DIVIDER_AFTER_MS;

export const timeDivider = () =>
  assembleSendMessage({ messageContentType: MessageContentType.TIME_DIVIDER, communityId: 0 });

const confirmation = ({ messageId = -1, createTime }: Partial<SendMessageReply> = {}) =>
  createTime
    ? { messageId, createTime, messageStatus: MessageStatus.SENT }
    : { messageStatus: MessageStatus.FAILED };

/**
 * Marks a sent message by the server's answer; without one, as failed. The given list stays as it is, and only the
 * changed message is a new record.
 */
export const upsateChatRoomMessageByUUID = (
  messages: ChatMessageInfo[],
  uuid: string,
  reply?: Partial<SendMessageReply>,
): ChatMessageInfo[] =>
  messages.map((message) => (message.uuid === uuid ? { ...message, ...confirmation(reply) } : message));
