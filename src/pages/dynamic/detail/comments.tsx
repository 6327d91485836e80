import { useMemoizedFn } from 'ahooks';
import { type Ref, useEffect, useImperativeHandle, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import type { Written } from '@/components/posts/useWritten';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import { useToUser } from '@/hooks/useToUser';
import { Icon } from '@/icons/Icon';
import { Picture } from '@/platform/picture';
import { apiCatalogue, isOk, reasonOf } from '@/services/api';
import { inOrder } from '@/services/inOrder';
import { getImageURI_square } from '@/services/upload';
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
export function TopComment({
  commentInfo,
  onRepeatPress,
  isChildren = false,
  writtenId,
  writtenRef,
}: TopCommentProps) {
  const toUser = useToUser();
  const { toastError } = useToast();
  const [{ isLiked, likedNum }, setLike] = useState(commentInfo);
  useEffect(() => setLike(commentInfo), [commentInfo]);
  const { rowId, postId, userId, userNick, userAvatarUrl, isDelete, atFriendList = [] } = commentInfo;

  const like = useMemoizedFn(async () => {
    const likeStatus = !isLiked;
    setLike((known) => ({ ...known, isLiked: likeStatus, likedNum: known.likedNum + (likeStatus ? 1 : -1) }));
    const reply = await inOrder(`like of comment ${rowId}`, () =>
      apiCatalogue.likePostComment({ postId, commentId: rowId, likeStatus }),
    );
    if (!isOk(reply)) toastError(reasonOf(reply));
  });
  const colour = isDelete && styles.deleted;
  const avatar = px(isChildren ? 26 : 35);
  return (
    <View ref={rowId === writtenId ? writtenRef : undefined} style={styles.comment}>
      <Pressable role="link" aria-label={userNick} onPress={() => toUser(userId)}>
        <Picture
          source={{ uri: getImageURI_square(userAvatarUrl, 100) }}
          contentFit="cover"
          style={[styles.avatar, { width: avatar, height: avatar, borderRadius: avatar / 2 }]}
        />
      </Pressable>
      <View style={styles.body}>
        <Text style={[styles.nick, colour]}>{userNick}</Text>
        <Text style={[styles.text, colour]} onPress={isDelete ? undefined : () => onRepeatPress(commentInfo)}>
          {commentInfo.commentContent}
          {atFriendList.map((friend) => (
            <Text key={friend.userId} style={styles.mention} onPress={() => toUser(friend.userId)}>
              {' '}
              @{friend.userNick}
            </Text>
          ))}
          <Text style={styles.time}>
            {'  '}
            {commentInfo.createTimeStr}
          </Text>
        </Text>
      </View>
      <Pressable
        role="button"
        aria-label="赞"
        aria-pressed={isLiked}
        hitSlop={px(8)}
        style={styles.like}
        onPress={() => void like()}
      >
        <Icon name={isLiked ? '$comment_like_select' : '$comment_like_unselect'} size={20} />
        <Text style={styles.likes}>{likedNum}</Text>
      </Pressable>
    </View>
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

/** A comment with its answers. */
export function CommentItem({ ref, commentInfo, onRepeat, ...written }: CommentItemProps) {
  const [replies, setReplies] = useState<PostComment[]>([]);
  const [count, setCount] = useState(commentInfo.childCommentCount);
  const [page, setPage] = useState(1);
  const [isLoading, setIsLoading] = useState(false);
  const topId = commentInfo.rowId;

  useImperativeHandle(ref, () => ({
    add: (reply) => {
      setReplies((known) => [reply, ...known]);
      setCount((known) => known + 1);
    },
  }));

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
      const added = reply.data.filter(({ rowId }) => !known.some((held) => held.rowId === rowId));
      const next = [...known, ...added];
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
      {replies.length > 0 && (
        <View style={styles.replies}>
          {replies.map((reply) => (
            <TopComment
              key={reply.rowId}
              isChildren
              commentInfo={reply}
              onRepeatPress={answer}
              {...written}
            />
          ))}
        </View>
      )}
      {count > replies.length && (
        <Pressable role="button" hitSlop={px(6)} style={styles.more} onPress={() => void loadMore()}>
          <Text style={styles.moreText}>展开更多评论</Text>
        </Pressable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  item: {
    paddingVertical: px(14),
    gap: px(14),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.lineSoft,
  },
  comment: { flexDirection: 'row', gap: px(10) },
  avatar: { backgroundColor: colors.groundPicture },
  body: { flex: 1, gap: px(3) },
  nick: { fontSize: px(13), lineHeight: px(18), fontWeight: 'bold', color: colors.text },
  text: { ...textStyles.body, lineHeight: px(21) },
  deleted: { color: colors.textMuted },
  mention: { color: colors.link },
  time: { fontSize: px(11), color: colors.textHint },
  like: { width: px(28), alignItems: 'center' },
  likes: { fontSize: px(10), color: colors.textMuted },
  replies: { marginLeft: px(45), gap: px(14) },
  more: { marginLeft: px(45) },
  moreText: { fontSize: px(12), color: colors.brand },
});
