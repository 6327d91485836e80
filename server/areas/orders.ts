import {
  AppealButtonStatus,
  ApplyStatus,
  CheckButtonStatus,
  type CustomQuestion,
  FeeMode,
  type OrderExtInfo,
  OrderStatus,
  OrderType,
  orderStatusTexts,
  type ReadSession,
  RefundButtonStatus,
  RefundStatus,
  TASK_HOURS,
  TaskResult,
  TaskStep,
  type TicketFolderOrder,
  type TicketOrderDetail,
} from '../../src/shared/api/types';
import { answerFault, hasOptions } from '../../src/shared/signUpFormRules';
import type { Handlers } from '../base/caller';
import { Refusal, refuseIf } from '../base/refusal';
import { settings } from '../base/settings';
import { groupOf, paged, tables } from '../base/store';
import {
  type Activity,
  type Purchase,
  PurchaseState,
  type Ticket,
  TicketState,
  type User,
} from '../base/tables';
import { HOUR_MS, instantText } from '../base/times';
import { answerTask, MOST_ANSWERS, taskOf } from '../rules/deposits';
import { insuranceOffered } from '../rules/insurance';
import { paidCents, yuan } from '../rules/money';
import { staffOf, tellOfApplication } from '../rules/notify';
import { giveFreePlace, openPayment, order, payResultOf, settle } from '../rules/orders';
import { refuseOver } from '../rules/places';
import { cancel, PAY_MS, quitQueue, waitRankOf } from '../rules/queue';
import { applyForRefund, applyOf, canAppeal, canGiveUp, comesBack, giveUp } from '../rules/refunds';
import { reviewIdFor } from '../rules/reviews';
import {
  activityForStaff,
  activityForUser,
  activityJoined,
  activityToJoin,
  purchaseOf,
} from '../rules/rights';
import { activityRow, communityRoleName, partnersOf, refundText, timeText } from '../rules/rows';

const { WAITING, TO_USE, USED, GIVEN_UP } = TicketState;
const { UNPAID, SETTLED, CANCELLED } = PurchaseState;
/** What a ticket shows that nobody has used. */
const { EXPIRED } = OrderStatus;
/** In this order a purchase whose tickets differ shows itself. */
const bestFirst: number[] = [UNPAID, WAITING, TO_USE, USED, EXPIRED, GIVEN_UP, CANCELLED];

const activityFor = ({ activityId }: { activityId: number }) => tables.activities.get({ activityId });

const stateOf = (ticket: Ticket, activity: Activity): number =>
  ticket.state === TO_USE && activity.activityFinishTime <= Date.now() ? EXPIRED : ticket.state;

/** The tickets of a purchase by their state. One that isn't settled has a state, but no tickets. */
function ticketsByState(purchase: Purchase): Map<number, Ticket[]> {
  if (purchase.state !== SETTLED) return new Map([[purchase.state, []]]);
  const activity = activityFor(purchase);
  const byState = new Map<number, Ticket[]>();
  for (const ticket of tables.tickets.where({ joinGroupId: purchase.joinGroupId })) {
    const state = stateOf(ticket, activity);
    byState.set(state, [...(byState.get(state) ?? []), ticket]);
  }
  return byState;
}

const statesOf = (purchase: Purchase) => {
  const states = [...ticketsByState(purchase).keys()];
  return states.sort((a, b) => bestFirst.indexOf(a) - bestFirst.indexOf(b));
};

// ── The folder

const tabStates: Record<number, number[]> = {
  [OrderType.USE]: [TO_USE],
  [OrderType.WAIT]: [WAITING],
  [OrderType.EXIT]: [GIVEN_UP],
  [OrderType.AHEAD]: [UNPAID, WAITING, TO_USE],
};

