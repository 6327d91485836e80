import { useIsFocused } from '@react-navigation/native';
import { useContext, useEffect, useRef, useState } from 'react';
import { useAppEvent } from '@/hooks/useAppEvent';
import { apiCatalogue, isOk } from '@/services/api';
import type { HomeActivityType, HomepageActivityGroup } from '@/shared/api/types';
import { ActivityCard } from './components/ActivityCard';
import { type FeedFilter, FilterContext, LocationContext } from './contexts';
import { feedQuery, openingFeed } from './opening';
import { FOLLOW, filterHeight, headerHeight, rowHeightOf, tabBarHeight } from './sizes';
import { TabFlatList } from './TabFlatList';
import { useRecycleService } from './useRecycleService';

export interface FeedRow extends HomepageActivityGroup {
  /** Tells the list that the record can be kept as it is. */
  type: 'ITEM';
}

const TRY_AGAIN_MS = 3000;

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
  /** A request that is still out becomes the first load. */
  const coming = useRef(opening && !opening.reply && opening.city === city ? opening.coming : undefined);
  const { data, setData, beginning, firstLoading, refreshing, isStale, upLoadMore, onRefresh, retry } =
    useRecycleService({
      service: (query) => {
        const asked = coming.current ?? apiCatalogue.getHomepageActivityList(query);
        coming.current = undefined;
        return asked;
      },
      options: feedQuery(value, city, filter.area, filter.date),
      first: opening?.reply,
      dataProvider: (reply) => reply.data?.map((group): FeedRow => ({ ...group, type: 'ITEM' })),
      rowKey: ({ communityId, activityList }) => (key === FOLLOW ? communityId : activityList[0]?.activityId),
      // An activity stands there by its next session. Once that is over or called off, another one takes its place.
      isNext: ({ activityList: [gone] }, { activityList: [next] }) =>
        !!gone?.isMultiple &&
        gone.communityId === next?.communityId &&
        gone.activityName === next.activityName,
    });

  // They serve the first tab that opens, and no other.
  useEffect(() => void openingFeed.take(), []);

  // The first load asks for what was chosen when the tab opened.
  const loaded = useRef<{ city: string; filter: FeedFilter } | undefined>({
    city: opening && isOk(opening.reply) ? opening.city : city,
    filter,
  });
  useEffect(() => {
    const isCurrent = loaded.current?.city === city && loaded.current.filter === filter;
    if (!isFocused || isCurrent) return;
    loaded.current = { city, filter };
    void onRefresh();
  }, [isFocused, city, filter, onRefresh]);

  // Another community is followed than before.
  useAppEvent('follow', ({ communityId, membershipStatusId }) => {
    if (key === FOLLOW) loaded.current = undefined;
    setData((rows) =>
      rows.map((row) => (row.communityId === communityId ? { ...row, membershipStatusId } : row)),
    );
  });

  // Rows that don't belong to what is chosen are replaced as soon as the server answers again.
  useEffect(() => {
    if (!isFocused || !isStale || refreshing) return;
    const timer = setTimeout(retry, TRY_AGAIN_MS);
    return () => clearTimeout(timer);
  }, [isFocused, isStale, refreshing, retry]);

  return (
    <TabFlatList
      isFocused={isFocused}
      headerHeight={headerHeight}
      tabBarHeight={tabBarHeight}
      filterHeight={filterHeight}
      withFilter={key !== FOLLOW}
      rowHeight={rowHeightOf(key)}
      data={data}
      beginning={beginning}
      isLoading={firstLoading || refreshing}
      hasFailed={isStale}
      renderItem={(row) => <ActivityCard data={row} type={key} />}
      upLoadMore={upLoadMore}
      retry={retry}
    />
  );
}
