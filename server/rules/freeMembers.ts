import { ActivityStatus, ApplyStatus, ErrorCode } from '../../src/shared/api/types';
import { whyNotGiven } from '../../src/shared/ticketRules';
import { refuseIf } from '../base/refusal';
import { groupOf, roleOf, tables, userOf } from '../base/store';
import { type Activity, type FreeInvite, type TicketKind, TicketState, type User } from '../base/tables';
import { MINUTE_MS } from '../base/times';
import { tell } from './notify';
import { refuseOver, saleStatusOf } from './places';
import { statusOf } from './rows';
import { isVisibleTo } from './visibility';

// Places that an organiser gives away: members are asked, and have one once they have agreed.

const { PENDING, ENDED, DISSOLVED, INVALID } = ApplyStatus;

const isMember = ({ userId }: Pick<User, 'userId'>, activity: Activity) =>
  roleOf(userId, groupOf(activity).communityId) > 0;

/** How an offer stands. It counts while there is something to take part in, and for members who may do so. */
export function offerStateOf({ activityId, userId, messageStatus }: FreeInvite): number {
  if (messageStatus !== PENDING) return messageStatus;
  const activity = tables.activities.get({ activityId });
  const status = statusOf(activity);
  if (status >= ActivityStatus.ENDED) return status === ActivityStatus.ENDED ? ENDED : DISSOLVED;
  return isMember({ userId }, activity) && isVisibleTo(activity, userId) ? PENDING : INVALID;
}

/** Everybody who was offered a kind of ticket, by their last invitation. */
export function freeInvitesOf({ activityId }: Activity, ticketId: number): FreeInvite[] {
  const lastOf = new Map<number, FreeInvite>();
  for (const invite of tables.freeInvites.where({ activityId, ticketId })) lastOf.set(invite.userId, invite);
  return [...lastOf.values()].sort((a, b) => b.sentAt - a.sentAt || a.userId - b.userId);
}

/** Whether somebody has a place or waits for one. */
export const hasSignedUp = ({ userId }: Pick<User, 'userId'>, { activityId }: Pick<Activity, 'activityId'>) =>
  tables.tickets.where({ userId, activityId }).some(({ state }) => state !== TicketState.GIVEN_UP);

/** Whether all of them were offered this place a moment ago, and none has declined it or lost it since. */
export const areInvited = (kind: TicketKind, userIds: number[]) =>
  userIds.length > 0 &&
  userIds.every((userId) => {
    const { activityId, ticketId } = kind;
    const last = tables.freeInvites.where({ activityId, ticketId, userId }).at(-1);
    const isRecent = !!last && last.sentAt > Date.now() - MINUTE_MS;
    return isRecent && (offerStateOf(last) === PENDING || hasSignedUp({ userId }, kind));
  });

/** Why somebody can't be offered a place; empty for whoever can. */
export function obstacleFor(user: User, activity: Activity, organiser: User): string {
  const { userId } = user;
  const { activityId } = activity;
  if (user.isDelete) return '该用户已注销';
  if (userId === organiser.userId) return '不能邀请自己';
  if (hasSignedUp(user, activity)) return '该用户已报名此活动';
  if (!isMember(user, activity)) return '该用户不是圈子成员';
  if (!isVisibleTo(activity, userId)) return '该用户无法参加此活动';
  const isAsked = tables.freeInvites.has({ activityId, userId, messageStatus: PENDING });
  return isAsked ? '已邀请该用户，待对方确认' : '';
}

/** Offers places of one kind, to all of the chosen ones or to none. */
export function inviteFree(kind: TicketKind, activity: Activity, userIds: number[], organiser: User) {
  const { activityId, ticketId } = kind;
  refuseOver(activity);
  refuseIf(userIds.length === 0, '请选择要邀请的成员');
  const status = saleStatusOf(kind, activity);
  refuseIf(whyNotGiven[status], whyNotGiven[status] ?? '');
  for (const userId of new Set(userIds)) {
    const user = userOf(userId);
    // The list is older than what a colleague or the member has done since.
    const obstacle = user ? obstacleFor(user, activity, organiser) : '该用户已注销';
    refuseIf(obstacle, `${user?.userNick ?? ''}：${obstacle}，请重新选择`, ErrorCode.CHOICE_OUTDATED);
    tables.freeInvites.insert({
      ticketId,
      activityId,
      userId,
      messageStatus: PENDING,
      sentAt: Date.now(),
    });
    tell(
      { userId },
      {
        kind: 'activity',
        roomId: activityId,
        ticketId,
        messageTitle: '邀请您免费参加活动',
        messageContent: `${groupOf(activity).activityName}，名额有限，请尽快确认`,
        actorId: organiser.userId,
      },
    );
  }
}
