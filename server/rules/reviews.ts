import { type ActivityReview, ReplyType } from '../../src/shared/api/types';
import { Refusal } from '../base/refusal';
import { activityOf, groupOf, newId, tables } from '../base/store';
import { type Activity, type Review, TicketState } from '../base/tables';
import { instantText } from '../base/times';
import { absolute } from '../base/urls';
import { activityRow, userRow } from './rows';

// What people who were there write about an activity.

/** The id of somebody's review of an activity: it exists once a session that they were checked in for has ended; 0 before. */
export function reviewIdFor(userId: number, activity: Activity): number {
  const { activityId, activityFinishTime } = activity;
  const known = tables.reviews.find({ userId, activityId });
  if (known) return known.commentId;
  const wasThere = tables.tickets.has({ userId, activityId, state: TicketState.USED });
  if (!wasThere || activityFinishTime > Date.now()) return 0;
  const commentId = newId();
  tables.reviews.insert({
    commentId,
    activityId,
    userId,
    communityId: groupOf(activity).communityId,
    commentStatus: false,
    commentStar: 0,
    commentContent: '',
    commentPics: [],
    committedAt: 0,
    replies: [],
  });
  return commentId;
}

/** All that a user has written or may write, the latest activity first. */
export function reviewsBy(userId: number): Review[] {
  for (const { activityId } of tables.tickets.where({ userId })) {
    const activity = activityOf(activityId);
    if (activity) reviewIdFor(userId, activity);
  }
  const endOf = ({ activityId }: Review) => activityOf(activityId)?.activityFinishTime ?? 0;
  return tables.reviews.where({ userId }).sort((a, b) => endOf(b) - endOf(a) || b.commentId - a.commentId);
}

/** The caller's own review. */
export function ownReview(userId: number, commentId: number | null | undefined): Review {
  const review = tables.reviews.find({ commentId: commentId ?? 0 });
  if (review?.userId !== userId) throw new Refusal('评价不存在');
  return review;
}

export function reviewRow(review: Review, viewerId: number): ActivityReview {
  const { commentId, commentStatus, commentStar, commentContent, commentPics, committedAt, replies } = review;
  const { userId, userNick, userAvatarUrl, userSex, verified } = userRow(
    tables.users.get({ userId: review.userId }),
    viewerId,
  );
  const activity = activityRow(tables.activities.get({ activityId: review.activityId }), viewerId);
  return {
    commentId,
    commentStatus,
    commentStar,
    commentContent,
    commentPics: commentPics.map(absolute),
    commitTimeStr: commentStatus ? instantText(committedAt) : '',
    userId,
    userNick,
    userAvatarUrl,
    userSex,
    verified,
    replyStatus: replies.some(({ replyType }) => replyType === ReplyType.FOLLOW_UP),
    replyList: replies.map((reply) => replyRow(reply, viewerId)),
    activityId: activity.activityId,
    activityName: activity.activityName,
    activityPosterUrl: activity.activityPosterUrl,
    activityTimeStr: activity.activityTimeStr,
    activityMeetLocation: activity.activityMeetLocation,
  };
}

export function replyRow({ userId, ...reply }: Review['replies'][number], viewerId: number) {
  return { ...reply, replyUserNick: userRow(tables.users.get({ userId }), viewerId).userNick };
}
