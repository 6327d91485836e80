import {
  AppealButtonStatus,
  CheckButtonStatus,
  FeeMode,
  type OrderExtInfo,
  OrderStatus,
  OrderType,
  orderStatusTexts,
  RefundButtonStatus,
  RefundStatus,
  TASK_HOURS,
  type TicketFolderOrder,
  type TicketOrderDetail,
} from '../../src/shared/api/types';
import type { Handlers } from '../base/caller';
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
import { insuranceOffered } from '../rules/insurance';
import { isPaidBack, yuan } from '../rules/money';
import { staffOf, tellOfApplication } from '../rules/notify';
import { waitRankOf } from '../rules/queue';
import { applyForRefund, applyOf, canAppeal, canGiveUp, giveUp, isLost } from '../rules/refunds';
import { reviewIdFor } from '../rules/reviews';
import { activityJoined, purchaseOf } from '../rules/rights';
import { activityRow, communityRoleName, refundText } from '../rules/rows';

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
  if (paid.every(isPaidBack)) return AppealButtonStatus.REFUNDED;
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

const IN_REVIEW = '退款申请中';
const applyTexts: Record<number, string> = {
  [RefundStatus.WAITING]: IN_REVIEW,
  [RefundStatus.REJECTED]: '退款被拒绝',
};

function extInfo(purchase: Purchase, tickets: Ticket[]): OrderExtInfo {
  const activity = activityFor(purchase);
  const apply = applyOf(...tickets);
  const hasAllBack = tickets.length > 0 && tickets.every(isPaidBack);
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
    refundStatusStr: hasAllBack ? '已退款' : (applyTexts[apply?.status ?? RefundStatus.AGREEED] ?? ''),
    membershipStatusStr: orderStatusTexts[statesOf(purchase)[0] ?? 0] ?? '',
    waitRank: waitRankOf(purchase),
    appealReason: apply?.reason,
    refuseReason: apply?.status ? apply.answer : undefined,
  };
}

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

/** What somebody has signed up for, and how they give it back. */
export const ticketFolder: Handlers<
  | 'myTicketFolder'
  | 'orderStatusTabList'
  | 'ticketOrderInfo'
  | 'getGroupTicketStatusList'
  | 'canRefund'
  | 'refundTicket'
  | 'applyRefund'
  | 'getActivityInsuranceInfo'
> = {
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
      const isAsked = applyOf(ticket)?.status === RefundStatus.WAITING;
      return {
        rowId: ticket.rowId,
        ticketNumber: ticket.ticketNumber,
        canRefund: isGivingUp && canGiveUp(ticket, activity),
        canApply: !isGivingUp && canAppeal(ticket, activity),
        refundStatusStr: isPaidBack(ticket) ? '已退款' : isAsked ? IN_REVIEW : '',
      };
    });
  },
  canRefund(caller, { activityId, joinGroupId }) {
    const activity = activityJoined(caller, activityId);
    const { userId } = caller.user;
    const held = tables.tickets.where({ userId, activityId: activity.activityId, state: TO_USE });
    // Each order has a rule of its own: one was made before the day moved, another got its place from the queue.
    const meant = joinGroupId ? held.filter((ticket) => ticket.joinGroupId === joinGroupId) : held;
    return !meant.some((ticket) => isLost(ticket, activity));
  },
  refundTicket(caller, { activityId, ticketRowIds, expectsMoney }) {
    giveUp(caller.user, activityJoined(caller, activityId), ticketRowIds, expectsMoney);
  },
  applyRefund(caller, { activityId, ticketRowIds, reason }) {
    const activity = activityJoined(caller, activityId);
    const id = applyForRefund(caller.user, activity, ticketRowIds, reason);
    const { communityId, activityName } = groupOf(activity);
    if (id) tellOfApplication(staffOf(communityId), 'refund', id, activityName);
  },
  getActivityInsuranceInfo: (caller, { joinGroupId }) => insuranceOf(purchaseOf(caller, joinGroupId)),
};
