/*
 * Lists post notices of one type, chosen by the caller, and opens the post when a row is pressed.
 * CommentOnMine builds on it and passes onReply to take over the answering. The check for a gone
 * post or comment is exported, so that opening and replying follow the same rule.
 */
import { useNavigation } from '@react-navigation/native';
import { Empty } from '@/components/list/Empty';
import { RecyclerFlatList } from '@/components/list/RecyclerFlatList';
import { DynamicCell, DynamicCellType, type PostNotice } from '@/components/posts/DynamicCell';
import { useLayoutService } from '@/components/posts/useLayoutService';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { useToUser } from '@/hooks/useToUser';
import { apiCatalogue } from '@/services/api';
import { PostStatus } from '@/shared/api/types';
import { useNotices } from './useNotices';

/** The post, or the comment itself, is gone. */
export const isGone = ({ postInfo, isDelete }: PostNotice) =>
  postInfo?.postStatus === PostStatus.DELETED || isDelete;

interface Props {
  /** A `NoticeType`. */
  type: number;
  emptyText: string;
  /** What to say of a post that is gone; without it, its page says so. */
  goneText?: string;
  /**
   * Leaving this out also removes the reply control, since the cell's Reply flag is derived from
   * it.
   */
  onReply?(notice: PostNotice): void;
}

/** Comments, mentions or likes, each below its post. */
export function PostNotices({ type, emptyText, goneText, onReply }: Props) {
  const navigation = useNavigation();
  const toUser = useToUser();
  const { toast } = useToast();
  const { getCommentLikeHeigth } = useLayoutService();
  const { listProps, refreshing, onRefresh } = useNotices({
    load: apiCatalogue.getNotifyComment,
    estimate: getCommentLikeHeigth,
    // Paging goes by message id: if the last row has messageId 40, the request carries 40, and
    // without a last row it carries 0.
    optionsFn: (last) => ({ size: 5, type, lastMessageId: last?.messageId ?? 0 }),
    rowKey: ({ messageId }) => messageId,
  });

  // A notice without a post does nothing when pressed. A gone one shows goneText and stays here,
  // but only if that text was given; otherwise the detail page opens as for any other post.
  const open = (notice: PostNotice) => {
    if (!notice.postInfo) return;
    if (goneText && isGone(notice)) toast(goneText);
    else navigation.navigate('DynamicDetail', { postId: notice.postInfo.postId });
  };

  return (
    <RecyclerFlatList
      {...listProps}
      refreshing={refreshing}
      onRefresh={onRefresh}
      itemHeight={px(300)}
      forceNonDeterministicRendering
      renderItem={({ item }) => (
        <DynamicCell
          type={DynamicCellType.NOTICE}
          dynamic={item}
          toDynamic={open}
          toOthersHome={() => toUser(item.userId)}
          Reply={!!onReply}
          onReply={onReply}
        />
      )}
      emptyRender={() => <Empty emptyIcon="$img_blank_empty" emptyText={emptyText} />}
    />
  );
}
