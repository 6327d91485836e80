import { groupOf, newId, tables } from './store';
import { type Activity, TicketState } from './tables';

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
