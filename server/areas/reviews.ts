import { ReplyType, ReviewOrder } from '../../src/shared/api/types';
import type { Caller, Handlers } from '../base/caller';
import { Refusal, refuseIf } from '../base/refusal';
import { newId, paged, tables } from '../base/store';
import type { Review } from '../base/tables';
import { withoutHost } from '../base/urls';
import { isForbidden } from '../rules/forbidden';
import { ownReview, replyRow, reviewRow, reviewsBy } from '../rules/reviews';
import { communityFor, communityToChange } from '../rules/rights';
import { activityRow } from '../rules/rows';

const MOST_STARS = 5;
const MOST_PICTURES = 9;
const MOST_CHARACTERS = 450;
const starNames = ['全部评价', '一星评价', '二星评价', '三星评价', '四星评价', '五星评价'];

function checkText(text: string) {
  refuseIf(text.length > MOST_CHARACTERS, '内容过长，请精简后重试');
  refuseIf(isForbidden(text), '内容包含违禁词，请修改后重试');
}

/** Adds to a review, once for its writer and once for the organiser. */
function addReply({ user: { userId } }: Caller, review: Review, replyType: number, content?: string | null) {
  const replyContent = content?.trim() ?? '';
  refuseIf(!review.commentStatus, '该评价已删除');
  const known = review.replies.find((reply) => reply.replyType === replyType);
  // Whoever didn't hear the answer sends the same again.
  if (known?.userId === userId && known.replyContent === replyContent) return known;
  refuseIf(known, '该评价已经回复过');
  refuseIf(!replyContent, '请输入内容');
  checkText(replyContent);
  const reply = { replyId: newId(), replyType, replyContent, userId };
  tables.reviews.change(review, { replies: [...review.replies, reply] });
  return reply;
}

const writtenFor = (caller: Caller, communityId: number | null | undefined) =>
  tables.reviews.where({
    communityId: communityFor(caller, communityId, 'staff').communityId,
    commentStatus: true,
  });

export const reviews: Handlers<
  | 'getPendingNum'
  | 'getCommentListVO'
  | 'commentInfo'
  | 'commitComment'
  | 'commitCommentReply'
  | 'delComment'
  | 'delReply'
  | 'selectCommunityCommentCount'
  | 'selectCommunityComments'
  | 'commitCommunityReply'
> = {
  getPendingNum: ({ user }) => reviewsBy(user.userId).filter(({ commentStatus }) => !commentStatus).length,
  getCommentListVO: ({ user: { userId } }, page) =>
    paged(reviewsBy(userId), page).map(({ activityId, commentId, commentStatus }) => ({
      ...activityRow(tables.activities.get({ activityId }), userId),
      commentId,
      commentStatus,
    })),
  commentInfo: ({ user: { userId } }, { commentId }) => reviewRow(ownReview(userId, commentId), userId),
  commitComment({ user }, { commentId, commentStr, commentStar, commentImg }) {
    const review = ownReview(user.userId, commentId);
    const pictures = commentImg.split(',').filter(Boolean);
    refuseIf(review.commentStatus, '您已评价过该活动');
    refuseIf(!Number.isInteger(commentStar) || commentStar < 1 || commentStar > MOST_STARS, '请打星～');
    refuseIf(pictures.length > MOST_PICTURES, `最多可上传${MOST_PICTURES}张图片`);
    checkText(commentStr);
    tables.reviews.change(review, {
      commentStatus: true,
      commentStar,
      commentContent: commentStr.trim(),
      commentPics: pictures.map(withoutHost),
      committedAt: Date.now(),
    });
  },
  commitCommentReply(caller, { commentId, replyContent }) {
    addReply(caller, ownReview(caller.user.userId, commentId), ReplyType.FOLLOW_UP, replyContent);
  },
  /** The activity can be reviewed anew. Whoever didn't hear the answer deletes it again. */
  delComment({ user }, { commentId }) {
    tables.reviews.change(ownReview(user.userId, commentId), {
      commentStatus: false,
      commentStar: 0,
      commentContent: '',
      commentPics: [],
      replies: [],
    });
  },
  delReply(caller, { replyId }) {
    const review = tables.reviews
      .all()
      .find(({ replies }) => replies.some((reply) => reply.replyId === replyId));
    const reply = review?.replies.find((known) => known.replyId === replyId);
    // Somebody was quicker, or the answer got lost.
    if (!review || !reply) return;
    if (reply.replyType === ReplyType.ORGANISER) communityToChange(caller, review.communityId, 'staff');
    else refuseIf(reply.userId !== caller.user.userId, '您不能删除该回复');
    tables.reviews.change(review, { replies: review.replies.filter((known) => known !== reply) });
  },

  selectCommunityCommentCount(caller, { communityId }) {
    const written = writtenFor(caller, communityId);
    return starNames.map((starStr, stars) => ({
      starStr,
      num: stars ? written.filter(({ commentStar }) => commentStar === stars).length : written.length,
    }));
  },
  selectCommunityComments(caller, { communityId, sort, score, ...page }) {
    const found = writtenFor(caller, communityId)
      .filter(({ commentStar }) => !score || commentStar === score)
      .sort(
        (a, b) =>
          (sort === ReviewOrder.BY_SCORE ? b.commentStar - a.commentStar : 0) ||
          b.committedAt - a.committedAt ||
          b.commentId - a.commentId,
      );
    return paged(found, page).map((review) => reviewRow(review, caller.user.userId));
  },
  commitCommunityReply(caller, { commentId, communityId, replyContent }) {
    const community = communityToChange(caller, communityId, 'staff');
    const review = tables.reviews.find({ commentId: commentId ?? 0 });
    if (review?.communityId !== community.communityId) throw new Refusal('评价不存在');
    return replyRow(addReply(caller, review, ReplyType.ORGANISER, replyContent), caller.user.userId);
  },
};
