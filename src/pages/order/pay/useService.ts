import { useMemoizedFn, useUnmountedRef } from 'ahooks';
import { useEffect, useState } from 'react';
import { useErrorHints } from '@/components/form/answers/useErrorHints';
import type { PickedMedia } from '@/components/media/MediaPicker/types';
import { useStoredPictures } from '@/components/media/useStoredPictures';
import { useToast } from '@/fe-design/toast/useToast';
import { apiCatalogue, isOk, reasonOf } from '@/services/api';
import { unsent } from '@/services/storage/unsent';
import type { ActivityDetailInfo, ApiResult, CustomQuestion, OrderIdInfo } from '@/shared/api/types';
import { answerFault } from '@/shared/signUpFormRules';
import { type AnswerChange, answered, asLoaded, refilled } from './answers';

/** What the sign-up page has loaded, and the answers that the user gives on it. */
export function useService({ activityId, joinGroupId }: { activityId: number; joinGroupId: string }) {
  const { toastError } = useToast();
  const storePictures = useStoredPictures();
  const isGone = useUnmountedRef();
  const [customQuestions, setCustomQuestions] = useState<CustomQuestion[]>([]);
  const [hasForm, setHasForm] = useState(false);
  const [isLoading, setIsLoading] = useState(true);
  const [orderInfo, setOrderInfo] = useState<OrderIdInfo>();
  const [activityInfo, setActivityInfo] = useState<Partial<ActivityDetailInfo>>({});
  /** By the question: the organiser may add another one above it. */
  const { ScrollViewRef, setHintRef, mark } = useErrorHints<CustomQuestion['id']>();

  const isLoaded = !!activityInfo.activityId && hasForm && !!orderInfo;
  /** Asks for what hasn't come yet. Whoever has tapped for it also hears when nothing comes. */
  const load = useMemoizedFn(async ({ isAsked = false } = {}) => {
    const tell = (reply?: ApiResult<unknown>) => {
      if (!isGone.current && (reply || isAsked)) toastError(reasonOf(reply));
    };
    setIsLoading(true);
    await Promise.all([
      activityInfo.activityId ||
        apiCatalogue.getActivityInfo({ activityId }).then((reply) => {
          if (isOk(reply)) setActivityInfo(reply.data);
          else if (isAsked) tell(reply);
        }),
      hasForm ||
        apiCatalogue.getActivityCustomQuestion({ activityId }).then((reply) => {
          if (!isOk(reply)) return tell(reply);
          setCustomQuestions(refilled(reply.data ?? [], unsent.of('signUp', activityId)).map(asLoaded));
          setHasForm(true);
        }),
      orderInfo ||
        apiCatalogue.geetOrderInfo({ joinGroupId }).then((reply) => {
          if (isOk(reply)) setOrderInfo(reply.data);
          else tell(reply);
        }),
    ]);
    setIsLoading(false);
  });
  /** Shows what the organiser has changed meanwhile. Answers stay with their questions. */
  const renew = useMemoizedFn(async () => {
    const [activity, form] = await Promise.all([
      apiCatalogue.getActivityInfo({ activityId }),
      apiCatalogue.getActivityCustomQuestion({ activityId }),
    ]);
    if (isOk(activity)) setActivityInfo(activity.data);
    if (isOk(form)) setCustomQuestions((known) => refilled(form.data ?? [], known));
  });
  useEffect(() => void load(), [load]);

  // Whoever comes back after a reload, or with a new order, doesn't fill in the form again.
  useEffect(() => {
    if (customQuestions.length > 0) unsent.keep('signUp', activityId, customQuestions);
  }, [activityId, customQuestions]);

  const updateCustomQuestion = useMemoizedFn((questionId: CustomQuestion['id'], change: AnswerChange) =>
    setCustomQuestions((known) =>
      known.map((question) => (question.id === questionId ? answered(question, change) : question)),
    ),
  );
  /** Stored at once, they outlast a reload as the other answers do. */
  const choosePictures = useMemoizedFn(async (questionId: CustomQuestion['id'], pictures: PickedMedia[]) =>
    updateCustomQuestion(questionId, { images: await storePictures(pictures) }),
  );
  const scrollToError = useMemoizedFn((questionId: number) => void mark([questionId]));

  /** The answers as they can be sent, or nothing when something about them is wrong. */
  const submit = useMemoizedFn(() => {
    const faults = customQuestions.flatMap((question) => {
      const text = answerFault(question);
      return text ? [{ id: question.id, text }] : [];
    });
    if (!faults[0]) return customQuestions;
    toastError(faults[0].text);
    void mark(faults.map(({ id }) => id));
    return undefined;
  });

  return {
    isLoading,
    isLoaded,
    load,
    renew,
    customQuestions,
    updateCustomQuestion,
    choosePictures,
    submit,
    ScrollViewRef,
    setHintRef,
    orderInfo,
    activityInfo,
    scrollToError,
  };
}
