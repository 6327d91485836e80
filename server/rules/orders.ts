import { randomBytes } from 'node:crypto';
import { FeeMode, ParticipantType, TICKET_SALES_STATUS } from '../../src/shared/api/types';
import { Refusal, refuseIf } from '../base/refusal';
import { push } from '../base/socket';
import { communityOf, groupOf, newId, tables } from '../base/store';
import {
  type Activity,
  type Purchase,
  PurchaseState,
  type Ticket,
  type TicketKind,
  TicketState,
  type User,
} from '../base/tables';
import { unschedule } from '../base/timers';
import { countWrongTry, MOST_WRONG_TRIES, triesOf } from '../base/wrongTries';
import { hasSignedUp } from './freeMembers';
import { book } from './money';
import { canBuyOf, openedOf, placesFor, refuseOver, saleStatusOf } from './places';
import {
  cancel,
  holdForPayment,
  moveQueue,
  scheduleQueueEnd,
  tellBuyer,
  tellMembers,
  waitRankOf,
} from './queue';
import { isVisibleTo } from './visibility';

// How somebody signs up, and pays. `places` tells what is left, `queue` who gets what comes free, `refunds` how money
// comes back, `published` what an organiser can still change, and `deposits` what happens at the door.

const { WAITING, TO_USE, GIVEN_UP } = TicketState;
const { UNPAID, SETTLED, CANCELLED } = PurchaseState;

interface Wish {
  kind: TicketKind;
  activity: Activity;
  number: number;
  isWaitUser: boolean;
  ticketCode?: string;
  invitedByCommunityId: number;
}

const refusals: Record<number, string> = {
  [TICKET_SALES_STATUS.NOT_BEGIN]: '该票种还未开售',
  [TICKET_SALES_STATUS.SOLD_OUT]: '票已售罄',
  [TICKET_SALES_STATUS.STOP_SELLING]: '该票种已停售',
};

function checkInviteCode({ ticketId, ticketCode }: TicketKind, userId: number, given: string | undefined) {
  if (!ticketCode) return;
  refuseIf(!given, '请输入邀请码');
  const [about, by] = [`ticket ${ticketId}`, String(userId)];
  refuseIf(triesOf(about, by).wrongTries >= MOST_WRONG_TRIES, '邀请码错误次数过多，请明天再试');
  if (given === ticketCode) return;
  countWrongTry(about, by);
  throw new Refusal('邀请码错误');
}

function addPurchase(
  facts: Omit<Purchase, 'joinGroupId' | 'orderId' | 'createOrderDate' | 'answers' | 'boughtInsuranceNum'>,
): Purchase {
  const id = newId();
  const purchase = {
    ...facts,
    joinGroupId: String(id),
    orderId: `FL${Date.now()}${id}`,
    createOrderDate: Date.now(),
    answers: [],
    boughtInsuranceNum: 0,
  };
  tables.purchases.insert(purchase);
  return purchase;
}

/** Holds places for somebody until they have paid. */
export function order({ userId }: User, wish: Wish): Purchase {
  const { kind, activity, number, isWaitUser, ticketCode } = wish;
  const group = groupOf(activity);
  refuseOver(activity);
  refuseIf(
    group.activityCategory !== FeeMode.FREE && communityOf(group.communityId)?.isFrozen,
    '活动已被冻结，暂时无法报名',
  );
  checkInviteCode(kind, userId, ticketCode);
  // Whoever came back to choose anew gives up what they had chosen before, unless a payment may be under way.
  const former = tables.purchases
    .where({ userId, activityId: activity.activityId, state: UNPAID })
    .filter(({ prepayid }) => !prepayid);
  const hint = former.length > 0 ? '，之前的订单仍可在“我的票夹”中支付' : '';
  const status = saleStatusOf(kind, activity, userId);
  refuseIf(refusals[status], `${refusals[status]}${hint}`);
  refuseIf(status === TICKET_SALES_STATUS.SOLD_OUT_WAITING && !isWaitUser, `票已售罄，可以加入候补${hint}`);
  refuseIf(!Number.isInteger(number) || number < 1, '请选择购买数量');
  const canBuy = canBuyOf(kind, activity, userId);
  if (number > canBuy) {
    refuseWhilePaying(userId, activity);
    throw new Refusal(`${canBuy > 0 ? `最多可购买${canBuy}张` : '已达购买上限'}${hint}`);
  }

  const purchase = addPurchase({
    userId,
    activityId: activity.activityId,
    ticketId: kind.ticketId,
    number,
    priceCents: kind.priceCents,
    state: UNPAID,
    isWaitUser: status === TICKET_SALES_STATUS.SOLD_OUT_WAITING,
    invitedByCommunityId: wish.invitedByCommunityId,
  });
  holdForPayment(purchase, activity);
  // Only now, so that nobody who waits gets the places that are ordered again.
  for (const each of former) cancel(each);
  return purchase;
}

/** The payment of a purchase: asked for again, it stays the same one, so that nobody pays twice. */
export function openPayment(purchase: Purchase): string {
  refuseIf(purchase.state !== UNPAID, '该订单已处理');
  if (purchase.prepayid) return purchase.prepayid;
  const prepayid = `wx${randomBytes(12).toString('hex')}`;
  tables.purchases.change(purchase, { prepayid });
  return prepayid;
}

