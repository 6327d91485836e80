import { instantOf } from '../../src/shared/activityRules';
import {
  type ActivityParamModel,
  type ActivitySession,
  ActivityStatus,
  type ActivityTicket,
  ActivityVisibilityType,
  ApplyStatus,
  type CustomQuestion,
  FeeMode,
  INVITE_STATUS,
  TICKET_DEAD_DATE,
  TICLKET_START_DATA,
} from '../../src/shared/api/types';
import { safeHtml } from '../base/safeHtml';
import { newId, tables } from '../base/store';
import type { Activity, ActivityGroup, TicketKind } from '../base/tables';
import { dayOf, instantText } from '../base/times';
import { absolute, withHosts, withoutHost, withoutHosts } from '../base/urls';
import { activityFields, sessionFields, ticketFields } from '../bodies/authoring';
import { inviteStateOf, invitesOf } from './joint';
import { yuan } from './money';
import { wasOrdered } from './published';
import { communityCard, statusOf } from './rows';

// An activity as its organiser's app writes it, and the rows that hold it.

type GroupFacts = Omit<
  ActivityGroup,
  | 'groupId'
  | 'communityId'
  | 'publisherId'
  | 'formKey'
  | 'draftId'
  | 'revision'
  | 'editKey'
  | 'publishedAt'
  | 'isPinned'
>;
type SessionFacts = Omit<Activity, 'activityId' | 'groupId' | 'isDissolved' | 'viewNum' | 'formKey'>;
type KindFacts = Omit<TicketKind, 'ticketId' | 'activityId' | 'formKey'>;

/** What a record was sent with beside its known fields. */
function moreOf(sent: object, { fields }: { fields: string[] }) {
  const others = Object.entries(sent).filter(([name]) => !fields.includes(name));
  return others.length > 0 ? Object.fromEntries(others) : undefined;
}

/** A record as it is kept: nothing in its introduction runs or loads in a reader's app. */
export const asKept = (record: ActivityParamModel): ActivityParamModel => ({
  ...record,
  activityPosterUrl: withoutHost(record.activityPosterUrl),
  activityIntroduction: withoutHosts(safeHtml(record.activityIntroduction)),
});

/** … and as an app gets it, with addresses that it can load. */
export const asSent = (record: ActivityParamModel): ActivityParamModel => ({
  ...record,
  activityPosterUrl: absolute(record.activityPosterUrl),
  activityIntroduction: withHosts(record.activityIntroduction),
});

/** Answers are matched with their questions by number, so a new question never gets that of a former one. */
const numbered = (questions: CustomQuestion[]): CustomQuestion[] =>
  questions.map((question) => ({ ...question, id: question.id || newId() }));

export const groupFacts = (record: ActivityParamModel): GroupFacts => {
  const { activityPosterUrl, activityIntroduction } = asKept(record);
  const isForChosen = [
    ActivityVisibilityType.ACCESS_PART as number,
    ActivityVisibilityType.NOT_ACCESS_PART,
  ].includes(record.activityVisibilityType);
  return {
    activityName: record.activityName.trim(),
    activityPosterUrl,
    activityIntroduction,
    activityType: String(record.activityType),
    activityCategory: record.activityPaymentType,
    activityTimeType: record.activityTimeType,
    activitySizeType: record.activitySizeType,
    activityRefundConditionType: record.activityRefundConditionType,
    preChargeQuestion: record.preChargeQuestion,
    enableWait: record.enableWait,
    customQuestions: numbered(record.customQuestion),
    contacts: record.activityConcatInformationList,
    enablePurchaseInsurance: record.enablePurchaseInsurance,
    insuranceActivityTypeId: record.insuranceActivityTypeId,
    insuranceId: record.insuranceId,
    activityVisibilityType: record.activityVisibilityType,
    activityVisibilityUser: isForChosen ? [...new Set(record.activityVisibilityUser)] : [],
    more: moreOf(record, activityFields),
  };
};

/** A session's begin and end, as texts "YYYY-MM-DD HH:mm". */
export const periodOf = (session: ActivitySession): [start: string, end: string] => [
  `${session.activityMeetDateStr} ${session.activityMeetTimeStr}`,
  `${session.activityFinishDateStr} ${session.activityFinishTimeStr}`,
];

export function sessionFacts(session: ActivitySession): SessionFacts {
  const [begin, end] = periodOf(session).map(instantOf) as [number, number];
  return {
    city: session.activityMeetCity,
    district: session.activityMeetDistrict,
    activityMeetLocation: session.activityMeetLocation.trim(),
    activityMeetPoint: session.activityMeetPoint,
    longitude: session.activityMeetLongitude,
    latitude: session.activityMeetLatitude,
    activityMeetTime: begin,
    activityFinishTime: end,
    activitySizeType: session.activitySizeType,
    more: moreOf(session, sessionFields),
  };
}

/** What the only kind of a session is called that sells no kinds. */
const plainNames: Record<number, string> = {
  [FeeMode.FREE]: '免费报名',
  [FeeMode.DEPOSIT]: '防鸽报名',
  [FeeMode.CONDITIONAL]: '防鸽报名',
};

