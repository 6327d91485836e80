import type { ActivityListItem, CommunityRow, UserRow } from './records';

/** The viewer's membership of a community, as `statusCode` and as the answer to a follow. */
export const SUBSCRIBE_STATUS = { NOT_SUBSCRIBE: 0, IN_REVIEWING: 1, SUBCRIBED: 2 } as const;

/** The community as the viewer sees it. */
export interface CommunityHome {
  communityId: number;
  communityName: string;
  communityProfilePictureUrl: string;
  communityBackgroundPictureUrl: string;
  /** A key of the theme colours, without "#". */
  communityBackgroundColor: string;
  officalCommunityFlag: boolean;
  communityType: number;
  statusCode: number;
  /** The viewer's role; 0 for none. */
  communityMembershipStatus: number;
  communityAnnouncement: string;
  communityOverview: string;
  communityOverviewImgUrls: string[];
  communityTags: string[];
  communityPageviews: number;
  communityLQNumber: number;
  memberNumber: number;
  memberAvatarList: string[];
  friendNum: number;
  /** Of its fans. */
  allNum: number;
  activityNum: number;
  postNum: number;
  /** 1 once it was dissolved. */
  dismissed: number;
  userNick: string;
  userAvatarurl: string;
}

/** A community's rating with one review as a sample. */
export interface CommunityComment {
  commentScore: number;
  commentScoreStr: string;
  commentsNumber: number;
  commentDetail: string;
  commentUserAvatar: string;
  commentUserNickname: string;
  commentTime: string;
}

export interface CommunityHomeInfo {
  communityHome: CommunityHome;
  communityComment?: CommunityComment | null;
}

export interface CommunityMember extends UserRow {
  membershipStatusId: number;
}

export interface CommunityRatingSummary {
  /** Always with a decimal point. */
  commentScoreStr: string;
  star1Num: number;
  star2Num: number;
  star3Num: number;
  star4Num: number;
  star5Num: number;
  commentsNumber: number;
}

export interface CommunityRating {
  userAvatarUrl: string;
  userNick: string;
  commentStar: number;
  commitTimeStr: string;
  commentContent: string;
  commentPics: string[];
  /** `replyType` is a `ReplyType`. */
  replyList: { replyType: number; replyContent: string }[];
}

export interface CommunityReplies {
  getCommunityHomeInfo: CommunityHomeInfo;
  checkCanJoinCommunity: {
    canJoin: boolean;
    question: string;
    joinTips: string;
    communityApprovalTypeId: number;
  };
  /** A `SUBSCRIBE_STATUS`. */
  followingCommunity: number;
  isFollowed: boolean;
  isFrozen: boolean;
  /** `blackAuth` is a `BanScope`. */
  getCommunityBlackStatus: { status: boolean; blackAuth: number };
  getActivityBlackStatus: { status: boolean };
  getCommunityMemberList: CommunityMember[];
  getCommunityActivityList: ActivityListItem[];
  getPostCommunityList: CommunityRow[];
  getCommunityCommentInfo: CommunityRatingSummary;
  getCommunityCommentList: CommunityRating[];
  getCommunityQrCodeUrl: string;
  getPostQrCodeUrl: string;
  getActivityQrCodeUrl: { activityQrCodeUrl: string };
}
