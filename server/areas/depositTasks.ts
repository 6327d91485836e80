import { TaskResult, TaskStep } from '../../src/shared/api/types';
import type { Handlers } from '../base/caller';
import { Refusal } from '../base/refusal';
import { groupOf, tables } from '../base/store';
import { TicketState } from '../base/tables';
import { absolute, withoutHost } from '../base/urls';
import { answerTask, MOST_ANSWERS, taskOf } from '../rules/deposits';
import { isPaidBack } from '../rules/money';
import { staffOf, tellOfApplication } from '../rules/notify';
import { activityForStaff, activityJoined } from '../rules/rights';

/** How a participant earns a conditional deposit back. */
export const depositTasks: Handlers<
  'getInspectTicketStep' | 'getConditionApproveIsRefund' | 'getHistoryInfo' | 'submitReturnCost'
> = {
  getInspectTicketStep(caller, { activityId }) {
    const activity = activityJoined(caller, activityId);
    const { userId } = caller.user;
    const task = taskOf(userId, activity.activityId);
    const last = task?.submissions.at(-1);
    const records = task?.submissions.flatMap(({ reason, isRefused }, i) =>
      isRefused ? [{ commitNum: i + 1, reason }] : [],
    );
    return {
      rowId: task?.rowId ?? 0,
      activityId: activity.activityId,
      userId,
      step: task?.step ?? 0,
      committedNum: task?.submissions.length ?? 0,
      contentWord: last?.contentWord ?? '',
      contentImg: (last?.contentImg ?? []).map(absolute),
      status: task?.status ?? 0,
      feedReason: task?.step === TaskStep.ANSWER && last?.isRefused ? last.reason : '',
      ticketNumber: tables.tickets.find({ userId, activityId: activity.activityId })?.ticketNumber ?? '',
      preChargeQuestion: groupOf(activity).preChargeQuestion,
      buttonShow: Number(task?.step === TaskStep.ANSWER),
      maxTimes: MOST_ANSWERS,
      ...(records?.length && { records }),
    };
  },
  getConditionApproveIsRefund({ user }, { activityId }) {
    const task = taskOf(user.userId, activityId ?? 0);
    const used = { userId: user.userId, activityId: activityId ?? 0, state: TicketState.USED };
    return tables.tickets.where(used).some(isPaidBack) && task?.status !== TaskResult.PAID_BACK;
  },
  getHistoryInfo(caller, { approveId }) {
    const rowId = approveId ?? 0;
    const task = tables.depositTasks.find({ rowId });
    // Who has yet to come is listed by their ticket.
    const { userId, activityId } = task ?? tables.tickets.find({ rowId }) ?? {};
    if (!userId) throw new Refusal('记录不存在');
    if (userId !== caller.user.userId) activityForStaff(caller, activityId, 'staff');
    return (task?.submissions ?? []).map(({ contentWord, contentImg, reason }, i) => ({
      committedNum: i + 1,
      contentWord,
      contentImg: contentImg.map(absolute),
      reason,
    }));
  },
  submitReturnCost(caller, { activityId, contentWord, contentImg }) {
    const activity = activityJoined(caller, activityId);
    const pictures = (contentImg ?? []).filter(Boolean).map(withoutHost);
    const rowId = answerTask(caller.user, activity.activityId, contentWord ?? '', pictures);
    const { communityId, activityName } = groupOf(activity);
    tellOfApplication(staffOf(communityId), 'task', rowId, activityName);
  },
};
