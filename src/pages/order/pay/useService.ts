import { useMemoizedFn, useUnmountedRef } from 'ahooks';
import { useEffect, useRef, useState } from 'react';
import { useErrorHints } from '@/components/form/answers/useErrorHints';
import type { PickedMedia } from '@/components/media/MediaPicker/types';
import { isStored, toUploadFile } from '@/components/media/useStoredPictures';
import { useLoading } from '@/components/overlays/useLoading';
import { useToast } from '@/fe-design/toast/useToast';
import { apiCatalogue, isOk, reasonOf } from '@/services/api';
import { uploadAll } from '@/services/upload';
import type { ActivityDetailInfo, ApiResult, CustomQuestion, OrderIdInfo } from '@/shared/api/types';
import { unsent } from '../unsent';
import { type AnswerChange, answered, asLoaded, picturesAsOptions, refilled, wrongAnswer } from './answers';

/** What the sign-up page has loaded, and the answers that the user gives on it. */
export function useService({ activityId, joinGroupId }: { activityId: number; joinGroupId: string }) {
  const { toastError } = useToast();
  const { loadingShow, loadingHide } = useLoading();
  const isGone = useUnmountedRef();
  const [customQuestions, setCustomQuestions] = useState<CustomQuestion[]>([]);
  const [hasForm, setHasForm] = useState(false);
  const [isLoading, setIsLoading] = useState(true);
  const [orderInfo, setOrderInfo] = useState<OrderIdInfo>();
  const [activityInfo, setActivityInfo] = useState<Partial<ActivityDetailInfo>>({});
  /** By the question, as are the pictures: the organiser may add another one above it. */
  const { ScrollViewRef, setHintRef, mark } = useErrorHints<CustomQuestion['id']>();
  const picked = useRef(new Map<CustomQuestion['id'], PickedMedia[]>());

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
  useEffect(() => {
    void load();
    return loadingHide;
  }, [load, loadingHide]);

  // Whoever comes back after a reload, or with a new order, doesn't fill in the form again.
  useEffect(() => {
    if (customQuestions.length > 0) unsent.keep('signUp', activityId, customQuestions);
  }, [activityId, customQuestions]);

  const updateCustomQuestion = useMemoizedFn((index: number, change: AnswerChange) =>
    setCustomQuestions((known) =>
      known.map((question, i) => (i === index ? answered(question, change) : question)),
    ),
  );
  const choosePictures = useMemoizedFn((index: number, pictures: PickedMedia[]) => {
    picked.current.set(customQuestions[index]?.id, pictures);
    updateCustomQuestion(index, { images: pictures.map(({ uri }) => uri) });
  });
  const scrollToError = useMemoizedFn((questionId: number) => void mark([questionId]));

  const uploadPictures = async () => {
    const questions = [...customQuestions];
    for (const [index, question] of questions.entries()) {
      const local = (picked.current.get(question.id) ?? []).filter(({ uri }) => !isStored(uri));
      if (local.length === 0) continue;
      const urls = await uploadAll(local.map(toUploadFile));
      const stored = urls.filter((url) => url !== undefined);
      if (stored.length < local.length) return undefined;
      const kept = question.option.map(({ content }) => content).filter(isStored);
      questions[index] = { ...question, option: picturesAsOptions([...kept, ...stored]) };
      picked.current.delete(question.id);
      setCustomQuestions([...questions]);
    }
    return questions;
  };

  /** Resolves with the answers as they can be sent, or with nothing when something about them is wrong. */
  const submit = useMemoizedFn(async () => {
    const faults = customQuestions.flatMap((question) => {
      const text = wrongAnswer(question);
      return text ? [{ id: question.id, text }] : [];
    });
    if (faults[0]) {
      toastError(faults[0].text);
      void mark(faults.map(({ id }) => id));
      return undefined;
    }
    const hasPictures = [...picked.current.values()].some((list) => list.some(({ uri }) => !isStored(uri)));
    if (!hasPictures) return customQuestions;
    loadingShow();
    const questions = await uploadPictures();
    loadingHide();
    if (!questions) toastError('图片上传失败！');
    return questions;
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