export const kindFacts = (ticket: ActivityTicket, feeMode: number): KindFacts => ({
  ticketName: ticket.ticketName.trim() || (plainNames[feeMode] ?? ''),
  priceCents: feeMode === FeeMode.FREE ? 0 : Math.round(Number(ticket.ticketPrice) * 100),
  ticketNum: Number(ticket.ticketNum) || 0,
  ticketNumberLimit: ticket.ticketNumberLimit,
  ticketBuyLimit: Number(ticket.ticketBuyLimit),
  ticketCode: ticket.ticketHasCode ? ticket.ticketCode : undefined,
  isOnShelf: ticket.ticketShelvesStatus,
  saleFrom:
    ticket.ticketStartDateType === TICLKET_START_DATA.CUSTOMER
      ? instantOf(ticket.ticketStartDate)
      : undefined,
  saleUntil:
    ticket.ticketDeadDateType === TICKET_DEAD_DATE.CUSTOMER ? instantOf(ticket.ticketDeadDate) : undefined,
  more: moreOf(ticket, ticketFields),
});

// ── And back

export const ticketOf = (kind: TicketKind): ActivityTicket => ({
  ...kind.more,
  activityId: kind.activityId,
  ticketId: kind.ticketId,
  ticketName: kind.ticketName,
  ticketPrice: yuan(kind.priceCents),
  ticketNum: kind.ticketNum,
  ticketNumberLimit: kind.ticketNumberLimit,
  ticketBuyLimit: kind.ticketBuyLimit,
  ticketHasCode: !!kind.ticketCode,
  ticketCode: kind.ticketCode ?? '',
  ticketShelvesStatus: kind.isOnShelf,
  ticketStartDateType: kind.saleFrom ? TICLKET_START_DATA.CUSTOMER : TICLKET_START_DATA.NOW,
  ticketStartDate: kind.saleFrom ? instantText(kind.saleFrom) : '',
  ticketDeadDateType: kind.saleUntil ? TICKET_DEAD_DATE.CUSTOMER : TICKET_DEAD_DATE.WHEN_END,
  ticketDeadDate: kind.saleUntil ? instantText(kind.saleUntil) : '',
  isSoldTicket: wasOrdered(kind),
  formKey: kind.formKey,
});

const clockOf = (time: number) => instantText(time).slice('YYYY-MM-DD '.length);

export const sessionOf = (activity: Activity): ActivitySession => ({
  ...activity.more,
  activityId: activity.activityId,
  activityMeetDateStr: dayOf(activity.activityMeetTime),
  activityMeetTimeStr: clockOf(activity.activityMeetTime),
  activityFinishDateStr: dayOf(activity.activityFinishTime),
  activityFinishTimeStr: clockOf(activity.activityFinishTime),
  activityMeetTime: activity.activityMeetTime,
  activityFinishTime: activity.activityFinishTime,
  activityStatusId: statusOf(activity),
  activityMeetLocation: activity.activityMeetLocation,
  activityMeetCity: activity.city,
  activityMeetDistrict: activity.district,
  activityMeetLongitude: activity.longitude,
  activityMeetLatitude: activity.latitude,
  activityMeetPoint: activity.activityMeetPoint,
  activitySizeType: activity.activitySizeType,
  activityTicketInfo: tables.ticketKinds.where({ activityId: activity.activityId }).map(ticketOf),
  formKey: activity.formKey,
});

const inviteStatuses: Record<number, number> = {
  [ApplyStatus.PENDING]: INVITE_STATUS.INVITED,
  [ApplyStatus.AGREED]: INVITE_STATUS.ACCEPT,
  [ApplyStatus.REFUSED]: INVITE_STATUS.REJECT,
};

/** The sessions that can still be edited: a dissolved one is left as it is. */
export const sessionsOf = ({ groupId }: Pick<ActivityGroup, 'groupId'>): Activity[] =>
  tables.activities.where({ groupId, isDissolved: false });

export function recordOf(group: ActivityGroup, sessions = sessionsOf(group)): ActivityParamModel {
  const partners = invitesOf(group).map((asked) => ({
    ...communityCard(tables.communities.get({ communityId: asked.communityId })),
    inviteStatus: inviteStatuses[inviteStateOf(asked)] ?? INVITE_STATUS.OUT_TIME,
  }));
  return asSent({
    ...group.more,
    activityCommunityId: group.communityId,
    activityName: group.activityName,
    activityPosterUrl: group.activityPosterUrl,
    activityPaymentType: group.activityCategory,
    activityType: Number(group.activityType),
    activityIntroduction: group.activityIntroduction,
    multiStatus: tables.activities.count({ groupId: group.groupId }) > 1,
    activityTimeType: group.activityTimeType,
    activityTimesInfo: sessions.map(sessionOf),
    activitySizeType: group.activitySizeType,
    activityRefundConditionType: group.activityRefundConditionType,
    preChargeQuestion: group.preChargeQuestion,
    activityVisibilityType: group.activityVisibilityType,
    activityVisibilityUser: group.activityVisibilityUser,
    enableWait: group.enableWait,
    customQuestion: group.customQuestions,
    activityConcatInformationList: group.contacts,
    uniteActivity: partners.length > 0,
    uniteCommunityInfo: partners,
    enablePurchaseInsurance: group.enablePurchaseInsurance,
    insuranceActivityTypeId: group.insuranceActivityTypeId,
    insuranceId: group.insuranceId,
    revision: group.revision ?? 0,
  });
}

/** The same as the start of a new activity: nothing of it is published, begun or sold. */
export const copyOf = (group: ActivityGroup): ActivityParamModel => {
  const { revision: _, ...record } = recordOf(group, tables.activities.where({ groupId: group.groupId }));
  return {
    ...record,
    activityTimesInfo: record.activityTimesInfo.map((session) => ({
      ...session,
      activityId: 0,
      formKey: undefined,
      activityStatusId: ActivityStatus.NOT_BEGUN,
      activityTicketInfo: session.activityTicketInfo.map((ticket) => ({
        ...ticket,
        activityId: 0,
        ticketId: 0,
        formKey: undefined,
        isSoldTicket: false,
      })),
    })),
  };
};
