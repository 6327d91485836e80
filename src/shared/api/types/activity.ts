import type { ActivityListItem, CommunityRow, UserRow } from './records';

export interface ActivityDetailInfo {
  activityId: number;
  communityId: number;
  activityName: string;
  activityPosterUrl: string;
  activityTypeStr: string;
  /** 0 not begun, 1 in progress, 2 ended, 3 dissolved. */
  activityStatus: number;
  /** 10 free, 20 paid, 30 deposit, 31 conditional deposit. */
  activityPaymentType: number;
  activityTimeStr: string;
  activityMeetTime: number;
  activityFinishTime: number;
  activityMeetLocation: string;
  /** The address in detail. */
  activityMeetPoint: string;
  activityMeetLongitude: number;
  activityMeetLatitude: number;
  activityRefundTypeStr: string;
  /** HTML */
  activityIntroduction: string;
  activityNotes: { noteTitle: string; noteContent: string }[];
  activityVisitorsNum: number;
  /** The latest announcement, or "". */
  activityBulletinContent: string;
  enableWait: boolean;
  uniteActivity: boolean;
  isMultiple: boolean;
}

/** How somebody stands to an activity. */
export const ActivityMemberStatus = { NONE: 0, JOINED: 2, WAITING: 12 } as const;

/** The viewer's standing in an activity. */
export interface ActivityCurrentUserInfo {
  beFavorited: boolean;
  /** An `ActivityMemberStatus`. */
  activityMemberStatusId: number;
  activityMemberStatusStr: string;
  activityMemberNum: number;
  activityWaitingUserNum: number;
}

export interface ActivityBottomInfo {
  soldOut: boolean;
  isWaiting: boolean;
  /** The viewer has bought all that one person may. */
  mySoldOut: boolean;
  minPrice: number;
  maxPrice: number;
}

/** Whether a ticket kind can be had. */
export const TICKET_SALES_STATUS = {
  NOT_BEGIN: 0,
  AVAILABLE_CURRENT: 1,
  SOLD_OUT: 2,
  SOLD_OUT_WAITING: 3,
  STOP_SELLING: 4,
} as const;

export interface SaleTicket {
  ticketId: number;
  ticketName: string;
  ticketPrice: number;
  /** A `TICKET_SALES_STATUS`. */
  ticketSaleStatus: number;
  ticketStartDateStr: string;
  ticketDeadDateStr: string;
  inventoryNum: number;
  /** The stock is unlimited. */
  ticketNumberLimit: boolean;
  ticketHasCode: boolean;
  canBuyNum: number;
}

/** The sessions of an activity in one city. */
export interface ActivityMultipleTab {
  activityMeetCity: string;
  activityMultipleTimes: {
    activityId: number;
    activityStatus: number;
    activityDateStr: string;
    activityTimeStr: string;
  }[];
}

type UniteCommunityInfo = Pick<
  CommunityRow,
  'communityId' | 'communityName' | 'communityProfilePictureUrl' | 'officalCommunityFlag'
>;

export interface ActivityCommunityInfo extends UniteCommunityInfo {
  memberNumber: number;
  /** The viewer's role; 0 for none. */
  communityMembershipStatus: number;
  contactList: { contactRemark: string; contactContent: string }[];
  commentScore: number;
  activityNum: number;
  communityOverview: string;
  friendNum: number;
  friendAvatarList: string[];
  /** The organiser and its partners. */
  communityUniteList: (UniteCommunityInfo & { isSponsor: boolean })[];
}

export interface ActivityParticipant extends UserRow {
  boughtTicketNum: number;
}

/** In whose name somebody answers a question about an activity. */
export const AnswerType = { PARTICIPANT: 1, ORGANISER: 2 } as const;

/** Who it was that answered in the organiser's name. */
export const AnswerManageType = { OWNER: 1, MANAGER: 2 } as const;

export interface ActivityQuestionAnswer {
  answerId: number;
  answerName: string;
  answerContent: string;
  /** An `AnswerType`. */
  answerType: number;
  /** An `AnswerManageType`; 0 for a participant. */
  manageType: number;
  questionId: number;
}

export interface ActivityQuestionItem {
  questionId: number;
  questionContent: string;
  answerList: ActivityQuestionAnswer[];
}

export interface ActivityBulletin {
  rowId: number;
  activityBulletinContent: string;
  /** "YYYY/MM/DD" */
  updateDateStr: string;
  updateTimeStr: string;
}

/** A line of an activity's discussion: somebody's message, or what the system tells. */
export const DiscussionLine = { MESSAGE: 0, SYSTEM: 1 } as const;

/** A message of an activity's discussion. */
export interface LeaveMessage {
  messageId: number;
  messageContent: string;
  /** A `DiscussionLine`. */
  messageType: number;
  userId: number;
  userNick: string;
  userAvatarUrl: string;
  userSex: string;
  verified: boolean;
  createTime: number;
  /** The author's `ActivityMemberStatus`. */
  memberShipStatusId: number;
}

export interface ActivityReplies {
  getActivityInfo: ActivityDetailInfo;
  getActivityCurrentUserInfo: ActivityCurrentUserInfo;
  getActivityBottomInfo: ActivityBottomInfo;
  getActivitySaleTicketList: SaleTicket[];
  getActivityMultipleTab: ActivityMultipleTab[];
  getAttendActivity: ActivityListItem[];
  getActivityCommunityInfo: ActivityCommunityInfo;
  getActivityRecommendActivity: ActivityListItem[];
  getRecommendActivity: ActivityListItem[];
  getActivityMemberList: UserRow[];
  getActivityWaitingUserList: UserRow[];
  getBrowserByActivityIdAndUserId: { userInfo: UserRow[]; browserTotal: number };
  getActivityParticipantList: { userInfo: ActivityParticipant[]; friendCount: number };
  getActivityQuestion: {
    questionList: { questionId: number; questionContent: string; answerNum: number }[];
    questionNum: number;
  };
  getActivityQuestionList: ActivityQuestionItem[];
  getActivityQuestionAddQuestion: undefined;
  getActivityQuestionAddAnswer: undefined;
  /** Day texts, each followed by the bulletins of that day. */
  getActivityBulletinList: (string | ActivityBulletin)[];
  getActivityChatMessageList: LeaveMessage[];
  getMessageTips: string[];
  /** The id of the new message. */
  sendActivityChatMessage: number;
  sendShareActivityChatMessage: undefined;
  activityChatLike: undefined;
}

export interface ActivityBodies {
  getActivityQuestionAddQuestion: {
    activityId: number;
    communityId: number;
    questionContent: string;
    questionImage: string;
    userId: number;
  };
  getActivityQuestionAddAnswer: {
    questionId: number;
    answerContent: string;
    answerImage: string;
    /** An `AnswerType`. */
    answerType: number;
    userId: number;
  };
}
