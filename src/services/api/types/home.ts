import type { ActivityListItem, CommunityRow } from './records';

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

export interface ActivityTweetsItem {
  tweetsId: number;
  tweetsCover: string;
  tweetsTitle: string;
  pageViews?: number;
}

export interface HomepageCollection {
  collectionId: number;
  collectionName: string;
  list: (ActivityListItem & { hotLabel?: string })[];
}

/** An entry of the flat city list: a letter heading, or a city under it. */
export interface RegionListItem {
  pinyin: string;
  id?: number;
  name?: string;
  isHot?: boolean;
}

export interface Province {
  name: string;
  city: { name: string; area: string[] }[];
}

export interface HomeReplies {
  getActivityTypeList: HomeActivityType[];
  getHomepageActivityList: HomepageActivityGroup[];
  getActivityTweetsCarousel: ActivityTweetsItem[];
  getHomepageCollection: HomepageCollection[];
  getCityDistrictName: string[];
  getCity: { latitude: number; longitude: number; city: string };
  getCityVOList: Province[];
  getRegionList: RegionListItem[];
  getHotCitys: { name: string }[];
  updateInterestStatus: undefined;
  updateActivityInterestStatus: undefined;
  report: undefined;
}
