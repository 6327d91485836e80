import type { CustomQuestion } from './orders';
import type { CommunityRow, UserRow } from './records';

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
  /** 0 invited, 1 accepted, 2 refused, 3 expired, 4 removed. */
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
  /** 0 at once, 1 from `ticketStartDate`. */
  ticketStartDateType: number;
  /** "YYYY-MM-DD HH:mm" */
  ticketStartDate: string;
  /** 0 when the activity ends, 1 at `ticketDeadDate`. */
  ticketDeadDateType: number;
  ticketDeadDate: string;
  isSoldTicket: boolean;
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
  activityStatusId?: number;
  activityMeetLocation: string;
  activityMeetCity: string;
  activityMeetDistrict: string;
  activityMeetLongitude: number;
  activityMeetLatitude: number;
  activityMeetPoint: string;
  /** 0 fewer than 200 people, 1 more. */
  activitySizeType: number;
  activityTicketInfo: ActivityTicket[];
}

/** An activity as its organiser writes it. */
export interface ActivityParamModel {
  activityCommunityId: number;
  activityName: string;
  activityPosterUrl: string;
  /** 10 free, 20 paid, 30 deposit, 31 conditional deposit. */
  activityPaymentType: number;
  activityType: number;
  /** HTML */
  activityIntroduction: string;
  /** Whether there are several sessions. */
  multiStatus: boolean;
  /** 0 one begin and one end, 1 days with opening times. */
  activityTimeType: number;
  activityTimesInfo: ActivitySession[];
  activitySizeType: number;
  activityRefundConditionType: number;
  preChargeQuestion: string;
  /** 0 everybody, 1 the chosen users, 2 everybody but them, 3 fans. */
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
