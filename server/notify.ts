import type { NoticeListItem } from '../src/services/api/types';
import { outbox, type SentPush } from './outbox';
import { isStaff } from './rows';
import { isInForeground, push, type Reader } from './socket';
import { newId, tables } from './store';

type RoomNotice = Pick<NoticeListItem, 'roomName' | 'messageTitle' | 'messageContent'>;

function pushOut(reader: Reader, title: string, jPushMsgType: SentPush['extras']['jPushMsgType']) {
  if (isInForeground(reader)) return;
  const { userId, communityId } = reader;
  const jPushClientType = communityId === undefined ? 'TYPE_CUSTOMER' : 'TYPE_BUSINESS';
  outbox.pushes.unshift({ userId, title, extras: { jPushClientType, jPushMsgType, communityId } });
}

export const pushOutChat = (reader: Reader, text: string) => pushOut(reader, text, 'TYPE_CHAT');

/** Everybody who answers for a community. */
export const staffOf = (communityId: number): Reader[] =>
  tables.memberships
    .filter((row) => row.communityId === communityId && isStaff(row.membershipStatusId))
    .map(({ userId }) => ({ userId, communityId }));

const kinds = { system: 0, comment: 1, like: 2 } as const;

/** A notice that only counts: of the system, of a comment or mention, of a like. */
export function countNotice(userId: number, kind: keyof typeof kinds, title: string) {
  tables.countedNotices.push({ userId, kind, isRead: false, createTime: Date.now() });
  const msgId = newId();
  push({ userId }, () => ({
    msgType: 'TYPE_CONTENT',
    msgSubType: 'TYPE_ADVICE',
    msgId,
    msgData: { messageType: kinds[kind] },
  }));
  pushOut({ userId }, title, 'TYPE_NOTIFY');
}

/** A notice of an activity or a community; all of one room share an id. */
export function roomNotice(
  userId: number,
  messageType: 'ACTIVITY' | 'COMMUNITY',
  roomId: number,
  text: RoomNotice,
) {
  const messageId = `${messageType.toLowerCase()}_${roomId}`;
  const createTime = Date.now();
  tables.notices.push({ ...text, userId, messageId, messageType, roomId, createTime, isRead: false });
  const isActivity = messageType === 'ACTIVITY';
  push({ userId }, () => ({
    msgType: 'TYPE_CONTENT',
    msgSubType: 'TYPE_ADVICE',
    msgId: messageId,
    msgData: {
      ...text,
      createTime,
      messageType: isActivity ? 3 : 4,
      ...(isActivity ? { activityId: roomId } : { communityId: roomId }),
    },
  }));
  pushOut({ userId }, text.messageTitle, 'TYPE_NOTIFY');
}

/** Tells a community's staff of a new follower. */
export function newFollower(communityId: number) {
  for (const reader of staffOf(communityId)) {
    push(reader, () => ({
      msgType: 'TYPE_CONTENT',
      msgSubType: 'TYPE_ADVICE',
      msgId: communityId,
      msgData: { messageType: 7 },
    }));
    pushOut(reader, '您有新的粉丝', 'TYPE_NOTIFY');
  }
}

/** Tells somebody of an application: 0 for friendship, 1 to follow a community. */
export function newApplication(readers: Reader[], applicationType: number, msgId: number) {
  for (const reader of readers)
    push(reader, () => ({
      msgType: 'TYPE_CONTENT',
      msgSubType: 'APPLY_TYPE',
      msgId,
      msgData: { applicationType },
    }));
}
