import { ActivityStatus, ErrorCode, FeeMode, RefundStatus } from '../../src/shared/api/types';
import { Refusal, refuseIf } from '../base/refusal';
import { communityOf, groupOf, newId, tables } from '../base/store';
import { type Activity, PurchaseState, type Ticket, TicketState, type User } from '../base/tables';
import { DAY_MS, HOUR_MS } from '../base/times';
import { isPaidBack, paidCents, payBack } from './money';
import { tell } from './notify';
import { cancel, endTickets } from './queue';
import { refundHoursOf, statusOf } from './rows';

// Giving up a ticket, and asking for money back.

const { WAITING, TO_USE, GIVEN_UP } = TicketState;
const { UNPAID } = PurchaseState;
const APPEAL_DAYS = 7;

/** Whether what was paid for a ticket still comes back by itself. */
function comesBack({ joinGroupId }: Ticket, activity: Activity): boolean {
  const group = groupOf(activity);
  if (group.activityCategory === FeeMode.FREE) return true;
  const { createOrderDate, placedAt = 0 } = tables.purchases.get({ joinGroupId });
  // Nobody pays for a day or a city that they haven't chosen.
  if (createOrderDate < (activity.movedAt ?? 0)) return true;
  const refundHours = refundHoursOf(group);
  if (refundHours === undefined) return false;
  const deadline = activity.activityMeetTime - refundHours * HOUR_MS;
  // Whoever still waited then couldn't know whether they would have a place.
  return Date.now() <= deadline || placedAt > deadline;
}

/** Whether giving a ticket up costs what was paid for it. */
export const isLost = (ticket: Ticket, activity: Activity) =>
  paidCents(ticket) > 0 && !comesBack(ticket, activity);

export const canGiveUp = (ticket: Ticket, activity: Activity) =>
  ticket.state === TO_USE && Date.now() < activity.activityMeetTime;

/** The last application for a refund of any of these tickets, which somebody holds for one activity. */
export function applyOf(...tickets: Ticket[]) {
  const { userId = 0, activityId = 0 } = tickets[0] ?? {};
  return tables.refundApplies
    .where({ userId, activityId })
    .findLast((apply) => tickets.some(({ rowId }) => apply.ticketRowIds.includes(rowId)));
}

/** Whether somebody is left who can decide about money. */
const hasOrganiser = (activity: Activity) => !communityOf(groupOf(activity).communityId)?.isDismissed;

/** Whether money that the rules keep may be asked for. */
export function canAppeal(ticket: Ticket, activity: Activity): boolean {
  const { activityMeetTime, activityFinishTime } = activity;
  const isPending = applyOf(ticket)?.status === RefundStatus.WAITING;
  const isOpen = ticket.state === GIVEN_UP || Date.now() >= activityMeetTime;
  const isInTime = Date.now() < activityFinishTime + APPEAL_DAYS * DAY_MS;
  const isKept = ticket.state !== WAITING && paidCents(ticket) > 0;
  return isOpen && isInTime && !isPending && isKept && hasOrganiser(activity);
}

/** Those of the tickets that are somebody's own. Their phone may not know yet that the money is back. */
function owned({ userId }: User, activityId: number, rowIds: number[]): Ticket[] {
  // A ticket that is named twice is paid back once.
  const tickets = [...new Set(rowIds)]
    .map((rowId) => tables.tickets.find({ rowId }))
    .filter((row): row is Ticket => row?.userId === userId && row.activityId === activityId);
  refuseIf(tickets.length > 0 && tickets.every(isPaidBack), '费用已退还');
  return tickets;
}

/** Gives up those of the tickets that still can be; none when somebody expects money that no longer comes back. */
export function giveUp(user: User, activity: Activity, rowIds: number[], expectsMoney = false) {
  const tickets = owned(user, activity.activityId, rowIds).filter((row) => canGiveUp(row, activity));
  refuseIf(tickets.length === 0, '所选票券无法退票');
  refuseIf(expectsMoney && tickets.some((ticket) => isLost(ticket, activity)), '退款时间已过，请重新确认');
  payBack(tickets.filter((ticket) => comesBack(ticket, activity)));
  endTickets(tickets, false);
}

/** Answers the new application's id; nothing when these tickets' application waits already. */
export function applyForRefund(user: User, activity: Activity, rowIds: number[], reason: string) {
  const chosen = owned(user, activity.activityId, rowIds);
  const tickets = chosen.filter((row) => canAppeal(row, activity));
  // Whoever didn't hear the answer sends the same again.
  if (tickets.length === 0 && applyOf(...chosen)?.status === RefundStatus.WAITING) return undefined;
  refuseIf(!hasOrganiser(activity), '主办圈子已解散，请联系客服处理');
  refuseIf(tickets.length === 0, '所选票券无法申请退款');
  refuseIf(!reason.trim(), '请填写退款原因');
  const stateGroupId = newId();
  tables.refundApplies.insert({
    stateGroupId,
    activityId: activity.activityId,
    userId: user.userId,
    ticketRowIds: tickets.map(({ rowId }) => rowId),
    reason: reason.trim(),
    status: RefundStatus.WAITING,
    answer: '',
    sentAt: Date.now(),
  });
  return stateGroupId;
}

/** Decides an application once; it pays only for tickets whose money isn't back yet. */
export function decideRefund(stateGroupId: number, activityId: number, isAgreed: boolean, answer: string) {
  const apply = tables.refundApplies.find({ stateGroupId, activityId });
  if (apply?.status !== RefundStatus.WAITING) throw new Refusal('该申请已处理', ErrorCode.DECIDED_BEFORE);
  tables.refundApplies.change(apply, {
    status: isAgreed ? RefundStatus.AGREEED : RefundStatus.REJECTED,
    answer,
  });
  const tickets = apply.ticketRowIds.map((rowId) => tables.tickets.find({ rowId })).filter((row) => !!row);
  if (isAgreed) {
    payBack(tickets);
    endTickets(tickets.filter(({ state }) => state === TO_USE));
  }
  const user = tables.users.get({ userId: apply.userId });
  tell(user, {
    kind: 'activity',
    roomId: activityId,
    messageTitle: isAgreed ? '退款申请已通过' : '退款申请未通过',
    messageContent: isAgreed ? '款项将原路返还' : `拒绝原因：${answer || '未填写'}`,
  });
}

/**
 * An account ends: its places are free again, and only who still waited gets money back. What is over stays as it was, in
 * its organiser's books too.
 */
export function leaveAll({ userId }: User) {
  for (const purchase of tables.purchases.where({ userId, state: UNPAID })) cancel(purchase);
  const tickets = tables.tickets.where({ userId });
  endTickets(tickets.filter(({ state }) => state === WAITING));
  endTickets(
    tickets.filter(
      ({ state, activityId }) =>
        state === TO_USE && statusOf(tables.activities.get({ activityId })) < ActivityStatus.ENDED,
    ),
    false,
  );
}