function appealStatusOf(tickets: Ticket[], activity: Activity): number {
  const paid = tickets.filter((row) => tables.money.has({ ticketRowId: row.rowId }));
  if (paid.length === 0) return AppealButtonStatus.EXPIRED;
  if (paid.some((row) => canGiveUp(row, activity))) return AppealButtonStatus.APPLY;
  const last = applyOf(...paid);
  if (last?.status === RefundStatus.WAITING) return AppealButtonStatus.AUDIT;
  if (paid.every((row) => paidCents(row) === 0)) return AppealButtonStatus.REFUNDED;
  if (paid.some((row) => canAppeal(row, activity))) return AppealButtonStatus.APPLY;
  return last?.status === RefundStatus.REJECTED ? AppealButtonStatus.REJECT : AppealButtonStatus.EXPIRED;
}

function folderRow(purchase: Purchase, state: number, user: User): TicketFolderOrder {
  const activity = activityFor(purchase);
  const group = groupOf(activity);
  const row = activityRow(activity, user.userId);
  const tickets = ticketsByState(purchase).get(state) ?? [];
  const boughtNum = tickets.length || purchase.number;
  const appealStatus = appealStatusOf(tickets, activity);
  const commentId = state === USED ? reviewIdFor(user.userId, activity) : 0;
  const { VIEW, CONTACT_CUSTOMER_SERVICE, EVALUATION } = CheckButtonStatus;
  const isReviewDue = commentId !== 0 && !tables.reviews.find({ commentId })?.commentStatus;
  const isRefused = appealStatus === AppealButtonStatus.REJECT;
  const ticketOrderButton = isReviewDue ? EVALUATION : isRefused ? CONTACT_CUSTOMER_SERVICE : VIEW;
  return {
    joinGroupId: purchase.joinGroupId,
    activityId: activity.activityId,
    activityName: row.activityName,
    activityPosterUrl: row.activityPosterUrl,
    activityTimeStr: row.activityTimeStr,
    activityMeetLocation: row.activityMeetLocation,
    activityStatus: row.activityStatus,
    activityCategory: group.activityCategory,
    communityName: row.communityName,
    membershipStatusStr: communityRoleName(user.userId, group.communityId),
    uniteActivity: row.uniteActivity,
    ticketOrderStatus: state,
    ticketOrderButton,
    appealStatus,
    waitRank: state === WAITING ? waitRankOf(purchase) : 0,
    ticketName: tables.ticketKinds.find({ ticketId: purchase.ticketId })?.ticketName ?? '',
    boughtNum,
    orderAmount: yuan(purchase.priceCents * boughtNum),
    commentId,
  };
}

// ── One order

/**
 * What the order page shows: the purchase that was opened, and below it all else that the user has bought for the
 * activity. One that waits, is unpaid or was cancelled stands alone.
 */
function together(purchase: Purchase): Purchase[] {
  const alone: number[] = [UNPAID, WAITING, CANCELLED];
  const isAlone = (row: Purchase) => statesOf(row).some((state) => alone.includes(state));
  if (isAlone(purchase)) return [purchase];
  const { userId, activityId } = purchase;
  const others = tables.purchases
    .where({ userId, activityId })
    .filter((row) => row !== purchase && !isAlone(row));
  return [purchase, ...others];
}

function buttonStatusOf(tickets: Ticket[], activity: Activity): number {
  const { NONE, GIVE_UP, APPLY, AUDIT, REJECT } = RefundButtonStatus;
  if (tickets.some((row) => canGiveUp(row, activity))) return GIVE_UP;
  if (tickets.some((row) => canAppeal(row, activity))) return APPLY;
  const status = applyOf(...tickets)?.status;
  if (status === RefundStatus.WAITING) return AUDIT;
  return status === RefundStatus.REJECTED ? REJECT : NONE;
}

