import { PAY_MS } from '../../src/shared/api/types';
import { refuseIf } from '../base/refusal';
import { activityOf, tables, userOf } from '../base/store';
import { type Activity, type Purchase, PurchaseState, type Ticket, TicketState } from '../base/tables';
import { schedule, unschedule, whenDue } from '../base/timers';
import { payBack, payersOf } from './money';
import { tell, tellOfChange } from './notify';
import { placesLeft, QUEUE_CLOSES_MS } from './places';

// How places come free, and who has waited for them.

const { WAITING, TO_USE, GIVEN_UP } = TicketState;
const { UNPAID, CANCELLED } = PurchaseState;

/** Lets an unpaid purchase end in time. Nobody pays for what is over. */
export function holdForPayment({ joinGroupId, createOrderDate }: Purchase, { activityFinishTime }: Activity) {
  const id = Number(joinGroupId);
  unschedule('unpaid', id);
  schedule('unpaid', id, Math.min(createOrderDate + PAY_MS, activityFinishTime) - Date.now());
}

whenDue('unpaid', (id) => {
  const purchase = tables.purchases.find({ joinGroupId: String(id) });
  if (purchase?.state === UNPAID) cancel(purchase);
});

/** Ends an unpaid purchase; its places are free again. */
export function cancel(purchase: Purchase) {
  refuseIf(purchase.state !== UNPAID, '该订单已处理');
  tables.purchases.change(purchase, { state: CANCELLED });
  unschedule('unpaid', Number(purchase.joinGroupId));
  moveQueue(purchase.ticketId);
  tellOfChange([{ userId: purchase.userId }]);
}

/** Voids tickets; their money goes back unless told otherwise, and whoever waits moves up. */
export function endTickets(tickets: Ticket[], isPaidBack = true) {
  if (isPaidBack) payBack(tickets);
  const queues = new Set(tickets.filter(({ state }) => state === WAITING).map((row) => row.ticketId));
  for (const ticket of tickets)
    if (ticket.state !== GIVEN_UP) tables.tickets.change(ticket, { state: GIVEN_UP });
  for (const ticketId of new Set(tickets.map((row) => row.ticketId))) moveQueue(ticketId);
  for (const ticketId of queues) tellOfRanks(ticketId);
  for (const activityId of new Set(tickets.map((row) => row.activityId))) tellMembers(activityId);
}

// ── Who waits

export const waitingFor = (ticketId: number): Purchase[] => {
  const groups = new Set(tables.tickets.where({ ticketId, state: WAITING }).map((row) => row.joinGroupId));
  return [...groups]
    .map((joinGroupId) => tables.purchases.get({ joinGroupId }))
    .sort((a, b) => (a.settledAt ?? 0) - (b.settledAt ?? 0) || Number(a.joinGroupId) - Number(b.joinGroupId));
};

/** The place in the queue, from 1; 0 for whoever doesn't wait. */
export const waitRankOf = ({ ticketId, joinGroupId }: Purchase) =>
  waitingFor(ticketId).findIndex((row) => row.joinGroupId === joinGroupId) + 1;

/** Whoever still waits has another rank now. */
const tellOfRanks = (ticketId: number) =>
  tellOfChange(waitingFor(ticketId).map(({ userId }) => ({ userId })));

/** Gives free places to those who wait, in their order: nobody is jumped over. */
export function moveQueue(ticketId: number) {
  let hasMoved = false;
  const kind = tables.ticketKinds.find({ ticketId });
  const activity = activityOf(kind?.activityId);
  if (!kind || !activity || activity.isDissolved) return;
  for (const purchase of waitingFor(ticketId)) {
    if (purchase.number > placesLeft(kind)) break;
    for (const ticket of tables.tickets.where({ joinGroupId: purchase.joinGroupId, state: WAITING }))
      tables.tickets.change(ticket, { state: TO_USE });
    hasMoved = true;
    tables.purchases.change(purchase, { isWaitUser: false, placedAt: Date.now() });
    tellBuyer(purchase, '候补成功', '您已获得名额，记得按时参加');
    tellMembers(activity.activityId);
  }
  if (hasMoved) tellOfRanks(ticketId);
}

/** Ends what somebody waits for in an activity, or by one order alone; the money goes back. */
export function quitQueue(userId: number, activityId: number, joinGroupId?: string | null) {
  const tickets = tables.tickets.where({ userId, activityId, ...(joinGroupId && { joinGroupId }) });
  const waiting = tickets.filter(({ state }) => state === WAITING);
  const hasPlace = tickets.some(({ state }) => state === TO_USE);
  refuseIf(waiting.length === 0, hasPlace ? '您已获得名额，不能参加请退票' : '您不在候补名单中');
  endTickets(waiting);
}

/** Takes somebody off the waiting list of an activity, with the money back. */
export function removeFromQueue(userId: number, activityId: number) {
  const hasPaid = payersOf(tables.tickets.where({ userId, activityId, state: WAITING })).size > 0;
  quitQueue(userId, activityId);
  tell(
    { userId },
    {
      kind: 'activity',
      roomId: activityId,
      messageTitle: '您已被移出候补名单',
      messageContent: hasPaid ? '预付的金额将原路返还' : '如有疑问请联系主办方',
    },
  );
}

export function scheduleQueueEnd({ activityId, activityMeetTime }: Activity) {
  unschedule('closeQueue', activityId);
  schedule('closeQueue', activityId, activityMeetTime - QUEUE_CLOSES_MS - Date.now());
}

whenDue('closeQueue', (activityId) => closeQueue(activityId, '活动即将开始'));

/** Ends what people wait for, or are about to pay for, and says why; the money goes back. */
export function dismissWaiting(
  ticketId: number,
  reason: string,
  isMeant: (purchase: Purchase) => boolean = () => true,
) {
  for (const purchase of tables.purchases.where({ ticketId, state: UNPAID, isWaitUser: true }))
    if (isMeant(purchase)) cancel(purchase);
  const waiting = waitingFor(ticketId).filter(isMeant);
  for (const purchase of waiting)
    tellBuyer(purchase, '候补未成功', purchase.priceCents > 0 ? `${reason}，预付的金额将原路返还` : reason);
  endTickets(waiting.flatMap(({ joinGroupId }) => tables.tickets.where({ joinGroupId, state: WAITING })));
}

/** Closes the queue of a session. */
function closeQueue(activityId: number, reason: string) {
  for (const { ticketId } of tables.ticketKinds.where({ activityId })) dismissWaiting(ticketId, reason);
}

/** Closes the queues of all sessions. */
export function closeQueues({ groupId }: Pick<Activity, 'groupId'>) {
  for (const { activityId } of tables.activities.where({ groupId }))
    closeQueue(activityId, '主办方关闭了候补');
}

// ── Telling

export function tellBuyer({ userId, activityId }: Purchase, messageTitle: string, messageContent: string) {
  const user = userOf(userId);
  if (user) tell(user, { kind: 'activity', roomId: activityId, messageTitle, messageContent });
}

const listeners: ((activityId: number) => void)[] = [];

/** Called when somebody joins an activity, leaves it or is let in. */
export const onMembersChanged = (listener: (activityId: number) => void) => listeners.push(listener);

export function tellMembers(activityId: number) {
  for (const listener of listeners) listener(activityId);
}
