/** The reply envelope of every call. */
export interface ApiResult<Data = unknown> {
  /** `SUCCESS`, or an `ErrorCode`. */
  errorCode: number;
  msg: string;
  data?: Data;
}

export const SUCCESS = 10000;

/** What a refusal tells the app beside its text. */
export const ErrorCode = {
  SIGNED_IN_ELSEWHERE: 10041,
  UNKNOWN_TOKEN: 10042,
  ACCOUNT_DELETED: 10043,
  /** The text says it all. */
  REFUSED: 50000,
  /** The community has not applied to be an official one. */
  NO_APPLYMENT: 51350,
  /** The user no longer has rights in the community. */
  RIGHTS_LOST: 51355,
  /** Somebody among the chosen ones can't be chosen any more. */
  CHOICE_OUTDATED: 51371,
  /** An edit doesn't know a colleague's. */
  EDITED_MEANWHILE: 51372,
  /** An application was decided before, mostly by a colleague. */
  DECIDED_BEFORE: 51373,
  /** Nobody has an account with this number or identity. */
  NO_ACCOUNT: 52058,
  /** Other accounts use this WeChat identity already. */
  IDENTITY_IN_USE: 52070,
} as const;

/** With these the sign-in has ended. */
export const SIGN_OUT_CODES: readonly number[] = [
  ErrorCode.SIGNED_IN_ELSEWHERE,
  ErrorCode.UNKNOWN_TOKEN,
  ErrorCode.ACCOUNT_DELETED,
];

export interface TokenInfo {
  token: string;
  /** When the token should be renewed, in ms since the epoch. */
  tokenActivityTimeout: number;
}

export interface SignInReply extends TokenInfo {
  uid: number;
}

/** A user as every list sends it. */
export interface UserRow {
  userId: number;
  userNick: string;
  /** What the viewer calls this user. */
  remarkName: string;
  userAvatarUrl: string;
  userSex: string;
  verified: boolean;
  extUserInfo: string;
  fenloCode: string;
  isFriend: boolean;
  /** 1 when the viewer and this user are no friends. */
  strangerMessage: number;
  isDelete: boolean;
}

/** A user as chats keep it and as pages hand it on. */
export interface UserCard {
  userId: number;
  userNick: string;
  /** What the viewer calls this user; a post doesn't tell. */
  remarkName?: string;
  userAvatarUrl: string;
  userSex: string;
  verified: boolean;
  strangerMessage: number;
  extUserInfo: string;
}

/** How far a person's real-name check is. */
export const VerifyStatus = { NONE: 0, VERIFYING: 1, FAILURE: 2, SUCCESS: 3 } as const;

/** The signed-in user's own profile. */
export interface UserMineVO extends UserRow {
  slogan: string;
  friendNumber: number;
  followedTotalNumber: number;
  interestNumber: number;
  showFollowing: number;
  showLike: number;
  showActivity: number;
  /** A `VerifyStatus`. */
  certifiedStatus: number;
  msg: string;
  userMobile: string;
  age: number;
  city: string;
  province: string;
}

export interface LocationInfo {
  longitude: number;
  latitude: number;
  city: string;
  address?: string;
  poiName?: string;
  district?: string;
  cityCode?: string;
}

/** The business side's current community. */
export interface CommunityToB {
  communityId: number;
  communityName: string;
  communityProfilePictureUrl: string;
  membershipStatusId: number;
  userIdentity: string;
  officialCommunityFlag: boolean;
  subMchid: string;
  userNick: string;
  userId: number;
  userAvatarUrl: string;
  communityApprovalTypeId?: number;
  /** The user's `VerifyStatus`. */
  certifiedStatus?: number;
  msg?: string;
  /** A reminder for the community; "" for none. */
  remind?: string;
}

/** A user's role in a community. */
export const MembershipStatus = {
  OWNER: 1,
  FOLLOWER: 2,
  APPLYING: 3,
  ADMINISTRATOR: 10,
  CHECKER: 16,
} as const;

/** What an activity takes for a place. */
export const FeeMode = {
  FREE: 10,
  PAID: 20,
  /** Goes back when the ticket is checked. */
  DEPOSIT: 30,
  /** Goes back once the organiser has agreed to what the participant shows afterwards. */
  CONDITIONAL: 31,
} as const;

/** How far an activity is. */
export const ActivityStatus = { NOT_BEGUN: 0, IN_PROGRESS: 1, ENDED: 2, DISSOLVED: 3 } as const;

/** In whose name a post was written. */
export const PostAuthor = { USER: 0, COMMUNITY: 1 } as const;

/** What a post shows below its text. */
export const PostMedia = { NONE: 0, PICTURES: 1, VIDEO: 2 } as const;

/** An activity as every list sends it. */
export interface ActivityListItem {
  activityId: number;
  communityId: number;
  communityName: string;
  communityProfilePictureUrl: string;
  communityFollowNum: number;
  activityPosterUrl: string;
  activityName: string;
  activityTimeStr: string;
  activityMeetTime: number;
  activityFinishTime: number;
  activityMeetLocation: string;
  /** An `ActivityStatus`. */
  activityStatus: number;
  activityTypeStr: string;
  /** A `FeeMode`. */
  activityCategory: number;
  isMultiple: boolean;
  uniteActivity: boolean;
  toppingStatus: boolean;
  distanceStr: string;
  /** By what a search found it. */
  orderNumber: number;
  collectStatus: boolean;
  commentStatus: boolean;
}

/** Who finds a community, as its `communityType` says. */
export const CommunityVisibility = { OPEN: 0, PRAVICY: 1, SYSTEM: 2 } as const;

export interface CommunityRow {
  communityId: number;
  communityName: string;
  communityProfilePictureUrl: string;
  officalCommunityFlag: boolean;
  /** A `CommunityVisibility`. */
  communityType: number;
  communityTags: string[];
  communityAnnouncement: string;
  memberNumber: number;
  memberNum: number;
  activityNum: number;
  /** A `SUBSCRIBE_STATUS`. */
  statusCode: number;
  membershipStatusId: number;
  isOwner: boolean;
  updateNewsNum: number;
  orderNumber: number;
}
