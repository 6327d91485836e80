import {
  ActivityStatus,
  ApplyStatus,
  BanScope,
  ErrorCode,
  MembershipStatus,
  PermissionType,
  SUBSCRIBE_STATUS,
} from '../../src/shared/api/types';
import { staffLimits } from '../../src/shared/communityRules';
import { Refusal, refuseIf } from '../base/refusal';
import { isOnBusinessSide } from '../base/roles';
import { pushLast, type Reader } from '../base/socket';
import { communityOf, groupOf, newId, roleOf, tables, userOf } from '../base/store';
import { type BlackEntry, type Community, type FollowApply, TicketState, type User } from '../base/tables';
import { settleOpen } from './deposits';
import { partWithAll } from './joint';
import { staffOf, tell, tellColleagues, tellOfApplication, tellOfChange } from './notify';
import { callOff } from './published';
import { removeFromQueue } from './queue';
import { statusOf } from './rows';
import { isHiddenFrom } from './visibility';

// How people come to a community, gain a role in it and leave it.

const { OWNER, FOLLOWER } = MembershipStatus;

const pendingApply = (communityId: number, userId: number): FollowApply | undefined =>
  tables.followApplies.find({ communityId, userId, applyStatus: ApplyStatus.PENDING });

/** Every follower comes this way, and the staff hears of it. */
function addFollower({ communityId }: Community, user: User) {
  tables.memberships.insert({
    communityId,
    userId: user.userId,
    membershipStatusId: FOLLOWER,
    joinedAt: Date.now(),
  });
  tables.memberMoves.insert({ communityId, userId: user.userId, isJoin: true, at: Date.now() });
  for (const reader of staffOf(communityId)) tellOfFan(reader, user);
}

/** Every way out of a community ends here. */
function removeMember(communityId: number, userId: number) {
  if (!roleOf(userId, communityId)) return;
  tables.memberships.removeWhere({ communityId, userId });
  tables.memberMoves.insert({ communityId, userId, isJoin: false, at: Date.now() });
}

/** A new community belongs to whoever made it. */
export function found({ communityId }: Community, { userId }: User) {
  tables.memberships.insert({ communityId, userId, membershipStatusId: OWNER, joinedAt: Date.now() });
}

/** Chinese keyboards write digits and letters in full width, too. */
const plain = (answer: string | null | undefined) => (answer ?? '').normalize('NFKC').trim().toLowerCase();

interface Answer {
  answer?: string | null;
  /** The one that was answered: the community may ask another by now. */
  question?: string | null;
}

const BARRED = '您无法关注该圈子';

/** Follows a community by its own rule; answers how the user stands afterwards. */
export function follow(community: Community, user: User, { answer, question }: Answer): number {
  const { communityId, communityApprovalTypeId: rule } = community;
  const { userId } = user;
  if (roleOf(userId, communityId)) return SUBSCRIBE_STATUS.SUBCRIBED;
  refuseIf(isHiddenFrom(userId, communityId), BARRED);
  if (rule === PermissionType.AUDIT) {
    if (pendingApply(communityId, userId)) return SUBSCRIBE_STATUS.IN_REVIEWING;
    const apply: FollowApply = {
      msgId: newId(),
      communityId,
      userId,
      question: question || community.question,
      answer: answer ?? '',
      sentAt: Date.now(),
      applyStatus: ApplyStatus.PENDING,
    };
    tables.followApplies.insert(apply);
    tellOfApplication(staffOf(communityId), 'follow', apply.msgId, user.userNick);
    return SUBSCRIBE_STATUS.IN_REVIEWING;
  }
  const isRight = plain(answer) !== '' && plain(answer) === plain(community.answer);
  if (rule === PermissionType.ANSWER && !isRight) {
    refuseIf(question && question !== community.question, '圈子刚刚更换了问题，请重新回答');
    throw new Refusal('回答错误，请重新输入');
  }
  addFollower(community, user);
  return SUBSCRIBE_STATUS.SUBCRIBED;
}

