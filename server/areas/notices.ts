import {
  ALL_HANDED_IN,
  type AnswerNoticeItem,
  ApplicationType,
  applyStatusTexts,
  businessSettingDefaults,
  type CommentNoticeItem,
  customerSettingDefaults,
  type FollowApplyItem,
  type JointApplyItem,
  type NoticeListItem,
  NoticeType,
  PostStatus,
  type SysNotify,
  SysNotifyType,
  TaskStep,
} from '../../src/shared/api/types';
import type { Caller, Handlers } from '../base/caller';
import { Refusal } from '../base/refusal';
import { isStaff } from '../base/roles';
import { activityOf, communityOf, groupOf, paged, pagedAfter, roleOf, tables, userOf } from '../base/store';
import type { Table } from '../base/table';
import type {
  Activity,
  FollowApply,
  JointInvite,
  Notice,
  NoticeSetting,
  Post,
  StoredComment,
} from '../base/tables';
import { momentText } from '../base/times';
import { absolute } from '../base/urls';
import { offerStateOf } from '../rules/freeMembers';
import { decideInvite, hideInvite, inviteStateOf, invitesTo } from '../rules/joint';
import { roomIdOf, roomNameOf, tellColleagues } from '../rules/notify';
import { countPending } from '../rules/pending';
import { commentRow, isShownTo, postOf, postRow, stillOf } from '../rules/posts';
import { communityFor } from '../rules/rights';
import { activityRow, communityRow, userRow } from '../rules/rows';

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

/** What the user can answer in a notice: an offer of a free place. */
function offerIn({ ticketId, userId }: Notice): Partial<SysNotify> {
  const offer = ticketId && tables.freeInvites.where({ ticketId, userId }).at(-1);
  if (!offer) return {};
  const messageStatus = offerStateOf(offer);
  return {
    isApplyForFree: true,
    messageStatus,
    buttonContent: applyStatusTexts[messageStatus] ?? '',
    questionAnswerId: ticketId,
  };
}

/** The deposit task behind a notice. */
function taskIn({ taskId, userId }: Notice): Partial<SysNotify> {
  const task = taskId && tables.depositTasks.find({ rowId: taskId });
  if (!task) return {};
  const { activityId, step, submissions } = task;
  const purchase = tables.purchases.where({ userId, activityId }).at(-1);
  const commitNum = step === TaskStep.FINISHED ? ALL_HANDED_IN : submissions.length;
  return { activityId, joinGroupId: purchase?.joinGroupId, ticketFolderTab: 0, commitNum };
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
    ...offerIn(notice),
    ...taskIn(notice),
  };
}

const actingUser = (userId: number, viewerId: number) => {
  const row = userRow(tables.users.get({ userId }), viewerId);
  const { userNick, userAvatarUrl, userSex, verified } = row;
  return { userId, userNick, userAvatarUrl, userSex, verified };
};

/** A post in a few words; of one that is gone, whose it was. */
function postInfo(postId: number, viewerId: number): CommentNoticeItem['postInfo'] {
  const post = postOf(postId);
  if (!post) return undefined;
  const { postFiles, userNick, userAvatarUrl, postContent, isLiked, likedNum } = postRow(post, viewerId);
  const isGone = !isShownTo(post, viewerId);
  const [file] = isGone ? [] : postFiles;
  return {
    postId,
    postStatus: isGone ? PostStatus.DELETED : PostStatus.SHOWN,
    fileType: file?.fileType ?? 0,
    fileUrl: file ? stillOf(file) : '',
    userAvatarUrl,
    userNick,
    postContent: isGone ? '' : postContent,
    isLiked,
    likedNum,
  };
}

/** A comment with the post below which it stands, and the comment that it answers. */
function commentNotice(comment: StoredComment, messageId: number, viewerId: number): CommentNoticeItem {
  const { commentContent, atFriendList, createTimeStr, isDelete } = commentRow(comment, viewerId);
  const parent = tables.postComments.find({ rowId: comment.parentId });
  const answered = parent && commentRow(parent, viewerId);
  return {
    ...actingUser(comment.userId, viewerId),
    messageId,
    commentId: comment.rowId,
    commentTopParentId: comment.topId || undefined,
    createTimeStr,
    commentContent,
    atFriendList,
    isDelete,
    postInfo: postInfo(comment.postId, viewerId),
    parentCommentInfo: answered && {
      userNick: answered.userNick,
      commentContent: answered.commentContent,
    },
  };
}

