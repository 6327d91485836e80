import { MembershipStatus, SUBSCRIBE_STATUS } from '../src/services/api/types';
import { staffOf, tell, tellOfApplication } from './notify';
import { callOff } from './orders';
import { Refusal, refuseIf } from './refusal';
import { isStaff } from './rights';
import { blackAuthOf } from './rows';
import { pushLast } from './socket';
import { newId, roleOf, tables } from './store';
import type { Community, FollowApply, User } from './tables';

// How people come to a community, gain a role in it and leave it.

const AFTER_REVIEW = 1;
const AFTER_ANSWER = 3;
const { OWNER, FOLLOWER, ADMINISTRATOR, CHECKER } = MembershipStatus;

export const ApplyState = { PENDING: 0, AGREED: 2, REFUSED: 3, INVALID: 7 } as const;

const roles = {
  [ADMINISTRATOR]: { most: 5, full: '最多可设置5名管理员' },
  [CHECKER]: { most: 10, full: '最多可设置10名验票员' },
} as const;

const pendingApply = (communityId: number, userId: number): FollowApply | undefined =>
  tables.followApplies.find({ communityId, userId, applyStatus: ApplyState.PENDING });

function addFollower({ communityId }: Community, user: User) {
  tables.memberships.insert({
    communityId,
    userId: user.userId,
    membershipStatusId: FOLLOWER,
    joinedAt: Date.now(),
  });
}

function removeMember(communityId: number, userId: number) {
  tables.memberships.removeWhere({ communityId, userId });
}

const plain = (answer: string | null | undefined) => (answer ?? '').trim().toLowerCase();

/** Follows a community by its own rule; answers how the user stands afterwards. */
export function follow(community: Community, user: User, answer: string | null | undefined): number {
  const { communityId, communityApprovalTypeId: rule, question } = community;
  const { userId } = user;
  if (roleOf(userId, communityId)) return SUBSCRIBE_STATUS.SUBCRIBED;
  refuseIf(blackAuthOf(userId, communityId) === 2, '您无法关注该圈子');
  if (rule === AFTER_REVIEW) {
    if (pendingApply(communityId, userId)) return SUBSCRIBE_STATUS.IN_REVIEWING;
    const apply: FollowApply = {
      msgId: newId(),
      communityId,
      userId,
      question,
      answer: answer ?? '',
      sentAt: Date.now(),
      applyStatus: ApplyState.PENDING,
    };
    tables.followApplies.insert(apply);
    tellOfApplication(staffOf(communityId), 'follow', apply.msgId);
    return SUBSCRIBE_STATUS.IN_REVIEWING;
  }
  const isRight = plain(answer) !== '' && plain(answer) === plain(community.answer);
  refuseIf(rule === AFTER_ANSWER && !isRight, '回答错误，请重新输入');
  addFollower(community, user);
  for (const reader of staffOf(communityId))
    tell(reader, {
      kind: 'newFan',
      messageTitle: '您有新的粉丝',
      messageContent: '关注了您的圈子',
      actorId: userId,
    });
  return SUBSCRIBE_STATUS.SUBCRIBED;
}

/** Ends a follow, or takes an application back. */
export function unfollow({ communityId }: Community, { userId }: User): number {
  refuseIf(roleOf(userId, communityId) > FOLLOWER, '请先由圈子主取消您的权限');
  refuseIf(roleOf(userId, communityId) === OWNER, '圈子主不能取消关注');
  const pending = pendingApply(communityId, userId);
  if (pending) tables.followApplies.remove(pending);
  removeMember(communityId, userId);
  return SUBSCRIBE_STATUS.NOT_SUBSCRIBE;
}

/** Decides an application; a second decision is refused. */
export function decideApply(community: Community, applicant: User, isAgreed: boolean, reason: string) {
  const { communityId, communityName } = community;
  const apply = pendingApply(communityId, applicant.userId);
  if (!apply) throw new Refusal('该申请已处理');
  tables.followApplies.change(apply, { applyStatus: isAgreed ? ApplyState.AGREED : ApplyState.REFUSED });
  if (isAgreed && !roleOf(applicant.userId, communityId)) addFollower(community, applicant);
  tell(applicant, {
    kind: 'community',
    roomId: communityId,
    messageTitle: isAgreed ? '关注申请已通过' : '关注申请未通过',
    messageContent: isAgreed ? `您已成功关注${communityName}` : `拒绝原因：${reason || '未填写'}`,
  });
}

/** Gives followers a role, all of them or none. */
export function appoint({ communityId }: Community, userIds: number[], role: keyof typeof roles) {
  const chosen = [...new Set(userIds)];
  const holders = tables.memberships.where({ communityId, membershipStatusId: role });
  refuseIf(chosen.length === 0, '请选择用户');
  refuseIf(
    chosen.some((userId) => roleOf(userId, communityId) !== FOLLOWER),
    '只能添加圈子的普通成员',
  );
  refuseIf(holders.length + chosen.length > roles[role].most, roles[role].full);
  for (const userId of chosen)
    for (const row of tables.memberships.where({ communityId, userId }))
      tables.memberships.change(row, { membershipStatusId: role });
}

/** Takes a role away; its holder stays a follower, and the phone leaves the business side. */
export function dismiss({ communityId }: Community, userId: number, role: keyof typeof roles) {
  const row = tables.memberships.find({ communityId, userId });
  if (row?.membershipStatusId !== role) throw new Refusal('该用户已没有此权限');
  tables.memberships.change(row, { membershipStatusId: FOLLOWER });
  pushLast({ userId, communityId }, () => ({
    msgType: 'TYPE_CONTENT',
    msgSubType: 'TYPE_KICK_OUT_ADMIN',
    msgId: communityId,
    msgData: { communityId },
  }));
}

export function kickOut({ communityId }: Community, userId: number) {
  const role = roleOf(userId, communityId);
  refuseIf(!role, '该用户已不在圈子中');
  refuseIf(isStaff(role) || role === CHECKER, '请先取消TA的权限');
  removeMember(communityId, userId);
}

/** Ends a community and what it has planned, and tells its members. */
export function dissolve(community: Community, reason: string) {
  const { communityId, communityName } = community;
  for (const { groupId } of tables.activityGroups.where({ communityId }))
    for (const activity of tables.activities.where({ groupId }))
      if (activity.activityFinishTime > Date.now() && !activity.isDissolved) callOff(activity, reason);
  const members = tables.memberships.where({ communityId });
  for (const { userId, membershipStatusId } of members)
    if (membershipStatusId !== OWNER)
      tell(
        { userId },
        {
          kind: 'community',
          roomId: communityId,
          messageTitle: '圈子已解散',
          messageContent: `${communityName}已解散${reason && `：${reason}`}`,
        },
      );
  tables.communities.change(community, { isDismissed: true });
  tables.memberships.removeWhere({ communityId });
  for (const apply of tables.followApplies.where({ communityId, applyStatus: ApplyState.PENDING }))
    tables.followApplies.change(apply, { applyStatus: ApplyState.INVALID });
}
