import { signInState } from '@/services/storage/signInState';
import { type ChatMessageInfo, MessageStatus } from '@/shared/api/types';

const { SENT, SENDING, FAILED } = MessageStatus;

/** What the list shows of a chat's last message. Each kind comes with a text of its own. */
export function lastMessageText({
  messageStatus,
  messageContent,
  userId,
  userNick,
}: Partial<ChatMessageInfo>) {
  if ([SENT, SENDING, FAILED].some((status) => status === messageStatus)) return messageContent;
  return `${userId === signInState.userId ? '你' : userNick}撤回了一条消息`;
}
