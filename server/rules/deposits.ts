import {
  ErrorCode,
  FeeMode,
  RefundStatus,
  TASK_HOURS,
  TaskResult,
  TaskStep,
} from '../../src/shared/api/types';
import { Refusal, refuseIf } from '../base/refusal';
import { push } from '../base/socket';
import { groupOf, newId, tables } from '../base/store';
import { type Activity, type DepositTask, type Ticket, TicketState, type User } from '../base/tables';
import { schedule, unschedule, whenDue } from '../base/timers';
import { HOUR_MS } from '../base/times';
import { paidCents, payBack, payersOf } from './money';
import { tell, tellColleagues, tellOfChange } from './notify';
import { waitingTasks } from './pending';
import { tellMembers } from './queue';
import { decideRefund } from './refunds';

// Check-in, and how deposits are earned back.

const { TO_USE, USED } = TicketState;

const TASK_MS = TASK_HOURS * HOUR_MS;
const deadlineOf = ({ activityFinishTime }: Activity) => activityFinishTime + TASK_MS;
export const MOST_ANSWERS = 2;

/** Has a task go on by itself in so long, whatever was planned for it before. */
function planTask({ rowId }: DepositTask, delayMs: number) {
  unschedule('depositTask', rowId);
  schedule('depositTask', rowId, delayMs);
}

const tellOfTask = (
  { rowId: taskId, userId, activityId }: DepositTask,
  messageTitle: string,
  messageContent: string,
) => tell({ userId }, { kind: 'activity', roomId: activityId, taskId, messageTitle, messageContent });

export const taskOf = (userId: number, activityId: number) =>
  tables.depositTasks.find({ userId, activityId });

/** Marks a ticket as used. A plain deposit goes back now, a conditional one becomes a task. */
export function checkIn(ticket: Ticket, activity: Activity) {
  const { userId, activityId } = ticket;
  refuseIf(ticket.state === USED, '该票已使用');
  refuseIf(ticket.state !== TO_USE, '该票已失效');
  refuseIf(activity.activityFinishTime <= Date.now(), '该票已过期');
  tables.tickets.change(ticket, { state: USED, checkedAt: Date.now() });
  const mode = groupOf(activity).activityCategory;
  if (mode === FeeMode.DEPOSIT) payBack([ticket]);
  // Whoever came free has nothing to earn back.
  if (mode === FeeMode.CONDITIONAL && paidCents(ticket) > 0 && !taskOf(userId, activityId)) {
    const rowId = newId();
    const until = deadlineOf(activity);
    const task = { rowId, activityId, userId, step: TaskStep.ANSWER, status: TaskResult.NONE, until };
    tables.depositTasks.insert({ ...task, submissions: [] });
    schedule('depositTask', rowId, until - Date.now());
  }
  push({ userId }, () => ({
    msgType: 'TYPE_CONTENT',
    msgSubType: 'TYPE_CHECK_TICKET',
    msgId: ticket.joinGroupId,
    msgData: { ticketNumber: ticket.ticketNumber },
  }));
  tellMembers(activityId);
}

whenDue('depositTask', (rowId) => {
  const task = tables.depositTasks.get({ rowId });
  const { userId, activityId, step } = task;
  if (step === TaskStep.ANSWER) {
    tables.depositTasks.change(task, { step: TaskStep.FINISHED });
    return tellOfChange([{ userId }]);
  }
  // An answer that nobody has reviewed in the time that was promised counts as good.
  if (waitingTasks(activityId).includes(task)) {
    grant(task);
    tellOfTask(task, '任务审核已通过', '主办方未在规定时间内审核，防鸽费将原路返还');
    tellColleagues(groupOf(tables.activities.get({ activityId })).communityId);
  }
});

/** Whoever was let in before a session was moved has as long after its new end. */
export function moveTasks(activity: Activity) {
  const until = deadlineOf(activity);
  for (const task of tables.depositTasks.where({ activityId: activity.activityId })) {
    if (task.step === TaskStep.FINISHED) continue;
    tables.depositTasks.change(task, { until });
    if (task.step === TaskStep.ANSWER) planTask(task, until - Date.now());
  }
}

/** Hands in what a conditional deposit asks for. */
export function answerTask(
  user: User,
  activityId: number,
  contentWord: string,
  contentImg: string[],
): number {
  const task = taskOf(user.userId, activityId);
  if (task?.step !== TaskStep.ANSWER) throw new Refusal('当前无法提交内容');
  refuseIf(!contentWord.trim() && contentImg.length === 0, '请填写内容或上传图片');
  const answer = {
    contentWord: contentWord.trim(),
    contentImg,
    reason: '',
    isRefused: false,
    sentAt: Date.now(),
  };
  tables.depositTasks.change(task, { step: TaskStep.REVIEW, submissions: [...task.submissions, answer] });
  planTask(task, TASK_MS);
  return task.rowId;
}

function grant(task: DepositTask) {
  const { userId, activityId } = task;
  tables.depositTasks.change(task, { step: TaskStep.FINISHED, status: TaskResult.PAID_BACK });
  unschedule('depositTask', task.rowId);
  // What was kept of a ticket given up too late stays kept.
  payBack(tables.tickets.where({ userId, activityId, state: USED }));
}

/** Nobody will decide any more what a session's participants have asked for or may still earn back: they get it. */
export function settleOpen({ activityId }: Activity) {
  for (const { stateGroupId } of tables.refundApplies.where({ activityId, status: RefundStatus.WAITING }))
    decideRefund(stateGroupId, activityId, true, '');
  for (const task of tables.depositTasks.where({ activityId })) {
    if (task.step === TaskStep.FINISHED) continue;
    // What a deposit has come back for already, nobody is promised again.
    const isKept = payersOf(tables.tickets.where({ userId: task.userId, activityId, state: USED })).size > 0;
    grant(task);
    if (isKept) tellOfTask(task, '主办圈子已解散', '无需再提交任务，防鸽费将原路返还');
  }
}

export function decideTask(rowId: number, isAgreed: boolean, reason: string) {
  const task = tables.depositTasks.find({ rowId });
  if (!task || !waitingTasks(task.activityId).includes(task))
    throw new Refusal('该任务已处理', ErrorCode.DECIDED_BEFORE);
  const { submissions } = task;
  const last = submissions.at(-1) as (typeof submissions)[number];
  const isLastTry = submissions.length >= MOST_ANSWERS;
  if (isAgreed) grant(task);
  else {
    // Whoever is refused late has as long again for the next answer.
    const until = Math.max(task.until, Date.now() + TASK_MS);
    unschedule('depositTask', rowId);
    if (!isLastTry) schedule('depositTask', rowId, until - Date.now());
    tables.depositTasks.change(task, {
      step: isLastTry ? TaskStep.FINISHED : TaskStep.ANSWER,
      status: isLastTry ? TaskResult.REFUSED : TaskResult.NONE,
      until,
      submissions: [...submissions.slice(0, -1), { ...last, reason, isRefused: true }],
    });
  }
  const again = isLastTry ? '' : '，您还可以重新提交一次';
  if (isAgreed) tellOfTask(task, '任务审核已通过', '防鸽费将原路返还');
  else tellOfTask(task, '任务审核未通过', `拒绝原因：${reason || '未填写'}${again}`);
}
