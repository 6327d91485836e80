/*
 * Joins the order from `useOrder` with the state of its deposit task. The step and the answer come
 * from the server; a socket message or a submission moves the step ahead at once, and a later
 * reply sets it to what the server says. What the user writes lives in `stepResult` and is kept as
 * a draft for the activity, which fills the form when the hook starts again.
 */
import { useMemoizedFn } from 'ahooks';
import { useEffect, useState } from 'react';
import type { PickedMedia } from '@/components/media/MediaPicker/types';
import { useStoredPictures } from '@/components/media/useStoredPictures';
import { useRequest } from '@/components/overlays/useRequest';
import { useSocket } from '@/hooks/useSocket';
import { apiCatalogue, isOk } from '@/services/api';
import { unsent } from '@/services/storage/unsent';
import type { InspectTicketStep } from '@/shared/api/types';
import { emitUpdateOrderList } from '../orderEvents';
import { type OrderSimple, useOrder } from '../useOrder';

/** What the participant of a conditional deposit has to do, counted from 1. */
export enum Step {
  CHECK_IN = 1,
  ANSWER = 2,
  REVIEW = 3,
  DONE = 4,
}

/**
 * Stands in until the first reply, with a kept draft laid over it.
 */
const firstStep: InspectTicketStep = {
  rowId: 0,
  activityId: 0,
  userId: 0,
  step: 0,
  committedNum: 0,
  contentWord: '',
  contentImg: [],
  status: 0,
  feedReason: '',
  ticketNumber: '',
  preChargeQuestion: '',
  buttonShow: 1,
  maxTimes: 2,
};

/** An order with a conditional deposit: the order itself, and the task that brings the deposit back. */
export function usePreCharge(opened: OrderSimple) {
  const { activityId, joinGroupId } = opened;
  const storePictures = useStoredPictures();
  const { request, isBusy } = useRequest();
  const [stepIndex, setStepIndex] = useState<number>(Step.CHECK_IN);
  const [stepResult, setStepResult] = useState(() => ({ ...firstStep, ...unsent.of('task', activityId) }));
  const [hadRefund, setHadRefund] = useState(false);

  const handleGetStep = useMemoizedFn(async () => {
    const reply = await apiCatalogue.getInspectTicketStep({ activityId });
    if (!isOk(reply)) return;
    // Works on the state at the time of the reply, so text typed while the request ran is seen.
    setStepResult((known) => {
      // The user may still be writing the same answer.
      const isSame = known.committedNum === reply.data.committedNum;
      // With `committedNum` 1 on both sides the local text and pictures stay. If the server
      // already says 2, that answer has been handed in and its own content replaces them.
      const { contentWord, contentImg } = isSame ? known : reply.data;
      return { ...reply.data, contentWord, contentImg };
    });
    // The server counts from 0: its step 1 is ANSWER here.
    setStepIndex(reply.data.step + 1);
  });
  const getConditionApproveIsRefund = useMemoizedFn(async () => {
    const reply = await apiCatalogue.getConditionApproveIsRefund({ activityId, joinGroupId });
    if (isOk(reply)) setHadRefund(reply.data);
  });

  const order = useOrder(opened, {
    hasTabs: false,
    loadMore() {
      void handleGetStep();
      void getConditionApproveIsRefund();
    },
  });

  useSocket({
    type: ['TYPE_CHECK_TICKET'],
    // The order list is told of every such message, but the step moves on only when `msgData` is
    // truthy.
    onmessage: ({ msgData }) => {
      emitUpdateOrderList();
      if (msgData) setStepIndex(Step.ANSWER);
    },
    // A message sent while the connection was down may have been missed, so the step is asked for
    // again.
    onreconnection: () => void handleGetStep(),
  });

  const { committedNum, contentWord, contentImg } = stepResult;
  useEffect(
    () => unsent.keep('task', activityId, { committedNum, contentWord, contentImg }),
    [activityId, committedNum, contentWord, contentImg],
  );

  // Returning the known object for equal text lets React skip the update.
  const handleTextChange = useMemoizedFn((contentWord: string) =>
    setStepResult((known) => (known.contentWord === contentWord ? known : { ...known, contentWord })),
  );

  const onChoose = useMemoizedFn(async (pictures: PickedMedia[]) => {
    // Storing takes time, so the state is changed afterwards and just in `contentImg`; text typed
    // meanwhile survives.
    const contentImg = await storePictures(pictures);
    setStepResult((known) => ({ ...known, contentImg }));
  });

  const handleSubmit = useMemoizedFn(async () => {
    const answer = { activityId, contentWord, contentImg };
    if (await request(() => apiCatalogue.submitReturnCost(answer))) setStepIndex(Step.REVIEW);
    // It may have arrived although no reply came.
    void handleGetStep();
  });

  return {
    ...order,
    stepIndex,
    stepResult,
    hadRefund,
    isSubmitting: isBusy,
    handleTextChange,
    onChoose,
    handleSubmit,
  };
}

export type PreCharge = ReturnType<typeof usePreCharge>;
