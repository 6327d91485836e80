import type { ChatMessageInfo, NoticeListItem } from '../src/services/api/types';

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
  certifiedStatus: number;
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

export interface Community {
  communityId: number;
  communityName: string;
  communityProfilePictureUrl: string;
  /** 0 public, 1 private. */
  communityType: number;
  communityTags: string[];
  communityAnnouncement: string;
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

export interface FriendApply {
  fromId: number;
  toId: number;
  sentAt: number;
  applyStatus: number;
}

export interface BlackEntry {
  communityId: number;
  userId: number;
  /** 1 the community's activities, 2 everything of it. */
  blackAuth: number;
}

export interface Activity {
  activityId: number;
  groupId: number;
  communityId: number;
  activityName: string;
  activityPosterUrl: string;
  /** A value of the home types, besides FOLLOW and ALL. */
  activityType: string;
  activityCategory: number;
  city: string;
  district: string;
  activityMeetLocation: string;
  longitude: number;
  latitude: number;
  activityMeetTime: number;
  activityFinishTime: number;
  isDissolved: boolean;
  isPinned: boolean;
  uniteCommunityIds: number[];
  participantIds: number[];
  viewNum: number;
  /** Only these users see it; everybody when missing. */
  visibleTo?: 'fans' | number[];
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
export interface StoredMessage extends Omit<ChatMessageInfo, 'isMe' | 'userNick' | 'userAvatarUrl'> {
  roomKey: string;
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

export interface Notice extends Omit<NoticeListItem, 'messageNum'> {
  userId: number;
  isRead: boolean;
}

/** Counted notices that aren't shown by room. */
export interface CountedNotice {
  userId: number;
  kind: 'system' | 'comment' | 'like';
  isRead: boolean;
  createTime: number;
}

export interface Tables {
  users: User[];
  signIns: SignIn[];
  tokens: Token[];
  smsCodes: SmsCode[];
  friendships: [number, number][];
  friendApplies: FriendApply[];
  remarks: { userId: number; aboutId: number; remarkName: string }[];
  communities: Community[];
  memberships: Membership[];
  followApplies: { communityId: number; userId: number; answer: string; sentAt: number }[];
  blackEntries: BlackEntry[];
  activities: Activity[];
  interests: { userId: number; activityId: number }[];
  articles: Article[];
  collections: Collection[];
  messages: StoredMessage[];
  undelivered: Undelivered[];
  notices: Notice[];
  countedNotices: CountedNotice[];
  customerSettings: Record<number, Record<string, boolean>>;
  businessSettings: Record<number, Record<string, boolean>>;
  reports: { userId: number; entityId: number; reportContent: string }[];
}