function extInfo(purchase: Purchase, tickets: Ticket[]): OrderExtInfo {
  const activity = activityFor(purchase);
  const apply = applyOf(...tickets);
  const isPaidBack =
    tickets.length > 0 &&
    tickets.every((row) => tables.money.has({ ticketRowId: row.rowId }) && paidCents(row) === 0);
  const number = tickets.length || purchase.number;
  return {
    orderId: purchase.orderId,
    joinGroupId: purchase.joinGroupId,
    createTimeStr: instantText(purchase.createOrderDate),
    payTimeStr: purchase.settledAt ? instantText(purchase.settledAt) : '',
    activityRefundTypeStr: refundText(groupOf(activity)),
    orderAmount: yuan(purchase.priceCents * number),
    ticketNum: number,
    buttonStatus: buttonStatusOf(tickets, activity),
    refundStatusStr: isPaidBack ? '已退款' : (['退款申请中', '', '退款被拒绝'][apply?.status ?? 1] ?? ''),
    membershipStatusStr: orderStatusTexts[statesOf(purchase)[0] ?? 0] ?? '',
    waitRank: waitRankOf(purchase),
    appealReason: apply?.reason,
    refuseReason: apply?.status ? apply.answer : undefined,
  };
}

/** Nobody pays for a day or a place that they haven't read of. */
function refuseIfMoved(activity: Activity, read: ReadSession) {
  const { activityMeetTime, activityFinishTime, activityMeetLocation } = activity;
  const isSame = (now: unknown, then: unknown) => then === undefined || then === now;
  refuseIf(
    !isSame(activityMeetTime, read.activityMeetTime) || !isSame(activityFinishTime, read.activityFinishTime),
    `活动时间已改为${timeText(activity)}，请确认后再报名`,
  );
  refuseIf(
    !isSame(activityMeetLocation, read.activityMeetLocation),
    `活动地点已改为${activityMeetLocation}，请确认后再报名`,
  );
}

/** The first answer of a sign-up form that can't be taken. */
function wrongAnswer(asked: CustomQuestion[], given: CustomQuestion[]) {
  for (const question of asked) {
    const { id, type, title } = question;
    // What was asked otherwise is no answer to this: the organiser may have changed the form meanwhile.
    const answer = given.find((known) => known.id === id && known.type === type && known.title === title);
    if (!answer) return { questionId: id, msg: `报名信息有更新，请填写${title}` };
    const offered = question.option.map(({ content }) => content);
    const option = hasOptions(question)
      ? answer.option.filter(({ content }) => offered.includes(content))
      : answer.option;
    const fault = answerFault({ type, option });
    if (fault) return { questionId: id, msg: `${title}：${fault}` };
  }
  return undefined;
}

/** The parameters with which the phone asks for the payment. */
const paymentOf = (prepayid: string) => ({
  appid: 'wx0000000000000000',
  partnerid: '1900000001',
  prepayid,
  noncestr: prepayid.slice(-16),
  timestamp: String(Math.floor(Date.now() / 1000)),
  package: 'Sign=WXPay',
  sign: 'local',
});

export const orders: Handlers<
  | 'createTicketOrder'
  | 'geetOrderInfo'
  | 'getActivityCustomQuestion'
  | 'getActivityCustomQuestionByMp'
  | 'joinActivity'
  | 'afterClientPay'
  | 'getPayResult'
  | 'cancelOrder'
  | 'myTicketFolder'
  | 'orderStatusTabList'
  | 'ticketOrderInfo'
  | 'getGroupTicketStatusList'
  | 'canRefund'
  | 'refundTicket'
  | 'applyRefund'
  | 'quitWaiting'
  | 'getInspectTicketStep'
  | 'getConditionApproveIsRefund'
  | 'getHistoryInfo'
  | 'submitReturnCost'
  | 'getActivityInsuranceInfo'
  | 'handleActivityFreeUserApply'
