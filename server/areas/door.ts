import {
  ApplicationType,
  type ApplyActivityState,
  FeeMode,
  FILTER_TYPE,
  RefundStatus,
  type TicketCheckInfo,
} from '../../src/services/api/types';
import { atomically } from '../atomic';
import type { Handlers } from '../caller';
import { membersOf } from '../communityPage';
import { checkIn, decideTask, MOST_ANSWERS } from '../deposits';
import { isNamed } from '../fans';
import { freeInvitesOf, inviteFree, obstacleFor } from '../freeMembers';
import { moneyOf, paidCents, yuan } from '../money';
import { decideRefund } from '../orders';
import { waitingRefunds, waitingTasks } from '../pending';
import { Refusal, refuseIf } from '../refusal';
import { activityForStaff, communityFor } from '../rights';
import { activityRow, avatarOf, nickOf, userRow } from '../rows';
import { activityOf, groupOf, paged, tables, userOf } from '../store';
import {
  type Activity,
  type DepositTask,
  InviteState,
  type RefundApply,
  type Ticket,
  TicketState,
  type User,
} from '../tables';
import { momentText } from '../times';

const { TO_USE, USED } = TicketState;

// ── At the door

/** What the checker sees after a scan. */
function checkInfo(ticket: Ticket, viewerId: number, outcome: Partial<TicketCheckInfo>): TicketCheckInfo {
  const { userId, activityId, ticketNumber } = ticket;
  const { activityName, activityTimeStr, activityMeetLocation, activityPosterUrl, activityCategory } =
    activityRow(activityOf(activityId) as Activity, viewerId);
  const holder = userOf(userId) as User;
  const checked = tables.tickets.where({ userId, activityId, state: USED }).length;
  return {
    checkTicketSuccess: false,
    isForceCheck: false,
    failMsg: '',
    activityBase: {
      activityName,
      activityTimeStr,
      activityMeetLocation,
      activityPosterUrl,
      activityCategory,
    },
    userNick: nickOf(holder),
    userAvatarUrl: avatarOf(holder),
    verified: holder.certifiedStatus === 3,
    ticketNumber,
    currentTicketNum: checked,
    totalTicketNum: checked + tables.tickets.where({ userId, activityId, state: TO_USE }).length,
    ...outcome,
  };
}

/** The app names no size here. People who are let in meanwhile would shift the next page, so that most lists need none. */
const HOLDERS_A_PAGE = 100;

/** The tickets of a session that were checked, the last one first, or those that weren't yet: by their holders. */
function holdersAtDoor(activityId: number, isChecked: boolean): { holder: User; tickets: Ticket[] }[] {
  const tickets = tables.tickets.where({ activityId, state: isChecked ? USED : TO_USE });
  if (isChecked) tickets.sort((a, b) => (b.checkedAt ?? 0) - (a.checkedAt ?? 0) || b.rowId - a.rowId);
  const byHolder = new Map<number, Ticket[]>();
  for (const ticket of tickets) {
    const known = byHolder.get(ticket.userId);
    if (known) known.push(ticket);
    else byHolder.set(ticket.userId, [ticket]);
  }
  return [...byHolder].map(([userId, own]) => ({ holder: userOf(userId) as User, tickets: own }));
}

// ── Approvals

const isDecided = ({ status }: RefundApply) => status !== RefundStatus.WAITING;

/** The application's tickets, and what they cost. While it waits, only what hasn't gone back counts. */
function refundRow(apply: RefundApply) {
  const { stateGroupId, activityId, userId, ticketRowIds, reason, status, sentAt } = apply;
  const user = userOf(userId) as User;
  const cents = ticketRowIds
    .map((rowId) =>
      status === RefundStatus.WAITING ? paidCents({ rowId }) : moneyOf({ ticketRowId: rowId }).received,
    )
    .filter((amount) => amount > 0);
  return {
    stateGroupId,
    activityId,
    userAvatarUrl: avatarOf(user),
    userNick: nickOf(user),
    createTimeStr: momentText(sentAt),
    applyCount: cents.length,
    refundAmount: yuan(cents.reduce((sum, amount) => sum + amount, 0)),
    reason,
    status,
  };
}

