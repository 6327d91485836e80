import {
  AdviceType,
  ApplicationType,
  type BusinessNoticeSetting,
  type CustomerSetting,
} from '../../src/shared/api/types';
import { onSuccess } from '../base/atomic';
import { outbox, post, type SentPush } from '../base/outbox';
import { isOnBusinessSide, isStaff } from '../base/roles';
import { afterReply, type Frame, isInForeground, push, pushToAll, type Reader, sendTo } from '../base/socket';
import { activityOf, communityOf, groupOf, newId, roleOf, tables } from '../base/store';
import type { Notice } from '../base/tables';

type Flag = keyof Omit<CustomerSetting & BusinessNoticeSetting, 'rowId'>;

/** What a notice is for the app, and the setting that silences its push. */
const kinds: Record<Notice['kind'], { messageType: number; flag: Flag }> = {
  system: { messageType: AdviceType.SYSTEM, flag: 'sysMessageNotification' },
  comment: { messageType: AdviceType.COMMENT, flag: 'commentNotification' },
  like: { messageType: AdviceType.LIKE, flag: 'likeNotification' },
  activity: { messageType: AdviceType.ACTIVITY, flag: 'activityNotification' },
  community: { messageType: AdviceType.COMMUNITY, flag: 'communityNotification' },
  ask: { messageType: AdviceType.ASK, flag: 'askNotification' },
  newFan: { messageType: AdviceType.FAN, flag: 'newFansMessageNotification' },
  staffSystem: { messageType: AdviceType.STAFF, flag: 'businessSysMessageNotification' },
};

/** Rings a phone on which the app isn't open, unless its user has switched that off. */
function ring(
  reader: Reader,
  text: Pick<SentPush, 'title' | 'content'>,
  flag: Flag,
  jPushMsgType: SentPush['extras']['jPushMsgType'],
) {
  const { userId, communityId } = reader;
  const isForStaff = communityId !== undefined;
  const table = isForStaff ? tables.businessSettings : tables.customerSettings;
  const settings = table.find({ userId })?.flags ?? {};
  const isSilent = settings.receiveMessageNotification === false || settings[flag] === false;
  if (isSilent || isInForeground(reader)) return;
  const jPushClientType = isForStaff ? 'TYPE_BUSINESS' : 'TYPE_CUSTOMER';
  const sent = { userId, extras: { jPushClientType, jPushMsgType, communityId }, ...text };
  onSuccess(() => post(outbox.pushes, sent));
}

export const ringForChat = (reader: Reader, writerName: string, message: string) =>
  ring(
    reader,
    { title: writerName, content: message },
    reader.communityId === undefined ? 'chatMessageNotification' : 'businessChatMessageNotification',
    'TYPE_CHAT',
  );

const readersOf = (communityId: number, isMeant: (role: number) => boolean): Reader[] =>
  tables.memberships
    .where({ communityId })
    .filter((row) => isMeant(row.membershipStatusId))
    .map(({ userId }) => ({ userId, communityId }));

/** Everybody who answers for a community. */
export const staffOf = (communityId: number) => readersOf(communityId, isStaff);

/** What somebody was told of, the newest first: as a user, or in the name of a community's staff. */
export const noticesOf = (userId: number, kind: Notice['kind'], communityId?: number) =>
  tables.notices.where({ userId, communityId, kind }).toReversed();

/** How many of them weren't read yet. */
export const unread = (notices: Notice[]) => notices.filter((row) => !row.isRead).length;

/** The id that all notices of one activity, one community or all answers share. */
export const roomIdOf = ({ kind, roomId }: Pick<Notice, 'kind' | 'roomId'>) =>
  kind === 'ask' ? 'ask' : `${kind}_${roomId}`;

export function roomNameOf({ kind, roomId }: Pick<Notice, 'kind' | 'roomId'>): string {
  const activity = kind === 'activity' ? activityOf(roomId) : undefined;
  if (activity) return groupOf(activity).activityName;
  return kind === 'community' ? (communityOf(roomId)?.communityName ?? '') : '问大家';
}

/** Of an activity or a community its name comes first: its notices alone don't tell which one is meant. */
function pushTextOf(notice: Notice) {
  const { kind, messageTitle, messageContent } = notice;
  return kind === 'activity' || kind === 'community'
    ? { title: roomNameOf(notice), content: `${messageTitle}：${messageContent}` }
    : { title: messageTitle, content: messageContent };
}

