import type { ChatMessageInfo } from '../src/services/api/types';

// Instants are numbers of milliseconds and the only stored numbers that reach 10^12: letting time pass relies on it.

export interface WeChatIdentity {
  unionId: string;
  openId: string;
  accessToken: string;
  userNick: string;
  headImgUrl: string;
}

export interface User {
  userId: number;
  mobilePhone: string;
  userNick: string;
  userAvatarUrl: string;
  userSex: 'M' | 'F' | 'N';
  /** "YYYY/MM/DD" */
  userBirthday: string;
  userConstellation: string;
  /** What stands beside the sex mark: 0 the age, 1 the star sign. */
  showAgeType: number;
  slogan: string;
  province: string;
  city: string;
  universityGraduated: string;
  company: string;
  industry: string;
  fenloCode: string;
  showFollowing: number;
  showLike: number;
  showActivity: number;
  isDelete: boolean;
  /** The real-name check: 0 none, 1 in review, 2 refused, 3 passed. */
  certifiedStatus: number;
  /** Why the check refused. */
  certifiedMsg: string;
  realName: string;
  /** Masked, as it was read from the card. */
  idCard: string;
  unionId?: string;
  appleId?: string;
}

/** One sign-in on one device. Its tokens count while it lives. */
export interface SignIn {
  id: number;
  userId: number;
  end?: 'replaced' | 'signedOut' | 'deleted';
}

export interface Token {
  token: string;
  signInId: number;
  /** The business side's community; none on the user side. */
  communityId?: number;
  madeAt: number;
  tokenActivityTimeout: number;
}

export interface SmsCode {
  phone: string;
  code: string;
  sentAt: number;
  wrongTries: number;
}

/** Somebody has shown to be this WeChat identity. */
export interface WeChatProof {
  unionId: string;
  openId: string;
  until: number;
}

/** An account that a user may choose as the one that keeps a WeChat identity. */
export interface WeChatOffer {
  offerId: string;
  forUserId: number;
  keptUserId: number;
  unionId: string;
}

export interface Community {
  communityId: number;
  communityName: string;
  communityProfilePictureUrl: string;
  /** 0 public, 1 private. */
  communityType: number;
  communityTags: string[];
  communityAnnouncement: string;
  communityOverview: string;
  city: string;
  /** 1 after review, 2 open to all, 3 after the right answer. */
  communityApprovalTypeId: number;
  question: string;
  answer: string;
  officialCommunityFlag: boolean;
  subMchid: string;
  isFrozen: boolean;
  isDismissed: boolean;
}

export interface Membership {
  communityId: number;
  userId: number;
  membershipStatusId: number;
  joinedAt: number;
}

/** One for each pair; deleting it frees the sender to ask again. */
export interface FriendApply {
  fromId: number;
  toId: number;
  sentAt: number;
  isAgreed: boolean;
  isRead: boolean;
}

export interface FollowApply {
  msgId: number;
  communityId: number;
  userId: number;
  question: string;
  answer: string;
  sentAt: number;
  /** 0 pending, 2 agreed, 3 refused, 7 no longer valid. */
  applyStatus: number;
}

export interface BlackEntry {
  communityId: number;
  userId: number;
  /** 1 the community's activities, 2 everything of it. */
  blackAuth: number;
  blackInfinityTime: boolean;
  blackDays: number;
  blackStartTime: number;
}

/** An activity with all its sessions. */
export interface ActivityGroup {
  groupId: number;
  communityId: number;
  activityName: string;
  activityPosterUrl: string;
  activityIntroduction: string;
  /** A value of the home types, besides FOLLOW and ALL. */
  activityType: string;
  /** The fee mode: 10 free, 20 paid, 30 deposit, 31 conditional deposit. */
  activityCategory: number;
  publishedAt: number;
  isPinned: boolean;
  uniteCommunityIds: number[];
  /** Only these users see it; everybody when missing. */
  visibleTo?: 'fans' | number[];
}

/** One session; most activities have just one. */
export interface Activity {
  activityId: number;
  groupId: number;
  city: string;
  district: string;
  activityMeetLocation: string;
  longitude: number;
  latitude: number;
  activityMeetTime: number;
  activityFinishTime: number;
  isDissolved: boolean;
  participantIds: number[];
  viewNum: number;
}

/** An activity in a user's collection. One that was taken out keeps its place, since pages go on from there. */
export interface Interest {
  userId: number;
  activityId: number;
  isInterest: boolean;
}

export interface Article {
  tweetsId: number;
  tweetsCover: string;
  tweetsTitle: string;
  pageViews: number;
}

export interface Collection {
  collectionId: number;
  collectionName: string;
  activityIds: number[];
  hotLabels: Record<number, string>;
}

/** A message of one room, without what differs for each reader. */
export interface StoredMessage
  extends Omit<ChatMessageInfo, 'isMe' | 'userNick' | 'userAvatarUrl' | 'share' | 'createTimeStr'> {
  roomKey: string;
  /** The thing on a shared card. */
  shareId?: number;
}

/** A message that a reader's app has not confirmed yet. */
export interface Undelivered {
  userId: number;
  /** The community for which a member of its staff reads. */
  communityId?: number;
  roomId: string;
  messageId: number;
  isRecalled?: boolean;
}

/** Something that a user is told of. */
export interface Notice {
  messageId: number;
  userId: number;
  /** The community for whose staff it is; none on the user side. */
  communityId?: number;
  kind: 'system' | 'comment' | 'like' | 'activity' | 'community' | 'ask' | 'newFan' | 'staffSystem';
  /** The activity or the community that an activity's or a community's notice belongs to. */
  roomId?: number;
  messageTitle: string;
  messageContent: string;
  /** Who caused it. */
  actorId?: number;
  createTime: number;
  isRead: boolean;
}

export interface Report {
  userId: number;
  /** 0 an activity, 1 a post, 2 a community, 3 a user. */
  reportType: number;
  entityId: number;
  reportContentType: number;
  reportContent: string;
}

/** Something that happens by itself once its time has come. */
export interface Due {
  dueId: number;
  kind: 'realName';
  /** The row that it concerns. */
  id: number;
  at: number;
}

export interface Tables {
  users: User[];
  signIns: SignIn[];
  tokens: Token[];
  smsCodes: SmsCode[];
  weChatProofs: WeChatProof[];
  weChatOffers: WeChatOffer[];
  friendships: [number, number][];
  friendApplies: FriendApply[];
  follows: { userId: number; followedUserId: number }[];
  remarks: { userId: number; aboutId: number; remarkName: string }[];
  communities: Community[];
  memberships: Membership[];
  followApplies: FollowApply[];
  blackEntries: BlackEntry[];
  activityGroups: ActivityGroup[];
  activities: Activity[];
  interests: Interest[];
  articles: Article[];
  collections: Collection[];
  messages: StoredMessage[];
  undelivered: Undelivered[];
  notices: Notice[];
  customerSettings: Record<number, Record<string, boolean>>;
  businessSettings: Record<number, Record<string, boolean>>;
  reports: Report[];
  dues: Due[];
}
