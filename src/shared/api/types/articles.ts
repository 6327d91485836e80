export interface ActivityTweetsItem {
  tweetsId: number;
  tweetsCover: string;
  tweetsTitle: string;
  pageViews?: number;
}

export interface ActivityTweetsInfo extends ActivityTweetsItem {
  /** JSON text of a list of texts, addresses, activities and communities. */
  tweetsContent: string;
}

/** Whether a comment still has its text, as `tweetsCommentStatus`. */
export const ArticleCommentStatus = { SHOWN: 0, DELETED: 1 } as const;

export interface ArticleComment {
  rowId: number;
  userId: number;
  userNick: string;
  userAvatarUrl: string;
  tweetsCommentContent: string;
  /** 0 shown, 1 deleted. */
  tweetsCommentStatus: number;
  repliedUserId?: number;
  atFriendList: { userId: number; userNick: string }[];
  createTimeStr: string;
  isLiked: boolean;
  likedNum: number;
  /** The replies to a top comment; absent on a reply. */
  childTweetsComment?: ArticleComment[];
}

export interface ArticlesReplies {
  getActivityTweetsCarousel: ActivityTweetsItem[];
  getActivityTweetsInfo: ActivityTweetsInfo;
  getActivityTweetsCommentAndLikeTotal: {
    tweetsCommentNum: number;
    tweetsLikeNum: number;
    tweetsCommentLikeNum: number;
    isLiked: boolean;
  };
  /** Past the last comment the list is left out. */
  getActivityTweetsComments: { tweetsCommentList?: ArticleComment[] };
  addActivityTweetsComment: undefined;
  updateActivityTweetsComment: undefined;
  likeActivityTweets: undefined;
  likeActivityTweetsComment: undefined;
  unlikeActivityTweetsComment: undefined;
}
