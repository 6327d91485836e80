import {
  type ActivityParamModel,
  type ActivitySession,
  ActivitySize,
  type ActivityTicket,
  ActivityTimeType,
  ActivityVisibilityType,
  FeeMode,
  NO_REFUND_CONDITION,
  TICKET_DEAD_DATE,
  TICLKET_START_DATA,
} from '@/shared/api/types';
import { ContactType } from '@/shared/contactRules';

/** What a new kind of ticket starts from. */
export const emptyTicket: ActivityTicket = {
  ticketBuyLimit: 1,
  ticketHasCode: false,
  ticketName: '',
  ticketNum: 0,
  ticketNumberLimit: false,
  ticketPrice: 1,
  ticketShelvesStatus: true,
  ticketStartDate: '',
  ticketStartDateType: TICLKET_START_DATA.NOW,
  ticketDeadDate: '',
  ticketDeadDateType: TICKET_DEAD_DATE.WHEN_END,
  isSoldTicket: false,
};

/** A session before anything is known of it. Its one kind of ticket holds the number of people, and the deposit. */
export const blankSession = (): ActivitySession => ({
  activityId: 0,
  activityMeetDateStr: '',
  activityMeetTimeStr: '',
  activityFinishDateStr: '',
  activityFinishTimeStr: '',
  activityStatusId: 0,
  activityMeetCity: '',
  activityMeetDistrict: '',
  activityMeetLocation: '',
  activityMeetPoint: '',
  activityMeetLatitude: 0,
  activityMeetLongitude: 0,
  activitySizeType: ActivitySize.SMALL,
  activityTicketInfo: [{ ...emptyTicket, activityId: 0, ticketId: 0, ticketPrice: 0, ticketCode: '' }],
});

/** A new activity of a community. */
export const blankActivity = (communityId: number, activityPaymentType?: number): ActivityParamModel => ({
  activityCommunityId: communityId,
  activityPaymentType: activityPaymentType || FeeMode.FREE,
  activityName: '',
  activityPosterUrl: '',
  activityIntroduction: '',
  preChargeQuestion: '',
  activityType: 0,
  activitySizeType: ActivitySize.SMALL,
  activityTimeType: ActivityTimeType.SHORT_TIME,
  activityVisibilityType: ActivityVisibilityType.ACCESS_ALL,
  activityRefundConditionType: NO_REFUND_CONDITION,
  activityConcatInformationList: [
    { concatNum: '', concatType: ContactType.MOBILE, isOrganizer: true, remark: '活动主办方' },
  ],
  activityTimesInfo: [blankSession()],
  activityVisibilityUser: [],
  customQuestion: [],
  uniteCommunityInfo: [],
  enableWait: false,
  multiStatus: false,
  uniteActivity: false,
  enablePurchaseInsurance: false,
  insuranceActivityTypeId: null,
  insuranceId: null,
});

/** A published activity as the start of a new one: without its dates, its codes, its queue and its partners. */
export const copyForAgain = (record: ActivityParamModel): ActivityParamModel => ({
  ...record,
  enableWait: false,
  uniteActivity: false,
  activityTimeType: ActivityTimeType.SHORT_TIME,
  uniteCommunityInfo: [],
  activityTimesInfo: record.activityTimesInfo.map((session) => ({
    ...session,
    activityMeetDateStr: '',
    activityMeetTimeStr: '',
    activityFinishDateStr: '',
    activityFinishTimeStr: '',
    activityMeetTime: 0,
    activityFinishTime: 0,
    activityTicketInfo: session.activityTicketInfo.map((ticket) => ({
      ...ticket,
      ticketHasCode: false,
      ticketCode: '',
      ticketStartDateType: TICLKET_START_DATA.NOW,
      ticketStartDate: '',
      ticketDeadDateType: TICKET_DEAD_DATE.WHEN_END,
      ticketDeadDate: '',
      isSoldTicket: false,
    })),
  })),
});
