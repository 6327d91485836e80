import type { Handlers } from '../caller';
import { newApplication, newFollower, staffOf } from '../notify';
import { Refusal, refuseIf } from '../refusal';
import { communityRow, communityToB, isStaff, seesCommunity } from '../rows';
import { communityOf, newId, paged, roleOf, tables } from '../store';
import type { Community } from '../tables';

const AFTER_REVIEW = 1;
const OPEN = 2;
const AFTER_ANSWER = 3;
const [NONE, IN_REVIEW, FOLLOWING] = [0, 1, 2];

function found(communityId: number | null | undefined, userId: number): Community {
  const community = communityOf(communityId);
  if (!community || community.isDismissed || !seesCommunity(userId, community.communityId))
    throw new Refusal('圈子不存在或已解散');
  return community;
}

const hasRole = (role: number) => isStaff(role) || role === 16;

function switchInfo({ user }: { user: Parameters<typeof communityToB>[1] }, communityId?: number | null) {
  refuseIf(!hasRole(roleOf(user.userId, communityId ?? 0)), '您不是该圈子的管理员');
  return communityToB(found(communityId, user.userId), user);
}

const plain = (answer: string | null | undefined) => (answer ?? '').trim().toLowerCase();

export const community: Handlers<
  | 'getCommunitySwitchInfoList'
  | 'getCommunitySwitchInfo'
  | 'getSwitchInfoByCommunityId'
  | 'checkCanJoinCommunity'
  | 'followingCommunity'
  | 'isFollowed'
  | 'isFrozen'
  | 'followedCommunityList'
> = {
  getCommunitySwitchInfoList: ({ user }, data) =>
    paged(
      tables.memberships
        .filter((row) => row.userId === user.userId && hasRole(row.membershipStatusId))
        .map(({ communityId }) => communityOf(communityId))
        .filter((known): known is Community => !!known && !known.isDismissed)
        .map((known) => communityToB(known, user)),
      data,
    ),
  getCommunitySwitchInfo: (caller, { communityId }) => switchInfo(caller, communityId),
  getSwitchInfoByCommunityId: (caller, { communityId }) => switchInfo(caller, communityId),

  checkCanJoinCommunity({ user }, { communityId }) {
    const { communityApprovalTypeId, question } = found(communityId, user.userId);
    return {
      canJoin: communityApprovalTypeId === OPEN,
      question,
      joinTips: communityApprovalTypeId === AFTER_ANSWER ? '正确回答问题后自动加入' : '回答问题后需审核',
      communityApprovalTypeId,
    };
  },

  followingCommunity({ user }, { communityId, follow, answer }) {
    const { communityApprovalTypeId: rule, answer: expected, ...joined } = found(communityId, user.userId);
    const id = joined.communityId;
    const role = roleOf(user.userId, id);
    const isOwn = (row: { userId: number; communityId: number }) =>
      row.userId === user.userId && row.communityId === id;
    if (!follow) {
      refuseIf(role && role !== 2, '管理员不能取消关注');
      tables.memberships = tables.memberships.filter((row) => !isOwn(row));
      tables.followApplies = tables.followApplies.filter((row) => !isOwn(row));
      return NONE;
    }
    if (role) return FOLLOWING;
    if (rule === AFTER_REVIEW) {
      if (tables.followApplies.some(isOwn)) return IN_REVIEW;
      tables.followApplies.push({
        communityId: id,
        userId: user.userId,
        answer: answer ?? '',
        sentAt: Date.now(),
      });
      newApplication(staffOf(id), 1, newId());
      return IN_REVIEW;
    }
    refuseIf(
      rule === AFTER_ANSWER && (!plain(answer) || plain(answer) !== plain(expected)),
      '回答错误，请重新输入',
    );
    tables.memberships.push({
      communityId: id,
      userId: user.userId,
      membershipStatusId: 2,
      joinedAt: Date.now(),
    });
    newFollower(id);
    return FOLLOWING;
  },

  isFollowed: ({ user }, { communityId }) => roleOf(user.userId, communityId ?? 0) > 0,
  isFrozen: (_, { communityId }) => communityOf(communityId)?.isFrozen ?? false,
  followedCommunityList: ({ user }, data) =>
    paged(
      tables.memberships
        .filter((row) => row.userId === user.userId)
        .map(({ communityId }) => communityOf(communityId))
        .filter((known): known is Community => !!known && !known.isDismissed)
        .filter(({ communityName }) => communityName.includes(data.keyword ?? ''))
        .map((known) => communityRow(known, user.userId)),
      data,
    ),
};
