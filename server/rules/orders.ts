import { randomBytes } from 'node:crypto';
import { FeeMode, RefundStatus } from '../../src/shared/api/types';
import { Refusal, refuseIf } from '../base/refusal';
import { push } from '../base/socket';
import { activityOf, communityOf, friendIdsOf, groupOf, newId, tables, userOf } from '../base/store';
import {
  type Activity,
  type Purchase,
  PurchaseState,
  type Ticket,
  type TicketKind,
  TicketState,
  type User,
} from '../base/tables';
import { schedule, unschedule, whenDue } from '../base/timers';
import { DAY_MS, HOUR_MS, MINUTE_MS, periodText } from '../base/times';
import { countWrongTry, MOST_WRONG_TRIES, triesOf } from '../base/wrongTries';
import { closeInvites } from './joint';
import { book, paidCents } from './money';
import { tell } from './notify';
import { isAllOver, refundHoursOf } from './rows';

// The only place where purchases, tickets and money change.

const { WAITING, TO_USE, USED, GIVEN_UP } = TicketState;
const { UNPAID, SETTLED, CANCELLED } = PurchaseState;

/** A place is held so long for whoever hasn't paid. */
export const PAY_MS = 15 * MINUTE_MS;
/** Waiting lists close so long before the begin. */
const QUEUE_CLOSES_MS = HOUR_MS;
const APPEAL_DAYS = 7;
/** An unlimited kind always has so many left. */
const ENDLESS = 9999;

// ── What is left

const heldBy = (purchases: Purchase[]) => purchases.reduce((sum, { number }) => sum + number, 0);

/** How many tickets of a kind have a place. */
const takenOf = (ticketId: number) =>
  tables.tickets.count({ ticketId, state: TO_USE }) + tables.tickets.count({ ticketId, state: USED });

/** How many places are kept for those who may be paying; not from a buyer who gives them up by ordering anew. */
const unpaidOf = (ticketId: number, buyerId?: number) =>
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

export const queueIsOpen = ({ activityMeetTime, groupId }: Activity) =>
  groupOf({ groupId }).enableWait && Date.now() < activityMeetTime - QUEUE_CLOSES_MS;

/** 0 before the sale, 1 on sale, 2 sold out, 3 sold out with a waiting list, 4 no longer sold. */
export function saleStatusOf(kind: TicketKind, activity: Activity, buyerId?: number): number {
  const now = Date.now();
  const { activityFinishTime, isDissolved } = activity;
  if (!kind.isOnShelf || isDissolved || now >= Math.min(kind.saleUntil ?? Infinity, activityFinishTime))
    return 4;
  if (kind.saleFrom && now < kind.saleFrom) return 0;
  const isQueueing = tables.tickets.has({ ticketId: kind.ticketId, state: WAITING });
  // A free place belongs to whoever has waited for it, also while it is too few for the first in the queue.
  if (placesLeft(kind, buyerId) > 0 && !isQueueing) return 1;
  return queueIsOpen(activity) ? 3 : 2;
}

/** What somebody hasn't paid for yet, but may be paying for. */
const openedOf = (userId: number, activityId: number) =>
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
  if (saleStatusOf(kind, activity, userId) !== 3) return Math.min(left, placesLeft(kind, userId));
  // Whoever waited for more places than there are would hold up everybody behind them.
  return kind.ticketNumberLimit ? left : Math.min(left, kind.ticketNum);
}

// ── Signing up

interface Wish {
  kind: TicketKind;
  activity: Activity;
  number: number;
  isWaitUser: boolean;
  ticketCode?: string;
  invitedByCommunityId: number;
}

const refusals: Record<number, string> = {
  0: '该票种还未开售',
  2: '票已售罄',
  4: '该票种已停售',
};

/** Nobody joins or calls off what has ended. */
export function refuseOver({ isDissolved, activityFinishTime }: Activity) {
  refuseIf(isDissolved, '活动已解散');
  refuseIf(activityFinishTime <= Date.now(), '活动已结束');
}

