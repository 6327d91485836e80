import {
  type CommunityComment,
  type CommunityHome,
  type CommunityRating,
  MembershipStatus,
} from '../../src/shared/api/types';
import { areFriends, groupOf, tables } from '../base/store';
import {
  type Activity,
  type Community,
  type Membership,
  type Review,
  TicketState,
  type User,
} from '../base/tables';
import { dayOf, instantText } from '../base/times';
import { absolute } from '../base/urls';
import { countFans, viewsOf } from './figures';
import { activitiesOn, communityRow, isOnTop, scoreOf, soonestFirst, userRow } from './rows';

// What a community's page tells of it.

const NEWEST_MEMBERS = 10;
/** What makes a community popular, and how much. */
const LIVELINESS = { member: 3, post: 5, guest: 2 };

/** The activities on a community's page in their order: the pinned one, what is to come, what is over. */
export function activityList({ communityId }: Community, userId: number): Activity[] {
  const [pinned, coming, over]: [Activity[], Activity[], Activity[]] = [[], [], []];
  for (const activity of activitiesOn(communityId, userId).sort(soonestFirst)) {
    const group = groupOf(activity);
    if (isOnTop(group) && group.communityId === communityId) pinned.push(activity);
    else if (activity.activityFinishTime > Date.now()) coming.push(activity);
    else over.push(activity);
  }
  return [...pinned, ...coming, ...over.reverse()];
}

/** Somebody has been shown a community's activities. */
export function noteNewsSeen(userId: number, communityId: number) {
  tables.newsSeen.removeWhere({ userId, communityId });
  tables.newsSeen.insert({ userId, communityId, at: Date.now() });
}

/** Everybody in a community: who runs it first, then the newest. */
export const membersOf = ({ communityId }: Community) => {
  const { OWNER, ADMINISTRATOR, CHECKER, FOLLOWER } = MembershipStatus;
  const ranks: number[] = [OWNER, ADMINISTRATOR, CHECKER, FOLLOWER];
  const rank = ({ membershipStatusId }: Membership) => ranks.indexOf(membershipStatusId);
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

const authorOf = (userId: number) => userRow(tables.users.get({ userId }), 0);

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
  const { statusCode, memberNumber, membershipStatusId, ...row } = communityRow(community, userId);
  const members = tables.memberships.where({ communityId });
  const newest = [...members]
    .sort((a, b) => b.joinedAt - a.joinedAt || a.userId - b.userId)
    .slice(0, NEWEST_MEMBERS);
  const viewer = authorOf(userId);
  const guests = activitiesOn(communityId, userId).reduce(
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
    communityMembershipStatus: membershipStatusId,
    communityAnnouncement: row.communityAnnouncement,
    communityOverview: community.communityOverview,
    communityOverviewImgUrls: community.communityOverviewImgUrls.map(absolute),
    communityTags: row.communityTags,
    communityPageviews: viewsOf(communityId),
    communityLQNumber:
      memberNumber * LIVELINESS.member + postNum * LIVELINESS.post + guests * LIVELINESS.guest,
    memberNumber,
    memberAvatarList: newest.map((member) => authorOf(member.userId).userAvatarUrl),
    friendNum: members.filter((member) => areFriends(userId, member.userId)).length,
    allNum: countFans(communityId),
    activityNum: row.activityNum,
    postNum,
    dismissed: community.isDismissed ? 1 : 0,
    // The community's poster greets in the name of whoever shares it.
    userNick: viewer.userNick,
    userAvatarurl: viewer.userAvatarUrl,
  };
}
