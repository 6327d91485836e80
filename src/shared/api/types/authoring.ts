import type { CustomQuestion } from './orders';
import type { CommunityRow, UserRow } from './records';

/** How the wizard starts: blank, from a draft, or as a copy of a published activity. */
export const CreateType = { CREATE: 0, DRAFT: 1, AGAIN: 2 } as const;

/** One session, or several. */
export const MultiStatus = { SINGLE: 0, MORE: 1 } as const;

/** Fewer than 200 people, or more. */
export const ActivitySize = { SMALL: 0, LAEGE: 1 } as const;

/** One begin and one end, or days that are open between two hours. */
export const ActivityTimeType = { SHORT_TIME: 0, LONG_TIME: 1 } as const;

/** Who sees an activity: everybody, the chosen users, everybody but them, the community's fans. */
export const ActivityVisibilityType = {
  ACCESS_ALL: 0,
  ACCESS_PART: 1,
  NOT_ACCESS_PART: 2,
  ONLY_FANS: 3,
} as const;

/** How far a session has run. */
export const ACITIVITY_PROGRES = { NOT_BEGIN: 0, IN_PROGRESS: 1, END: 2 } as const;

/** When the sale of a ticket kind starts. */
export const TICLKET_START_DATA = { NOW: 0, CUSTOMER: 1 } as const;

/** When it stops. */
export const TICKET_DEAD_DATE = { WHEN_END: 0, CUSTOMER: 1 } as const;

/** What became of a joint invitation. */
export const INVITE_STATUS = { INVITED: 0, ACCEPT: 1, REJECT: 2, OUT_TIME: 3, DELETE: 4 } as const;

/** The code of a record for which no refund condition was chosen. */
export const NO_REFUND_CONDITION = -2;

export interface ActivityTypeItem {
  type: number;
  name: string;
}

export interface RefundCondition {
  code: number;
  text: string;
}

export interface InsuranceVO {
  insuranceActivityTypeId: number;
  insuranceId: number;
  insuranceActivityTypeName: string;
  insuranceName: string;
  /** Yuan a day. */
  insurancePrice: number;
  insuranceIntroduce: string;
  insuranceIntroduceImg: string;
}

export interface InsuranceGroup {
  insuranceActivityTypeName: string;
  insuranceVOList: InsuranceVO[];
}

/** A number under which participants reach the organiser. */
export interface ContactEntry {
  concatNum: string;
  /** 0 mobile, 1 landline. */
  concatType: number;
  isOrganizer: boolean;
  remark: string;
}

/** A community that is asked to hold the activity jointly. */
export interface UniteCommunity
  extends Pick<
    CommunityRow,
    'communityId' | 'communityName' | 'communityProfilePictureUrl' | 'officalCommunityFlag'
  > {
  /** An `INVITE_STATUS`, once the invitation was sent. */
  inviteStatus?: number;
}

/** A ticket kind. Amounts and counts may be the text that the organiser typed. */
export interface ActivityTicket {
  activityId?: number;
  ticketId?: number;
  ticketName: string;
  ticketPrice: number | string;
  ticketNum: number | string;
  /** The number on sale is unlimited. */
  ticketNumberLimit: boolean;
  ticketBuyLimit: number | string;
  ticketHasCode: boolean;
  ticketCode?: string;
  /** On sale, or taken off. */
  ticketShelvesStatus: boolean;
  /** A `TICLKET_START_DATA`. */
  ticketStartDateType: number;
  /** "YYYY-MM-DD HH:mm" */
  ticketStartDate: string;
  /** A `TICKET_DEAD_DATE`. */
  ticketDeadDateType: number;
  ticketDeadDate: string;
  isSoldTicket: boolean;
  /** As a session's. */
  formKey?: string;
}

/** One session of an activity. */
export interface ActivitySession {
  activityId?: number;
  /** "YYYY-MM-DD" */
  activityMeetDateStr: string;
  /** "HH:mm" */
  activityMeetTimeStr: string;
  activityFinishDateStr: string;
  activityFinishTimeStr: string;
  activityMeetTime?: number;
  activityFinishTime?: number;
  /** An `ACITIVITY_PROGRES`. */
  activityStatusId?: number;
  activityMeetLocation: string;
  activityMeetCity: string;
  activityMeetDistrict: string;
  activityMeetLongitude: number;
  activityMeetLatitude: number;
  activityMeetPoint: string;
  /** An `ActivitySize`. */
  activitySizeType: number;
  activityTicketInfo: ActivityTicket[];
  /** The name that an edit gave it before it had an id: its form finds it again when the answer got lost. */
  formKey?: string;
}

/** An activity as its organiser writes it. */
export interface ActivityParamModel {
  activityCommunityId: number;
  activityName: string;
  activityPosterUrl: string;
  /** A `FeeMode`. */
  activityPaymentType: number;
  activityType: number;
  /** HTML */
  activityIntroduction: string;
  /** Whether there are several sessions. */
  multiStatus: boolean;
  /** An `ActivityTimeType`. */
  activityTimeType: number;
  activityTimesInfo: ActivitySession[];
  activitySizeType: number;
  /** The code of a `RefundCondition`, or `NO_REFUND_CONDITION`. */
  activityRefundConditionType: number;
  preChargeQuestion: string;
  /** An `ActivityVisibilityType`. */
  activityVisibilityType: number;
  activityVisibilityUser: number[];
  enableWait: boolean;
  customQuestion: CustomQuestion[];
  activityConcatInformationList: ContactEntry[];
  uniteActivity: boolean;
  uniteCommunityInfo: UniteCommunity[];
  enablePurchaseInsurance: boolean;
  insuranceActivityTypeId: number | null;
  insuranceId: number | null;
  draftId?: number;
  /** Names the form in which it is written: what was sent from there is found again when its answer got lost. */
  formKey?: string;
  /** Names the state that was loaded: whoever saves it again hears of what others have changed since. */
  revision?: number;
}

export interface DraftItem {
  draftId: number;
  activityPaymentType: number;
  activityPosterUrl: string;
  activityName: string;
  activityTimeStr: string;
  activityMeetLocation: string;
}

export interface AuthoringReplies {
  /** The id of the first session. */
  createActivity: { activityId: number };
  editActivity: { activityId: number };
  getActivityParamModel: ActivityParamModel;
  saveDraft: undefined;
  delDraft: undefined;
  getDraft: ActivityParamModel;
  getDraftCount: number;
  getDraftBoxList: DraftItem[];
  getActivityTypeVOList: ActivityTypeItem[];
  getRefundConditionList: RefundCondition[];
  getDefaultActivityPosterUrl: string[];
  getAllInsurance: InsuranceGroup[];
  getListForVisibility: UserRow[];
  getSearchUniteCommunityByKeyword: CommunityRow[];
  verifyActivityIntroduction: undefined;
}

export interface AuthoringBodies {
  createActivity: ActivityParamModel;
  editActivity: ActivityParamModel;
  saveDraft: ActivityParamModel;
}
