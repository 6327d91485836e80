import { useMemoizedFn } from 'ahooks';
import { uniqBy } from 'es-toolkit/array';
import { useEffect, useRef, useState } from 'react';
import type { AtUser } from '@/components/cells/AtUserItem';
import { useRequest } from '@/components/overlays/useRequest';
import { useToast } from '@/fe-design/toast/useToast';
import { apiCatalogue, isOk } from '@/services/api';
import { inOrder } from '@/services/inOrder';
import { sendOnce } from '@/services/sendOnce';
import { storageService } from '@/services/storage/storageService';
import { type ArticleComment, ArticleCommentStatus } from '@/shared/api/types';

/** The comment that is being answered. */
export interface ReplyTarget {
  userNick: string;
  repliedUserId: number;
  tweetsCommentParentId: number;
  tweetsCommentTopParentId?: number;
}

const PAGE_SIZE = 5;
/** A press on "send" takes the focus from the field before it sends. */
const PRESS_MS = 1000;

/** The threads with one comment changed, wherever it stands; without it when there is no change. */
const changed = (
  threads: ArticleComment[],
  rowId: number,
  change?: (comment: ArticleComment) => ArticleComment,
): ArticleComment[] =>
  threads.flatMap((comment) => {
    if (comment.rowId === rowId) return change ? [change(comment)] : [];
    const answers = comment.childTweetsComment;
    return [answers ? { ...comment, childTweetsComment: changed(answers, rowId, change) } : comment];
  });

const withAnswers = (threads: ArticleComment[]) =>
  threads.flatMap((comment) => [comment, ...(comment.childTweetsComment ?? [])]);

/** What readers write below an article. `onCounted` hears whenever its counters have changed. */
export function useArticleComments(tweetsId: number, onCounted: () => void) {
  const { toast } = useToast();
  const { request } = useRequest();
  const [comments, setComments] = useState<ArticleComment[]>([]);
  const [hasEnded, setHasEnded] = useState(false);
  const [isEmpty, setIsEmpty] = useState(false);
  /** The user's own comment or answer that was sent last. */
  const [writtenId, setWrittenId] = useState<number>();
  const [target, setTarget] = useState<ReplyTarget>();
  const left = useRef<{ target?: ReplyTarget; at: number }>({ at: 0 });
  const text = useRef('');
  const nextPage = useRef(1);
  /** The page that is on its way; a newer request takes its place. */
  const loading = useRef<object>(undefined);

  /** Adds a page; the first one takes the place of all. With a thread, others follow until that is among them. */
  const load = async (first: number, threadId?: number) => {
    const thisLoad = {};
    loading.current = thisLoad;
    const found: ArticleComment[] = [];
    let page = first;
    let rows: ArticleComment[] | undefined;
    do {
      const reply = await apiCatalogue.getActivityTweetsComments({ tweetsId, page, size: PAGE_SIZE });
      if (loading.current !== thisLoad) return;
      if (!isOk(reply)) {
        loading.current = undefined;
        if (reply) toast(reply.msg);
        return;
      }
      rows = reply.data.tweetsCommentList;
      found.push(...(rows ?? []));
      if (rows) page++;
    } while (rows?.length && threadId && !found.some(({ rowId }) => rowId === threadId));
    loading.current = undefined;
    nextPage.current = page;
    setComments((known) => uniqBy([...(first === 1 ? [] : known), ...found], ({ rowId }) => rowId));
    setIsEmpty(page === 1);
    // Only a reply without a list is the end: a page may be short.
    setHasEnded(!rows);
    return found;
  };
  const loadMore = useMemoizedFn(() => {
    if (!loading.current && !isEmpty && !hasEnded) void load(nextPage.current);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the page opens.
  useEffect(() => {
    void load(1);
    return () => {
      loading.current = undefined;
    };
  }, []);

  const like = useMemoizedFn(async ({ rowId, userId, isLiked }: ArticleComment) => {
    setComments((known) =>
      changed(known, rowId, (comment) => ({
        ...comment,
        isLiked: !isLiked,
        likedNum: comment.likedNum + (isLiked ? -1 : 1),
      })),
    );
    const call = isLiked ? apiCatalogue.unlikeActivityTweetsComment : apiCatalogue.likeActivityTweetsComment;
    const body = { tweetsId, tweetsCommentId: rowId, userId: storageService.userId, likedUserId: userId };
    const reply = await inOrder(`like of article comment ${rowId}`, () => call(body));
    if (isOk(reply)) onCounted();
    else if (reply) toast(reply.msg);
  });

  const remove = useMemoizedFn(async ({ rowId, childTweetsComment }: ArticleComment) => {
    // What others have answered stays, and the comment keeps its place above it.
    const emptied = {
      tweetsCommentContent: '',
      atFriendList: [],
      tweetsCommentStatus: ArticleCommentStatus.DELETED,
    };
    const change = childTweetsComment?.length
      ? (comment: ArticleComment) => ({ ...comment, ...emptied })
      : undefined;
    setComments((known) => changed(known, rowId, change));
    const body = { tweetsId, tweetsCommentId: rowId, tweetsCommentStatus: ArticleCommentStatus.DELETED };
    if (!(await request(() => apiCatalogue.updateActivityTweetsComment(body)))) return;
    toast('删除成功');
    onCounted();
    // Those that were still to come have moved up by one.
    if (!hasEnded) void load(nextPage.current - 1);
  });

  const send = useMemoizedFn(async (friends: AtUser[]) => {
    const content = text.current;
    text.current = '';
    if (!content.trim() && friends.length === 0) {
      toast('请输入内容');
      return false;
    }
    const answered = target ?? (Date.now() - left.current.at < PRESS_MS ? left.current.target : undefined);
    left.current = { at: 0 };
    const body = {
      tweetsId,
      userId: storageService.userId,
      tweetsCommentContent: content,
      repliedUserId: String(answered?.repliedUserId ?? ''),
      tweetsCommentParentId: String(answered?.tweetsCommentParentId ?? ''),
      tweetsCommentTopParentId: String(answered?.tweetsCommentTopParentId ?? ''),
      tweetsCommentPicture: '',
      atUserList: friends.map(({ userId }) => userId),
    };
    if (!(await request(() => sendOnce(apiCatalogue.addActivityTweetsComment, body)))) {
      setTarget(answered);
      return false;
    }
    onCounted();
    const known = withAnswers(comments).map(({ rowId }) => rowId);
    void load(1, answered && (answered.tweetsCommentTopParentId ?? answered.tweetsCommentParentId)).then(
      (threads = []) => {
        const isWritten = ({ rowId, userId }: ArticleComment) =>
          userId === storageService.userId && !known.includes(rowId);
        setWrittenId(withAnswers(threads).find(isWritten)?.rowId);
      },
    );
    return true;
  });

  return {
    comments,
    hasEnded,
    isEmpty,
    writtenId,
    target,
    answer: setTarget,
    /** The bar has lost the focus. */
    leaveTarget: useMemoizedFn(() => {
      if (target) left.current = { target, at: Date.now() };
      setTarget(undefined);
    }),
    type: useMemoizedFn((typed: string) => {
      text.current = typed;
    }),
    loadMore,
    like,
    remove,
    send,
  };
}
