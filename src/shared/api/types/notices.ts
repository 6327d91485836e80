import type { DynamicInfo, PostFile, PostMention } from './posts';
import type { ActivityListItem, CommunityRow, UserRow } from './records';

/** An activity's, a community's or the ask-everyone notices taken together. */
export interface NoticeListItem {
  messageId: number | string;
  messageType: 'ACTIVITY' | 'COMMUNITY' | 'ASK';
  /** The activity or the community. */
  roomId?: number;
  roomName: string;
  messageTitle: string;
  messageContent: string;
  createTime: number;
  /** How many are unread. */
  messageNum: number;
}

export interface AllTypeNotify {
  SYSTEM_NOTIFY: { comMessageNum: number; likeMessageNum: number; sysMessageNum: number; friendNum: number };
  ACTIVITY_NOTIFY: { activityInfoMsgList: NoticeListItem[] };
  COMMUNITY_NOTIFY: { communityInfoList: NoticeListItem[] };
  ASK_ALL: { questionInfoList: NoticeListItem[] };
}

/** A notice with its text. The rows of one activity or community also carry that one whole, for the page's header. */
export interface SysNotify
  extends Partial<Omit<ActivityListItem, keyof CommunityRow>>,
    Partial<CommunityRow> {
  messageId: number;
  messageTitle: string;
  messageContent: string;
  createTimeStr: string;
  /** Whom the notice is about. */
  userAvatarUrl?: string;
  userNick?: string;
  /** An invitation to join for free, to be answered in the notice. */
  isApplyForFree?: boolean;
  /** How that invitation stands: an `ApplyStatus`. */
  messageStatus?: number;
  buttonContent?: string;
  /** Goes back as `ticketId` with the answer. */
  questionAnswerId?: number;
  /** Opens a deposit task; no other notice carries one. */
  joinGroupId?: string;
  ticketFolderTab?: number;
  /** `ALL_HANDED_IN`, or how often something was. */
  commitNum?: number;
}

/** Who tells something: the platform, one activity or one community. */
export const SysNotifyType = { SYSTEM: 0, ACTIVITY: 3, COMMUNITY: 4 } as const;

/** What somebody is told while the app is open, as `messageType` of a `TYPE_ADVICE` frame. */
export const AdviceType = {
  ...SysNotifyType,
  COMMENT: 1,
  LIKE: 2,
  ASK: 5,
  FRIEND: 6,
  FAN: 7,
  /** By the platform, to a community's staff; two kinds that are counted as one. */
  STAFF: 8,
  STAFF_OTHER: 12,
} as const;

/** By this `commitNum` nothing more can be handed in for a deposit. */
export const ALL_HANDED_IN = 3;

/** What is told about posts, as `type` of `getNotifyComment`. */
export const NoticeType = { TO_ME: 1, MINE: 2, LIKES: 3 } as const;

/** How far a post is that a notice is about. */
export const PostStatus = { SHOWN: 0, DELETED: 2 } as const;

export interface QuerySysNotifyBody {
  page: number;
  size: number;
  /** A `SysNotifyType`. */
  type: number;
  /** Asked from the business side. */
  isB: boolean;
  communityId?: number | '';
  activityId?: number | '';
  userId?: number;
  delFlag?: boolean;
}

type ActingUser = Pick<UserRow, 'userId' | 'userNick' | 'userAvatarUrl' | 'userSex' | 'verified'>;

/** A comment, a mention or a like. */
export interface CommentNoticeItem extends ActingUser {
  messageId: number;
  commentId?: number;
  commentTopParentId?: number;
  createTimeStr: string;
  commentContent?: string;
  answerContent?: string;
  atFriendList: PostMention[];
  isDelete: boolean;
  postInfo?: {
    postId: number;
    /** A `PostStatus`. */
    postStatus: number;
    fileType: PostFile['fileType'];
    fileUrl: string;
    userAvatarUrl: string;
    userNick: string;
    postContent: string;
    isLiked: boolean;
    likedNum: number;
  };
  /** The comment that was answered. */
  parentCommentInfo?: { userNick: string; commentContent: string };
}

/** Somebody answered a question about an activity. */
export interface AnswerNoticeItem extends ActingUser {
  createTimeStr: string;
  /** An `AnswerType`. */
  answerType: number;
  answerContent: string;
  commentContent?: string;
  atFriendList: PostMention[];
  questionInfo: { questionContent: string };
  activityInfo: Pick<
    ActivityListItem,
    'activityId' | 'activityName' | 'activityPosterUrl' | 'activityTimeStr' | 'activityMeetLocation'
  >;
  isMultiple: boolean;
  communityId: number;
}

export interface NewFanNotice extends ActingUser {
  msgId: number;
  applyContent: string;
  createTimeStr: string;
}

/** What a user wants to be told of. */
export interface CustomerSetting {
  rowId: number;
  receiveMessageNotification: boolean;
  activityNotification: boolean;
  communityNotification: boolean;
  askNotification: boolean;
  sysMessageNotification: boolean;
  chatMessageNotification: boolean;
  commentNotification: boolean;
  likeNotification: boolean;
  applicationFriendNotification: boolean;
}

