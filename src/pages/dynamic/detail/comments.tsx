import { useMemoizedFn, useUpdateEffect } from 'ahooks';
import { uniqBy } from 'es-toolkit/array';
import { type Ref, useEffect, useImperativeHandle, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CommentRow, MoreReplies } from '@/components/posts/CommentRow';
import type { Written } from '@/components/posts/useWritten';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { apiCatalogue, isOk, reasonOf } from '@/services/api';
import { inOrder } from '@/services/inOrder';
import type { PostComment } from '@/shared/api/types';

/** The comment that is being answered. */
export interface ReplyTarget {
  rowId: number;
  userNick: string;
  repliedUserId: number;
  commentParentId: number;
  commentTopParentId: number;
}

interface TopCommentProps extends Written {
  commentInfo: PostComment;
  onRepeatPress: (comment: PostComment) => void;
  isChildren?: boolean;
}

/** One comment, or one answer. */
function TopComment({ commentInfo, onRepeatPress, isChildren, ...written }: TopCommentProps) {
  const { toastError } = useToast();
  const [{ isLiked, likedNum }, setLike] = useState(commentInfo);
  useEffect(() => setLike(commentInfo), [commentInfo]);
  const { rowId, postId, isDelete } = commentInfo;

  const like = useMemoizedFn(async () => {
    const likeStatus = !isLiked;
    setLike((known) => ({ ...known, isLiked: likeStatus, likedNum: known.likedNum + (likeStatus ? 1 : -1) }));
    const reply = await inOrder(`like of comment ${rowId}`, () =>
      apiCatalogue.likePostComment({ postId, commentId: rowId, likeStatus }),
    );
    if (!isOk(reply)) toastError(reasonOf(reply));
  });
  return (
    <CommentRow
      comment={{ ...commentInfo, isLiked, likedNum }}
      text={commentInfo.commentContent}
      isDeleted={isDelete}
      isReply={isChildren}
      onPress={isDelete ? undefined : () => onRepeatPress(commentInfo)}
      onLike={() => void like()}
      {...written}
    />
  );
}

export interface CommentItemHandle {
  /** Puts an answer that was just written first. */
  add(reply: PostComment): void;
}

interface CommentItemProps extends Written {
  ref?: Ref<CommentItemHandle>;
  commentInfo: PostComment;
  onRepeat: (target: ReplyTarget) => void;
}

const PAGE_SIZE = 10;

/** What is shown together with what has come, each as it is now, the newest first. */
export const joined = (known: PostComment[], fresh: PostComment[]) =>
  uniqBy([...fresh, ...known], ({ rowId }) => rowId).sort((one, other) => other.rowId - one.rowId);

/** A comment with its answers. */
export function CommentItem({ ref, commentInfo, onRepeat, ...written }: CommentItemProps) {
  const { rowId: topId, childCommentCount } = commentInfo;
  const [replies, setReplies] = useState<PostComment[]>([]);
  const [count, setCount] = useState(childCommentCount);
  const [page, setPage] = useState(1);
  const [isLoading, setIsLoading] = useState(false);

  useImperativeHandle(ref, () => ({
    add: (reply) => {
      setReplies((known) => joined(known, [reply]));
      setCount((known) => known + 1);
    },
  }));

  // Others have answered: what stands open shows it, a thread that is still folded only counts it.
  useUpdateEffect(() => {
    setCount(childCommentCount);
    const size = replies.length + childCommentCount - count;
    if (replies.length > 0 && childCommentCount > count)
      void apiCatalogue
        .getPostChildComments({ page: 1, size, commentId: topId })
        .then((reply) => isOk(reply) && setReplies((known) => joined(known, reply.data)));
  }, [childCommentCount]);

  const loadMore = async () => {
    if (isLoading) return;
    setIsLoading(true);
    const lastCommentId = replies.at(-1)?.rowId ?? null;
    const reply = await apiCatalogue.getPostChildComments({
      page,
      size: PAGE_SIZE,
      commentId: topId,
      lastCommentId,
    });
    setIsLoading(false);
    if (!isOk(reply)) return;
    setPage(page + 1);
    setReplies((known) => {
      const next = joined(known, reply.data);
      // The count may be older than the answers.
      if (reply.data.length < PAGE_SIZE) setCount(next.length);
      return next;
    });
  };
  const answer = ({ rowId, userNick, userId }: PostComment) =>
    onRepeat({
      rowId,
      userNick,
      repliedUserId: userId,
      commentParentId: rowId,
      commentTopParentId: topId,
    });

  return (
    <View style={styles.item}>
      <TopComment commentInfo={commentInfo} onRepeatPress={answer} {...written} />
      {replies.map((reply) => (
        <TopComment key={reply.rowId} isChildren commentInfo={reply} onRepeatPress={answer} {...written} />
      ))}
      {count > replies.length && <MoreReplies title="展开更多评论" onPress={() => void loadMore()} />}
    </View>
  );
}

const styles = StyleSheet.create({
  item: {
    marginHorizontal: px(15),
    paddingVertical: px(14),
    gap: px(14),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.lineSoft,
  },
});
