/*
 * Shows the notices of comments with one reply bar that serves all of them. Asking to reply on a
 * notice makes it the target and focuses the bar, and confirming sends the text to that notice's
 * post and comment. The typed text lives in a ref, so a keystroke does not render the list again,
 * while the target is state because the placeholder shows its nick.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { useRef, useState } from 'react';
import type { AtUser } from '@/components/cells/AtUserItem';
import { useRequest } from '@/components/overlays/useRequest';
import { ArticleBottom, type ArticleBottomHandle } from '@/components/posts/ArticleBottom';
import type { PostNotice } from '@/components/posts/DynamicCell';
import { useToast } from '@/fe-design/toast/useToast';
import { keyboard } from '@/platform/keyboard';
import { apiCatalogue } from '@/services/api';
import { sendOnce } from '@/services/sendOnce';
import { NoticeType } from '@/shared/api/types';
import { isGone, PostNotices } from './PostNotices';

/** What others have commented, with a bar to answer them. */
export function CommentOnMine() {
  const bar = useRef<ArticleBottomHandle>(null);
  const text = useRef('');
  const [target, setTarget] = useState<PostNotice>();
  const { toast } = useToast();
  const { request } = useRequest();
  // The bar makes room for the keyboard itself.
  useFocusEffect(keyboard.letOverlap);

  // A notice that is gone is turned away before the target is set, so an earlier target stays in
  // place.
  const beginReply = useMemoizedFn((notice: PostNotice) => {
    if (isGone(notice)) return toast('动态已被删除,无法回复');
    setTarget(notice);
    bar.current?.handleFocus();
  });

  // Resolves to true only when the request brought back a reply, and to false for empty input or
  // no reply.
  const reply = async (atUser: AtUser[]) => {
    bar.current?.handleBlurHidden();
    const commentContent = text.current;
    text.current = '';
    // Mentions alone are enough: two spaces with one mentioned user pass, two spaces with none are
    // refused.
    if (!target || (commentContent.trim() === '' && atUser.length === 0)) {
      toast('请输入内容');
      return false;
    }
    // An answer to a top comment has no top parent to take over, so the comment's own id steps in.
    // Comment 7 without a top parent gives 7 for both ids; comment 9 under 7 gives parent 9 and
    // top 7.
    const { commentId = null, commentTopParentId, postInfo, userId } = target;
    const sent = await request(() =>
      sendOnce(apiCatalogue.addPostComment, {
        commentContent,
        commentParentId: commentId,
        commentTopParentId: commentTopParentId || commentId,
        postId: postInfo?.postId ?? null,
        repliedUserId: userId,
        atUserList: atUser.map((user) => user.userId),
      }),
    );
    if (sent) toast('回复成功');
    return !!sent;
  };

  return (
    <>
      <PostNotices
        type={NoticeType.TO_ME}
        emptyText="没有评论"
        goneText="动态已被删除"
        onReply={beginReply}
      />
      <ArticleBottom
        ref={bar}
        alwaysShow={false}
        placeholderText={`回复${target?.userNick ?? ''}：`}
        tweetsCommentNum={1}
        tweetsCommentLikeNum={1}
        onChangeText={(next) => {
          text.current = next;
        }}
        onConfirm={reply}
      />
    </>
  );
}
