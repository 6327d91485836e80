import type { ActivityListItem, UserRow } from './records';

/** Who adds to a review: its writer, or the organiser. */
export const ReplyType = { FOLLOW_UP: 1, ORGANISER: 2 } as const;

/** In which order an organiser reads reviews, as `sort`. */
export const ReviewOrder = { BY_SCORE: 1, BY_TIME: 2 } as const;

export interface ReviewReply {
  replyId: number;
  /** A `ReplyType`. */
  replyType: number;
  replyContent: string;
  replyUserNick: string;
}

export interface ActivityReview
  extends Pick<UserRow, 'userId' | 'userNick' | 'userAvatarUrl' | 'userSex' | 'verified'>,
    Pick<
      ActivityListItem,
      'activityId' | 'activityName' | 'activityPosterUrl' | 'activityTimeStr' | 'activityMeetLocation'
    > {
  commentId: number;
  /** Whether it was written yet. */
  commentStatus: boolean;
  commentStar: number;
  commentContent: string;
  commentPics: string[];
  commitTimeStr: string;
  /** Whether the reviewer has added to it. */
  replyStatus: boolean;
  replyList: ReviewReply[];
}

export interface ReviewsReplies {
  getPendingNum: number;
  getCommentListVO: (ActivityListItem & { commentId: number })[];
  commentInfo: ActivityReview;
  commitComment: undefined;
  commitCommentReply: undefined;
  delComment: undefined;
  /** All reviews, then those with one star up to five. */
  selectCommunityCommentCount: { starStr: string; num: number }[];
  selectCommunityComments: ActivityReview[];
  commitCommunityReply: ReviewReply;
  delReply: undefined;
}

export interface ReviewsBodies {
  /** `commentImg` holds the addresses of the pictures, each followed by a comma. */
  commitComment: { commentId: number; commentStr: string; commentStar: number; commentImg: string };
}
