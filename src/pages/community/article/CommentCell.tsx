import { useMemoizedFn } from 'ahooks';
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useActionSheet } from '@/components/overlays/useActionSheet';
import { CommentRow, MoreReplies } from '@/components/posts/CommentRow';
import type { Written } from '@/components/posts/useWritten';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { clipboard } from '@/platform/clipboard';
import { storageService } from '@/services/storage/storageService';
import { type ArticleComment, ArticleCommentStatus } from '@/shared/api/types';
import type { ReplyTarget } from './useArticleComments';

interface Actions {
  onLike: (comment: ArticleComment) => void;
  onDelete: (comment: ArticleComment) => void;
  onComment: (target: ReplyTarget) => void;
}

interface CommentProps extends Actions, Written {
  comment: ArticleComment;
  /** The comment below which an answer stands. */
  tweetsCommentTopParentId?: number;
}

const SHOWN_REPLIES = 2;
const [COPY, REMOVE] = [1, 2];

/** What somebody wrote: a tap answers it, a long press copies it or takes one's own back. */
function CommentView({
  comment,
  tweetsCommentTopParentId,
  onLike,
  onDelete,
  onComment,
  ...written
}: CommentProps) {
  const { toast } = useToast();
  const { actionSheetShow, actionSheetHide } = useActionSheet();
  const { rowId, userId, userNick, tweetsCommentContent, tweetsCommentStatus } = comment;
  const isDeleted = tweetsCommentStatus === ArticleCommentStatus.DELETED;

  const answer = () => {
    if (isDeleted) return toast('该评论已删除');
    onComment({
      userNick,
      repliedUserId: userId,
      tweetsCommentParentId: rowId,
      tweetsCommentTopParentId: comment.childTweetsComment ? rowId : tweetsCommentTopParentId,
    });
  };
  const copy = async () => {
    actionSheetHide();
    toast((await clipboard.write(tweetsCommentContent)) ? '复制成功' : '复制失败');
  };
  const remove = () => {
    actionSheetHide();
    onDelete(comment);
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
  const deletedText = comment.repliedUserId ? '该回复已删除' : '该评论已删除';
  return (
    <CommentRow
      comment={comment}
      text={isDeleted ? deletedText : tweetsCommentContent}
      isDeleted={isDeleted}
      isReply={tweetsCommentTopParentId !== undefined}
      onPress={answer}
      onLongPress={offer}
      onLike={tweetsCommentStatus === ArticleCommentStatus.SHOWN ? () => onLike(comment) : undefined}
      {...written}
    />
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
      <CommentView comment={commentInfo} {...actions} />
      {(isUnfolded ? replies : replies.slice(0, SHOWN_REPLIES)).map((reply) => (
        <CommentView
          key={reply.rowId}
          comment={reply}
          tweetsCommentTopParentId={commentInfo.rowId}
          {...actions}
        />
      ))}
      {hiddenCount > 0 && <MoreReplies title={`展开${hiddenCount}条回复`} onPress={unfold} />}
    </View>
  );
});

const styles = StyleSheet.create({
  cell: { marginHorizontal: px(20), paddingVertical: px(14), gap: px(14) },
  split: { borderBottomWidth: StyleSheet.hairlineWidth, borderColor: colors.line },
});
