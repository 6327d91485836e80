import { createContext } from 'react';
import {
  type LocationInfo,
  SEARCH_TYPE,
  type SearchAllReply,
  type SearchByTypeReply,
} from '@/shared/api/types';

export type SearchType = (typeof SEARCH_TYPE)[keyof typeof SEARCH_TYPE];

export const searchTabs = [
  { name: 'All', label: '全部', type: SEARCH_TYPE.All },
  { name: 'Activity', label: '活动', type: SEARCH_TYPE.Activity },
  { name: 'Community_search', label: '圈子', type: SEARCH_TYPE.Community },
  { name: 'User', label: '用户', type: SEARCH_TYPE.User },
  { name: 'Dynamic', label: '动态', type: SEARCH_TYPE.Dynamic },
] as const;
export type SearchTab = (typeof searchTabs)[number]['name'];

export const tabOf = (type: SearchType): SearchTab =>
  searchTabs.find((tab) => tab.type === type)?.name ?? 'All';

interface Search {
  searchWord: string;
  userLocation?: LocationInfo;
}

export const SearchContext = createContext<Search>({ searchWord: '' });

/** The sections of the first tab. "更多" opens the tab of the kind. */
export const SEARCH_SECTIONS = [
  { id: 'activitySearch', title: '活动', list: 'activitySearchList', type: SEARCH_TYPE.Activity },
  { id: 'communitySearch', title: '圈子', list: 'communitySearchList', type: SEARCH_TYPE.Community },
  { id: 'userSearch', title: '用户', list: 'userSearchList', type: SEARCH_TYPE.User },
  { id: 'postSearch', title: '动态', list: 'postSearchList', type: SEARCH_TYPE.Dynamic },
] as const;

/** What was found; of which kind, its list knows. */
export type Found = SearchByTypeReply['resultList'][number];

export interface FoundSection {
  title: string;
  type: SearchType;
  rows: Found[];
  hasMore: boolean;
}

/** The sections in which something was found. */
export const sectionsOf = (reply: SearchAllReply): FoundSection[] =>
  SEARCH_SECTIONS.map(({ id, title, list, type }) => {
    const section = reply[id] as ({ showMoreText?: string } & Record<string, Found[]>) | undefined;
    return { title, type, rows: section?.[list] ?? [], hasMore: !!section?.showMoreText };
  }).filter(({ rows }) => rows.length > 0);

/** What goes with every search. A city is sent without the last character, as in "深圳". */
export const queryOf = ({ searchWord, userLocation }: Search) => ({
  keyword: searchWord,
  cityName: userLocation?.city?.slice(0, -1) || null,
  longitude: userLocation?.longitude ?? null,
  latitude: userLocation?.latitude ?? null,
});
