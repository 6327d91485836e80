import { useMemoizedFn } from 'ahooks';
import { useState } from 'react';
import { useRefreshService } from '@/components/list/useRefreshService';
import { useRequest } from '@/components/overlays/useRequest';
import { type MeasuredRow, useLayoutService, withHeights } from '@/components/posts/useLayoutService';
import { useToast } from '@/fe-design/toast/useToast';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { apiCatalogue } from '@/services/api';
import { type ActivityReview, ReplyType, ReviewOrder, type ReviewReply, SUCCESS } from '@/shared/api/types';

const PAGE_SIZE = 15;

export type ReviewRow = MeasuredRow<ActivityReview>;

/** A review has at most one. */
export const organiserReplyOf = ({ replyList }: Pick<ActivityReview, 'replyList'>) =>
  replyList.find(({ replyType }) => replyType === ReplyType.ORGANISER);

/** What participants wrote about the community's activities, and its own replies. */
export function useReviews() {
  const { communityId } = useCurrentCommunity();
  const { getEventReviewsHeigth } = useLayoutService();
  const { request } = useRequest();
  const { toast } = useToast();
  /** Of how many stars; 0 for all. Each choice, also of the same again, loads the list anew. */
  const [filter, setFilter] = useState({ sort: ReviewOrder.BY_TIME as number, score: 0 });

  const { data, setData, renew, refreshing, onRefresh, listProps } = useRefreshService({
    service: async (query) => {
      const reply = await apiCatalogue.selectCommunityComments(query);
      if (!reply?.data) return undefined;
      return { errorCode: SUCCESS, data: await withHeights(reply.data, getEventReviewsHeigth) };
    },
    optionsFn: () => ({ ...filter, communityId, size: PAGE_SIZE }),
    rowKey: ({ commentId }) => commentId,
    restartOn: filter,
  });

  const setReplies = async (commentId: number, change: (replies: ReviewReply[]) => ReviewReply[]) => {
    const review = data.find((row) => row.commentId === commentId);
    if (!review) return;
    const [changed] = await withHeights(
      [{ ...review, replyList: change(review.replyList) }],
      getEventReviewsHeigth,
    );
    if (changed) setData((rows) => rows.map((row) => (row.commentId === commentId ? changed : row)));
  };

  return {
    ...filter,
    choose: setFilter,
    refreshing,
    onRefresh,
    listProps,
    /** Resolves with whether the reply was stored. */
    reply: useMemoizedFn(async (commentId: number, replyContent: string) => {
      const stored = await request(
        () => apiCatalogue.commitCommunityReply({ commentId, communityId, replyContent }),
        { say: toast },
      );
      const fresh = stored?.data;
      if (fresh) await setReplies(commentId, (replies) => [...replies, fresh]);
      // A colleague was quicker, or only the answer got lost.
      else void renew();
      return !!fresh;
    }),
    deleteReply: useMemoizedFn(async (review: ActivityReview) => {
      const { replyId = 0 } = organiserReplyOf(review) ?? {};
      const isDeleted = await request(() => apiCatalogue.delReply({ replyId }), {
        withoutOverlay: true,
        row: replyId,
        say: toast,
      });
      if (isDeleted)
        await setReplies(review.commentId, (replies) => replies.filter((reply) => reply.replyId !== replyId));
    }),
  };
}