function checkInviteCode({ ticketId, ticketCode }: TicketKind, userId: number, given: string | undefined) {
  if (!ticketCode) return;
  refuseIf(!given, '请输入邀请码');
  const [about, by] = [`ticket ${ticketId}`, String(userId)];
  refuseIf(triesOf(about, by).wrongTries >= MOST_WRONG_TRIES, '邀请码错误次数过多，请明天再试');
  if (given === ticketCode) return;
  countWrongTry(about, by);
  throw new Refusal('邀请码错误');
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
  for (const former of tables.purchases.where({ userId, activityId: activity.activityId, state: UNPAID }))
    if (!former.prepayid) cancel(former);
  const status = saleStatusOf(kind, activity);
  refuseIf(refusals[status], refusals[status] ?? '');
  refuseIf(status === 3 && !isWaitUser, '票已售罄，可以加入候补');
  refuseIf(!Number.isInteger(number) || number < 1, '请选择购买数量');
  const isOpened = openedOf(userId, activity.activityId).length > 0;
  refuseIf(
    number > canBuyOf(kind, activity, userId),
    isOpened ? '您有一笔待支付的订单，请先在“我的票夹”中支付或取消' : '超过可购买的数量',
  );

  const id = newId();
  const purchase: Purchase = {
    joinGroupId: String(id),
    orderId: `FL${Date.now()}${id}`,
    userId,
    activityId: activity.activityId,
    ticketId: kind.ticketId,
    number,
    priceCents: kind.priceCents,
    state: UNPAID,
    isWaitUser: status === 3,
    createOrderDate: Date.now(),
    invitedByCommunityId: wish.invitedByCommunityId,
    answers: [],
    boughtInsuranceNum: 0,
  };
  tables.purchases.insert(purchase);
  // Nobody pays for what is over.
  schedule('unpaid', id, Math.min(PAY_MS, activity.activityFinishTime - Date.now()));
  return purchase;
}

const purchaseNumbered = (id: number) => tables.purchases.find({ joinGroupId: String(id) });

whenDue('unpaid', (id) => {
  const purchase = purchaseNumbered(id);
  if (purchase?.state === UNPAID) cancel(purchase);
});