/** Somebody commented, liked or mentioned. */
function postNotice(notice: Notice, viewerId: number): CommentNoticeItem {
  const { messageId, commentId, actorId = 0, postId = 0, createTime } = notice;
  const comment = commentId && tables.postComments.find({ rowId: commentId });
  if (comment) return commentNotice(comment, messageId, viewerId);
  return {
    ...actingUser(actorId, viewerId),
    messageId,
    createTimeStr: momentText(createTime),
    commentContent: notice.kind === 'like' ? '赞了您的动态' : '在动态中提到了您',
    atFriendList: [],
    isDelete: false,
    postInfo: postInfo(postId, viewerId),
  };
}

function answerNotice({ answerId, createTime }: Notice, viewerId: number): AnswerNoticeItem[] {
  const answer = tables.answers.find({ answerId: answerId ?? 0 });
  const question = answer && tables.questions.find({ questionId: answer.questionId });
  const asked = activityOf(question?.activityId);
  // Who has deleted the question no longer waits for an answer.
  if (!answer || !question || !asked) return [];
  const activity = activityRow(asked, viewerId);
  return [
    {
      ...actingUser(answer.userId, viewerId),
      createTimeStr: momentText(createTime),
      answerType: answer.answerType,
      answerContent: answer.answerContent,
      atFriendList: [],
      questionInfo: { questionContent: question.questionContent },
      activityInfo: activity,
      isMultiple: activity.isMultiple,
      communityId: activity.communityId,
    },
  ];
}

