import {
  ALL_HANDED_IN,
  type AnswerNoticeItem,
  applyStatusTexts,
  businessSettingDefaults,
  type CommentNoticeItem,
  customerSettingDefaults,
  type NoticeListItem,
  NoticeType,
  PostStatus,
  type SysNotify,
  SysNotifyType,
  TaskStep,
} from '../../src/shared/api/types';
import type { Handlers } from '../base/caller';
import { activityOf, communityOf, paged, pagedAfter, tables, userOf } from '../base/store';
import type { Table } from '../base/table';
import type { Notice, NoticeSetting, Post, StoredComment } from '../base/tables';
import { momentText } from '../base/times';
import { offerStateOf } from '../rules/freeMembers';
import { noticesOf, roomIdOf, roomNameOf, unread } from '../rules/notify';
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

export const notices: Handlers<
  | 'queryAllTypeNotify'
  | 'delNotify'
  | 'getQuerySysNotify'
  | 'getNotifyComment'
  | 'getMyLikeData'
  | 'getAnswerNotifyByUser'
  | 'getQueryFansList'
  | 'getDelFansNotify'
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
