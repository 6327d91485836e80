import type { Notice, Tables } from '../base/tables';
import { HOUR_MS } from '../base/times';
import { activityNamed } from './activities';
import { Club, Who } from './names';
import { otherIds } from './people';

const FIRST_NOTICE_ID = 6001;

/** What 林小满 and the staff of 山野徒步社 were told of, some of it read already. */
export function seedNotices(tables: Tables) {
  const tell = (
    userId: number,
    hoursAgo: number,
    news: Pick<Notice, 'kind' | 'messageTitle' | 'messageContent'> & Partial<Notice>,
  ) =>
    tables.notices.insert({
      messageId: FIRST_NOTICE_ID + tables.notices.size,
      userId,
      createTime: Date.now() - hoursAgo * HOUR_MS,
      isRead: false,
      ...news,
    });
  const sunrise = activityNamed(tables, '梧桐山日出');
  tell(Who.LIN, 300, {
    kind: 'system',
    messageTitle: '欢迎来到芬洛',
    messageContent: '从附近的一场小活动开始，认识有趣的人。',
    isRead: true,
  });
  tell(Who.LIN, 50, {
    kind: 'community',
    roomId: Club.READ,
    messageTitle: '关注申请已通过',
    messageContent: '您已成功关注周末读书会',
  });
  tell(Who.LIN, 30, {
    kind: 'activity',
    roomId: sunrise.activityId,
    messageTitle: '活动公告',
    messageContent: '请自备头灯，山上风大，记得带一件外套。',
    isRead: true,
  });
  tell(Who.LIN, 8, {
    kind: 'ask',
    messageTitle: '您的问题有了新回答',
    messageContent: '山顶风大，带件外套就好',
    answerId: tables.answers.find({ answerContent: '山顶风大，带件外套就好' })?.answerId,
    actorId: Who.ZHOU,
  });
  tell(Who.LIN, 1.5, {
    kind: 'system',
    messageTitle: '账号安全提醒',
    messageContent: '绑定微信后，换手机也能快速登录。可在“我的”菜单的“账号安全”里完成绑定。',
  });
  tell(Who.LIN, 1.25, {
    kind: 'activity',
    roomId: sunrise.activityId,
    messageTitle: '活动公告',
    messageContent: '集合时间提前十分钟',
  });

  for (const { ticketId, activityId } of tables.freeInvites.where({ userId: Who.LIN }))
    tell(Who.LIN, 1, {
      kind: 'activity',
      roomId: activityId,
      ticketId,
      messageTitle: '邀请您免费参加活动',
      messageContent: '名额有限，请尽快确认',
    });
  for (const { rowId, activityId, submissions } of tables.depositTasks.where({ userId: Who.LIN }))
    for (const { reason } of submissions.filter(({ isRefused }) => isRefused))
      tell(Who.LIN, 20, {
        kind: 'activity',
        roomId: activityId,
        taskId: rowId,
        messageTitle: '任务审核未通过',
        messageContent: `拒绝原因：${reason}，您还可以重新提交一次`,
      });

  // The latest comments below her posts, of which she has seen all but one.
  const comments = tables.postComments
    .all()
    .filter(({ userId, postId }) => userId !== Who.LIN && tables.posts.find({ postId })?.userId === Who.LIN)
    .slice(-7);
  for (const [i, { rowId, postId, userId, commentContent }] of comments.entries())
    tell(Who.LIN, 7 - i, {
      kind: 'comment',
      postId,
      commentId: rowId,
      actorId: userId,
      messageTitle: '您的动态有了新评论',
      messageContent: commentContent,
      isRead: i < comments.length - 1,
    });

  for (const userId of [Who.ZHOU, Who.CHEN]) {
    const communityId = Club.HIKE;
    tell(userId, 200, {
      kind: 'staffSystem',
      communityId,
      messageTitle: '官V认证已通过',
      messageContent: '山野徒步社现在可以发布收费活动。',
      isRead: true,
    });
    [...otherIds.slice(20, 23), Who.SU].forEach((actorId, i) => {
      tell(userId, 60 - i * 14, {
        kind: 'newFan',
        communityId,
        actorId,
        messageTitle: '您有新的粉丝',
        messageContent: '关注了您的圈子',
      });
    });
  }
}
