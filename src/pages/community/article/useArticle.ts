/*
 * Holds an article's counters and the reader's like, which a loader and a toggle share. The loader
 * replaces both from one reply, or shows the reply's message when it isn't OK. The toggle turns
 * the like held here, so the loader has to run first for the turn to start from the server's
 * value.
 */
import { useMemoizedFn } from 'ahooks';
import { useRef, useState } from 'react';
import { useRequest } from '@/components/overlays/useRequest';
import type { HeaderHandle } from '@/components/page/Header';
import { useToast } from '@/fe-design/toast/useToast';
import { apiCatalogue, isOk } from '@/services/api';

const nothing = { tweetsCommentNum: 0, tweetsLikeNum: 0, tweetsCommentLikeNum: 0 };

/** The counters of an article, and the reader's like. */
export function useArticle() {
  const HeaderRef = useRef<HeaderHandle>(null);
  const [articleTotal, setArticleTotal] = useState(nothing);
  const [tweetLike, setTweetLike] = useState(false);
  const { toast } = useToast();
  const { request } = useRequest();

  const getArticleLikeAndComment = useMemoizedFn(async (tweetsId: number) => {
    const reply = await apiCatalogue.getActivityTweetsCommentAndLikeTotal({ tweetsId });
    if (!isOk(reply)) return reply && toast(reply.msg);
    const { isLiked, ...total } = reply.data;
    setArticleTotal(total);
    setTweetLike(isLiked);
  });
  const handleLikeArticle = useMemoizedFn(async (tweetsId: number) => {
    // Fixed before the request, so that what is sent and what is stored afterwards agree.
    const isLike = !tweetLike;
    const call = () => apiCatalogue.likeActivityTweets({ tweetsId, isLike });
    if (!(await request(call, { withoutOverlay: true }))) return;
    setTweetLike(isLike);
    // Counts from the newest total, which may have changed during the request: 7 likes become 8,
    // or 6 when the like is withdrawn.
    setArticleTotal((total) => ({ ...total, tweetsLikeNum: total.tweetsLikeNum + (isLike ? 1 : -1) }));
  });
  return { HeaderRef, articleTotal, setArticleTotal, tweetLike, handleLikeArticle, getArticleLikeAndComment };
}