/** What an app on the user side shows of a notice at once; other notices only count. */
function shownAtOnce(notice: Notice) {
  const { kind, roomId, messageTitle, messageContent, createTime } = notice;
  if (kind !== 'activity' && kind !== 'community' && kind !== 'ask') return {};
  const room = kind === 'activity' ? { activityId: roomId } : { communityId: roomId };
  return { ...room, roomName: roomNameOf(notice), messageTitle, messageContent, createTime };
}

type News = Omit<Notice, 'messageId' | 'userId' | 'communityId' | 'createTime' | 'isRead'>;

/** Tells somebody something. */
export function tell(reader: Reader, news: News) {
  const notice = write(reader, news);
  if (notice) afterReply(announce([notice]));
}

/** Tells a crowd. Everybody has the notice at once; their phones hear of it one after the other. */
export function tellAll(userIds: Iterable<number>, newsFor: (userId: number) => News) {
  const notices: Notice[] = [];
  for (const userId of userIds) {
    const notice = write({ userId }, newsFor(userId));
    if (notice) notices.push(notice);
  }
  afterReply(announce(notices));
}

function write({ userId, communityId }: Reader, news: News): Notice | undefined {
  // Nobody is told of what they did themselves.
  if (news.actorId === userId) return undefined;
  const [messageId, createTime] = [newId(), Date.now()];
  // Fields that follow a spread take many times as long.
  const notice: Notice = { userId, communityId, messageId, createTime, isRead: false, ...news };
  tables.notices.insert(notice);
  return notice;
}

function* announce(notices: Notice[]) {
  for (const notice of notices) {
    const { messageType, flag } = kinds[notice.kind];
    yield () => ring(notice, pushTextOf(notice), flag, 'TYPE_NOTIFY');
    yield* sendTo(notice, () => {
      const shown = shownAtOnce(notice);
      return {
        msgType: 'TYPE_CONTENT',
        msgSubType: 'TYPE_ADVICE',
        msgId: 'roomName' in shown ? roomIdOf(notice) : notice.messageId,
        msgData: { messageType, ...shown },
      };
    });
  }
}

/** Has an app ask anew for what its pages show: something in it has changed, of which there is nothing to tell. */
export const changeFrame = (): Frame => ({
  msgType: 'TYPE_CONTENT',
  msgSubType: 'TYPE_CHANGE',
  msgId: '',
  msgData: {},
});

export function tellOfChange(readers: Reader[]) {
  for (const reader of readers) push(reader, changeFrame);
}

/** What a community has changed may stand before everybody who follows it. */
export const tellFollowers = (followed: number) =>
  pushToAll(
    ({ userId, communityId }) => communityId === undefined && !!roleOf(userId, followed),
    changeFrame,
  );

/** What somebody has done changes what all others who work for the community have before them, also at the door. */
export const tellColleagues = (communityId: number, actorId?: number) =>
  tellOfChange(readersOf(communityId, isOnBusinessSide).filter(({ userId }) => userId !== actorId));

/** Kinds of applications, as the app counts them. */
const applications = {
  friend: {
    applicationType: ApplicationType.FRIEND,
    flag: 'applicationFriendNotification',
    title: '您有新的好友申请',
  },
  follow: {
    applicationType: ApplicationType.FOLLOW,
    flag: 'followingMessageNotification',
    title: '您有新的关注申请',
  },
  joint: {
    applicationType: ApplicationType.JOINT,
    flag: 'uniteMessageNotification',
    title: '您有新的联合举办邀请',
  },
  refund: {
    applicationType: ApplicationType.REFUND,
    flag: 'refundMessageNotification',
    title: '您有新的退款申请',
  },
  task: {
    applicationType: ApplicationType.DEPOSIT_TASK,
    flag: 'conditionMessageNotification',
    title: '您有新的防鸽费退还申请',
  },
} as const;

/** Tells those who may decide that somebody applies; `about` names the applicant, or the activity. */
export function tellOfApplication(
  readers: Reader[],
  kind: keyof typeof applications,
  msgId: number,
  about: string,
) {
  const { applicationType, flag, title } = applications[kind];
  for (const reader of readers) {
    push(reader, () => ({
      msgType: 'TYPE_CONTENT',
      msgSubType: 'APPLY_TYPE',
      msgId,
      msgData: { applicationType },
    }));
    ring(reader, { title, content: about }, flag, 'TYPE_NOTIFY');
  }
}
