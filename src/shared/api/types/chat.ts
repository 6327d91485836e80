import type { UserCard, UserRow } from './records';

/** Between whom a chat is; there are only chats of two. */
export const ChatType = { SINGLE: 0 } as const;

export const ChatFileStatus = { UPLOADING: 0, UPLOADED: 1, FAILED: 2, IN_REVIEW: 3 } as const;

export interface ChatMedia {
  fileUrl: string;
  fileWidth: number;
  fileHeight: number;
  videoCoverUrl: string;
  /** "png" for a picture, "video" for a video. */
  type: string;
  /** One of `ChatFileStatus`. */
  fileStatus: number;
}

/** What a message holds. */
export const MessageContentType = {
  TEXT: 0,
  PICTURE: 1,
  VIDEO: 2,
  POST: 3,
  COMMUNITY: 4,
  ACTIVITY: 5,
  /** Made on the phone only. */
  TIME_DIVIDER: 6,
  ARTICLE: 7,
  STRANGER_NOTE: 21,
} as const;

export const MessageStatus = { SENT: 1, RECALLED: 2, SENDING: 99, FAILED: 100 } as const;

export interface ChatMessageInfo {
  uuid: string;
  isCommunityMsg: number;
  communityId: number | null;
  messageStatus: number;
  readStatus: number;
  createTime: number;
  createTimeStr: string;
  userId: number;
  messageContent: string;
  messageContentType: number;
  /** -1 until the server has confirmed the message. */
  messageId: number;
  media: ChatMedia[];
  share: Record<string, unknown> | null;
  receiverShow: number;
  senderShown: number;
  strangerMessage: number;
  userAvatarUrl: string;
  userNick: string;
  chatType: number;
  isMe: boolean;
}

export interface ChatCommunityCard {
  communityId: number;
  communityName: string;
  communityProfilePictureUrl: string;
  officalCommunityFlag: boolean;
}

export interface SendMessageBody {
  uuid: string;
  roomId: string;
  chatType: number;
  isCommunityMsg: number;
  messageContentType: number;
  messageContent: string;
  strangerMessage: number;
  shareId?: number;
  fileUrl?: string;
  /** A picture or a video; the back end goes by `messageContentType`. */
  fileType?: number;
  fileWidth?: number;
  fileHeight?: number;
  fileStatus?: number;
  videoCoverUrl?: string;
}

export interface SendMessageReply {
  uuid: string;
  messageId: number;
  createTime: number;
}

export interface ChatReplies {
  sendChatMeessage: SendMessageReply;
  checkSendStatus: SendMessageReply[];
  updateMessageStatus: undefined;
  getRecentContactList: UserRow[];
  searchChat: UserRow[];
  /** The card as it is now, and more: a phone may have kept an old one. */
  getUserInfoByChat: UserCard & Pick<UserRow, 'isFriend'> & { slogan: string };
  getChatUserCardInfo: {
    slogan: string;
    userSex: string;
    userConstellation: string;
    joinedActivityCount: number;
  };
  getShareInfo: Record<string, unknown>;
  getUnReadMessages: { roomId: string; userInfo: UserCard; message: ChatMessageInfo[] }[];
}

export interface ChatBodies {
  sendChatMeessage: SendMessageBody;
}
