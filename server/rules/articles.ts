import {
  type ActivityTweetsInfo,
  type ArticleComment,
  ArticleCommentStatus,
} from '../../src/shared/api/types';
import { Refusal } from '../base/refusal';
import { activityOf, communityOf, tables } from '../base/store';
import type { Article, StoredArticleComment } from '../base/tables';
import { momentText } from '../base/times';
import { absolute } from '../base/urls';
import { activityRow, communityRow, userRow } from './rows';
import { isVisibleTo } from './visibility';

// Articles, and how they and their comments are sent.

export function articleOf(tweetsId: number | null | undefined): Article {
  const article = tables.articles.find({ tweetsId: tweetsId ?? 0 });
  if (!article) throw new Refusal('文章不存在');
  return article;
}

/** A piece of an article as its reader may see it; nothing of what is gone. */
function itemFor(viewerId: number) {
  return (item: Article['tweetsContent'][number]): unknown[] => {
    if (typeof item === 'string') return [absolute(item)];
    if ('communityId' in item) {
      const community = communityOf(item.communityId);
      return community && !community.isDismissed ? [communityRow(community, viewerId)] : [];
    }
    const activity = activityOf(item.activityId);
    if (!activity || !isVisibleTo(activity, viewerId)) return [];
    // Whatever names a community counts as one.
    const { communityId: _, ...row } = activityRow(activity, viewerId);
    return [row];
  };
}

export const articleInfo = (article: Article, viewerId: number): ActivityTweetsInfo => ({
  tweetsId: article.tweetsId,
  tweetsTitle: article.tweetsTitle,
  tweetsCover: absolute(article.tweetsCover),
  pageViews: article.pageViews,
  tweetsContent: JSON.stringify(article.tweetsContent.flatMap(itemFor(viewerId))),
});

/** A deleted comment keeps its place as long as somebody's answer refers to it. */
const isKept = ({ isDeleted, rowId }: StoredArticleComment): boolean =>
  !isDeleted || tables.articleComments.where({ parentId: rowId }).some(isKept);

/** The top comments, the newest first. */
export const topCommentsOf = ({ tweetsId }: Article) =>
  tables.articleComments.where({ tweetsId, topId: 0 }).filter(isKept).toReversed();

function commentRow(comment: StoredArticleComment, viewerId: number): ArticleComment {
  const { rowId, userId, isDeleted } = comment;
  const { userNick, userAvatarUrl } = userRow(tables.users.get({ userId }), viewerId);
  const mentioned = isDeleted ? [] : comment.mentionedIds;
  return {
    rowId,
    userId,
    userNick,
    userAvatarUrl,
    tweetsCommentContent: isDeleted ? '' : comment.text,
    tweetsCommentStatus: isDeleted ? ArticleCommentStatus.DELETED : ArticleCommentStatus.SHOWN,
    atFriendList: mentioned.map((id) => ({
      userId: id,
      userNick: userRow(tables.users.get({ userId: id }), viewerId).userNick,
    })),
    createTimeStr: momentText(comment.createTime),
    isLiked: tables.articleCommentLikes.has({ rowId, userId: viewerId }),
    likedNum: tables.articleCommentLikes.count({ rowId }),
  };
}

/** A top comment with its answers, the newest first: whoever has just written one finds it at once. */
export const threadOf = (top: StoredArticleComment, viewerId: number): ArticleComment => ({
  ...commentRow(top, viewerId),
  childTweetsComment: tables.articleComments
    .where({ tweetsId: top.tweetsId, topId: top.rowId })
    .filter(isKept)
    .toReversed()
    .map((answer) => ({
      ...commentRow(answer, viewerId),
      repliedUserId: tables.articleComments.find({ rowId: answer.parentId })?.userId,
    })),
});
