import {
  type BusinessNoticeSetting,
  customerSettingDefaults,
  type FollowApplyItem,
  type NoticeListItem,
  type SysNotify,
} from '../../src/services/api/types';
import type { Handlers } from '../caller';
import { ApplyState } from '../membership';
import { roomIdOf, roomNameOf } from '../notify';
import { Refusal } from '../refusal';
import { communityFor, isStaff } from '../rights';
import { activityRow, communityRow, userRow } from '../rows';
import { activityOf, communityOf, paged, pagedAfter, roleOf, tables, userOf } from '../store';
import type { Table } from '../table';
import type { FollowApply, Notice, NoticeSetting, User } from '../tables';
import { momentText } from '../times';

const SYSTEM = 0;
const ACTIVITY = 3;
const FOLLOW = 1;
const JOINT = 3;

const businessDefaults: Omit<BusinessNoticeSetting, 'rowId'> = {
  receiveMessageNotification: true,
  businessChatMessageNotification: true,
  newFansMessageNotification: true,
  newParticipantMessageNotification: true,
  businessSysMessageNotification: true,
  refundMessageNotification: true,
  conditionMessageNotification: true,
  followingMessageNotification: true,
  uniteMessageNotification: true,
};

/** Keeps the flags that belong to the record; everything else in the call is ignored. */
function keepFlags(settings: Table<NoticeSetting>, userId: number, given: object, defaults: object) {
  const named = Object.entries(given).filter(([name, flag]) => name in defaults && typeof flag === 'boolean');
  const flags = Object.fromEntries(named) as Record<string, boolean>;
  const known = settings.find({ userId });
  if (known) settings.change(known, { flags: { ...known.flags, ...flags } });
  else settings.insert({ userId, flags });
}

/** What somebody was told of, the newest first: as a user, or in the name of a community's staff. */
const noticesOf = (userId: number, kind: Notice['kind'], communityId?: number) =>
  tables.notices.where({ userId, communityId, kind }).toReversed();

const unread = (notices: Notice[]) => notices.filter((row) => !row.isRead).length;

function markRead(notices: Notice[]) {
  for (const notice of notices) if (!notice.isRead) tables.notices.change(notice, { isRead: true });
}

const roomKinds = ['activity', 'community', 'ask'] as const;
const listTypes = { activity: 'ACTIVITY', community: 'COMMUNITY', ask: 'ASK' } as const;

/** The rooms of one kind that hold unread notices, each with its newest text and its count. */
function unreadRooms(userId: number, kind: keyof typeof listTypes): NoticeListItem[] {
  const rooms = new Map<string, NoticeListItem>();
  for (const notice of noticesOf(userId, kind)) {
    if (notice.isRead) continue;
    const messageId = roomIdOf(notice);
    const known = rooms.get(messageId);
    if (known) known.messageNum++;
    else
      rooms.set(messageId, {
        messageId,
        messageType: listTypes[kind],
        roomId: notice.roomId,
        roomName: roomNameOf(notice),
        messageTitle: notice.messageTitle,
        messageContent: notice.messageContent,
        createTime: notice.createTime,
        messageNum: 1,
      });
  }
  return [...rooms.values()];
}

function noticeRow(notice: Notice, viewerId: number): SysNotify {
  const actor = notice.actorId === undefined ? undefined : userOf(notice.actorId);
  const { userNick, userAvatarUrl } = actor ? userRow(actor, viewerId) : {};
  return {
    messageId: notice.messageId,
    messageTitle: notice.messageTitle,
    messageContent: notice.messageContent,
    createTimeStr: momentText(notice.createTime),
    userNick,
    userAvatarUrl,
  };
}

const applyRow = (apply: FollowApply, viewerId: number): FollowApplyItem => {
  const { userId, userNick, userAvatarUrl, userSex } = userRow(userOf(apply.userId) as User, viewerId);
  return {
    msgId: apply.msgId,
    lastMsgId: apply.msgId,
    userId,
    userNick,
    userAvatarUrl,
    userSex,
    applyStatus: apply.applyStatus,
    applyContent: '申请关注您的圈子',
    createTimeStr: momentText(apply.sentAt),
  };
};

export const notices: Handlers<
  | 'queryAllTypeNotify'
  | 'delNotify'
  | 'getQuerySysNotify'
  | 'getQueryFansList'
  | 'getDelFansNotify'
  | 'getQueryApplyMessage'
  | 'getFollowedDetail'
  | 'getCustomerSetting'
  | 'setCustomerSetting'
  | 'getBusinessSetting'
  | 'setBusinessSetting'
  | 'deleteTags'
