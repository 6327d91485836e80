import {
  ApplicationType,
  type ApplyActivityState,
  ErrorCode,
  FeeMode,
  FILTER_TYPE,
  RefundStatus,
  TaskResult,
  TaskStep,
} from '../../src/shared/api/types';
import type { Handlers } from '../base/caller';
import { Refusal, refuseIf } from '../base/refusal';
import { groupOf, paged, tables } from '../base/store';
import { type Activity, type DepositTask, type RefundApply, TicketState } from '../base/tables';
import { momentText } from '../base/times';
import { absolute } from '../base/urls';
import { decideTask, MOST_ANSWERS } from '../rules/deposits';
import { moneyOf, paidCents, yuan } from '../rules/money';
import { tellColleagues } from '../rules/notify';
import { waitingRefunds, waitingTasks } from '../rules/pending';
import { decideRefund } from '../rules/refunds';
import { activityForStaff, communityFor } from '../rules/rights';
import { activityRow, avatarOf, userRow } from '../rules/rows';

const { TO_USE } = TicketState;

/** The application's tickets, and what they cost. While it waits, only what hasn't gone back counts. */
function refundRow(apply: RefundApply) {
  const { stateGroupId, activityId, userId, ticketRowIds, reason, status, sentAt } = apply;
  const user = tables.users.get({ userId });
  const cents = ticketRowIds
    .map((rowId) =>
      status === RefundStatus.WAITING ? paidCents({ rowId }) : moneyOf({ ticketRowId: rowId }).received,
    )
    .filter((amount) => amount > 0);
  return {
    stateGroupId,
    activityId,
    userAvatarUrl: avatarOf(user),
    userNick: user.userNick,
    createTimeStr: momentText(sentAt),
    applyCount: cents.length,
    refundAmount: yuan(cents.reduce((sum, amount) => sum + amount, 0)),
    reason,
    status,
  };
}

/**
 * The tasks of those who have paid a conditional deposit and weren't let in yet, under the names of their tickets. After
 * the session it is too late for them.
 */
function tasksAhead(activity: Activity): DepositTask[] {
  if (groupOf(activity).activityCategory !== FeeMode.CONDITIONAL) return [];
  const { activityId, activityFinishTime: until } = activity;
  const step = until > Date.now() ? TaskStep.CHECK_IN : TaskStep.FINISHED;
  return tables.tickets
    .where({ activityId, state: TO_USE })
    .filter((ticket) => paidCents(ticket) > 0)
    .map(({ rowId, userId }) => ({
      rowId,
      activityId,
      userId,
      step,
      status: TaskResult.NONE,
      until,
      submissions: [],
    }));
}

/** The tasks of a session as the organiser's filter sorts them. */
function tasksOf(activity: Activity, filter: number): DepositTask[] {
  const { activityId } = activity;
  if (filter === FILTER_TYPE.TO_APPROVE) return waitingTasks(activityId);
  const tasks = tables.depositTasks.where({ activityId });
  if (filter === FILTER_TYPE.PASSED)
    return tasks.filter(({ step, status }) => step === TaskStep.FINISHED && status === TaskResult.PAID_BACK);
  const isKept = ({ userId }: DepositTask) =>
    tables.tickets.where({ userId, activityId }).some((ticket) => paidCents(ticket) > 0);
  const unearned = tasks.filter(
    (task) =>
      (task.step === TaskStep.ANSWER ||
        (task.step === TaskStep.FINISHED && task.status !== TaskResult.PAID_BACK)) &&
      isKept(task),
  );
  return [...unearned, ...tasksAhead(activity)];
}

function taskRow({ rowId, userId, step, submissions }: DepositTask, viewerId: number) {
  const { userAvatarUrl, userNick, verified, fenloCode } = userRow(tables.users.get({ userId }), viewerId);
  const last = submissions.at(-1);
  const surplusNum = step === TaskStep.FINISHED ? 0 : MOST_ANSWERS - submissions.length;
  return {
    approveId: rowId,
    // Comes back with the decision, which is meant for this answer alone.
    messageId: submissions.length,
    userAvatarUrl,
    userNick,
    verified,
    fenloCode,
    committedNum: submissions.length,
    contentWord: last?.contentWord ?? '',
    contentImg: (last?.contentImg ?? []).map(absolute),
    surplusNum,
    surplusNumStr: `剩余${surplusNum}次`,
  };
}

