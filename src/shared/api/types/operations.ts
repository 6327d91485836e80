import type { CustomQuestion } from './orders';
import type { UserCard, UserRow } from './records';

/** The activities that a community holds, as `tabCode` of `getActivityList`. */
export const ActivityTab = { CURRENT: 1, PAST: 2 } as const;

/** Which of an activity's lists a person stands in. */
export const LIST_TYPE = { CONFIRM: 0, WAITING: 1 } as const;
export type ListType = (typeof LIST_TYPE)[keyof typeof LIST_TYPE];

/** Ticket holders at the door, as `statusTabCode` of `checkTicketInfoList`. */
export const CheckStatus = { EXPECTED: 0, LET_IN: 1 } as const;

/** Who was offered a free place, as `type` of `getFreeMember`. */
export const FreeMemberTab = { ACCEPTED: 1, WAITING: 2 } as const;

export interface ActivityGroupSession {
  activityId: number;
  activityTimeStr: string;
  activityLocation: string;
  soldTicketNumber: number;
  incomeAmount: number;
  latelyBuyerNum: number;
}

/** One published activity with its sessions. */
export interface ActivityGroup {
  groupId: number;
  activityName: string;
  activityPosterUrl: string;
  activityCategory: number;
  /** 0 one session, 1 several. */
  multiStatus: number;
  /** 1 when it is pinned. */
  toppingStatus: number;
  uniteActivity: boolean;
  /** The current community organises it, and isn't a mere partner. */
  isSponsor: boolean;
  activityList: ActivityGroupSession[];
}

/** What the pages of one published activity are opened with. Right after publishing only the first four are known. */
export type ActivityManagementParams = {
  activityInfo: Pick<ActivityGroup, 'activityCategory' | 'isSponsor'> & {
    activityId: number;
    /** 0 and 1 from the list of activities, a flag from the form that published it. */
    multiStatus: number | boolean;
    communityId?: number;
  } & Partial<ActivityGroupSession & Pick<ActivityGroup, 'groupId' | 'toppingStatus' | 'uniteActivity'>>;
};

export interface ChartPoint {
  name: string;
  value: number;
}

export interface ActivityInnerInfo {
  baseInfo: {
    activityId: number;
    activityName: string;
    activityCategory: number;
    activityStatus: number;
    activityTimeStr: string;
    activityMeetLocation: string;
    activityPosterUrl: string;
    activityOwnerAvatarUrl: string;
    activityOwnerNickName: string;
    isMultiple: boolean;
    /** The one ticket kind of an activity with a deposit. */
    ticketId: number;
    activityMeetTime: number;
    activityFinishTime: number;
  };
  summaryInfo: { visitorNum: number; signUpNum: number; totalAmount: number };
  approvalMessageNum: number;
  applyChartData: (ChartPoint & { isStartDate: boolean; isFinishDate: boolean })[];
  ageChartData: ChartPoint[];
  /** In per cent. */
  sexChartData: ChartPoint[];
  unitSaleStatisticsData: { communityName: string; saleCount: number }[];
}

interface TicketSaleFields {
  activityId: number;
  ticketId: number;
  ticketName: string;
  /** The number on sale is unlimited. */
  ticketNumberLimit: boolean;
  /** On sale, or taken off. */
  ticketShelvesStatus: boolean;
  ticketHasCode: boolean;
  ticketCode?: string;
  /** A `TICLKET_START_DATA`. */
  ticketStartDateType: number;
  /** A `TICKET_DEAD_DATE`. */
  ticketDeadDateType: number;
}

/** A ticket kind with its sales. */
export interface ActivityTicketSale extends TicketSaleFields {
  ticketPrice: number;
  ticketNum: number;
  ticketBuyLimit: number;
  /** Missing when the sale has no start or stop of its own. */
  ticketStartDate?: number;
  ticketDeadDate?: number;
  /** "YYYY-MM-DD HH:mm" */
  ticketStartDateStr: string;
  ticketDeadDateStr: string;
  /** A `TICKET_SALES_STATUS`. */
  ticketSaleStatus: number;
  /** "YY-MM-DD HH:mm  YY-MM-DD HH:mm" */
  ticketSaleTime: string;
  soldTicketNum?: number;
  inventoryNum: number;
  receipts?: number;
}

export interface EditActivityTicketParam extends TicketSaleFields {
  /** Amounts and counts may be the text that the organiser typed. */
  ticketPrice: number | string;
  ticketNum: number | string;
  ticketBuyLimit: number | string;
  /** "YYYY-MM-DD HH:mm", or empty. */
  ticketStartDate: string;
  ticketDeadDate: string;
  /** The instants of the two dates; 0 for none. */
  ticketStartTime: number;
  ticketDeadTime: number;
}

export interface ActivityTransaction {
  /** The last row's is the cursor of the next page. */
  orderRowId: number;
  userAvatarUrl: string;
  userNick: string;
  userSex: string;
  orderUpdateDateStr: string;
  isRefund: boolean;
  amount: number;
}

export interface ActivityUserTicketCount {
  participantsCount: number;
  waitUsersCount: number;
  enableWait: boolean;
}

type Person = Pick<UserRow, 'userId' | 'userNick' | 'userAvatarUrl' | 'userSex' | 'verified'>;

export interface RegistrationItem extends Person {
  ticketCount: number;
  ticketPrice: number;
  /** The place in the queue. */
  rank: number;
}

