import { useNavigation } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { useEffect, useState } from 'react';
import { useUploads } from '@/components/media/useUploads';
import { useRequest } from '@/components/overlays/useRequest';
import { useToast } from '@/fe-design/toast/useToast';
import { apiCatalogue, isOk } from '@/services/api';
import { type ActivityReview, type ApiResult, ReplyType, SUCCESS } from '@/shared/api/types';

interface Options {
  commentId: number;
  /** The list from which the page was opened shows the review's state. */
  updateList?: () => void;
}

/** One's review of an activity, and what can be done with it. */
export function useReview({ commentId, updateList }: Options) {
  const navigation = useNavigation();
  const { toast, toastSuccess } = useToast();
  const { request } = useRequest();
  const [review, setReview] = useState<ActivityReview>();
  const [hasFailed, setHasFailed] = useState(false);
  const [isReplying, setIsReplying] = useState(false);
  const [stars, setStars] = useState(0);
  const [text, setText] = useState('');
  const [reply, setReply] = useState('');
  const pictures = useUploads();

  const load = useMemoizedFn(async () => {
    const answer = await apiCatalogue.commentInfo({ commentId });
    setHasFailed(!isOk(answer));
    if (isOk(answer)) setReview(answer.data);
    else if (answer) toast(answer.msg);
    return answer?.data;
  });
  useEffect(() => void load(), [load]);

  /** Sends what somebody wrote. Where just the answer got lost, it is there: that is a success like any other. */
  const send = (call: () => Promise<ApiResult | undefined>, isIn: (found: ActivityReview) => boolean) =>
    request(async () => {
      const answer = await call();
      if (isOk(answer)) return answer;
      const found = await load();
      if (!found || !isIn(found)) return answer;
      setIsReplying(false);
      updateList?.();
      return answer ?? { errorCode: SUCCESS, msg: '' };
    });

  const leave = () => {
    updateList?.();
    navigation.goBack();
  };

  return {
    review,
    hasFailed: hasFailed && !review,
    retry: load,
    isReplying,
    beginReply: () => {
      // The field begins empty, also after one that was sent and has been deleted since.
      setReply('');
      setIsReplying(true);
    },
    setStars,
    setText,
    setReply,
    pictures,
    canSubmit: isReplying ? reply !== '' : stars > 0 || text !== '' || pictures.media.length > 0,
    submit: async () => {
      if (stars === 0) return toast('请打星～');
      const stored = pictures.finish();
      if (!stored) return;
      const commentImg = stored.map(({ url }) => url).join(',');
      const body = { commentId, commentStr: text, commentStar: stars, commentImg };
      if (
        !(await send(
          () => apiCatalogue.commitComment(body),
          (found) => found.commentStatus,
        ))
      )
        return;
      toastSuccess('提交成功');
      leave();
    },
    submitReply: async () => {
      const sent = { commentId, replyContent: reply };
      if (
        !(await send(
          () => apiCatalogue.commitCommentReply(sent),
          (found) => found.replyStatus,
        ))
      )
        return;
      toastSuccess('提交成功');
      setIsReplying(false);
      await load();
    },
    remove: async () => {
      if (await request(() => apiCatalogue.delComment({ commentId }), { withoutOverlay: true })) leave();
    },
    removeReply: async () => {
      const replyId = review?.replyList.find(({ replyType }) => replyType === ReplyType.FOLLOW_UP)?.replyId;
      if (!(await request(() => apiCatalogue.delReply({ replyId }), { withoutOverlay: true }))) return;
      toastSuccess('删除成功');
      await load();
    },
  };
}
