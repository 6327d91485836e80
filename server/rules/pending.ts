import { ApplyStatus, RefundStatus, TaskStep } from '../../src/shared/api/types';
import { tables } from '../base/store';
import { TicketState } from '../base/tables';
import { countWaitingInvites } from './joint';
import { paidCents } from './money';

// What a community's staff have to decide. Everybody who shows or counts it asks here.

/** The applications for refunds of one session. */
export const waitingRefunds = (activityId: number) =>
  tables.refundApplies.where({ activityId, status: RefundStatus.WAITING });

/** The answers to the task of a conditional deposit. One whose deposit has gone back in another way is done with. */
export const waitingTasks = (activityId: number) =>
  tables.depositTasks
    .where({ activityId, step: TaskStep.REVIEW })
    .filter(({ userId }) =>
      tables.tickets
        .where({ userId, activityId })
        .some((ticket) => ticket.state === TicketState.USED && paidCents(ticket) > 0),
    );

/** How much waits in one session, in one number. */
export const countPendingIn = (activityId: number) =>
  waitingRefunds(activityId).length + waitingTasks(activityId).length;

/** How much of each kind waits in a community. */
export function countPending(communityId: number) {
  const activityIds = tables.activityGroups
    .where({ communityId })
    .flatMap(({ groupId }) => tables.activities.where({ groupId }))
    .map(({ activityId }) => activityId);
  const count = (waiting: (activityId: number) => unknown[]) =>
    activityIds.reduce((sum, activityId) => sum + waiting(activityId).length, 0);
  return {
    refundApplyNum: count(waitingRefunds),
    conditionApplyNum: count(waitingTasks),
    followedApplyNum: tables.followApplies.where({ communityId, applyStatus: ApplyStatus.PENDING }).length,
    joinApplyNum: countWaitingInvites(communityId),
  };
}
