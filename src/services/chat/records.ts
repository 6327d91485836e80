import type { ChatCommunityCard, ChatMessageInfo, UserCard } from '@/shared/api/types';

/** One stored chat; its messages stand newest first. */
export interface ChatRoomData {
  roomId: string;
  chatType: number;
  userInfo: UserCard | null;
  communityInfo: ChatCommunityCard | null;
  messages: ChatMessageInfo[];
}

/** An entry of the chat list. */
export interface ChatListItem {
  roomId: string;
  chatType: number;
  userInfo?: UserCard | null;
  communityInfo?: ChatCommunityCard | null;
  /** Unread messages. */
  readNum: number;
  /** The newest message; without a `uuid` the room has none yet. */
  message: Partial<ChatMessageInfo>;
}
