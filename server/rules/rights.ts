import { ErrorCode, MembershipStatus } from '../../src/shared/api/types/records';
import type { Caller } from '../base/caller';
import { Refusal, refuseIf } from '../base/refusal';
import { isOnBusinessSide, isStaff } from '../base/roles';
import { activityOf, communityOf, groupOf, roleOf, tables } from '../base/store';
import type { Activity, Community, Purchase } from '../base/tables';
import { tellColleagues } from './notify';
import { partnersOf } from './rows';
import { isHiddenFrom, isVisibleTo, mayOpen } from './visibility';

const rights = {
  owner: [(role: number) => role === MembershipStatus.OWNER, '只有圈子主可以操作'],
  staff: [isStaff, '您不是该圈子的管理员'],
  checker: [isOnBusinessSide, '您不是该圈子的管理员'],
} as const;

/** An activity whose page the caller may open. */
export function activityForUser({ user }: Caller, activityId: number | null | undefined): Activity {
  const activity = activityOf(activityId);
  if (!activity || !mayOpen(activity, user.userId)) throw new Refusal('活动不存在');
  return activity;
}

/** An activity for which the caller may sign up. */
export function activityToJoin({ user }: Caller, activityId: number | null | undefined): Activity {
  const activity = activityOf(activityId);
  if (!activity) throw new Refusal('活动不存在');
  refuseIf(!isVisibleTo(activity, user.userId), '您无法报名该活动');
  return activity;
}

/** A community whose page the caller may open. */
export function communityForUser(
  { user }: Pick<Caller, 'user'>,
  communityId: number | null | undefined,
): Community {
  const community = communityOf(communityId);
  if (!community || community.isDismissed || isHiddenFrom(user.userId, community.communityId))
    throw new Refusal('圈子不存在或已解散');
  return community;
}

/** An activity for which the caller signed up. Whoever is barred from it later keeps what they hold. */
export function activityJoined({ user }: Caller, activityId: number | null | undefined): Activity {
  const activity = activityOf(activityId);
  if (!activity || !tables.tickets.has({ userId: user.userId, activityId: activity.activityId }))
    throw new Refusal('您没有报名该活动');
  return activity;
}

/** An activity of a community that the caller works for. A partner's staff may read what `joint` allows. */
export function activityForStaff(
  caller: Caller,
  activityId: number | null | undefined,
  right: keyof typeof rights | 'joint',
): Activity {
  const activity = activityOf(activityId);
  if (!activity) throw new Refusal('活动不存在');
  if (right !== 'joint') communityFor(caller, groupOf(activity).communityId, right);
  else readerCommunity(caller, activity);
  return activity;
}

/**
 * For which community somebody reads about an activity that several may hold: the organiser or a partner. Whoever runs
 * more than one of them reads for the one that their app shows.
 */
export function readerCommunity(caller: Caller, activity: Activity): Community {
  const organiser = tables.communities.get({ communityId: groupOf(activity).communityId });
  const own = [organiser, ...partnersOf(activity)].filter(({ communityId }) =>
    isStaff(roleOf(caller.user.userId, communityId)),
  );
  const reader = own.find(({ communityId }) => communityId === caller.token.communityId) ?? own[0];
  // The partner that it was may have its page open.
  if (!reader) throw new Refusal('您的圈子没有举办该活动', ErrorCode.RIGHTS_LOST);
  return reader;
}

/** A purchase of the caller's own. */
export function purchaseOf({ user }: Caller, joinGroupId: string | null | undefined): Purchase {
  const purchase = tables.purchases.find({ joinGroupId: joinGroupId ?? '', userId: user.userId });
  if (!purchase) throw new Refusal('订单不存在');
  return purchase;
}

/** The community that a call names, once the caller's role in it is good enough. */
export function communityFor(
  { user }: Caller,
  communityId: number | null | undefined,
  right: keyof typeof rights,
  /** Tells the app more than the text does. */
  code?: number,
): Community {
  const community = communityOf(communityId);
  if (!community || community.isDismissed) throw new Refusal('圈子不存在或已解散', code);
  const [isEnough, message] = rights[right];
  refuseIf(!isEnough(roleOf(user.userId, community.communityId)), message, code);
  return community;
}

/** The same where something of the community is about to change: all others who run it see that at once. */
export function communityToChange(
  caller: Caller,
  communityId: number | null | undefined,
  right: keyof typeof rights,
): Community {
  const community = communityFor(caller, communityId, right);
  tellColleagues(community.communityId, caller.user.userId);
  return community;
}

export function activityToChange(caller: Caller, activityId: number | null | undefined): Activity {
  const activity = activityForStaff(caller, activityId, 'staff');
  tellColleagues(groupOf(activity).communityId, caller.user.userId);
  return activity;
}
