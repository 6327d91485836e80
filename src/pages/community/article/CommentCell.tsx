import { useMemoizedFn } from 'ahooks';
import { memo, useState } from 'react';
import { Pressable, type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { useActionSheet } from '@/components/overlays/useActionSheet';
import type { Written } from '@/components/posts/useWritten';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import { useSinglePress } from '@/hooks/useSinglePress';
import { useToUser } from '@/hooks/useToUser';
import { Icon } from '@/icons/Icon';
import { clipboard } from '@/platform/clipboard';
import { Picture } from '@/platform/picture';
import { storageService } from '@/services/storage/storageService';
import { getImageURI_square } from '@/services/upload';
import type { ArticleComment } from '@/shared/api/types';
import type { ReplyTarget } from './useArticleComments';

interface Actions {
  onLike: (comment: ArticleComment) => void;
  onDelete: (comment: ArticleComment) => void;
  onComment: (target: ReplyTarget) => void;
}

interface TextProps extends Pick<Actions, 'onDelete' | 'onComment'> {
  commentInfo: ArticleComment;
  /** The comment below which an answer stands. */
  tweetsCommentTopParentId?: number;
  style?: StyleProp<TextStyle>;
}

const [SHOWN, DELETED] = [0, 1];
const SHOWN_REPLIES = 2;
const [COPY, REMOVE] = [1, 2];

/** What somebody wrote: a tap answers it, a long press copies it or takes one's own back. */
export function CommentTextView({
  commentInfo,
  tweetsCommentTopParentId,
  style,
  onDelete,
  onComment,
}: TextProps) {
  const toUser = useSinglePress(useToUser());
  const { toast } = useToast();
  const { actionSheetShow, actionSheetHide } = useActionSheet();
  const { rowId, userId, userNick, repliedUserId, tweetsCommentContent } = commentInfo;
  const isDeleted = commentInfo.tweetsCommentStatus === DELETED;

  const answer = () => {
    if (isDeleted) return toast('该评论已删除');
    onComment({
      userNick,
      repliedUserId: userId,
      tweetsCommentParentId: rowId,
      tweetsCommentTopParentId: commentInfo.childTweetsComment ? rowId : tweetsCommentTopParentId,
    });
  };
  const copy = async () => {
    actionSheetHide();
    toast((await clipboard.write(tweetsCommentContent)) ? '复制成功' : '复制失败');
  };
  const remove = () => {
    actionSheetHide();
    onDelete(commentInfo);
  };
  const offer = () => {
    if (isDeleted) return;
    if (userId !== storageService.userId) return void copy();
    actionSheetShow({
      actionItems: [
        { id: COPY, label: '复制评论', onPress: () => void copy() },
        { id: REMOVE, label: '删除评论', onPress: remove },
      ],
      onCancel: actionSheetHide,
    });
  };
  return (
    // A text by itself can't be held down in a browser.
    <Pressable onPress={answer} onLongPress={offer}>
      <Text style={[styles.text, style]}>
        {isDeleted ? (
          <Text style={styles.deleted}>{repliedUserId ? '该回复已删除' : '该评论已删除'}</Text>
        ) : (
          tweetsCommentContent
        )}
        {commentInfo.atFriendList.map((friend) => (
          <Text key={friend.userId} role="link" style={styles.mention} onPress={() => toUser(friend.userId)}>
            {' '}
            @{friend.userNick}
          </Text>
        ))}
        {/* A day and its hour stay on one line. */}
        <Text style={styles.time}> {commentInfo.createTimeStr.replaceAll(' ', '\u00A0')}</Text>
      </Text>
    </Pressable>
  );
}

interface CommentProps extends Actions, Written {
  comment: ArticleComment;
  tweetsCommentTopParentId?: number;
}

/** One comment, or one answer below it. */
function CommentLine({
  comment,
  tweetsCommentTopParentId,
  writtenId,
  writtenRef,
  onLike,
  ...actions
}: CommentProps) {
  const toUser = useSinglePress(useToUser());
  const { userId, userNick, isLiked } = comment;
  const isReply = tweetsCommentTopParentId !== undefined;
  const open = () => toUser(userId);
  return (
    <View
      ref={comment.rowId === writtenId ? writtenRef : undefined}
      style={[styles.line, isReply && styles.reply]}
    >
      <Pressable role="link" aria-label={userNick} onPress={open}>
        <Picture
          source={{ uri: getImageURI_square(comment.userAvatarUrl, 100) }}
          style={isReply ? styles.smallAvatar : styles.avatar}
        />
      </Pressable>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.nick} onPress={open}>
          {userNick}
        </Text>
        <CommentTextView
          commentInfo={comment}
          tweetsCommentTopParentId={tweetsCommentTopParentId}
          {...actions}
        />
      </View>
      {comment.tweetsCommentStatus === SHOWN && (
        <Pressable
          role="button"
          aria-label="赞"
          aria-pressed={isLiked}
          hitSlop={px(8)}
          style={styles.like}
          onPress={() => onLike(comment)}
        >
          <Icon name={isLiked ? '$comment_like_select' : '$comment_like_unselect'} size={20} />
          <Text style={styles.likes}>{comment.likedNum}</Text>
        </Pressable>
      )}
    </View>
  );
}

interface CellProps extends Actions, Written {
  commentInfo: ArticleComment;
  showSplit?: boolean;
}

/** A comment with its answers, the first two at first. */
export const CommentCell = memo(function CommentCell({
  commentInfo,
  showSplit = true,
  ...actions
}: CellProps) {
  const [isUnfolded, setIsUnfolded] = useState(false);
  const unfold = useMemoizedFn(() => setIsUnfolded(true));
  const replies = commentInfo.childTweetsComment ?? [];
  const hiddenCount = isUnfolded ? 0 : replies.length - SHOWN_REPLIES;
  return (
    <View style={[styles.cell, showSplit && styles.split]}>
      <CommentLine comment={commentInfo} {...actions} />
      {(isUnfolded ? replies : replies.slice(0, SHOWN_REPLIES)).map((reply) => (
        <CommentLine
          key={reply.rowId}
          comment={reply}
          tweetsCommentTopParentId={commentInfo.rowId}
          {...actions}
        />
      ))}
      {hiddenCount > 0 && (
        <Pressable role="button" hitSlop={px(6)} style={styles.more} onPress={unfold}>
          <Text style={styles.moreText}>展开{hiddenCount}条回复</Text>
        </Pressable>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  cell: { marginHorizontal: px(20), paddingVertical: px(14), gap: px(14) },
  split: { borderBottomWidth: StyleSheet.hairlineWidth, borderColor: colors.line },
  line: { flexDirection: 'row', gap: px(10) },
  reply: { marginLeft: px(45) },
  avatar: {
    width: px(35),
    height: px(35),
    borderRadius: px(18),
    backgroundColor: colors.groundPicture,
  },
  smallAvatar: {
    width: px(26),
    height: px(26),
    borderRadius: px(13),
    backgroundColor: colors.groundPicture,
  },
  texts: { flex: 1, minWidth: 0, gap: px(3) },
  nick: { ...textStyles.bodySmall, lineHeight: px(18), fontWeight: 'bold' },
  text: { ...textStyles.body, lineHeight: px(21) },
  deleted: { color: colors.textMuted },
  mention: { color: colors.link },
  time: { fontSize: px(11), color: colors.textHint },
  like: { width: px(28), alignItems: 'center' },
  likes: { fontSize: px(10), color: colors.textMuted },
  more: { marginLeft: px(45) },
  moreText: { fontSize: px(12), color: colors.brand },
});