> = {
  queryAllTypeNotify: ({ user: { userId } }) => ({
    SYSTEM_NOTIFY: {
      comMessageNum: unread(noticesOf(userId, 'comment')),
      likeMessageNum: unread(noticesOf(userId, 'like')),
      sysMessageNum: unread(noticesOf(userId, 'system')),
      friendNum: tables.friendApplies.count({ toId: userId, isRead: false }),
    },
    ACTIVITY_NOTIFY: { activityInfoMsgList: unreadRooms(userId, 'activity') },
    COMMUNITY_NOTIFY: { communityInfoList: unreadRooms(userId, 'community') },
    ASK_ALL: { questionInfoList: unreadRooms(userId, 'ask') },
  }),
  delNotify({ user: { userId } }, { msgId }) {
    const rooms = roomKinds.flatMap((kind) => noticesOf(userId, kind));
    tables.notices.remove(...rooms.filter((row) => roomIdOf(row) === msgId));
  },

  getQuerySysNotify(caller, { type, isB, communityId, activityId, page, size }) {
    const { userId } = caller.user;
    if (type === SYSTEM) {
      const found = isB
        ? noticesOf(userId, 'staffSystem', communityFor(caller, Number(communityId), 'staff').communityId)
        : noticesOf(userId, 'system');
      if (page === 1) markRead(found);
      return paged(found, { page, size }).map((notice) => noticeRow(notice, userId));
    }
    const isOfActivity = type === ACTIVITY;
    const roomId = Number(isOfActivity ? activityId : communityId);
    const found = noticesOf(userId, isOfActivity ? 'activity' : 'community').filter(
      (row) => row.roomId === roomId,
    );
    if (page === 1) markRead(found);
    const activity = isOfActivity ? activityOf(roomId) : undefined;
    const community = isOfActivity ? undefined : communityOf(roomId);
    return paged(found, { page, size }).map((notice) => ({
      // The page draws its header from the first row.
      ...(activity && activityRow(activity, userId)),
      ...(community && communityRow(community, userId)),
      ...noticeRow(notice, userId),
    }));
  },

  getQueryFansList(caller, { communityId, lastId, page, size }) {
    const { userId } = caller.user;
    const found = noticesOf(userId, 'newFan', communityFor(caller, communityId, 'staff').communityId);
    markRead(found);
    const rows =
      lastId && lastId > 0
        ? pagedAfter(found, (row) => row.messageId === lastId, { cursor: lastId, size })
        : paged(found, { page, size });
    return rows.map((notice) => {
      const fan = userRow(userOf(notice.actorId ?? 0) as User, userId);
      return {
        userId: fan.userId,
        userNick: fan.userNick,
        userAvatarUrl: fan.userAvatarUrl,
        userSex: fan.userSex,
        verified: fan.verified,
        msgId: notice.messageId,
        applyContent: notice.messageContent,
        createTimeStr: momentText(notice.createTime),
      };
    });
  },
  getDelFansNotify(caller, { communityId, msgId }) {
    const found = noticesOf(
      caller.user.userId,
      'newFan',
      communityFor(caller, communityId, 'staff').communityId,
    );
    tables.notices.remove(...found.filter((row) => row.messageId === msgId));
  },

  getQueryApplyMessage(caller, { communityId, applyType, lastMsgId, delFlag, page, size }) {
    const { userId } = caller.user;
    const id = communityFor(caller, communityId, 'checker').communityId;
    // A ticket checker sees the business side, but has nothing to decide there.
    const isDecider = isStaff(roleOf(userId, id));
    if (applyType === JOINT)
      return { ACTIVITY_UNITE_COMMUNITY_APPLY_NOTICE: { communityApplyListVoList: [] } };
    if (applyType !== FOLLOW) return {};
    if (isDecider && delFlag) tables.followApplies.removeWhere({ communityId: id, msgId: lastMsgId ?? 0 });
    const found = isDecider ? tables.followApplies.where({ communityId: id }).toReversed() : [];
    const rows =
      lastMsgId && !delFlag
        ? pagedAfter(found, (row) => row.msgId === lastMsgId, { cursor: lastMsgId, size })
        : paged(found, { page, size });
    return {
      FOLLOW_COMMUNITY_APPLY_NOTICE: {
        userApplyListVOList: rows.map((row) => applyRow(row, userId)),
        followedApplyNum: found.filter((row) => row.applyStatus === ApplyState.PENDING).length,
        fansNum: isDecider ? unread(noticesOf(userId, 'newFan', id)) : 0,
        sysMessageNum: isDecider ? unread(noticesOf(userId, 'staffSystem', id)) : 0,
        refundApplyNum: 0,
        conditionApplyNum: 0,
        joinApplyNum: 0,
      },
    };
  },
  getFollowedDetail(caller, { communityId, msgId }) {
    const community = communityFor(caller, communityId, 'staff');
    const apply = tables.followApplies.find({ msgId: msgId ?? 0, communityId: community.communityId });
    if (!apply) throw new Refusal('该申请已处理');
    const { userNick, userAvatarUrl, verified, fenloCode } = userRow(
      userOf(apply.userId) as User,
      caller.user.userId,
    );
    return {
      userNick,
      userAvatarUrl,
      verified,
      fenloId: fenloCode,
      question: apply.question,
      answer: apply.answer,
      file: [],
    };
  },

  getCustomerSetting: ({ user: { userId } }) => ({
    ...customerSettingDefaults,
    ...tables.customerSettings.find({ userId })?.flags,
    rowId: userId,
  }),
  getBusinessSetting: ({ user: { userId } }) => ({
    ...businessDefaults,
    ...tables.businessSettings.find({ userId })?.flags,
    rowId: userId,
  }),
  // The record is always the caller's own, whatever id the call names.
  setCustomerSetting: ({ user }, flags) =>
    keepFlags(tables.customerSettings, user.userId, flags, customerSettingDefaults),
  setBusinessSetting: ({ user }, flags) =>
    keepFlags(tables.businessSettings, user.userId, flags, businessDefaults),
  deleteTags: () => undefined,
};