/** What applies in each session of a community, by kind: when it was sent, and how much still waits. */
const applied = {
  [ApplicationType.REFUND]: (activityId: number) => ({
    times: tables.refundApplies.where({ activityId }).map(({ sentAt }) => sentAt),
    waiting: waitingRefunds(activityId).length,
  }),
  [ApplicationType.DEPOSIT_TASK]: (activityId: number) => ({
    times: tables.depositTasks
      .where({ activityId })
      .flatMap(({ submissions }) => submissions.map(({ sentAt }) => sentAt)),
    waiting: waitingTasks(activityId).length,
  }),
};

/** What participants ask of an organiser: their money back, also for a task that they have done. */
export const approvals: Handlers<
  | 'getApplyActivityStateList'
  | 'getExamineList'
  | 'approveRefund'
  | 'selectActivityConditionApprove'
  | 'handleConditionApprove'
> = {
  getApplyActivityStateList(caller, { communityId, applicationType, ...page }) {
    const community = communityFor(caller, communityId, 'staff');
    const read = applied[applicationType as keyof typeof applied];
    if (!read) return [];
    const rows = tables.activityGroups
      .where({ communityId: community.communityId })
      .flatMap(({ groupId }) => tables.activities.where({ groupId }))
      .map((activity) => ({ activity, ...read(activity.activityId) }))
      .filter(({ times }) => times.length > 0)
      .map((row) => ({ ...row, lastAt: Math.max(...row.times) }))
      // What waits stands first, so that nobody has to look for it.
      .sort((a, b) => Number(b.waiting > 0) - Number(a.waiting > 0) || b.lastAt - a.lastAt);
    return paged(rows, page).map(({ activity, waiting, lastAt }): ApplyActivityState => {
      const { activityId, activityName, activityPosterUrl, activityCategory } = activityRow(
        activity,
        caller.user.userId,
      );
      return {
        activityId,
        activityName,
        activityPosterUrl,
        activityCategory,
        applyCount: waiting,
        createTimeStr: momentText(lastAt),
      };
    });
  },
  getExamineList(caller, { activityId, ...page }) {
    const activity = activityForStaff(caller, activityId, 'staff');
    // One that is decided keeps its place: the next one must not slide under the finger.
    const applies = tables.refundApplies
      .where({ activityId: activity.activityId })
      .sort((a, b) => b.sentAt - a.sentAt || b.stateGroupId - a.stateGroupId);
    return paged(applies, page).map(refundRow);
  },
  approveRefund(caller, { stateGroupId, activityId, agree, reason }) {
    const activity = activityForStaff(caller, activityId, 'staff');
    decideRefund(stateGroupId ?? 0, activityId ?? 0, agree === 1, reason?.trim() ?? '');
    tellColleagues(groupOf(activity).communityId, caller.user.userId);
  },
  selectActivityConditionApprove(caller, { activityId, status, ...page }) {
    const activity = activityForStaff(caller, activityId, 'staff');
    const tasks = tasksOf(activity, status ?? FILTER_TYPE.TO_APPROVE);
    return paged(tasks, page).map((task) => taskRow(task, caller.user.userId));
  },
  handleConditionApprove(caller, { approveId, messageId, approveResult, approveReason }) {
    const task = tables.depositTasks.find({ rowId: approveId });
    if (!task) throw new Refusal('该任务已处理', ErrorCode.DECIDED_BEFORE);
    const activity = activityForStaff(caller, task.activityId, 'staff');
    // A colleague refused the answer that is meant, and the participant has sent another one since.
    const isOutdated = messageId && messageId !== task.submissions.length;
    refuseIf(isOutdated, '该任务已处理', ErrorCode.DECIDED_BEFORE);
    decideTask(approveId, approveResult, approveReason?.trim() ?? '');
    tellColleagues(groupOf(activity).communityId, caller.user.userId);
  },
};
