import {
  type ActivityParamModel,
  type ActivitySession,
  NO_REFUND_CONDITION,
} from '../../src/shared/api/types';
import type { Tables } from '../base/tables';
import { DAY_MS, dayOf } from '../base/times';
import { Club } from './names';
import { placeNamed } from './places';

const FIRST_DRAFT_ID = 7001;

const ticket = {
  activityId: 0,
  ticketId: 0,
  ticketName: '',
  ticketPrice: 0,
  ticketNum: 0,
  ticketNumberLimit: false,
  ticketBuyLimit: 1,
  ticketHasCode: false,
  ticketCode: '',
  ticketShelvesStatus: true,
  ticketStartDateType: 0,
  ticketStartDate: '',
  ticketDeadDateType: 0,
  ticketDeadDate: '',
  isSoldTicket: false,
};

const session: ActivitySession = {
  activityId: 0,
  activityMeetDateStr: '',
  activityMeetTimeStr: '',
  activityFinishDateStr: '',
  activityFinishTimeStr: '',
  activityMeetLocation: '',
  activityMeetCity: '',
  activityMeetDistrict: '',
  activityMeetLongitude: 0,
  activityMeetLatitude: 0,
  activityMeetPoint: '',
  activitySizeType: 0,
  activityTicketInfo: [ticket],
};

/** A session on a morning in so many days. */
function sessionAt(placeName: string, days: number, facts: Partial<ActivitySession> = {}): ActivitySession {
  const day = dayOf(Date.now() + days * DAY_MS);
  const { city, district, longitude, latitude, address } = placeNamed(placeName);
  return {
    ...session,
    activityMeetDateStr: day,
    activityMeetTimeStr: '09:00',
    activityFinishDateStr: day,
    activityFinishTimeStr: '12:00',
    activityMeetLocation: placeName,
    activityMeetCity: city,
    activityMeetDistrict: district,
    activityMeetLongitude: longitude,
    activityMeetLatitude: latitude,
    activityMeetPoint: address,
    ...facts,
  };
}

const begun: ActivityParamModel = {
  activityCommunityId: Club.HIKE,
  activityName: '',
  activityPosterUrl: '',
  activityPaymentType: 10,
  activityType: 0,
  activityIntroduction: '',
  multiStatus: false,
  activityTimeType: 0,
  activityTimesInfo: [session],
  activitySizeType: 0,
  activityRefundConditionType: NO_REFUND_CONDITION,
  preChargeQuestion: '',
  activityVisibilityType: 0,
  activityVisibilityUser: [],
  enableWait: false,
  customQuestion: [],
  activityConcatInformationList: [{ concatNum: '', concatType: 0, isOrganizer: true, remark: '活动主办方' }],
  uniteActivity: false,
  uniteCommunityInfo: [],
  enablePurchaseInsurance: false,
  insuranceActivityTypeId: null,
  insuranceId: null,
};

const contacts = [{ concatNum: '13900000002', concatType: 0, isOrganizer: true, remark: '活动主办方' }];
const kind = { ...ticket, ticketName: '标准票', ticketPrice: 68, ticketNum: 30, ticketBuyLimit: 2 };

/** From nearly nothing to one that only has to be published. */
const drafts = (): Partial<ActivityParamModel>[] => [
  { enableWait: true },
  { activityName: '雨后采蘑菇', activityPosterUrl: '/picture/forest/mushrooms.png', activityType: 1 },
  {
    activityName: '海边净滩',
    activityPaymentType: 30,
    activityTimesInfo: [
      sessionAt('大梅沙海滨公园', 6, { activityTicketInfo: [{ ...ticket, ticketNum: 40 }] }),
    ],
  },
  {
    activityName: '深圳广州两城徒步',
    activityPosterUrl: '/picture/mountains/two.png',
    activityPaymentType: 20,
    activityType: 1,
    activityIntroduction: '<p>深圳一场，广州一场，走完两场送纪念章。</p>',
    multiStatus: true,
    activityTimesInfo: [
      sessionAt('梧桐山风景区', 8, { activityTicketInfo: [kind] }),
      sessionAt('天河公园', 15, {
        activityTicketInfo: [kind, { ...kind, ticketName: '双人票', ticketPrice: 120 }],
      }),
    ],
    activityRefundConditionType: 2,
    activityConcatInformationList: contacts,
  },
];

export function seedDrafts(tables: Tables) {
  drafts().forEach((facts, i) => {
    tables.drafts.insert({
      draftId: FIRST_DRAFT_ID + i,
      communityId: Club.HIKE,
      savedAt: Date.now() - (drafts().length - i) * DAY_MS,
      record: { ...begun, ...facts },
    });
  });
}
