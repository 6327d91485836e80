import { ArticleCommentStatus } from '../../src/shared/api/types';
import { MOST_MENTIONS } from '../../src/shared/postRules';
import type { Caller, Handlers } from '../base/caller';
import { Refusal, refuseIf } from '../base/refusal';
import { newId, paged, tables, userOf } from '../base/store';
import type { StoredArticleComment } from '../base/tables';
import { articleInfo, articleOf, threadOf, topCommentsOf } from '../rules/articles';
import { isForbidden } from '../rules/forbidden';

const MOST_CHARACTERS = 500;

/** A comment that is still there, of the article that the call names. */
function commentOf(tweetsId: number | null | undefined, rowId: number | null | undefined) {
  const comment = tables.articleComments.find({ rowId: rowId ?? 0 });
  if (!comment || comment.isDeleted || comment.tweetsId !== tweetsId) throw new Refusal('该评论已删除');
  return comment;
}

const likeOf = (
  { user: { userId } }: Caller,
  data: { tweetsId?: number | null; tweetsCommentId?: number | null },
) => {
  const { rowId, tweetsId } = commentOf(data.tweetsId, data.tweetsCommentId);
  return { rowId, tweetsId, userId };
};

export const articles: Handlers<
  | 'getActivityTweetsInfo'
  | 'getActivityTweetsComments'
  | 'getActivityTweetsCommentAndLikeTotal'
  | 'addActivityTweetsComment'
  | 'updateActivityTweetsComment'
  | 'likeActivityTweets'
  | 'likeActivityTweetsComment'
  | 'unlikeActivityTweetsComment'
> = {
  getActivityTweetsInfo({ user }, { tweetsId }) {
    const article = articleOf(tweetsId);
    tables.articles.change(article, { pageViews: article.pageViews + 1 });
    return articleInfo(article, user.userId);
  },
  getActivityTweetsComments({ user }, { tweetsId, ...page }) {
    const shown = paged(topCommentsOf(articleOf(tweetsId)), page);
    return shown.length > 0 ? { tweetsCommentList: shown.map((top) => threadOf(top, user.userId)) } : {};
  },
  getActivityTweetsCommentAndLikeTotal({ user: { userId } }, data) {
    const { tweetsId } = articleOf(data.tweetsId);
    return {
      tweetsCommentNum: tables.articleComments.count({ tweetsId, isDeleted: false }),
      tweetsLikeNum: tables.articleLikes.count({ tweetsId }),
      tweetsCommentLikeNum: tables.articleCommentLikes.count({ tweetsId }),
      isLiked: tables.articleLikes.has({ tweetsId, userId }),
    };
  },
  addActivityTweetsComment({ user }, data) {
    const { tweetsId } = articleOf(data.tweetsId);
    const text = data.tweetsCommentContent ?? '';
    const mentionedIds = [...new Set(data.atUserList ?? [])].filter((id) => userOf(id));
    refuseIf(!text.trim() && mentionedIds.length === 0, '请输入内容');
    refuseIf(text.length > MOST_CHARACTERS || mentionedIds.length > MOST_MENTIONS, '内容过长，请精简后重试');
    refuseIf(isForbidden(text), '内容包含违禁词，请修改后重试');
    const parentId = Number(data.tweetsCommentParentId) || 0;
    const answered = parentId ? commentOf(tweetsId, parentId) : undefined;
    // Whoever didn't hear the answer sends the same again.
    const uuid = data.uuid ?? undefined;
    if (uuid && tables.articleComments.has({ tweetsId, userId: user.userId, uuid })) return;
    const comment: StoredArticleComment = {
      rowId: newId(),
      tweetsId,
      userId: user.userId,
      text,
      mentionedIds,
      topId: answered ? answered.topId || answered.rowId : 0,
      parentId,
      createTime: Date.now(),
      isDeleted: false,
      uuid,
    };
    tables.articleComments.insert(comment);
  },
  updateActivityTweetsComment({ user }, { tweetsId, tweetsCommentId, tweetsCommentStatus }) {
    const comment = commentOf(tweetsId, tweetsCommentId);
    refuseIf(comment.userId !== user.userId, '您不能删除该评论');
    if (tweetsCommentStatus === ArticleCommentStatus.DELETED)
      tables.articleComments.change(comment, { isDeleted: true });
  },
  likeActivityTweets({ user: { userId } }, data) {
    const like = { tweetsId: articleOf(data.tweetsId).tweetsId, userId };
    if (!data.isLike) tables.articleLikes.removeWhere(like);
    else if (!tables.articleLikes.has(like)) tables.articleLikes.insert(like);
  },
  likeActivityTweetsComment(caller, data) {
    const like = likeOf(caller, data);
    if (!tables.articleCommentLikes.has(like)) tables.articleCommentLikes.insert(like);
  },
  unlikeActivityTweetsComment(caller, data) {
    tables.articleCommentLikes.removeWhere(likeOf(caller, data));
  },
};
