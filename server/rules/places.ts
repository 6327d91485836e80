import { FeeMode, TICKET_SALES_STATUS } from '../../src/shared/api/types';
import { refuseIf } from '../base/refusal';
import { groupOf, tables } from '../base/store';
import {
  type Activity,
  type Purchase,
  PurchaseState,
  type Ticket,
  type TicketKind,
  TicketState,
} from '../base/tables';
import { HOUR_MS } from '../base/times';

// What is left of a kind of ticket, and for whom.

const { WAITING, TO_USE, USED, GIVEN_UP } = TicketState;
const { UNPAID } = PurchaseState;
const { NOT_BEGIN, AVAILABLE_CURRENT, SOLD_OUT, SOLD_OUT_WAITING, STOP_SELLING } = TICKET_SALES_STATUS;

/** Waiting lists close so long before the begin. */
export const QUEUE_CLOSES_MS = HOUR_MS;
/** An unlimited kind always has so many left. */
const ENDLESS = 9999;

const heldBy = (purchases: Purchase[]) => purchases.reduce((sum, { number }) => sum + number, 0);

/** How many tickets of a kind have a place, the free ones too. Organisers read it as the number sold. */
export const takenOf = (ticketId: number) =>
  tables.tickets.count({ ticketId, state: TO_USE }) + tables.tickets.count({ ticketId, state: USED });

/** How many places are kept for those who may be paying; not from a buyer who gives them up by ordering anew. */
export const unpaidOf = (ticketId: number, buyerId?: number) =>
  heldBy(
    tables.purchases
      .where({ ticketId, state: UNPAID, isWaitUser: false })
      .filter(({ userId, prepayid }) => userId !== buyerId || prepayid),
  );

/** How many places of a kind are free, whoever waits for them; for a buyer, with those of their own order. */
export function placesLeft({ ticketId, ticketNum, ticketNumberLimit }: TicketKind, buyerId?: number): number {
  if (ticketNumberLimit) return ENDLESS;
  return Math.max(0, ticketNum - takenOf(ticketId) - unpaidOf(ticketId, buyerId));
}

/** How many places a buyer can have. While others wait, those are the ones of their own order, which they may change. */
export function placesFor(kind: TicketKind, buyerId?: number): number {
  const { ticketId } = kind;
  const isQueueing = tables.tickets.has({ ticketId, state: WAITING });
  return isQueueing ? unpaidOf(ticketId) - unpaidOf(ticketId, buyerId) : placesLeft(kind, buyerId);
}

export const queueIsOpen = ({ activityMeetTime, groupId }: Activity) =>
  groupOf({ groupId }).enableWait && Date.now() < activityMeetTime - QUEUE_CLOSES_MS;

/** Nobody joins or calls off what has ended. */
export function refuseOver({ isDissolved, activityFinishTime }: Activity) {
  refuseIf(isDissolved, '活动已解散');
  refuseIf(activityFinishTime <= Date.now(), '活动已结束');
}

/** A `TICKET_SALES_STATUS`. */
export function saleStatusOf(kind: TicketKind, activity: Activity, buyerId?: number): number {
  const now = Date.now();
  const { activityFinishTime, isDissolved } = activity;
  if (!kind.isOnShelf || isDissolved || now >= Math.min(kind.saleUntil ?? Infinity, activityFinishTime))
    return STOP_SELLING;
  if (kind.saleFrom && now < kind.saleFrom) return NOT_BEGIN;
  // A free place belongs to whoever has waited for it, also while it is too few for the first in the queue.
  if (placesFor(kind, buyerId) > 0) return AVAILABLE_CURRENT;
  return queueIsOpen(activity) ? SOLD_OUT_WAITING : SOLD_OUT;
}

/** What somebody hasn't paid for yet, but may be paying for. */
export const openedOf = (userId: number, activityId: number) =>
  tables.purchases.where({ userId, activityId, state: UNPAID }).filter(({ prepayid }) => prepayid);

/** How many of a kind somebody may still buy. */
export function canBuyOf(kind: TicketKind, activity: Activity, userId: number): number {
  const { ticketId, activityId, ticketBuyLimit } = kind;
  // A conditional deposit is one person's own promise, whatever kind of ticket it is for.
  const isConditional = groupOf(activity).activityCategory === FeeMode.CONDITIONAL;
  const counts = (row: Ticket | Purchase) => isConditional || row.ticketId === ticketId;
  const held = tables.tickets
    .where({ userId, activityId })
    .filter((row) => row.state !== GIVEN_UP && counts(row));
  const limit = isConditional ? 1 : ticketBuyLimit;
  const left = Math.max(0, limit - held.length - heldBy(openedOf(userId, activityId).filter(counts)));
  if (saleStatusOf(kind, activity, userId) !== SOLD_OUT_WAITING)
    return Math.min(left, placesFor(kind, userId));
  // Whoever waited for more places than there are would hold up everybody behind them.
  return kind.ticketNumberLimit ? left : Math.min(left, kind.ticketNum);
}
