import type { ActivityListItem, CommunityToB, UserRow } from './records';

/** One community as its staff see it, with what its poster tells. */
export interface CommunitySwitchInfo extends CommunityToB {
  communityBackgroundPictureUrl: string;
  communityAnnouncement: string;
  communityTags: string[];
  memberNumber: number;
}

export interface CommunityTag {
  rowId: number;
  tagName: string;
}

/** Who may follow a community: after a review of the answer, everybody, or who gives the right answer. */
export const PermissionType = { AUDIT: 1, ALL: 2, ANSWER: 3 } as const;

/** The community as its owner edits it. */
export interface CommunityEditInfo {
  communityAnnouncement: string;
  communityApprovalAnswer: string;
  communityApprovalQuestion: string;
  /** A `PermissionType`. */
  communityApprovalTypeId: number;
  communityBackgroundColor: string;
  communityBackgroundPictureUrl: string;
  communityCity: string;
  communityProvince: string;
  /** 0 until the community exists. */
  communityId: number;
  communityLatitude: number;
  communityLocation: string;
  communityLongitude: number;
  communityName: string;
  communityOverview: string;
  communityOverviewMediaUrls: string[];
  communityProfilePictureUrl: string;
  communityTags: CommunityTag[];
  /** 0 public, 1 private. */
  communityType: number;
}

/** What lists of fans and staff show of somebody. */
export type FanRow = Pick<
  UserRow,
  'userId' | 'userNick' | 'userAvatarUrl' | 'userSex' | 'verified' | 'fenloCode'
>;

/** A letter of the fan list, with the number of fans under it. */
export interface FanLetter {
  isCategory: true;
  categoryName: string;
  fansNum: number;
}

/** A row of the fan list. Every page brings all letters, but its own fans alone. */
export type FanListItem = FanLetter | (FanRow & { isCategory?: undefined });

export interface FanPersonal extends UserRow {
  slogan: string;
  city: string;
  joinCommunityTime: string;
  /** Null when they never took part. */
  lastJoinActivityTime?: string | null;
  countJoinActivity?: number | null;
  countCompleteActivity?: number | null;
  countPayAmount?: number;
  communityBlackInfo: { status?: boolean };
  isCommunityAdmin: boolean;
  communityId: number;
  isFollowed: boolean;
}

/** What a community hides from somebody whom it has barred. */
export const BanScope = { ACTIVITIES: 1, COMMUNITY: 2 } as const;

export interface AddBlacklistBody {
  /** A `BanScope`. */
  blackAuth: number;
  /** As it was typed. */
  blackDayNum: number | string;
  blackInfinityTime: boolean;
  communityId: number;
  userId: number;
}

export interface BlackMemberInfo {
  blackAuth: number;
  /** "拉黑活动" or "圈子不可见". */
  blackAuthStr: string;
  blackInfinityTime: boolean;
  blackDays: number;
  blackStartTime: number;
  blackStartTimeStr: string;
  userId: number;
  userNick: string;
}

/** Points of one line of a chart, oldest first. */
export type Series<Field extends string> = ({ createTime: string } & Record<Field, number>)[];

export interface CommunityAdminReplies {
  getCommunitySwitchInfoList: CommunityToB[];
  getCommunitySwitchInfo: CommunitySwitchInfo;
  getSwitchInfoByCommunityId: CommunitySwitchInfo;
  /** The id of the new community. */
  createCommunity: number;
  getCommunityDetailB: CommunityEditInfo;
  updateCommunity: undefined;
  updateAfterCreateCommunity: undefined;
  dissolutionCommunity: undefined;
  getCommunityTagAndHotTag: { communityTags: CommunityTag[]; hotTag: CommunityTag[] };
  /** The `rowId` of the new tag. */
  addCommunityTagForApp: number;
  delCommunityTag: undefined;
  saveOrUpdateTags: undefined;
  getCommunityMemberInfo: UserRow[];
  selectCheckerList: UserRow[];
  getMemberList: UserRow[];
  addCommunityAdmin: undefined;
  delCommunityAdmin: undefined;
  addChecker: undefined;
  delChecker: undefined;
  selectCommunityFansList: FanListItem[];
  getCommunityFansInfo: FanPersonal;
  kickOutFans: undefined;
  addBlacklistMember: undefined;
  delBlacklistMember: undefined;
  getBlackMemberInfo: BlackMemberInfo;
  selectBlacklistMembers: FanRow[];
  getPostMemberList: UserRow[];
  searchFans: UserRow[];
  getTicketHistory: { nowTicketCount?: number; historyTicketCount?: number };
  getTicketPurchaseRecordList: (ActivityListItem & { buyCount: number; totalTicketPrice?: number })[];
  selectJoinActivityRecordList: (ActivityListItem & { ticketNumber: number; orderAmount: number })[];
  queryCommunityInfo: {
    communityPageviewsStr: string;
    memberNumberStr: string;
    activityNumStr: string;
    salesVolumeStr: string;
    volumeTradeStr: string;
  };
  queryCommunityData: { communityPageViewsStr: string; memberNumberStr: string; activityNumStr: string };
  querySalesData: {
    saleNumStr: string;
    orderNumStr: string;
    chargebackQuantityStr: string;
    volumeOfTradeStr: string;
    volumeOfTrade: number;
    turnoverStr: string;
    turnover: number;
    refundNumberStr: string;
    refundNumber: number;
  };
  /** The figures of today, and how each changed since yesterday. */
  queryTodayData: {
    saleNum: number;
    volumeOfTrade: number;
    refundNumber: number;
    communityViews: number;
    newMemberNumber: number;
    lossMemberNumber: number;
    compareSaleNum: number;
    compareVolumeOfTrade: number;
    compareRefundNumber: number;
    compareViews: number;
    compareNewMemberNumber: number;
    compareLossMemberNumber: number;
  };
  queryBuyNum: { buyNum: Series<'num'>; buyManNum: Series<'num'> };
  queryTrendTurnoverNum: {
    volumeOfTradeChart: Series<'volumeTrade'>;
    turnover: Series<'turnover'>;
    refund: Series<'refund'>;
  };
  queryTrendData: Series<'totalViewNum'>;
  queryTrendFansNum: { addFansNum: Series<'fanNum'>; lossFansNum: Series<'fanNum'> };
}

export interface CommunityAdminBodies {
  createCommunity: CommunityEditInfo;
  updateCommunity: CommunityEditInfo;
  updateAfterCreateCommunity: {
    communityId: number;
    communityOverview: string;
    communityOverviewMediaUrls: string[];
    communityTagIds: number[];
    communityAnnouncement: string;
  };
  saveOrUpdateTags: { communityId: number; communityTagIdList: number[] };
  addBlacklistMember: AddBlacklistBody;
}
