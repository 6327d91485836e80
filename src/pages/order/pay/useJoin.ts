import { StackActions, useNavigation, useRoute } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { useEffect, useRef, useState } from 'react';
import type { ModalSheetHandle } from '@/components/overlays/ModalSheet';
import { useRequest } from '@/components/overlays/useRequest';
import { useToast } from '@/fe-design/toast/useToast';
import { useSocket } from '@/hooks/useSocket';
import { onceDrawn } from '@/hooks/useWhenDrawn';
import { useThisPage } from '@/navigation/useThisPage';
import { wechat } from '@/platform/wechat';
import type { PaymentFailure } from '@/platform/wechat/types';
import { apiCatalogue, isOk } from '@/services/api';
import { simulatedPayment } from '@/services/config';
import { unsent } from '@/services/storage/unsent';
import { type CustomQuestion, FeeMode, type JoinActivityReply, type PayResult } from '@/shared/api/types';
import type { Params } from '../ActivityPayInfo';
import { emitUpdateOrderList } from '../orderEvents';
import type { useService } from './useService';

/** A result that no frame has brought by then is asked for, until it comes. */
const POLL_MS = 15_000;
const CANCELLED = -2;

const isGood = ({ code }: PayResult) => code === 'SUCCESS';
/** 1 signed up, 2 failed, 3 on the waiting list, 4 not even there. */
const outcomeOf = (result: PayResult) => (isGood(result) ? 1 : 2) + (result.isWaitUser ? 2 : 0);

/** The way from the answers to the result: the sign-up, the payment, and whichever word of its end comes first. */
export function useJoin(service: ReturnType<typeof useService>) {
  const { isLoading, isLoaded, load, renew, submit, scrollToError, orderInfo, activityInfo } = service;
  const navigation = useNavigation();
  const dispatch = useThisPage();
  const { params } = useRoute() as { params: Params };
  const { activityId, joinGroupId, orderTicketNum, orderTotalAmount } = params;
  const { toast, toastWarn, toastError } = useToast();
  const { request } = useRequest();
  const pay = useRef<ModalSheetHandle>(null);
  const [isPaying, setIsPaying] = useState(false);
  /** A result has been taken, or the page has closed: whatever else comes is late. */
  const isOver = useRef(false);
  /** The order's time ran out during a payment. */
  const isOverdue = useRef(false);
  /** Set once a result has to come. */
  const poll = useRef<ReturnType<typeof setTimeout>>(undefined);
  const answers = useRef<CustomQuestion[]>([]);
  const isFree = activityInfo.activityPaymentType === FeeMode.FREE;

  useEffect(() => {
    isOver.current = false;
    return () => {
      isOver.current = true;
      clearTimeout(poll.current);
    };
  }, []);

  const finish = (result: PayResult) => {
    if (isOver.current) return;
    isOver.current = true;
    clearTimeout(poll.current);
    setIsPaying(false);
    if (isGood(result)) unsent.forget('signUp', activityId);
    emitUpdateOrderList();
    dispatch(
      StackActions.replace('ActivityPayResult', {
        type: outcomeOf(result),
        waitRank: result.waitRank ?? 0,
        activityId,
        activityPaymentType: activityInfo.activityPaymentType,
        joinGroupId,
      }),
    );
  };

  const leave = () => {
    isOver.current = true;
    dispatch(StackActions.pop());
  };

  const askResult = useMemoizedFn(async ({ isRefused = false } = {}) => {
    if (isOver.current || !orderInfo) return;
    const reply = await apiCatalogue.getPayResult({ orderId: orderInfo.orderId });
    if (isOver.current) return;
    if (!isOk(reply)) return poll.current && waitForResult();
    // An order that was cancelled is no failed sign-up. The page below makes a new one.
    if (poll.current || isGood(reply.data)) finish(reply.data);
    else if (isRefused) {
      emitUpdateOrderList();
      leave();
    }
  });
  const waitForResult = () => {
    clearTimeout(poll.current);
    poll.current = setTimeout(askResult, POLL_MS);
  };

  useSocket<PayResult>({
    type: ['TYPE_PAY_RESULT'],
    onmessage: ({ msgId, msgData }) => {
      if (orderInfo && String(msgId) === String(orderInfo.orderId) && msgData) finish(msgData);
    },
    // While the user pays in WeChat, the app is in the background and may lose its connection, and the frame with it.
    onreconnection: () => void askResult(),
  });

  const leaveOverdue = () => {
    if (isOver.current) return;
    toast('该订单待支付超时已取消');
    // The countdown ends up to a second before the order does.
    setTimeout(emitUpdateOrderList, 2000);
    leave();
  };
  /** While a payment runs, its end decides. */
  const handleTimeout = useMemoizedFn(() => {
    if (isPaying) isOverdue.current = true;
    else leaveOverdue();
  });

  const payByWeChat = async (parameters: JoinActivityReply) => {
    setIsPaying(true);
    const failure = await wechat.wxPay({ ...parameters }).then(
      () => undefined,
      (error: PaymentFailure) => error ?? {},
    );
    if (isOver.current) return;
    if (!failure) {
      waitForResult();
      const orderId = orderInfo?.orderId ?? '';
      void apiCatalogue.afterClientPay({ activityId, isCombine: orderTicketNum > 1, orderId });
      return;
    }
    setIsPaying(false);
    if (isOverdue.current) return leaveOverdue();
    // The same page, which keeps the answers.
    navigation.navigate('ActivityPayInfo', { ...params, ticketName: '', waitingPay: true });
    toastWarn(failure.code === CANCELLED ? '取消支付' : '支付失败');
  };

  const join = useMemoizedFn(async (payType?: string) => {
    const isByWeChat = payType === 'weixinpay';
    const hasToPay = isByWeChat && !simulatedPayment;
    const channel = isByWeChat && orderTicketNum > 1 ? 2 : 1;
    const { activityMeetTime, activityFinishTime, activityMeetLocation } = activityInfo;
    const reply = await request(() =>
      apiCatalogue.joinActivity({
        activityId,
        buyTicketNum: orderTicketNum,
        customQuestionParam: answers.current,
        joinGroupId,
        orderId: orderInfo?.orderId,
        totalMoneyYuan: orderTotalAmount,
        payChannelCode: isByWeChat && !hasToPay ? -channel : channel,
        activityMeetTime,
        activityFinishTime,
        activityMeetLocation,
      }),
    );
    if (isOver.current) return;
    if (!reply) {
      // The organiser may have moved the session since the page was opened.
      void renew();
      return askResult({ isRefused: true });
    }
    const { isPassVerify, customQuestionErrorMsg = '', questionId, prepayid } = reply.data;
    if (!isPassVerify) {
      toastError(customQuestionErrorMsg);
      // The question may be a new one.
      await renew();
      if (typeof questionId === 'number') onceDrawn(() => scrollToError(questionId));
    } else if (hasToPay && prepayid) await payByWeChat(reply.data);
    // The answer to an earlier try got lost, so that nothing is left to pay; or the user has waited already.
    else if (hasToPay || poll.current) await askResult();
    else waitForResult();
  });

  /** What "确认报名" and "立即支付" do. */
  const confirm = useMemoizedFn(() => {
    if (!isLoaded) return void load({ isAsked: true });
    const accepted = submit();
    if (!accepted || isOver.current) return;
    answers.current = accepted;
    if (isFree) void join();
    else pay.current?.open();
  });

  return { pay, isBusy: isLoading, isPaying, confirm, join, askResult, handleTimeout };
}