> = {
  createTicketOrder(
    caller,
    { activityId, ticketId, ticketNum, ticketPrice, isWaitUser, ticketCode, invitedByCommunityId, ...read },
  ) {
    const activity = activityToJoin(caller, activityId);
    const kind = tables.ticketKinds.find({ ticketId, activityId: activity.activityId });
    if (!kind) throw new Refusal('请选择票种');
    refuseIfMoved(activity, read);
    const price = yuan(kind.priceCents);
    refuseIf(ticketPrice !== undefined && ticketPrice !== price, `票价已改为¥${price}，请确认后再报名`);
    const { communityId, groupId } = groupOf(activity);
    const partner = partnersOf({ groupId }).find((known) => known.communityId === invitedByCommunityId);
    const { joinGroupId, number, priceCents } = order(caller.user, {
      kind,
      activity,
      number: ticketNum,
      isWaitUser,
      ticketCode,
      invitedByCommunityId: partner?.communityId ?? communityId,
    });
    return { joinGroupId, orderTicketNum: number, orderTotalAmount: yuan(number * priceCents) };
  },
  geetOrderInfo(caller, { joinGroupId }) {
    const { orderId, createOrderDate, ticketId } = purchaseOf(caller, joinGroupId);
    const ticketName = tables.ticketKinds.find({ ticketId })?.ticketName ?? '';
    return { orderId, createOrderDate, createOrderDateStr: instantText(createOrderDate), ticketName };
  },
  getActivityCustomQuestion: (caller, { activityId }) =>
    groupOf(activityForUser(caller, activityId)).customQuestions,
  getActivityCustomQuestionByMp: (caller, { groupId }) => purchaseOf(caller, groupId).answers,

  joinActivity(caller, { joinGroupId, customQuestionParam, payChannelCode, ...read }) {
    const purchase = purchaseOf(caller, joinGroupId);
    if (purchase.state === CANCELLED) {
      refuseOver(activityFor(purchase));
      throw new Refusal('订单已取消，请重新报名');
    }
    // The phone may not have heard the first answer.
    if (purchase.state !== UNPAID) return { isPassVerify: true };
    refuseIf(Date.now() > purchase.createOrderDate + PAY_MS, '订单已超时取消，请重新报名');
    const activity = activityToJoin(caller, purchase.activityId);
    refuseIfMoved(activity, read);
    const wrong = wrongAnswer(groupOf(activity).customQuestions, customQuestionParam);
    if (wrong)
      return { isPassVerify: false, customQuestionErrorMsg: wrong.msg, questionId: wrong.questionId };
    tables.purchases.change(purchase, { answers: customQuestionParam });
    refuseIf(payChannelCode < 0 && !settings.hasControlCalls, '请选择支付方式');
    if (purchase.priceCents > 0 && payChannelCode >= 0)
      return { isPassVerify: true, ...paymentOf(openPayment(purchase)) };
    settle(purchase);
    return { isPassVerify: true };
  },
  // The phone's word is no proof of a payment: the payment platform's own notice settles an order.
  afterClientPay: () => undefined,
  getPayResult({ user }, { orderId }) {
    const purchase = tables.purchases.find({ orderId: orderId ?? '', userId: user.userId });
    if (!purchase || purchase.state === UNPAID) throw new Refusal('支付结果确认中，请稍后');
    return payResultOf(purchase);
  },
  cancelOrder(caller, { joinGroupId }) {
    const purchase = purchaseOf(caller, joinGroupId);
    // Its time may have run out meanwhile.
    if (purchase.state !== CANCELLED) cancel(purchase);
  },

  myTicketFolder({ user }, { ticketFolderTab, ...page }) {
    const wanted = tabStates[ticketFolderTab ?? OrderType.ALL];
    const rows = tables.purchases
      .where({ userId: user.userId })
      .toReversed()
      .flatMap((purchase) => {
        const states = statesOf(purchase);
        const shown = wanted ? states.filter((state) => wanted.includes(state)) : states;
        return shown.slice(0, 1).map((state) => ({ purchase, state }));
      });
    const beginOf = ({ purchase }: (typeof rows)[number]) => activityFor(purchase).activityMeetTime;
    if (ticketFolderTab === OrderType.AHEAD) rows.sort((a, b) => beginOf(a) - beginOf(b));
    return paged(rows, page).map(({ purchase, state }) => folderRow(purchase, state, user));
  },
  orderStatusTabList(caller, { joinGroupId, ticketFolderTab }) {
    const purchase = purchaseOf(caller, joinGroupId);
    const held = new Set(together(purchase).flatMap(statesOf));
    const own = statesOf(purchase);
    const wanted = tabStates[ticketFolderTab ?? OrderType.ALL];
    const first = own.find((state) => wanted?.includes(state)) ?? own[0] ?? UNPAID;
    const rest = bestFirst.filter((state) => held.has(state) && state !== first);
    const isConditional = groupOf(activityFor(purchase)).activityCategory === FeeMode.CONDITIONAL;
    // There only the first tab is shown, and the task belongs to a ticket that still counts.
    const codes = isConditional ? bestFirst.filter((state) => held.has(state)) : [first, ...rest];
    return codes.map((code) => ({ code, msg: orderStatusTexts[code] ?? '' }));
  },
  ticketOrderInfo(caller, { joinGroupId, tabCode: sentCode }) {
    const tabCode = sentCode ?? TO_USE;
    const { user } = caller;
    const purchase = purchaseOf(caller, joinGroupId);
    const activity = activityFor(purchase);
    const group = groupOf(activity);
    const { uniteActivity, isMultiple, ...row } = activityRow(activity, user.userId);
    const detailList = together(purchase).flatMap((known): TicketOrderDetail[] => {
      const byState = ticketsByState(known);
      const inState = byState.get(tabCode);
      if (!inState) return [];
      // A ticket that is checked in stays beside those that still wait for it.
      const used = (tabCode === TO_USE && byState.get(USED)) || [];
      const tickets = [...used, ...inState].sort((a, b) => a.rowId - b.rowId);
      const codes = tickets.map((ticket) => ({
        ticketNumber: ticket.ticketNumber,
        qrCodeStr: ticket.qrCodeStr,
        ticketCodeStatus: stateOf(ticket, activity),
      }));
      // Whoever waits has no ticket yet.
      const ticketList = tabCode === WAITING ? undefined : codes;
      return [{ extInfo: extInfo(known, tickets), ticketList }];
    });
    return {
      activityInfo: {
        ...row,
        uniteActivity,
        isMultiple: Number(isMultiple),
        activityTime: row.activityTimeStr,
        activityType: Number(group.activityType),
        memberShipStatusId: 0,
        collectionName: '',
        toppingStatus: Number(row.toppingStatus),
        enablePurchaseInsurance: group.enablePurchaseInsurance,
      },
      detailList,
      extraInfo: { hasRegistrationForm: group.customQuestions.length > 0, taskDeadline: TASK_HOURS },
      insuranceVO: insuranceOf(purchase),
    };
  },

  getGroupTicketStatusList(caller, { joinGroupId, tabCode }) {
    const purchase = purchaseOf(caller, joinGroupId);
    const activity = activityFor(purchase);
    const tickets = ticketsByState(purchase).get(tabCode ?? TO_USE) ?? [];
    // One ticket that must be applied for turns the whole sheet into an application.
    const isGivingUp = tickets.some((ticket) => canGiveUp(ticket, activity));
    return tickets.map((ticket) => {
      const apply = applyOf(ticket);
      const isPaidBack = tables.money.has({ ticketRowId: ticket.rowId }) && paidCents(ticket) === 0;
      return {
        rowId: ticket.rowId,
        ticketNumber: ticket.ticketNumber,
        canRefund: isGivingUp && canGiveUp(ticket, activity),
        canApply: !isGivingUp && canAppeal(ticket, activity),
        refundStatusStr: isPaidBack ? '已退款' : apply?.status === RefundStatus.WAITING ? '退款申请中' : '',
      };
    });
  },
  canRefund(caller, { activityId }) {
    const activity = activityJoined(caller, activityId);
    const { userId } = caller.user;
    const held = tables.tickets.where({ userId, activityId: activity.activityId, state: TO_USE });
    return held.every((ticket) => comesBack(ticket, activity));
  },
  refundTicket(caller, { activityId, ticketRowIds }) {
    giveUp(caller.user, activityJoined(caller, activityId), ticketRowIds);
  },
  applyRefund(caller, { activityId, ticketRowIds, reason }) {
    const activity = activityJoined(caller, activityId);
    const id = applyForRefund(caller.user, activity, ticketRowIds, reason);
    const { communityId, activityName } = groupOf(activity);
    if (id) tellOfApplication(staffOf(communityId), 'refund', id, activityName);
  },
  quitWaiting: ({ user }, { activityId }) => quitQueue(user.userId, activityId ?? 0),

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
      contentImg: last?.contentImg ?? [],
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
    const tickets = tables.tickets.where({ userId: user.userId, activityId: activityId ?? 0 });
    const isPaidBack = tickets.some(
      (row) => tables.money.has({ ticketRowId: row.rowId }) && paidCents(row) === 0 && row.state === USED,
    );
    return isPaidBack && task?.status !== TaskResult.PAID_BACK;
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
      contentImg,
      reason,
    }));
  },
  submitReturnCost(caller, { activityId, contentWord, contentImg }) {
    const activity = activityJoined(caller, activityId);
    const pictures = (contentImg ?? []).filter(Boolean);
    const rowId = answerTask(caller.user, activity.activityId, contentWord ?? '', pictures);
    const { communityId, activityName } = groupOf(activity);
    tellOfApplication(staffOf(communityId), 'task', rowId, activityName);
  },
  getActivityInsuranceInfo: (caller, { joinGroupId }) => insuranceOf(purchaseOf(caller, joinGroupId)),

  handleActivityFreeUserApply(caller, { ticketId, handleAction }) {
    const { user } = caller;
    const kind = tables.ticketKinds.find({ ticketId });
    const invite = tables.freeInvites.find({
      ticketId,
      userId: user.userId,
      messageStatus: ApplyStatus.PENDING,
    });
    if (!kind || !invite) throw new Refusal('该邀请已处理');
    tables.freeInvites.change(invite, {
      messageStatus: handleAction ? ApplyStatus.AGREED : ApplyStatus.REFUSED,
    });
    if (handleAction) giveFreePlace(kind, user, activityToJoin(caller, kind.activityId));
  },
};

/** The offer of an insurance, and its parts in the insurer's own form. */
function insuranceOf(purchase: Purchase) {
  const activity = activityFor(purchase);
  const offer = insuranceOffered(groupOf(activity));
  const buyer = tables.users.get({ userId: purchase.userId });
  const isInTime = Date.now() <= activity.activityMeetTime - HOUR_MS;
  const hasPlace = tables.tickets.has({ joinGroupId: purchase.joinGroupId, state: TO_USE });
  return {
    insuranceVO: {
      insuranceCode: `FL-${offer.insuranceId}-${offer.insuranceActivityTypeId}`,
      description: offer.insuranceIntroduce.replaceAll('，', '_'),
      insurancePrice: offer.insurancePrice,
    },
    boughtInsuranceNum: purchase.boughtInsuranceNum,
    canBuyInsurance: groupOf(activity).enablePurchaseInsurance && hasPlace && isInTime,
    holder: { name: buyer.realName || buyer.userNick, mobile: buyer.mobilePhone },
    insureds: [{ name: buyer.realName || buyer.userNick }],
    order: { orderId: purchase.orderId },
    remark: { joinGroupId: purchase.joinGroupId },
  };
}