const FINISHED = 3;

/**
 * The tasks of those who have paid a conditional deposit and weren't let in yet, under the names of their tickets. After
 * the session it is too late for them.
 */
function tasksAhead(activity: Activity): DepositTask[] {
  if (groupOf(activity).activityCategory !== FeeMode.CONDITIONAL) return [];
  const { activityId, activityFinishTime: until } = activity;
  const step = until > Date.now() ? 0 : FINISHED;
  return tables.tickets
    .where({ activityId, state: TO_USE })
    .filter((ticket) => paidCents(ticket) > 0)
    .map(({ rowId, userId }) => ({ rowId, activityId, userId, step, status: 0, until, submissions: [] }));
}

/** The tasks of a session as the organiser's filter sorts them. */
function tasksOf(activity: Activity, filter: number): DepositTask[] {
  const { activityId } = activity;
  if (filter === FILTER_TYPE.TO_APPROVE) return waitingTasks(activityId);
  const tasks = tables.depositTasks.where({ activityId });
  if (filter === FILTER_TYPE.PASSED)
    return tasks.filter(({ step, status }) => step === FINISHED && status === 1);
  const isKept = ({ userId }: DepositTask) =>
    tables.tickets.where({ userId, activityId }).some((ticket) => paidCents(ticket) > 0);
  const unearned = tasks.filter(
    (task) => (task.step === 1 || (task.step === FINISHED && task.status !== 1)) && isKept(task),
  );
  return [...unearned, ...tasksAhead(activity)];
}