/** Until a user switches something off, they are told of everything. */
export const customerSettingDefaults: Omit<CustomerSetting, 'rowId'> = {
  receiveMessageNotification: true,
  activityNotification: true,
  communityNotification: true,
  askNotification: true,
  sysMessageNotification: true,
  chatMessageNotification: true,
  commentNotification: true,
  likeNotification: true,
  applicationFriendNotification: true,
};

/** What the staff of communities want to be told of. */
export interface BusinessNoticeSetting {
  rowId: number;
  receiveMessageNotification: boolean;
  businessChatMessageNotification: boolean;
  newFansMessageNotification: boolean;
  newParticipantMessageNotification: boolean;
  businessSysMessageNotification: boolean;
  refundMessageNotification: boolean;
  conditionMessageNotification: boolean;
  followingMessageNotification: boolean;
  uniteMessageNotification: boolean;
}

export const businessSettingDefaults: Omit<BusinessNoticeSetting, 'rowId'> = {
  receiveMessageNotification: true,
  businessChatMessageNotification: true,
  newFansMessageNotification: true,
  newParticipantMessageNotification: true,
  businessSysMessageNotification: true,
  refundMessageNotification: true,
  conditionMessageNotification: true,
  followingMessageNotification: true,
  uniteMessageNotification: true,
};

/** What somebody applies for. All but the first concern a community's staff. */
export const ApplicationType = { FRIEND: 0, FOLLOW: 1, JOINT: 3, REFUND: 4, DEPOSIT_TASK: 5 } as const;

/** How an application to a community stands, or an invitation by one. */
export const ApplyStatus = {
  PENDING: 0,
  AGREED: 2,
  REFUSED: 3,
  EXPIRED: 4,
  ENDED: 5,
  DISSOLVED: 6,
  INVALID: 7,
} as const;

export const applyStatusTexts: Record<number, string> = {
  [ApplyStatus.AGREED]: '已同意',
  [ApplyStatus.REFUSED]: '已拒绝',
  [ApplyStatus.EXPIRED]: '已过期',
  [ApplyStatus.ENDED]: '活动已结束',
  [ApplyStatus.DISSOLVED]: '活动已解散',
  [ApplyStatus.INVALID]: '已失效',
};

/** Somebody wants to follow the community. */
export interface FollowApplyItem {
  msgId: number;
  /** The cursor of the next page. */
  lastMsgId: number;
  userId: number;
  userNick: string;
  userAvatarUrl: string;
  userSex: string;
  /** An `ApplyStatus`. */
  applyStatus: number;
  applyContent: string;
  createTimeStr: string;
}

/** Another community invites this one to hold an activity jointly. */
export interface JointApplyItem {
  applicationId: number;
  senderId: number;
  activityId: number;
  activityName: string;
  activityPosterUrl: string;
  /** An `ApplyStatus`. */
  messageStatus: number;
  messageContent: string;
  createTimeStr: string;
}

/** By `applyType`: `ApplicationType.FOLLOW` brings the first group, `JOINT` the second. */
export interface ApplyMessages {
  FOLLOW_COMMUNITY_APPLY_NOTICE?: {
    userApplyListVOList: FollowApplyItem[];
    refundApplyNum: number;
    conditionApplyNum: number;
    followedApplyNum: number;
    joinApplyNum: number;
    fansNum: number;
    sysMessageNum: number;
  };
  ACTIVITY_UNITE_COMMUNITY_APPLY_NOTICE?: { communityApplyListVoList: JointApplyItem[] };
}

export interface FollowedDetail {
  userAvatarUrl: string;
  userNick: string;
  verified: boolean;
  fenloId: string;
  question: string;
  answer: string;
  file: PostFile[];
}

export interface JoinDetail {
  communityName: string;
  communityProfilePictureUrl: string;
  activityId: number;
  activityName: string;
  activityPosterUrl: string;
  activityTimeStr: string;
  activityMeetLocation: string;
}

export interface NoticesReplies {
  queryAllTypeNotify: AllTypeNotify;
  getQuerySysNotify: SysNotify[];
  getNotifyComment: CommentNoticeItem[];
  getMyLikeData: { postInfo: DynamicInfo }[];
  getAnswerNotifyByUser: AnswerNoticeItem[];
  delNotify: undefined;
  getQueryFansList: NewFanNotice[];
  getDelFansNotify: undefined;
  getQueryApplyMessage: ApplyMessages;
  getFollowedDetail: FollowedDetail;
  /** Asked with a decision, it answers without data. */
  getJoinDetail: JoinDetail | undefined;
  getPullMessage: never[];
  getCustomerSetting: CustomerSetting;
  getBusinessSetting: BusinessNoticeSetting;
  setCustomerSetting: undefined;
  setBusinessSetting: undefined;
  deleteTags: undefined;
}

export interface NoticesBodies {
  getQuerySysNotify: QuerySysNotifyBody;
  /** `rowId` and the one flag that changed. */
  setCustomerSetting: Partial<CustomerSetting>;
  setBusinessSetting: Partial<BusinessNoticeSetting>;
}