export interface RegistrationListInfo {
  registrationData: RegistrationItem[];
  /** What was sold through a partner; only for that partner. */
  uniteRegistrationData?: { uniteRegistrationCount: number; uniteTicketCount: number };
}

/** How somebody came by their place; free members filled in no form. */
export const ParticipantType = { FREE_MEMBER: 0, SIGNED_UP: 1 } as const;

export interface TicketPurchaseInfo {
  ticketName: string;
  ticketCount: number;
  createTimeStr: string;
  invitedByUser: string;
  /** A `ParticipantType`. */
  participantType: number;
  participantTypeStr: string;
  invitedCommunityName: string;
  groupId: string;
}

export interface UserTicketInfo {
  userInfo: UserCard;
  votes: number;
  totalPayment: number;
  enablePurchaseInsurance: boolean;
  activityInsurance?: number;
  ticketPurchasingInfo: TicketPurchaseInfo[];
}

export interface TicketCheckInfo {
  checkTicketSuccess: boolean;
  /** The ticket is for another activity, and can be checked in all the same. */
  isForceCheck: boolean;
  activityBase: {
    activityName: string;
    activityTimeStr: string;
    activityMeetLocation: string;
    activityPosterUrl: string;
    activityCategory: number;
  };
  userAvatarUrl: string;
  verified: boolean;
  userNick: string;
  /** How many of the holder's tickets are used, and how many there are. */
  currentTicketNum?: number;
  totalTicketNum?: number;
  ticketNumber: string;
  failMsg: string;
}

export interface CheckRecordItem {
  userAvatarUrl: string;
  verified: boolean;
  userNick: string;
  ticketList: { ticketName: string; ticketNumber: string }[];
}

export interface FreeMemberCandidate extends UserRow {
  canAdd: boolean;
  rejectReason: string;
}

/** An activity with the applications that wait for an answer. */
export interface ApplyActivityState {
  activityId: number;
  activityName: string;
  activityPosterUrl: string;
  activityCategory: number;
  applyCount: number;
  createTimeStr: string;
}

/** What became of an application for a refund. */
export const RefundStatus = { WAITING: 0, AGREEED: 1, REJECTED: 2 } as const;

export interface RefundApplyInfo {
  stateGroupId: number;
  activityId: number;
  userAvatarUrl: string;
  userNick: string;
  createTimeStr: string;
  applyCount: number;
  refundAmount: number;
  reason: string;
  /** A `RefundStatus`. */
  status: number;
}

/** How the organiser sorts deposit tasks. */
export const FILTER_TYPE = { TO_SUBMIT: -1, TO_APPROVE: 0, PASSED: 1 } as const;

/** A participant's deposit task as the organiser sees it. */
export interface ConditionApproveInfo {
  approveId: number;
  messageId: number;
  userAvatarUrl: string;
  userNick: string;
  verified: boolean;
  fenloCode: string;
  committedNum: number;
  contentWord: string;
  contentImg: string[];
  /** Tries still open. */
  surplusNum: number;
  surplusNumStr: string;
}

export interface OperationsReplies {
  getActivityList: ActivityGroup[];
  getActivityCount: { currentNum: number; draftNum: number; historyNum: number };
  toppingActivity: undefined;
  getActivityInnerInfo: ActivityInnerInfo;
  dissolutionActivity: undefined;
  cancelActivityUnit: undefined;
  getActivityTicketSaleInfo: {
    allTicketNum: number;
    soldTicketNum: number;
    inventoryNum: number;
    /** As for a single kind: true when there is one on sale without a number. */
    ticketNumberLimit: boolean;
    totalReceipts: number;
  };
  getActivityTicketSaleList: ActivityTicketSale[];
  editActivityTicket: undefined;
  getActivityTransactionOverview: { receiptAmount: number; refundAmount: number };
  getActivityTransactionList: ActivityTransaction[];
  getTicketTabList: { ticketId: number; ticketName: string }[];
  getActivityUserTicketCount: ActivityUserTicketCount;
  getRegistrationList: RegistrationListInfo;
  getUserTicketInfoList: UserTicketInfo;
  getActivityCustomQuestionByUserId: CustomQuestion[];
  kickOut: undefined;
  kickWaiting: undefined;
  downloadActivityExcel: undefined;
  checkTicket: TicketCheckInfo;
  checkTicketInfoNum: { notChecked: number; checked: number };
  checkTicketInfoList: CheckRecordItem[];
  getApplyActivityStateList: ApplyActivityState[];
  getExamineList: RefundApplyInfo[];
  approveRefund: undefined;
  selectActivityConditionApprove: ConditionApproveInfo[];
  handleConditionApprove: undefined;
  getCommunityMember: FreeMemberCandidate[];
  getFreeMember: UserRow[];
  addActivityFreeUser: undefined;
  addActivityBulletin: undefined;
  delActivityBulletin: undefined;
}

export interface OperationsBodies {
  toppingActivity: { communityId: number; groupId: number; topFlag: boolean };
  /** `groupId` is missing right after publishing. */
  dissolutionActivity: {
    activityId: number;
    communityId: number;
    groupId?: number;
    reason: string;
    topFlag: boolean;
  };
  editActivityTicket: EditActivityTicketParam;
  handleConditionApprove: {
    approveId: number;
    messageId: number;
    approveResult: boolean;
    approveReason?: string;
  };
  addActivityFreeUser: { activityId: number; ticketId: number; userIdList: number[] };
}
