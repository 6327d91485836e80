import type { DynamicInfo } from './posts';
import type { ActivityListItem, CommunityRow, UserRow } from './records';

/** A tab of the home feed. */
export interface HomeActivityType {
  key: string;
  value: string;
  name: string;
}

export interface HomepageActivityItem extends ActivityListItem {
  friendNum: number;
  viewNum: number;
  memberNum: number;
  memberAvatarList: string[];
}

/** A row of the home feed: a community with its activities. */
export interface HomepageActivityGroup extends CommunityRow {
  activityList: HomepageActivityItem[];
}

export interface HomepageCollection {
  collectionId: number;
  collectionName: string;
  list: (ActivityListItem & { hotLabel?: string })[];
}

/** How an activity's page lists more of them, as `orderType`. */
export const ActivityOrder = { BY_TIME: 1, BY_DISTANCE: 2 } as const;

/** What is searched, as `type`. */
export const SEARCH_TYPE = { All: 0, Activity: 1, Community: 2, User: 3, Dynamic: 4 } as const;

/** A section of the mixed search: up to five rows, and a text when there are more. */
type SearchSection<ListName extends string, Row> = Record<ListName, Row[]> & { showMoreText: string };

export interface SearchAllReply {
  activitySearch: SearchSection<'activitySearchList', ActivityListItem>;
  communitySearch: SearchSection<'communitySearchList', CommunityRow>;
  userSearch: SearchSection<'userSearchList', UserRow>;
  postSearch: SearchSection<'postSearchList', DynamicInfo>;
}

/** The rows are of the kind that `type` asked for. */
export interface SearchByTypeReply {
  resultList: (ActivityListItem | CommunityRow | UserRow | DynamicInfo)[];
}

export interface HomeReplies {
  getActivityTypeList: HomeActivityType[];
  getHomepageActivityList: HomepageActivityGroup[];
  getHomepageCollection: HomepageCollection[];
  getHomeCollection: HomepageCollection[];
  getActivityTypeCollection: HomepageCollection[];
  getMoreActivityTab: { typeName: string; activityType: number }[];
  getMoreList: ActivityListItem[];
  getCalendarActivityList: ActivityListItem[];
  getNowDaily: ActivityListItem[];
  getHotSearchList: string[];
  searchAll: SearchAllReply;
  searchByType: SearchByTypeReply;
  updateInterestStatus: undefined;
  updateActivityInterestStatus: undefined;
  userInterestList: ActivityListItem[];
}