/** Whoever leaves and comes back is one new fan, however often. */
function tellOfFan(reader: Reader, { userId, userNick }: User) {
  const news = { kind: 'newFan', actorId: userId } as const;
  const former = tables.notices.find({ ...reader, ...news });
  if (former && !former.isRead) return;
  if (former) tables.notices.remove(former);
  tell(reader, { ...news, messageTitle: `您有新的粉丝：${userNick}`, messageContent: '关注了您的圈子' });
}

/** Ends a follow, or takes an application back. */
export function unfollow({ communityId }: Community, { userId }: User): number {
  refuseIf(roleOf(userId, communityId) > FOLLOWER, '请先由圈子主取消您的权限');
  refuseIf(roleOf(userId, communityId) === OWNER, '圈子主不能取消关注');
  const pending = pendingApply(communityId, userId);
  if (pending) {
    tables.followApplies.remove(pending);
    tellColleagues(communityId);
  }
  removeMember(communityId, userId);
  return SUBSCRIBE_STATUS.NOT_SUBSCRIBE;
}

/** Decides an application; a second decision is refused. */
export function decideApply(community: Community, userId: number, isAgreed: boolean, reason: string) {
  const { communityId } = community;
  const apply = pendingApply(communityId, userId);
  if (!apply) throw new Refusal('该申请已处理', ErrorCode.DECIDED_BEFORE);
  refuseIf(isAgreed && isHiddenFrom(userId, communityId), '该用户已被拉黑，请先取消拉黑');
  settle(community, apply, isAgreed ? ApplyStatus.AGREED : ApplyStatus.REFUSED, reason);
}

/** Ends an application, and tells whoever sent it. */
function settle(community: Community, apply: FollowApply, applyStatus: number, reason: string) {
  const { communityId, communityName } = community;
  const { userId } = apply;
  const isAgreed = applyStatus === ApplyStatus.AGREED;
  tables.followApplies.change(apply, { applyStatus });
  if (isAgreed && !roleOf(userId, communityId)) addFollower(community, tables.users.get({ userId }));
  tell(
    { userId },
    {
      kind: 'community',
      roomId: communityId,
      messageTitle: isAgreed ? '关注申请已通过' : '关注申请未通过',
      messageContent: isAgreed ? `您已成功关注${communityName}` : `拒绝原因：${reason || '未填写'}`,
    },
  );
}

/** Nobody reviews applications any more: where everybody may follow, those who wait are let in. */
export function endReviews(community: Community, reason: string) {
  const { communityId, communityApprovalTypeId: rule } = community;
  for (const apply of tables.followApplies.where({ communityId, applyStatus: ApplyStatus.PENDING })) {
    const isBarred = isHiddenFrom(apply.userId, communityId);
    const isLetIn = rule === PermissionType.ALL && !isBarred;
    settle(community, apply, isLetIn ? ApplyStatus.AGREED : ApplyStatus.INVALID, isBarred ? BARRED : reason);
  }
  tellColleagues(communityId);
}

// Staff may ask for what another one of them has done already, or what was done although its answer got lost. That is
// no reason to refuse: their lists then show it as well.

/** Gives followers a role, all of them or none. */
export function appoint({ communityId }: Community, userIds: number[], role: keyof typeof staffLimits) {
  const holders = tables.memberships.where({ communityId, membershipStatusId: role });
  refuseIf(userIds.length === 0, '请选择用户');
  const chosen = [...new Set(userIds)].filter((userId) => roleOf(userId, communityId) !== role);
  for (const userId of chosen) {
    const isFollower = roleOf(userId, communityId) === FOLLOWER;
    const userNick = userOf(userId)?.userNick ?? '该用户';
    refuseIf(!isFollower, `${userNick}不是圈子的普通成员，请重新选择`, ErrorCode.CHOICE_OUTDATED);
  }
  refuseIf(holders.length + chosen.length > staffLimits[role].most, staffLimits[role].full);
  for (const userId of chosen)
    for (const row of tables.memberships.where({ communityId, userId }))
      tables.memberships.change(row, { membershipStatusId: role });
}