/** Money has arrived for a purchase. What comes too late goes back at once. */
export function payWith(prepayid: string) {
  const purchase = tables.purchases.find({ prepayid });
  if (!purchase) throw new Refusal('订单不存在');
  if (purchase.state === UNPAID) {
    // Whom the organiser has shut out meanwhile gets no ticket.
    if (isVisibleTo(tables.activities.get({ activityId: purchase.activityId }), purchase.userId))
      return settle(purchase);
    cancel(purchase);
  }
  const { joinGroupId, number, priceCents } = purchase;
  // The payment platform may tell of one payment more than once.
  if (purchase.state !== CANCELLED || tables.money.has({ joinGroupId })) return;
  book(purchase, [{ cents: number * priceCents }]);
  book(purchase, [{ cents: -number * priceCents }]);
  tellResult(purchase, false);
  tellBuyer(purchase, '报名未成功', '订单已取消，您支付的金额将原路返还');
}

/** Turns a purchase into tickets, or into a place in the queue. */
export function settle(purchase: Purchase) {
  const { joinGroupId, userId, activityId, ticketId, isWaitUser, number } = purchase;
  tables.purchases.change(purchase, { state: SETTLED, settledAt: Date.now() });
  unschedule('unpaid', Number(joinGroupId));
  for (let i = 0; i < number; i++)
    addTicket(
      { joinGroupId, userId, activityId, ticketId, participantType: ParticipantType.SIGNED_UP },
      isWaitUser ? WAITING : TO_USE,
    );
  const tickets = tables.tickets.where({ joinGroupId });
  book(
    purchase,
    tickets.map(({ rowId }) => ({ ticketRowId: rowId, cents: purchase.priceCents })),
  );
  if (isWaitUser) {
    scheduleQueueEnd(tables.activities.get({ activityId }));
    moveQueue(ticketId);
  } else tellMembers(activityId);
  tellResult(purchase, true);
}

function addTicket(
  facts: Pick<Ticket, 'joinGroupId' | 'userId' | 'activityId' | 'ticketId' | 'participantType'>,
  state: number,
) {
  const rowId = newId();
  tables.tickets.insert({
    ...facts,
    rowId,
    ticketNumber: String(700_000 + rowId),
    // Nobody can work it out from the number that stands beside it.
    qrCodeStr: randomBytes(16).toString('hex'),
    state,
  });
}

/** The money of an order may be on its way, and would buy a second place. */
const refuseWhilePaying = (userId: number, { activityId }: Activity) =>
  refuseIf(openedOf(userId, activityId).length > 0, '您有一笔待支付的订单，请先在“我的票夹”中支付或取消');

/** A place without a fee, given by the organiser. */
export function giveFreePlace(kind: TicketKind, user: User, activity: Activity) {
  const { activityId, ticketId } = kind;
  const { userId } = user;
  refuseOver(activity);
  // The offer stays: whoever has paid may rather take this place.
  refuseIf(hasSignedUp(user, activity), '您已报名此活动，退出后才能接受邀请');
  refuseWhilePaying(userId, activity);
  refuseIf(placesFor(kind, userId) < 1, '该票种已没有名额');
  const { joinGroupId } = addPurchase({
    userId,
    activityId,
    ticketId,
    number: 1,
    priceCents: 0,
    state: SETTLED,
    isWaitUser: false,
    settledAt: Date.now(),
    invitedByCommunityId: groupOf(activity).communityId,
  });
  addTicket(
    { joinGroupId, userId, activityId, ticketId, participantType: ParticipantType.FREE_MEMBER },
    TO_USE,
  );
  // Only now, so that nobody who waits gets the place that was theirs already.
  for (const unpaid of tables.purchases.where({ userId, activityId, state: UNPAID })) cancel(unpaid);
  tellMembers(activityId);
}

/** The insurer has decided about an insurance for an order. */
export function insure(joinGroupId: string, isBought: boolean) {
  const purchase = tables.purchases.find({ joinGroupId });
  if (!purchase) throw new Refusal('订单不存在');
  if (isBought) tables.purchases.change(purchase, { boughtInsuranceNum: purchase.boughtInsuranceNum + 1 });
  push({ userId: purchase.userId }, () => ({
    msgType: 'TYPE_TEXT',
    msgSubType: 'TYPE_INTERNAL',
    msgId: joinGroupId,
    msgData: isBought ? 'success' : 'fail',
  }));
}

function tellResult(purchase: Purchase, isGood: boolean) {
  push({ userId: purchase.userId }, () => ({
    msgType: 'TYPE_CONTENT',
    msgSubType: 'TYPE_PAY_RESULT',
    msgId: purchase.orderId,
    msgData: payResultOf(purchase, isGood),
  }));
}

/** What was paid for may have been called off before anybody asks. */
const hasCome = ({ joinGroupId }: Purchase) =>
  tables.tickets.where({ joinGroupId }).some(({ state }) => state !== GIVEN_UP);

export function payResultOf(purchase: Purchase, isGood = hasCome(purchase)) {
  const waitRank = waitRankOf(purchase);
  // Who joined the queue may have moved up since.
  return {
    code: isGood ? 'SUCCESS' : 'FAIL',
    isWaitUser: isGood ? waitRank > 0 : purchase.isWaitUser,
    waitRank,
  };
}
