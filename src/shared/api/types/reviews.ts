import type { ActivityListItem, UserRow } from './records';

export interface ReviewReply {
  replyId: number;
  /** 1 the reviewer's follow-up, 2 the organiser's reply. */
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