/** Takes a role away; its holder stays a follower, and the phone leaves the business side. */
export function dismiss({ communityId }: Community, userId: number, role: keyof typeof staffLimits) {
  const row = tables.memberships.find({ communityId, userId });
  if (!row || row.membershipStatusId === FOLLOWER) return;
  refuseIf(row.membershipStatusId !== role, '该用户没有此权限');
  tables.memberships.change(row, { membershipStatusId: FOLLOWER });
  endWork(communityId, userId);
}

/** Has the phone of somebody who works for a community leave its business side. */
const endWork = (communityId: number, userId: number) =>
  pushLast({ userId, communityId }, () => ({
    msgType: 'TYPE_CONTENT',
    msgSubType: 'TYPE_KICK_OUT_ADMIN',
    msgId: communityId,
    msgData: { communityId },
  }));

export function kickOut({ communityId }: Community, userId: number) {
  refuseIf(isOnBusinessSide(roleOf(userId, communityId)), '请先取消TA的权限');
  removeMember(communityId, userId);
  tellOfChange([{ userId }]);
}

type Ban = Pick<BlackEntry, 'blackAuth' | 'blackInfinityTime' | 'blackDays'>;

const MOST_DAYS = 365;

/** Bars somebody from a community's activities or from all of it, also when they leave it; the newest ban counts. */
export function bar({ communityId }: Community, userId: number, ban: Ban) {
  const { blackAuth, blackInfinityTime, blackDays } = ban;
  refuseIf(!userOf(userId), '该用户不存在');
  refuseIf(isOnBusinessSide(roleOf(userId, communityId)), '请先取消TA的权限');
  refuseIf(blackAuth !== BanScope.ACTIVITIES && blackAuth !== BanScope.COMMUNITY, '请选择拉黑权限');
  const isTerm = Number.isInteger(blackDays) && blackDays >= 1 && blackDays <= MOST_DAYS;
  refuseIf(!blackInfinityTime && !isTerm, '请输入1~365的整数');
  tables.blackEntries.removeWhere({ communityId, userId });
  tables.blackEntries.insert({ communityId, userId, ...ban, blackStartTime: Date.now() });
  // Nobody waits for a place in what they may not even see.
  const waiting = new Set(
    tables.tickets.where({ userId, state: TicketState.WAITING }).map((row) => row.activityId),
  );
  for (const activityId of waiting)
    if (groupOf(tables.activities.get({ activityId })).communityId === communityId)
      removeFromQueue(userId, activityId);
  tellOfChange([{ userId }]);
}

export function unbar({ communityId }: Community, userId: number) {
  tables.blackEntries.removeWhere({ communityId, userId });
  tellOfChange([{ userId }]);
}

/** An account ends: its own communities are dissolved, and it leaves the others. */
export function leaveCommunities({ userId }: User) {
  for (const { communityId, membershipStatusId } of tables.memberships.where({ userId })) {
    const community = communityOf(communityId);
    if (membershipStatusId === OWNER && community && !community.isDismissed)
      dissolve(community, '圈子主已注销账号');
    removeMember(communityId, userId);
  }
  for (const { communityId } of tables.followApplies.where({ userId, applyStatus: ApplyStatus.PENDING }))
    tellColleagues(communityId);
  tables.followApplies.removeWhere({ userId });
}

/** Ends a community and what it has planned, and tells its members. */
export function dissolve(community: Community, reason: string) {
  const { communityId, communityName } = community;
  for (const group of tables.activityGroups.where({ communityId })) {
    const sessions = tables.activities.where({ groupId: group.groupId });
    const toCome = sessions.filter((session) => statusOf(session) < ActivityStatus.ENDED);
    for (const session of sessions) if (!toCome.includes(session)) settleOpen(session);
    callOff(group, toCome, reason);
  }
  for (const { userId, membershipStatusId } of tables.memberships.where({ communityId })) {
    removeMember(communityId, userId);
    if (isOnBusinessSide(membershipStatusId) && membershipStatusId !== OWNER) endWork(communityId, userId);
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
  }
  tables.communities.change(community, { isDismissed: true });
  endReviews(community, '圈子已解散');
  partWithAll(community);
}
