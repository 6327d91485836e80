import { useAtom } from 'jotai';
import { useEffect } from 'react';
import { useToast } from '@/fe-design/toast/useToast';
import { useSocket } from '@/hooks/useSocket';
import { globalAtoms, STATUS } from '@/services/atoms';
import { eventBus } from '@/services/eventBus';

declare module '@/services/eventBus' {
  interface AppEvents {
    /** A post has passed its review: lists of posts load again. */
    RefreshList: undefined;
  }
}

const LONGEST_REVIEW_MS = 180_000;

function parseResult(text: unknown): unknown {
  try {
    return JSON.parse(String(text));
  } catch {
    return undefined;
  }
}

/** Ends the review state of a post that was just published. */
export function useDynamicReviewListener() {
  const [review, setReview] = useAtom(globalAtoms.dynamicReviewAtom);
  const [reviewB, setReviewB] = useAtom(globalAtoms.dynamicReviewAtomB);
  const { toastSuccess, toastError } = useToast();

  const end = (result: number) => {
    setReview({ inReview: false, result });
    setReviewB({ inReview: false, result });
  };

  useSocket<string>({
    type: ['TYPE_REFRESH_POST'],
    onmessage: ({ msgId, msgData }) => {
      if (![review.postId, reviewB.postId].some((postId) => postId && String(postId) === String(msgId)))
        return;
      const result = parseResult(msgData);
      const isRejected = result !== undefined && result !== 'SUCCESS';
      end(isRejected ? STATUS.REJECTED : STATUS.PASSED);
      if (isRejected) toastError('动态发布失败');
      if (result !== 'SUCCESS') return;
      eventBus.emit('RefreshList');
      toastSuccess('动态发布成功');
    },
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: the wait starts anew whenever a post enters or leaves its review.
  useEffect(() => {
    if (!review.inReview && !reviewB.inReview) return;
    const timer = setTimeout(() => end(STATUS.PASSED), LONGEST_REVIEW_MS);
    return () => clearTimeout(timer);
  }, [review.inReview, reviewB.inReview]);
}
