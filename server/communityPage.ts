import type { CommunityComment, CommunityHome, CommunityRating } from '../src/services/api/types';
import { communityRow, isMeantFor, isVisibleTo, scoreOf, soonestFirst, userRow } from './rows';
import { areFriends, roleOf, tables, userOf } from './store';
import {
  type Activity,
  type ActivityGroup,
  type Community,
  type Review,
  TicketState,
  type User,
} from './tables';
import { dayOf, instantText } from './times';
import { absolute } from './urls';

// What a community's page tells of it.

const OWNER = 1;
const NEWEST_MEMBERS = 10;
/** What makes a community popular, and how much. */
const LIVELINESS = { member: 3, post: 5, guest: 2 };

/** Of an activity with several sessions the next one, or the last when all are over. */
function sessionToShow({ groupId }: ActivityGroup): Activity | undefined {
  const sessions = tables.activities
    .where({ groupId })
    .filter(({ isDissolved }) => !isDissolved)
    .sort(soonestFirst);
  return sessions.find(({ activityFinishTime }) => activityFinishTime > Date.now()) ?? sessions.at(-1);
}

/**
 * The activities on a community's page, also those that it holds with others: the pinned one, what is to come, what is
 * over. Whoever is barred from them alone finds them listed.
 */
export function activitiesOn({ communityId }: Community, userId: number): Activity[] {
  const own = tables.activityGroups.where({ communityId });
  const joint = [...tables.activityGroups.all()].filter(
    (group) => group.uniteCommunityIds.includes(communityId) && group.communityId !== communityId,
  );
  const now = Date.now();
  const shown = [
    ...own.map((group) => ({ group, isShown: isMeantFor })),
    ...joint.map((group) => ({ group, isShown: isVisibleTo })),
  ].flatMap(({ group, isShown }) => {
    const activity = sessionToShow(group);
    if (!activity || !isShown(activity, userId)) return [];
    const isOver = activity.activityFinishTime <= now;
    const isPinned = group.isPinned && group.communityId === communityId;
    return [{ activity, rank: isPinned ? 0 : isOver ? 2 : 1 }];
  });
  return shown
    .sort((a, b) => {
      if (a.rank !== b.rank) return a.rank - b.rank;
      return a.rank === 2 ? soonestFirst(b.activity, a.activity) : soonestFirst(a.activity, b.activity);
    })
    .map(({ activity }) => activity);
}

/** Everybody in a community: who runs it first, then the newest. */
export const membersOf = ({ communityId }: Community) => {
  const rank = ({ membershipStatusId }: { membershipStatusId: number }) =>
    ({ 1: 0, 10: 1, 16: 2 })[membershipStatusId] ?? 3;
  return tables.memberships
    .where({ communityId })
    .sort((a, b) => rank(a) - rank(b) || b.joinedAt - a.joinedAt || a.userId - b.userId);
};

/** What people wrote about a community's activities, the newest first. */
export const ratingsOf = ({ communityId }: Community): Review[] =>
  tables.reviews
    .where({ communityId, commentStatus: true })
    .sort((a, b) => b.committedAt - a.committedAt || b.commentId - a.commentId);

/** Always with a decimal point: pages split it there. */
const scoreText = (score: number) => score.toFixed(1);

export function ratingRow({ userId, ...review }: Review): CommunityRating {
  const { userNick, userAvatarUrl } = authorOf(userId);
  return {
    userNick,
    userAvatarUrl,
    commentStar: review.commentStar,
    commitTimeStr: instantText(review.committedAt),
    commentContent: review.commentContent,
    commentPics: review.commentPics.map(absolute),
    replyList: review.replies.map(({ replyType, replyContent }) => ({ replyType, replyContent })),
  };
}

const authorOf = (userId: number) => userRow(userOf(userId) as User, 0);

export function ratingSummary(community: Community) {
  const reviews = ratingsOf(community);
  const withStars = (stars: number) => reviews.filter(({ commentStar }) => commentStar === stars).length;
  return {
    commentScoreStr: scoreText(scoreOf(community.communityId)),
    star1Num: withStars(1),
    star2Num: withStars(2),
    star3Num: withStars(3),
    star4Num: withStars(4),
    star5Num: withStars(5),
    commentsNumber: reviews.length,
  };
}

/** The community's rating with its newest review in words; nothing without any review. */
export function ratingSample(community: Community): CommunityComment | null {
  const reviews = ratingsOf(community);
  const sample = reviews.find(({ commentContent }) => commentContent) ?? reviews[0];
  if (!sample) return null;
  const { userNick, userAvatarUrl } = authorOf(sample.userId);
  const commentScore = scoreOf(community.communityId);
  return {
    commentScore,
    commentScoreStr: scoreText(commentScore),
    commentsNumber: reviews.length,
    commentDetail: sample.commentContent || '默认好评',
    commentUserAvatar: userAvatarUrl,
    commentUserNickname: userNick,
    commentTime: dayOf(sample.committedAt),
  };
}

export function communityHome(community: Community, { userId }: User): CommunityHome {
  const { communityId } = community;
  const { statusCode, memberNumber, ...row } = communityRow(community, userId);
  const members = tables.memberships.where({ communityId });
  const newest = [...members]
    .sort((a, b) => b.joinedAt - a.joinedAt || a.userId - b.userId)
    .slice(0, NEWEST_MEMBERS);
  const ownerId = members.find(({ membershipStatusId }) => membershipStatusId === OWNER)?.userId;
  const owner = ownerId ? authorOf(ownerId) : { userNick: '', userAvatarUrl: '' };
  const activities = activitiesOn(community, userId);
  const guests = activities.reduce(
    (sum, { activityId }) => sum + tables.tickets.count({ activityId, state: TicketState.USED }),
    0,
  );
  const postNum = tables.posts.count({ communityId, state: 'shown' });
  return {
    communityId,
    communityName: row.communityName,
    communityProfilePictureUrl: row.communityProfilePictureUrl,
    communityBackgroundPictureUrl: absolute(community.communityBackgroundPictureUrl),
    communityBackgroundColor: community.communityBackgroundColor,
    officalCommunityFlag: row.officalCommunityFlag,
    communityType: row.communityType,
    statusCode,
    communityMembershipStatus: roleOf(userId, communityId),
    communityAnnouncement: row.communityAnnouncement,
    communityOverview: community.communityOverview,
    communityOverviewImgUrls: community.communityOverviewImgUrls.map(absolute),
    communityTags: row.communityTags,
    communityPageviews: community.pageViews,
    communityLQNumber:
      memberNumber * LIVELINESS.member + postNum * LIVELINESS.post + guests * LIVELINESS.guest,
    memberNumber,
    memberAvatarList: newest.map((member) => authorOf(member.userId).userAvatarUrl),
    friendNum: members.filter((member) => areFriends(userId, member.userId)).length,
    allNum: memberNumber,
    activityNum: activities.length,
    postNum,
    dismissed: community.isDismissed ? 1 : 0,
    userNick: owner.userNick,
    userAvatarurl: owner.userAvatarUrl,
  };
}
