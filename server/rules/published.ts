import { refuseIf } from '../base/refusal';
import { tables } from '../base/store';
import {
  type Activity,
  type ActivityGroup,
  PurchaseState,
  type TicketKind,
  TicketState,
} from '../base/tables';
import { moveTasks } from './deposits';
import { closeInvites, tellPartners } from './joint';
import { payBack, payersOf } from './money';
import { tellAll, tellColleagues, tellFollowers } from './notify';
import { takenOf, unpaidOf } from './places';
import { cancel, dismissWaiting, endTickets, holdForPayment, moveQueue, scheduleQueueEnd } from './queue';
import { isAllOver, timeText } from './rows';

// What an organiser changes while people hold tickets, pay for them or wait.

const { WAITING, TO_USE, USED, GIVEN_UP } = TicketState;
const { UNPAID } = PurchaseState;

/** Whether anybody has ever chosen this kind: their ticket folder shows it for good. */
export const wasOrdered = ({ ticketId }: TicketKind) => tables.purchases.has({ ticketId });

/** Changes a kind of ticket that people may hold, pay for or wait for. */
export function changeKind(kind: TicketKind, changes: Partial<TicketKind>) {
  const { ticketId } = kind;
  const next = { ...kind, ...changes };
  const isOther = next.ticketName !== kind.ticketName || next.priceCents !== kind.priceCents;
  refuseIf(isOther && wasOrdered(kind), `“${kind.ticketName}”已有人报名，不能修改名称和费用`);
  if (!next.ticketNumberLimit) {
    const sold = takenOf(ticketId);
    refuseIf(next.ticketNum < sold, `可售数量不能小于已售数量（${sold}张）`);
    refuseIf(next.ticketNum < sold + unpaidOf(ticketId), '有用户正在支付，请稍后再减少可售数量');
  }
  tables.ticketKinds.change(kind, changes);
  if (!kind.ticketNumberLimit)
    dismissWaiting(ticketId, '主办方减少了名额', ({ number }) => number > kind.ticketNum);
  moveQueue(ticketId);
}

export function removeKind(kind: TicketKind) {
  refuseIf(wasOrdered(kind), `“${kind.ticketName}”已有人报名，不能删除，可以下架`);
  tables.freeInvites.removeWhere({ activityId: kind.activityId, ticketId: kind.ticketId });
  tables.ticketKinds.remove(kind);
}

const whenAndWhere = (activity: Activity) =>
  [timeText(activity), activity.activityMeetLocation, activity.activityMeetPoint].filter(Boolean).join(' ');

/** Changes a session's time or place. Whoever has a place or waits for one is told; its partners are by `tellOfMoves`. */
export function moveSession(activity: Activity, changes: Partial<Activity>, actorId: number) {
  const { activityId } = activity;
  // Whoever has chosen another day or city can have their money back.
  const isOther = 'activityMeetTime' in changes || 'city' in changes;
  tables.activities.change(activity, { ...changes, ...(isOther && { movedAt: Date.now() }) });
  const paying = tables.purchases.where({ activityId, state: UNPAID });
  for (const purchase of paying) holdForPayment(purchase, activity);
  if (tables.dues.has({ kind: 'closeQueue', id: activityId })) scheduleQueueEnd(activity);
  moveTasks(activity);
  const news = whenAndWhere(activity);
  const held = tables.tickets.where({ activityId }).filter(({ state }) => state !== GIVEN_UP);
  const payers = payersOf(held.filter(({ state }) => state !== USED));
  // Their payment may be under way.
  for (const { userId, prepayid } of paying) if (prepayid) payers.add(userId);
  const counting = new Set([...held, ...paying].map((ticket) => ticket.userId));
  tellAll(counting, (userId) => ({
    kind: 'activity',
    roomId: activityId,
    messageTitle: '活动时间或地点有变更',
    messageContent:
      isOther && payers.has(userId) ? `${news}。如不能参加，可在活动开始前退出，费用将原路返还` : news,
    actorId,
  }));
}

/** Tells the partners once where and when these sessions of an activity take place now. */
export const tellOfMoves = (group: ActivityGroup, sessions: Activity[]) =>
  tellPartners(group, '联名活动时间或地点有变更', `现为${sessions.map(whenAndWhere).join('；')}`);

/** Takes somebody out of an activity, with the money back; answers whether there was any. */
export function removeMember(userId: number, activityId: number) {
  const own = tables.tickets.where({ userId, activityId });
  refuseIf(!own.some(({ state }) => state === TO_USE), '该用户没有可使用的票券');
  // Whoever waited for one more would get the place that comes free.
  const open = own.filter(({ state }) => state === TO_USE || state === WAITING);
  const hasPaid = payersOf(open).size > 0;
  endTickets(open);
  return hasPaid;
}

/** Calls sessions of one activity off. Its partners hear of it once. */
export function callOff(group: ActivityGroup, sessions: Activity[], reason: string, actorId?: number) {
  if (sessions.length === 0) return;
  const dissolvedReason = reason.trim();
  const why = dissolvedReason && `。原因：${dissolvedReason}`;
  for (const session of sessions) {
    tables.activities.change(session, { isDissolved: true, dissolvedReason });
    releaseHolders(session, why, actorId);
  }
  if (isAllOver(group)) {
    closeInvites(group);
    tables.activityGroups.change(group, { isPinned: false });
  }
  tellPartners(group, '联名活动已解散', `${sessions.map(timeText).join('；')}${why}`);
  tellColleagues(group.communityId, actorId);
  tellFollowers(group.communityId);
}

/** Everybody gets back what hasn't gone back yet. They are told, and whoever else still counted on the session. */
function releaseHolders(activity: Activity, why: string, actorId?: number) {
  const { activityId } = activity;
  for (const purchase of tables.purchases.where({ activityId, state: UNPAID })) cancel(purchase);
  const tickets = tables.tickets.where({ activityId });
  const payers = payersOf(tickets);
  const holders = tickets.filter(({ state }) => state !== GIVEN_UP).map(({ userId }) => userId);
  const open = tickets.filter(({ state }) => state === TO_USE || state === WAITING);
  payBack(tickets);
  endTickets(open, false);
  tellAll(new Set([...payers, ...holders]), (userId) => ({
    kind: 'activity',
    roomId: activityId,
    messageTitle: '活动已解散',
    messageContent: `主办方取消了本次活动${payers.has(userId) ? '，费用将原路返还' : ''}${why}`,
    actorId,
  }));
}
