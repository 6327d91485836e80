import { useMemoizedFn } from 'ahooks';
import { useAtomValue } from 'jotai';
import { useEffect, useRef, useState } from 'react';
import type { AtUser } from '@/components/cells/AtUserItem';
import { onCountsGoback } from '@/components/posts/useDynamic';
import { useToast } from '@/fe-design/toast/useToast';
import { useOnReturn } from '@/hooks/useOnReturn';
import { apiCatalogue, isOk, reasonOf } from '@/services/api';
import { globalAtoms } from '@/services/atoms';
import { eventBus } from '@/services/eventBus';
import { sendOnce } from '@/services/sendOnce';
import type { PostComment, ReplyOf } from '@/shared/api/types';
import { type CommentItemHandle, joined, type ReplyTarget } from './comments';

declare module '@/services/eventBus' {
  interface AppEvents {
    /** One of the user's posts was changed, liked, commented or deleted. */
    UpdateDynamicEvent: undefined;
  }
}

const PAGE_SIZE = 10;

/** The comments of a post, page by page, and those that the user adds. */
export function useComments(postId: number, onCommentGoback: () => void) {
  const user = useAtomValue(globalAtoms.UserInfo);
  const { toast, toastSuccess } = useToast();
  const [comments, setComments] = useState<PostComment[]>([]);
  const [total, setTotal] = useState(0);
  const [firstPage, setFirstPage] = useState<'loading' | 'failed' | 'loaded'>('loading');
  /** The user's own comment or answer that was sent last. */
  const [writtenId, setWrittenId] = useState<number>();
  const [target, setTarget] = useState<ReplyTarget>();
  const page = useRef(1);
  const isLoading = useRef(false);
  const isComplete = useRef(false);
  const typed = useRef('');
  const items = useRef(new Map<number, CommentItemHandle | null>());

  const show = ({ commentList = [], commentTotal, likeTotal }: ReplyOf<'getPostComments'>) => {
    setComments((known) => joined(known, commentList));
    setTotal(commentTotal);
    onCountsGoback({ postId }, { likedNum: likeTotal, commentNum: commentTotal });
  };
  const load = useMemoizedFn(async () => {
    if (isLoading.current || isComplete.current) return;
    isLoading.current = true;
    const isFirst = page.current === 1;
    if (isFirst) {
      noteLoad();
      setFirstPage('loading');
    }
    const lastCommentId = isFirst ? undefined : (comments.at(-1)?.rowId ?? 0);
    const reply = await apiCatalogue.getPostComments({
      page: page.current,
      size: PAGE_SIZE,
      postId,
      lastCommentId,
    });
    isLoading.current = false;
    if (isFirst) setFirstPage(isOk(reply) ? 'loaded' : 'failed');
    if (!isOk(reply)) return;
    page.current += 1;
    isComplete.current = (reply.data.commentList?.length ?? 0) < PAGE_SIZE;
    show(reply.data);
  });
  // With room for what others have written meanwhile.
  const noteLoad = useOnReturn(async function renew(size = comments.length + PAGE_SIZE) {
    if (firstPage !== 'loaded') return void load();
    const isCurrent = noteLoad();
    const reply = await apiCatalogue.getPostComments({ page: 1, size, postId });
    if (!isOk(reply) || !isCurrent()) return;
    const { rowId: reached = 0 } = reply.data.commentList?.[size - 1] ?? {};
    // They were so many that some would be missing in between.
    if (reached > (comments.at(-1)?.rowId ?? 0)) return void renew(size * 2);
    show(reply.data);
  });
  useEffect(() => {
    if (postId) void load();
  }, [postId, load]);

  const send = useMemoizedFn(async (friends: AtUser[]) => {
    // The bar drops the target while the answer is on its way.
    const answered = target;
    const commentContent = typed.current;
    if (!commentContent.trim() && friends.length === 0) {
      toast('内容不能为空');
      return false;
    }
    typed.current = '';
    const reply = await sendOnce(apiCatalogue.addPostComment, {
      postId,
      atUserList: friends.map(({ userId }) => userId),
      commentContent,
      commentParentId: answered?.commentParentId ?? null,
      commentTopParentId: answered?.commentTopParentId ?? null,
      repliedUserId: answered?.repliedUserId ?? null,
    });
    if (!isOk(reply)) {
      toast(reasonOf(reply));
      return false;
    }
    const { id: rowId, createTime, createTimeStr } = reply.data;
    // The user may be answering somebody else by now.
    setTarget((next) => (next === answered ? undefined : next));
    toastSuccess('发布成功');
    const comment: PostComment = {
      rowId,
      postId,
      createTime,
      createTimeStr,
      commentContent,
      userId: user.userId ?? 0,
      userNick: user.userNick ?? '',
      userAvatarUrl: user.userAvatarUrl ?? '',
      atFriendList: friends.map(({ userId, userNick = '' }) => ({ userId, userNick })),
      isLiked: false,
      likedNum: 0,
      isDelete: false,
      childCommentCount: 0,
      repliedUserId: answered?.repliedUserId ?? null,
      repliedUserNick: answered?.userNick ?? '',
      commentStatus: 0,
    };
    if (answered) items.current.get(answered.commentTopParentId)?.add(comment);
    else {
      setComments((known) => joined(known, [comment]));
      eventBus.emit('UpdateDynamicEvent');
    }
    setWrittenId(rowId);
    setTotal((known) => known + 1);
    onCommentGoback();
    return true;
  });

  return {
    comments,
    firstPage,
    total,
    writtenId,
    target,
    setTarget,
    loadMore: load,
    send,
    type: (text: string) => {
      typed.current = text;
    },
    holdItem: (rowId: number, item: CommentItemHandle | null) => {
      if (item) items.current.set(rowId, item);
      else items.current.delete(rowId);
    },
  };
}