function taskRow({ rowId, userId, step, submissions }: DepositTask, viewerId: number) {
  const { userAvatarUrl, userNick, verified, fenloCode } = userRow(userOf(userId) as User, viewerId);
  const last = submissions.at(-1);
  const surplusNum = step === FINISHED ? 0 : MOST_ANSWERS - submissions.length;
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
    contentImg: last?.contentImg ?? [],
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

export const door: Handlers<
  | 'checkTicket'
  | 'checkTicketInfoNum'
  | 'checkTicketInfoList'
  | 'getApplyActivityStateList'
  | 'getExamineList'
  | 'approveRefund'
  | 'selectActivityConditionApprove'
  | 'handleConditionApprove'
  | 'getCommunityMember'
  | 'getFreeMember'
  | 'addActivityFreeUser'
> = {
  checkTicket(caller, { activityId, qrCode, isForceCheck, attemptId }) {
    const activity = activityForStaff(caller, activityId, 'checker');
    const { userId } = caller.user;
    const ticket = tables.tickets.find({ qrCodeStr: qrCode ?? '' });
    if (!ticket) throw new Refusal('无效的票码');
    const own = activityOf(ticket.activityId) as Activity;
    refuseIf(groupOf(own).communityId !== groupOf(activity).communityId, '该票不属于本圈子的活动');
    // Whoever was let in by an attempt whose answer got lost isn't turned away by the next one.
    if (attemptId && ticket.attemptId === attemptId)
      return checkInfo(ticket, userId, { checkTicketSuccess: true });
    if (own !== activity && !isForceCheck) return checkInfo(ticket, userId, { isForceCheck: true });
    try {
      atomically(() => checkIn(ticket, own));
      tables.tickets.change(ticket, { attemptId: attemptId ?? undefined });
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      const since = ticket.checkedAt ? `（${momentText(ticket.checkedAt)}已验票）` : '';
      return checkInfo(ticket, userId, { failMsg: `${error.message}${since}` });
    }
    return checkInfo(ticket, userId, { checkTicketSuccess: true });
  },
  checkTicketInfoNum(caller, data) {
    const { activityId } = activityForStaff(caller, data.activityId, 'checker');
    return {
      notChecked: tables.tickets.where({ activityId, state: TO_USE }).length,
      checked: tables.tickets.where({ activityId, state: USED }).length,
    };
  },
  checkTicketInfoList(caller, { activityId, statusTabCode, keyword, page }) {
    const activity = activityForStaff(caller, activityId, 'checker');
    const word = keyword?.trim().toLowerCase() ?? '';
    const found = holdersAtDoor(activity.activityId, statusTabCode === 1).filter(
      ({ holder, tickets }) =>
        nickOf(holder).toLowerCase().includes(word) ||
        tickets.some(({ ticketNumber }) => ticketNumber.includes(word)),
    );
    return paged(found, { page, size: HOLDERS_A_PAGE }).map(({ holder, tickets }) => ({
      userNick: nickOf(holder),
      userAvatarUrl: avatarOf(holder),
      verified: holder.certifiedStatus === 3,
      ticketList: tickets.map(({ ticketId, ticketNumber }) => ({
        ticketName: tables.ticketKinds.find({ ticketId })?.ticketName ?? '',
        ticketNumber,
      })),
    }));
  },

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
    const applies = tables.refundApplies
      .where({ activityId: activity.activityId })
      .sort((a, b) => Number(isDecided(a)) - Number(isDecided(b)) || b.sentAt - a.sentAt);
    return paged(applies, page).map(refundRow);
  },
  approveRefund(caller, { stateGroupId, activityId, agree, reason }) {
    activityForStaff(caller, activityId, 'staff');
    decideRefund(stateGroupId ?? 0, activityId ?? 0, agree === 1, reason?.trim() ?? '');
  },
  selectActivityConditionApprove(caller, { activityId, status, ...page }) {
    const activity = activityForStaff(caller, activityId, 'staff');
    const tasks = tasksOf(activity, status ?? FILTER_TYPE.TO_APPROVE);
    return paged(tasks, page).map((task) => taskRow(task, caller.user.userId));
  },
  handleConditionApprove(caller, { approveId, messageId, approveResult, approveReason }) {
    const task = tables.depositTasks.find({ rowId: approveId });
    if (!task) throw new Refusal('该任务已处理');
    activityForStaff(caller, task.activityId, 'staff');
    // A colleague refused the answer that is meant, and the participant has sent another one since.
    refuseIf(messageId && messageId !== task.submissions.length, '该任务已处理');
    decideTask(approveId, approveResult, approveReason?.trim() ?? '');
  },

  getCommunityMember(caller, { communityId, activityId, ticketId, keyword, ...page }) {
    const community = communityFor(caller, communityId, 'staff');
    const activity = activityForStaff(caller, activityId, 'staff');
    const members = membersOf(community)
      .map(({ userId }) => userOf(userId) as User)
      .filter((user) => isNamed(user, keyword ?? ''));
    return paged(members, page).map((user) => {
      const rejectReason = obstacleFor(user, activity, caller.user);
      return { ...userRow(user, caller.user.userId), canAdd: !rejectReason, rejectReason };
    });
  },
  getFreeMember(caller, { activityId, ticketId, type, ...page }) {
    const activity = activityForStaff(caller, activityId, 'staff');
    const wanted = type === 1 ? InviteState.AGREED : InviteState.WAITING;
    const invites = freeInvitesOf(activity, ticketId ?? 0).filter(
      ({ messageStatus }) => messageStatus === wanted,
    );
    return paged(invites, page).map(({ userId }) => userRow(userOf(userId) as User, caller.user.userId));
  },
  addActivityFreeUser(caller, { activityId, ticketId, userIdList }) {
    const activity = activityForStaff(caller, activityId, 'staff');
    const kind = tables.ticketKinds.find({ ticketId, activityId: activity.activityId });
    if (!kind) throw new Refusal('请选择票种');
    inviteFree(kind, activity, userIdList, caller.user);
  },
};
