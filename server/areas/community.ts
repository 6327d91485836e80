import { PermissionType } from '../../src/shared/api/types';
import type { Handlers } from '../base/caller';
import { activityOf, communityOf, groupOf, paged, pageOf, roleOf, tables } from '../base/store';
import {
  activityList,
  communityHome,
  membersOf,
  noteNewsSeen,
  ratingRow,
  ratingSample,
  ratingSummary,
  ratingsOf,
} from '../rules/communityPage';
import { countView } from '../rules/figures';
import { follow, unfollow } from '../rules/membership';
import { communityForUser } from '../rules/rights';
import { activityRow, communitiesOf, communityRow, userRow } from '../rules/rows';
import { blackAuthOf, takesPart } from '../rules/visibility';

export const community: Handlers<
  | 'getCommunityHomeInfo'
  | 'getCommunityMemberList'
  | 'getCommunityActivityList'
  | 'getCommunityCommentInfo'
  | 'getCommunityCommentList'
  | 'checkCanJoinCommunity'
  | 'followingCommunity'
  | 'isFollowed'
  | 'isFrozen'
  | 'getCommunityBlackStatus'
  | 'getActivityBlackStatus'
  | 'followedCommunityList'
> = {
  getCommunityHomeInfo({ user, token }, { communityId }) {
    const named = communityOf(communityId);
    // Its page tells that a community is gone.
    const known = named?.isDismissed ? named : communityForUser({ user }, communityId);
    // Its staff looks at it as its members see it.
    if (token.communityId !== known.communityId) countView(known, user);
    return { communityHome: communityHome(known, user), communityComment: ratingSample(known) };
  },
  getCommunityMemberList({ user }, { communityId, keyword, ...page }) {
    const word = keyword?.trim().toLowerCase() ?? '';
    const members = membersOf(communityForUser({ user }, communityId)).map(
      ({ userId, membershipStatusId }) => ({
        ...userRow(tables.users.get({ userId }), user.userId),
        membershipStatusId,
      }),
    );
    const isFound = ({ userNick, remarkName }: (typeof members)[number]) =>
      `${userNick}\n${remarkName}`.toLowerCase().includes(word);
    return paged(members.filter(isFound), page);
  },
  getCommunityActivityList: (caller, { communityId, ...page }) => {
    const { userId } = caller.user;
    const community = communityForUser(caller, communityId);
    noteNewsSeen(userId, community.communityId);
    return pageOf(activityList(community, userId), page).map((activity) => activityRow(activity, userId));
  },
  getCommunityCommentInfo: ({ user }, { communityId }) =>
    ratingSummary(communityForUser({ user }, communityId)),
  getCommunityCommentList: ({ user }, { communityId, ...page }) =>
    paged(ratingsOf(communityForUser({ user }, communityId)), page).map(ratingRow),
  checkCanJoinCommunity({ user }, { communityId }) {
    const { communityApprovalTypeId, question } = communityForUser({ user }, communityId);
    return {
      canJoin: communityApprovalTypeId === PermissionType.ALL,
      question,
      joinTips:
        communityApprovalTypeId === PermissionType.ANSWER ? '正确回答问题后自动加入' : '回答问题后需审核',
      communityApprovalTypeId,
    };
  },
  followingCommunity({ user }, { communityId, follow: isWanted, answer, question }) {
    const known = communityForUser({ user }, communityId);
    return isWanted ? follow(known, user, { answer, question }) : unfollow(known, user);
  },
  isFollowed: ({ user }, { communityId }) => roleOf(user.userId, communityId ?? 0) > 0,
  isFrozen: (_, { communityId }) => communityOf(communityId)?.isFrozen ?? false,
  getCommunityBlackStatus({ user }, { communityId }) {
    const blackAuth = blackAuthOf(user.userId, communityId ?? 0);
    return { status: blackAuth > 0, blackAuth };
  },
  getActivityBlackStatus({ user }, { activityId }) {
    const activity = activityOf(activityId);
    const isBarred = !!activity && blackAuthOf(user.userId, groupOf(activity).communityId) > 0;
    return { status: isBarred && !takesPart(activity, user.userId) };
  },
  followedCommunityList: ({ user }, data) =>
    paged(
      communitiesOf(user.userId).filter(({ communityName }) => communityName.includes(data.keyword ?? '')),
      data,
    ).map((known) => communityRow(known, user.userId)),
};
