import { ApplyStatus, type CustomQuestion, PAY_MS, type ReadSession } from '../../src/shared/api/types';
import { answerFault, hasOptions } from '../../src/shared/signUpFormRules';
import type { Handlers } from '../base/caller';
import { Refusal, refuseIf } from '../base/refusal';
import { settings } from '../base/settings';
import { groupOf, tables } from '../base/store';
import { type Activity, PurchaseState } from '../base/tables';
import { instantText } from '../base/times';
import { absolute, withoutHost } from '../base/urls';
import { offerStateOf } from '../rules/freeMembers';
import { yuan } from '../rules/money';
import { tellColleagues } from '../rules/notify';
import { giveFreePlace, openPayment, order, payResultOf, settle } from '../rules/orders';
import { refuseOver } from '../rules/places';
import { cancel, quitQueue } from '../rules/queue';
import { activityForUser, activityToJoin, purchaseOf } from '../rules/rights';
import { partnersOf, timeText } from '../rules/rows';
import { withPictures } from '../rules/signUps';

const { UNPAID, CANCELLED } = PurchaseState;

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

/** Signing up, paying, and leaving before there is a ticket. */
export const orders: Handlers<
  | 'createTicketOrder'
  | 'geetOrderInfo'
  | 'getActivityCustomQuestion'
  | 'getActivityCustomQuestionByMp'
  | 'joinActivity'
  | 'afterClientPay'
  | 'getPayResult'
  | 'cancelOrder'
  | 'quitWaiting'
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
  getActivityCustomQuestionByMp: (caller, { groupId }) =>
    withPictures(purchaseOf(caller, groupId).answers, absolute),

  joinActivity(caller, { joinGroupId, customQuestionParam, payChannelCode, ...read }) {
    const purchase = purchaseOf(caller, joinGroupId);
    if (purchase.state === CANCELLED) {
      refuseOver(tables.activities.get({ activityId: purchase.activityId }));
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
    tables.purchases.change(purchase, { answers: withPictures(customQuestionParam, withoutHost) });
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
  quitWaiting: ({ user }, { activityId, joinGroupId }) =>
    quitQueue(user.userId, activityId ?? 0, joinGroupId),

  handleActivityFreeUserApply(caller, { ticketId, handleAction }) {
    const { user } = caller;
    const kind = tables.ticketKinds.find({ ticketId });
    const invite = tables.freeInvites.find({
      ticketId,
      userId: user.userId,
      messageStatus: ApplyStatus.PENDING,
    });
    if (!kind || !invite) throw new Refusal('该邀请已处理');
    refuseIf(handleAction && offerStateOf(invite) === ApplyStatus.INVALID, '该邀请已失效');
    tables.freeInvites.change(invite, {
      messageStatus: handleAction ? ApplyStatus.AGREED : ApplyStatus.REFUSED,
    });
    if (handleAction) giveFreePlace(kind, user, activityToJoin(caller, kind.activityId));
    else tellColleagues(groupOf(tables.activities.get({ activityId: kind.activityId })).communityId);
  },
};