const applyRow = (apply: FollowApply, viewerId: number): FollowApplyItem => {
  const { userId, userNick, userAvatarUrl, userSex } = userRow(
    tables.users.get({ userId: apply.userId }),
    viewerId,
  );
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

const nothingPending = { refundApplyNum: 0, conditionApplyNum: 0, followedApplyNum: 0, joinApplyNum: 0 };

function inviteRow(invite: JointInvite): JointApplyItem {
  const group = groupOf(invite);
  const { communityName } = tables.communities.get({ communityId: group.communityId });
  return {
    applicationId: invite.applicationId,
    senderId: invite.senderId,
    activityId: tables.activities.where({ groupId: invite.groupId })[0]?.activityId ?? 0,
    activityName: group.activityName,
    activityPosterUrl: absolute(group.activityPosterUrl),
    messageStatus: inviteStateOf(invite),
    messageContent: `${communityName}向你发起了联名申请`,
    createTimeStr: momentText(invite.sentAt),
  };
}

/** An activity that a community for which the caller decides was asked to hold jointly. */
function invitedActivity({ user }: Caller, activityId: number | null | undefined): Activity {
  const activity = activityOf(activityId);
  const asked = activity ? tables.jointInvites.where({ groupId: activity.groupId }) : [];
  const isAsked = asked.some(({ communityId }) => isStaff(roleOf(user.userId, communityId)));
  if (!activity || !isAsked) throw new Refusal('您不是该圈子的管理员');
  return activity;
}

export const notices: Handlers<
  | 'queryAllTypeNotify'
  | 'delNotify'
  | 'getQuerySysNotify'
  | 'getNotifyComment'
  | 'getMyLikeData'
  | 'getAnswerNotifyByUser'
  | 'getQueryFansList'
  | 'getDelFansNotify'
  | 'getQueryApplyMessage'
  | 'getJoinDetail'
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
    if (type === SysNotifyType.SYSTEM) {
      const found = isB
        ? noticesOf(userId, 'staffSystem', communityFor(caller, Number(communityId), 'staff').communityId)
        : noticesOf(userId, 'system');
      if (page === 1) markRead(found);
      return paged(found, { page, size }).map((notice) => noticeRow(notice, userId));
    }
    const isOfActivity = type === SysNotifyType.ACTIVITY;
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

  getNotifyComment({ user: { userId } }, { type, lastMessageId: cursor, page, size }) {
    if (type === NoticeType.MINE) {
      const own = tables.postComments.where({ userId, isDelete: false }).toReversed();
      return pagedAfter(own, ({ rowId }) => rowId, { cursor, page, size }).map((comment) =>
        commentNotice(comment, comment.rowId, userId),
      );
    }
    const found = noticesOf(userId, type === NoticeType.LIKES ? 'like' : 'comment');
    const rows = pagedAfter(found, ({ messageId }) => messageId, { cursor, page, size });
    if (page === 1) markRead(found);
    return rows.map((notice) => postNotice(notice, userId));
  },
  getMyLikeData: ({ user: { userId } }, page) =>
    paged(
      tables.postLikes
        .where({ userId, isLiked: true })
        .toReversed()
        .map(({ postId }) => postOf(postId))
        .filter((post): post is Post => !!post && isShownTo(post, userId)),
      page,
    ).map((post) => ({ postInfo: postRow(post, userId) })),
  getAnswerNotifyByUser({ user: { userId } }, { page, size }) {
    const found = noticesOf(userId, 'ask');
    if (page === 1) markRead(found);
    return paged(
      found.flatMap((notice) => answerNotice(notice, userId)),
      { page, size },
    );
  },

  getQueryFansList(caller, { communityId, lastId, page, size }) {
    const { userId } = caller.user;
    const found = noticesOf(userId, 'newFan', communityFor(caller, communityId, 'staff').communityId);
    markRead(found);
    const rows = pagedAfter(found, ({ messageId }) => messageId, { cursor: lastId, page, size });
    return rows.map((notice) => {
      const fan = userRow(tables.users.get({ userId: notice.actorId ?? 0 }), userId);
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
    const community = communityFor(caller, communityId, 'checker');
    const id = community.communityId;
    // A ticket checker sees the business side, but has nothing to decide there.
    const isDecider = isStaff(roleOf(userId, id));
    const cursor = delFlag ? undefined : lastMsgId;
    if (isDecider && delFlag) tellColleagues(id, userId);
    if (applyType === ApplicationType.JOINT) {
      if (isDecider && delFlag) hideInvite(community, lastMsgId ?? 0);
      const asked = isDecider ? invitesTo(id) : [];
      const rows = pagedAfter(asked, ({ applicationId }) => applicationId, { cursor, page, size });
      return { ACTIVITY_UNITE_COMMUNITY_APPLY_NOTICE: { communityApplyListVoList: rows.map(inviteRow) } };
    }
    if (applyType !== ApplicationType.FOLLOW) return {};
    if (isDecider && delFlag) tables.followApplies.removeWhere({ communityId: id, msgId: lastMsgId ?? 0 });
    const found = isDecider ? tables.followApplies.where({ communityId: id }).toReversed() : [];
    const rows = pagedAfter(found, ({ msgId }) => msgId, { cursor, page, size });
    return {
      FOLLOW_COMMUNITY_APPLY_NOTICE: {
        userApplyListVOList: rows.map((row) => applyRow(row, userId)),
        ...(isDecider ? countPending(id) : nothingPending),
        fansNum: isDecider ? unread(noticesOf(userId, 'newFan', id)) : 0,
        sysMessageNum: isDecider ? unread(noticesOf(userId, 'staffSystem', id)) : 0,
      },
    };
  },
  getJoinDetail(caller, { activityId, communityId, msgId, agreeFlag }) {
    if (typeof agreeFlag === 'boolean') {
      decideInvite(communityFor(caller, communityId, 'staff'), msgId ?? 0, agreeFlag, caller.user);
      return undefined;
    }
    const activity = invitedActivity(caller, activityId);
    const row = activityRow(activity, caller.user.userId);
    return {
      communityName: row.communityName,
      communityProfilePictureUrl: row.communityProfilePictureUrl,
      activityId: row.activityId,
      activityName: row.activityName,
      activityPosterUrl: row.activityPosterUrl,
      activityTimeStr: row.activityTimeStr,
      activityMeetLocation: row.activityMeetLocation,
    };
  },
  getFollowedDetail(caller, { communityId, msgId }) {
    const community = communityFor(caller, communityId, 'staff');
    const apply = tables.followApplies.find({ msgId: msgId ?? 0, communityId: community.communityId });
    if (!apply) throw new Refusal('该申请已处理');
    const { userNick, userAvatarUrl, verified, fenloCode } = userRow(
      tables.users.get({ userId: apply.userId }),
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
    ...businessSettingDefaults,
    ...tables.businessSettings.find({ userId })?.flags,
    rowId: userId,
  }),
  // The record is always the caller's own, whatever id the call names.
  setCustomerSetting: ({ user }, flags) =>
    keepFlags(tables.customerSettings, user.userId, flags, customerSettingDefaults),
  setBusinessSetting: ({ user }, flags) =>
    keepFlags(tables.businessSettings, user.userId, flags, businessSettingDefaults),
  deleteTags: () => undefined,
};
