import type {
  ActivityParamModel,
  ActivitySession,
  ActivityTicket,
  AuthoringBodies,
  ContactEntry,
  CustomQuestion,
  EditActivityTicketParam,
  OperationsBodies,
  UniteCommunity,
} from '../../src/shared/api/types';
import {
  flag,
  latitude,
  list,
  longitude,
  maybe,
  number,
  openRecord,
  orNull,
  type Reads,
  record,
  text,
  textUpTo,
  typed,
} from '../base/reads';

export const customQuestion = record<CustomQuestion>({
  id: maybe(number),
  type: number,
  title: text,
  option: list(record({ content: text, id: number, selected: flag })),
});

/** Its text has a limit of its own; pictures and styles come on top. */
const MOST_INTRODUCTION_CHARACTERS = 50_000;

const sale = {
  ticketName: text,
  ticketPrice: typed,
  ticketNum: typed,
  ticketNumberLimit: flag,
  ticketBuyLimit: typed,
  ticketHasCode: flag,
  ticketCode: maybe(text),
  ticketShelvesStatus: flag,
  ticketStartDateType: number,
  ticketStartDate: text,
  ticketDeadDateType: number,
  ticketDeadDate: text,
};

export const ticketFields = openRecord<ActivityTicket>({
  ...sale,
  activityId: maybe(number),
  ticketId: maybe(number),
  isSoldTicket: flag,
  formKey: maybe(text),
});

export const sessionFields = openRecord<ActivitySession>({
  activityId: maybe(number),
  activityMeetDateStr: text,
  activityMeetTimeStr: text,
  activityFinishDateStr: text,
  activityFinishTimeStr: text,
  activityMeetTime: maybe(number),
  activityFinishTime: maybe(number),
  activityStatusId: maybe(number),
  activityMeetLocation: text,
  activityMeetCity: text,
  activityMeetDistrict: text,
  activityMeetLongitude: longitude,
  activityMeetLatitude: latitude,
  activityMeetPoint: text,
  activitySizeType: number,
  activityTicketInfo: list(ticketFields),
  formKey: maybe(text),
});

export const activityFields = openRecord<ActivityParamModel>({
  activityCommunityId: number,
  activityName: text,
  activityPosterUrl: text,
  activityPaymentType: number,
  activityType: number,
  activityIntroduction: textUpTo(MOST_INTRODUCTION_CHARACTERS),
  multiStatus: flag,
  activityTimeType: number,
  activityTimesInfo: list(sessionFields),
  activitySizeType: number,
  activityRefundConditionType: number,
  preChargeQuestion: text,
  activityVisibilityType: number,
  activityVisibilityUser: list(number),
  enableWait: flag,
  customQuestion: list(customQuestion),
  activityConcatInformationList: list(
    record<ContactEntry>({ concatNum: text, concatType: number, isOrganizer: flag, remark: text }),
  ),
  uniteActivity: flag,
  uniteCommunityInfo: list(
    openRecord<UniteCommunity>({
      communityId: number,
      communityName: text,
      communityProfilePictureUrl: text,
      officalCommunityFlag: flag,
      inviteStatus: maybe(number),
    }),
  ),
  enablePurchaseInsurance: flag,
  insuranceActivityTypeId: orNull(number),
  insuranceId: orNull(number),
  draftId: maybe(number),
  formKey: maybe(text),
  revision: maybe(number),
});

type Written = AuthoringBodies & Pick<OperationsBodies, 'editActivityTicket'>;

export const authoringBodies = {
  createActivity: activityFields,
  editActivity: activityFields,
  saveDraft: activityFields,
  editActivityTicket: record<EditActivityTicketParam>({
    ...sale,
    activityId: number,
    ticketId: number,
    ticketStartTime: number,
    ticketDeadTime: number,
  }),
} satisfies { [Name in keyof Written]?: Reads<Written[Name]> };
