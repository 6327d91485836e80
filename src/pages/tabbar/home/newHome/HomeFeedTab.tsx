import { useIsFocused } from '@react-navigation/native';
import { useContext, useEffect, useRef, useState } from 'react';
import { apiCatalogue } from '@/services/api';
import type { HomeActivityType, HomepageActivityGroup } from '@/services/api/types';
import { ActivityCard } from './components/ActivityCard';
import { FilterContext, LocationContext } from './contexts';
import { feedQuery, openingFeed } from './opening';
import { FOLLOW, filterHeight, headerHeight, rowHeightOf, tabBarHeight } from './sizes';
import { TabFlatList } from './TabFlatList';
import { useRecycleService } from './useRecycleService';

export interface FeedRow extends HomepageActivityGroup {
  /** Tells the list that the record can be kept as it is. */
  type: 'ITEM';
}

interface Props {
  tabInfo: HomeActivityType;
}

/** The activities of one type, for the city, the districts and the days that are chosen now. */
export function HomeFeedTab({ tabInfo: { key, value } }: Props) {
  const isFocused = useIsFocused();
  const { locations } = useContext(LocationContext);
  const { filter } = useContext(FilterContext);
  const city = locations?.city ?? '';

  const [opening] = useState(() => {
    const { arrived } = openingFeed;
    return arrived?.type === value ? arrived : undefined;
  });
  const { data, upLoadMore, onRefresh, retry } = useRecycleService({
    service: apiCatalogue.getHomepageActivityList,
    options: feedQuery(value, city, filter.area, filter.date),
    first: opening?.reply,
    dataProvider: (reply) => reply.data?.map((group): FeedRow => ({ ...group, type: 'ITEM' })),
  });

  // They serve the first tab that opens, and no other.
  useEffect(() => void openingFeed.take(), []);

  // The first load asks for what was chosen when the tab opened.
  const loaded = useRef({ city: opening?.city ?? city, filter });
  useEffect(() => {
    const isCurrent = loaded.current.city === city && loaded.current.filter === filter;
    if (!isFocused || isCurrent) return;
    loaded.current = { city, filter };
    void onRefresh();
  }, [isFocused, city, filter, onRefresh]);

  return (
    <TabFlatList
      isFocused={isFocused}
      headerHeight={headerHeight}
      tabBarHeight={tabBarHeight}
      filterHeight={filterHeight}
      withFilter={key !== FOLLOW}
      rowHeight={rowHeightOf(key)}
      data={data}
      renderItem={(row) => <ActivityCard data={row} type={key} />}
      upLoadMore={upLoadMore}
      onTouched={retry}
    />
  );
}
