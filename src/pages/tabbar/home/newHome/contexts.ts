import { createContext } from 'react';
import type { LocationInfo } from '@/shared/api/types';

/** Where the feed looks for activities; a picked city has no position. */
export type HomeLocation = Partial<LocationInfo>;

export const LocationContext = createContext<{ locations?: HomeLocation }>({});

export interface FeedFilter {
  /** Names of districts, joined by ","; empty for all. */
  area: string;
  /** Days ("YYYY-MM-DD"), joined by ","; empty for any. */
  date: string;
}

type FilterChange = FeedFilter | ((previous: FeedFilter) => FeedFilter);

export const noFilter: FeedFilter = { area: '', date: '' };

export const FilterContext = createContext<{
  filter: FeedFilter;
  updateFilter: (change: FilterChange) => void;
}>({ filter: noFilter, updateFilter: () => {} });
