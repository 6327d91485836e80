/*
 * Builds the list of actions a message offers: copy for a text, recall for one's own fresh
 * message. The two tests are independent, so the list can hold both, one or none.
 */
import { serverNow } from '@/services/serverClock';
import { signInState } from '@/services/storage/signInState';
import { type ChatMessageInfo, MessageContentType } from '@/shared/api/types';

export const MessageAction = { COPY: 1, RECALL: 2 } as const;

const RECALLABLE_MS = 250_000;

const copy = { text: '复制', id: MessageAction.COPY };
const recall = { text: '撤回', id: MessageAction.RECALL };
export type MenuItem = typeof copy | typeof recall;

/** What can be done with a message now. */
export function menuItems({ userId, messageContentType, createTime }: ChatMessageInfo): MenuItem[] {
  const isOwn = userId === signInState.userId;
  // At an age of 249,999 ms recall is still offered, at 250,000 no longer.
  const isFresh = serverNow() - createTime < RECALLABLE_MS;
  return [
    ...(messageContentType === MessageContentType.TEXT ? [copy] : []),
    ...(isOwn && isFresh ? [recall] : []),
  ];
}