/** Ends an unpaid purchase; its places are free again. */
export function cancel(purchase: Purchase) {
  refuseIf(purchase.state !== UNPAID, '该订单已处理');
  tables.purchases.change(purchase, { state: CANCELLED });
  unschedule('unpaid', Number(purchase.joinGroupId));
  moveQueue(purchase.ticketId);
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
  if (purchase.state === UNPAID) return settle(purchase);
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
      { joinGroupId, userId, activityId, ticketId, participantType: 1 },
      isWaitUser ? WAITING : TO_USE,
    );
  const tickets = tables.tickets.where({ joinGroupId });
  book(
    purchase,
    tickets.map(({ rowId }) => ({ ticketRowId: rowId, cents: purchase.priceCents })),
  );
  if (isWaitUser) {
    scheduleQueueEnd(activityOf(activityId) as Activity);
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

/** A place without a fee, given by the organiser. */
export function giveFreePlace(kind: TicketKind, { userId }: User) {
  const { activityId, ticketId } = kind;
  const activity = activityOf(activityId) as Activity;
  refuseOver(activity);
  refuseIf(placesLeft(kind) < 1, '该票种已没有名额');
  const id = newId();
  const joinGroupId = String(id);
  tables.purchases.insert({
    joinGroupId,
    orderId: `FL${Date.now()}${id}`,
    userId,
    activityId,
    ticketId,
    number: 1,
    priceCents: 0,
    state: SETTLED,
    isWaitUser: false,
    createOrderDate: Date.now(),
    settledAt: Date.now(),
    invitedByCommunityId: groupOf(activity).communityId,
    answers: [],
    boughtInsuranceNum: 0,
  });
  addTicket({ joinGroupId, userId, activityId, ticketId, participantType: 0 }, TO_USE);
  tellMembers(activityId);
}

// ── Money

/** Money goes back once: a second time there is nothing left, also for an application that asked for it. */
export function payBack(tickets: Ticket[]) {
  for (const joinGroupId of new Set(tickets.map((row) => row.joinGroupId))) {
    const own = tickets.filter((row) => row.joinGroupId === joinGroupId);
    const parts = own.map((ticket) => ({ ticketRowId: ticket.rowId, cents: -paidCents(ticket) }));
    book(own[0] as Ticket, parts);
  }
  for (const ticket of tickets) {
    const apply = applyOf(ticket);
    if (
      apply?.status === RefundStatus.WAITING &&
      apply.ticketRowIds.every((rowId) => paidCents({ rowId }) === 0)
    )
      tables.refundApplies.change(apply, { status: RefundStatus.AGREEED });
  }
}

/** Whether the fee still comes back by itself. */
export function comesBack(activity: Activity, userId: number): boolean {
  const group = groupOf(activity);
  const { activityId, movedAt = 0 } = activity;
  // Nobody pays for a day that they haven't chosen.
  if (tables.purchases.where({ userId, activityId }).some((row) => row.createOrderDate < movedAt))
    return true;
  if (group.activityCategory === FeeMode.FREE) return true;
  const refundHours = refundHoursOf(group);
  return refundHours !== undefined && Date.now() <= activity.activityMeetTime - refundHours * HOUR_MS;
}

// ── The queue

export const waitingFor = (ticketId: number): Purchase[] => {
  const groups = new Set(tables.tickets.where({ ticketId, state: WAITING }).map((row) => row.joinGroupId));
  return [...groups]
    .map((joinGroupId) => tables.purchases.find({ joinGroupId }) as Purchase)
    .sort((a, b) => (a.settledAt ?? 0) - (b.settledAt ?? 0) || Number(a.joinGroupId) - Number(b.joinGroupId));
};

/** The place in the queue, from 1; 0 for whoever doesn't wait. */
export const waitRankOf = ({ ticketId, joinGroupId }: Purchase) =>
  waitingFor(ticketId).findIndex((row) => row.joinGroupId === joinGroupId) + 1;

/** Gives free places to those who wait, in their order: nobody is jumped over. */
function moveQueue(ticketId: number) {
  const kind = tables.ticketKinds.find({ ticketId });
  const activity = activityOf(kind?.activityId);
  if (!kind || !activity || activity.isDissolved) return;
  for (const purchase of waitingFor(ticketId)) {
    if (purchase.number > placesLeft(kind)) return;
    for (const ticket of tables.tickets.where({ joinGroupId: purchase.joinGroupId, state: WAITING }))
      tables.tickets.change(ticket, { state: TO_USE });
    tables.purchases.change(purchase, { isWaitUser: false });
    tellBuyer(purchase, '候补成功', '您已获得名额，记得按时参加');
    tellMembers(activity.activityId);
  }
}

/** Ends what somebody waits for in an activity; the money goes back. */
export function quitQueue(userId: number, activityId: number) {
  const waiting = tables.tickets.where({ userId, activityId }).filter(({ state }) => state === WAITING);
  refuseIf(waiting.length === 0, '您不在候补名单中');
  endTickets(waiting);
}

function scheduleQueueEnd({ activityId, activityMeetTime }: Activity) {
  unschedule('closeQueue', activityId);
  schedule('closeQueue', activityId, activityMeetTime - QUEUE_CLOSES_MS - Date.now());
}

whenDue('closeQueue', (activityId) => closeQueue(activityId, '活动即将开始'));

/** Ends what people wait for, or are about to pay for, and says why; the money goes back. */
function dismissWaiting(
  ticketId: number,
  reason: string,
  isMeant: (purchase: Purchase) => boolean = () => true,
) {
  for (const purchase of tables.purchases.where({ ticketId, state: UNPAID, isWaitUser: true }))
    if (isMeant(purchase)) cancel(purchase);
  const waiting = waitingFor(ticketId).filter(isMeant);
  for (const purchase of waiting) tellBuyer(purchase, '候补未成功', `${reason}，预付的金额将原路返还`);
  endTickets(waiting.flatMap(({ joinGroupId }) => tables.tickets.where({ joinGroupId, state: WAITING })));
}

/** Closes the queue of a session. */
function closeQueue(activityId: number, reason: string) {
  for (const { ticketId } of tables.ticketKinds.where({ activityId })) dismissWaiting(ticketId, reason);
}

// ── Changes of what is published already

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

/** Changes a session's time or place. Whoever has a place or waits for one is told. */
export function moveSession(activity: Activity, changes: Partial<Activity>, actorId: number) {
  const { activityId } = activity;
  const isOtherTime = 'activityMeetTime' in changes;
  tables.activities.change(activity, { ...changes, ...(isOtherTime && { movedAt: Date.now() }) });
  const { activityMeetTime, activityFinishTime, activityMeetLocation, activityMeetPoint } = activity;
  for (const { joinGroupId, createOrderDate } of tables.purchases.where({ activityId, state: UNPAID })) {
    unschedule('unpaid', Number(joinGroupId));
    const until = Math.min(createOrderDate + PAY_MS, activityFinishTime);
    schedule('unpaid', Number(joinGroupId), until - Date.now());
  }
  if (tables.dues.has({ kind: 'closeQueue', id: activityId })) scheduleQueueEnd(activity);
  const held = tables.tickets.where({ activityId }).filter(({ state }) => state !== GIVEN_UP);
  const paying = tables.purchases.where({ activityId, state: UNPAID });
  for (const userId of new Set([...held, ...paying].map((ticket) => ticket.userId)))
    tell(
      { userId },
      {
        kind: 'activity',
        roomId: activityId,
        messageTitle: '活动时间或地点有变更',
        messageContent: `${periodText(activityMeetTime, activityFinishTime)} ${activityMeetLocation} ${activityMeetPoint}`,
        actorId,
      },
    );
}

/** Closes the queues of all sessions. */
export function closeQueues({ groupId }: Pick<Activity, 'groupId'>) {
  for (const { activityId } of tables.activities.where({ groupId }))
    closeQueue(activityId, '主办方关闭了候补');
}

// ── Giving up and paying back

/** Voids tickets; their money goes back unless told otherwise, and whoever waits moves up. */
function endTickets(tickets: Ticket[], isPaidBack = true) {
  if (isPaidBack) payBack(tickets);
  for (const ticket of tickets)
    if (ticket.state !== GIVEN_UP) tables.tickets.change(ticket, { state: GIVEN_UP });
  for (const ticketId of new Set(tickets.map((row) => row.ticketId))) moveQueue(ticketId);
  for (const activityId of new Set(tickets.map((row) => row.activityId))) tellMembers(activityId);
}

export const canGiveUp = (ticket: Ticket, activity: Activity) =>
  ticket.state === TO_USE && Date.now() < activity.activityMeetTime;

/** The last application for a refund of any of these tickets, which somebody holds for one activity. */
export function applyOf(...tickets: Ticket[]) {
  const { userId = 0, activityId = 0 } = tickets[0] ?? {};
  return tables.refundApplies
    .where({ userId, activityId })
    .findLast((apply) => tickets.some(({ rowId }) => apply.ticketRowIds.includes(rowId)));
}

/** Whether money that the rules keep may be asked for. */
export function canAppeal(ticket: Ticket, activity: Activity): boolean {
  const { activityMeetTime, activityFinishTime } = activity;
  const isPending = applyOf(ticket)?.status === RefundStatus.WAITING;
  const isOpen = ticket.state === GIVEN_UP || Date.now() >= activityMeetTime;
  const isInTime = Date.now() < activityFinishTime + APPEAL_DAYS * DAY_MS;
  return isOpen && isInTime && !isPending && ticket.state !== WAITING && paidCents(ticket) > 0;
}

const owned = ({ userId }: User, activityId: number, rowIds: number[]) =>
  rowIds
    .map((rowId) => tables.tickets.find({ rowId }))
    .filter((row): row is Ticket => row?.userId === userId && row.activityId === activityId);

/** Gives up those of the tickets that still can be. */
export function giveUp(user: User, activity: Activity, rowIds: number[]) {
  const tickets = owned(user, activity.activityId, rowIds).filter((row) => canGiveUp(row, activity));
  refuseIf(tickets.length === 0, '所选票券无法退票');
  endTickets(tickets, comesBack(activity, user.userId));
}

/** Answers the new application's id; nothing when these tickets' application waits already. */
export function applyForRefund(user: User, activity: Activity, rowIds: number[], reason: string) {
  const chosen = owned(user, activity.activityId, rowIds);
  const tickets = chosen.filter((row) => canAppeal(row, activity));
  // Whoever didn't hear the answer sends the same again.
  if (tickets.length === 0 && applyOf(...chosen)?.status === RefundStatus.WAITING) return undefined;
  refuseIf(communityOf(groupOf(activity).communityId)?.isDismissed, '主办圈子已解散，请联系客服处理');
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
  if (apply?.status !== RefundStatus.WAITING) throw new Refusal('该申请已处理');
  tables.refundApplies.change(apply, {
    status: isAgreed ? RefundStatus.AGREEED : RefundStatus.REJECTED,
    answer,
  });
  const tickets = apply.ticketRowIds.map((rowId) => tables.tickets.find({ rowId })).filter((row) => !!row);
  if (isAgreed) {
    payBack(tickets);
    endTickets(tickets.filter(({ state }) => state === TO_USE));
  }
  const user = userOf(apply.userId) as User;
  tell(user, {
    kind: 'activity',
    roomId: activityId,
    messageTitle: isAgreed ? '退款申请已通过' : '退款申请未通过',
    messageContent: isAgreed ? '款项将原路返还' : `拒绝原因：${answer || '未填写'}`,
  });
}

/** Takes somebody out of an activity, with the money back. */
export function removeMember(userId: number, activityId: number) {
  const tickets = tables.tickets.where({ userId, activityId }).filter(({ state }) => state === TO_USE);
  refuseIf(tickets.length === 0, '该用户没有可使用的票券');
  endTickets(tickets);
}

/** Calls a session off: everybody gets back what hasn't gone back yet, and whoever still counted on it is told. */
export function callOff(activity: Activity, reason: string, actorId?: number) {
  const { activityId } = activity;
  tables.activities.change(activity, { isDissolved: true, dissolvedReason: reason.trim() });
  const group = groupOf(activity);
  if (isAllOver(group)) {
    closeInvites(group);
    tables.activityGroups.change(group, { isPinned: false });
  }
  for (const purchase of tables.purchases.where({ activityId, state: UNPAID })) cancel(purchase);
  const tickets = tables.tickets.where({ activityId });
  const holders = new Set(tickets.filter(({ state }) => state !== GIVEN_UP).map(({ userId }) => userId));
  payBack(tickets);
  endTickets(tickets.filter(({ state }) => state === TO_USE || state === WAITING));
  for (const userId of holders)
    tell(
      { userId },
      {
        kind: 'activity',
        roomId: activityId,
        messageTitle: '活动已解散',
        messageContent: reason.trim() || '主办方取消了本次活动，费用将原路返还',
        actorId,
      },
    );
}

/** An account ends: its places are free again, and only who still waited gets money back. */
export function leaveAll({ userId }: User) {
  for (const purchase of tables.purchases.where({ userId, state: UNPAID })) cancel(purchase);
  const tickets = tables.tickets.where({ userId });
  endTickets(tickets.filter(({ state }) => state === WAITING));
  endTickets(
    tickets.filter(({ state }) => state === TO_USE),
    false,
  );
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

// ── Telling

function tellBuyer({ userId, activityId }: Purchase, messageTitle: string, messageContent: string) {
  const user = userOf(userId);
  if (user) tell(user, { kind: 'activity', roomId: activityId, messageTitle, messageContent });
}

function tellResult(purchase: Purchase, isGood: boolean) {
  push({ userId: purchase.userId }, () => ({
    msgType: 'TYPE_CONTENT',
    msgSubType: 'TYPE_PAY_RESULT',
    msgId: purchase.orderId,
    msgData: payResultOf(purchase, isGood),
  }));
}

export function payResultOf(purchase: Purchase, isGood = purchase.state === SETTLED) {
  const waitRank = waitRankOf(purchase);
  // Who joined the queue may have moved up since.
  return {
    code: isGood ? 'SUCCESS' : 'FAIL',
    isWaitUser: isGood ? waitRank > 0 : purchase.isWaitUser,
    waitRank,
  };
}

const listeners: ((activityId: number) => void)[] = [];

/** Called when somebody joins or leaves an activity. */
export const onMembersChanged = (listener: (activityId: number) => void) => listeners.push(listener);

function tellMembers(activityId: number) {
  for (const listener of listeners) listener(activityId);
}

export function friendsAmong(userId: number, people: User[]) {
  const ids = new Set(people.map((person) => person.userId));
  return friendIdsOf(userId).filter((id) => ids.has(id)).length;
}
