/*
 * Lists the search results of one kind, page by page. The refresh service builds each request from
 * the search context, fetches the rows and, for posts, works out their heights before the list
 * gets them. Post changes, follow events and collecting then alter the loaded rows through the
 * same setData, without another request. Opening an activity goes through a debounced push, and
 * sharing through a board that is mounted on the activity tab alone.
 */
import { StackActions, useNavigation } from '@react-navigation/native';
import { debounce } from 'es-toolkit/function';
import { useContext, useEffect, useMemo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useCollect } from '@/components/cells/ActivityCell/useCollect';
import { RecyclerFlatList } from '@/components/list/RecyclerFlatList';
import { useRefreshService } from '@/components/list/useRefreshService';
import { usePostChanges } from '@/components/posts/useDynamic';
import { useLayoutService, withHeights } from '@/components/posts/useLayoutService';
import { ActivityShareBoard, type ActivityShareHandle } from '@/components/share/ActivityShareBoard';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { apiCatalogue } from '@/services/api';
import { type ActivityListItem, type DynamicInfo, SEARCH_TYPE } from '@/shared/api/types';
import { SearchResultItem } from './SearchResultItem';
import { type Found, queryOf, SearchContext, type SearchType } from './search';
import { useFollowed } from './useFollowed';

const PAGE_SIZE = 5;
/**
 * A press opens the activity once no other has followed for this long, so a quick double tap
 * pushes one page and not two.
 */
const PRESS_REST_MS = 500;
const { Activity, Community, User, Dynamic } = SEARCH_TYPE;
/**
 * A kind without an entry, such as All, falls back to px(100) in the list below.
 */
const rowHeights: Partial<Record<SearchType, number>> = {
  [Activity]: px(140),
  [Community]: px(84),
  [User]: px(84),
  [Dynamic]: px(500),
};

/**
 * The field that tells rows of a kind apart; rowKey reads it, so an activity is known by its
 * activityId.
 */
const ids = {
  [Activity]: 'activityId',
  [Community]: 'communityId',
  [User]: 'userId',
  [Dynamic]: 'postId',
} as Partial<Record<SearchType, string>>;

/** Everything found of one kind. */
export function SearchTypeTab({ searchType }: { searchType: SearchType }) {
  const navigation = useNavigation();
  const search = useContext(SearchContext);
  const { searchWord } = search;
  const shareBoard = useRef<ActivityShareHandle>(null);
  const { getCellHeight } = useLayoutService();
  const { listProps, setData } = useRefreshService({
    service: async (request) => {
      const reply = await apiCatalogue.searchByType(request);
      const rows = reply?.data?.resultList;
      // A lost reply and one without a list both end as undefined. An empty list is truthy and
      // passes on as a result with no rows.
      if (!rows) return undefined;
      const isOfPosts = searchType === Dynamic;
      return { ...reply, data: isOfPosts ? await withHeights(rows as DynamicInfo[], getCellHeight) : rows };
    },
    // The number differs with each request, so that no cache answers it.
    optionsFn: () => ({ ...queryOf(search), a: Math.random() * 100, type: searchType, size: PAGE_SIZE }),
    rowKey: (row) => row[ids[searchType] as keyof Found],
    restartOn: searchWord,
  });

  usePostChanges<DynamicInfo>((update) => setData((rows) => update(rows as DynamicInfo[])));
  useFollowed(setData);
  const collect = useCollect(setData);
  // Memoised because each debounced function has a timer of its own: a new one after a render
  // would not know of the press before it, and both would push.
  const toActivity = useMemo(
    () =>
      debounce(
        ({ activityId, communityId, isMultiple }: ActivityListItem) =>
          navigation.dispatch(StackActions.push('ActivityHome', { activityId, communityId, isMultiple })),
        PRESS_REST_MS,
      ),
    [navigation],
  );
  // The effect returns cancel as its cleanup, so a push still waiting when the tab is unmounted is
  // dropped instead of opening a page later.
  useEffect(() => toActivity.cancel, [toActivity]);

  // On the other tabs no board is mounted and the ref stays null, so share does nothing there.
  return (
    <View style={styles.page}>
      <RecyclerFlatList
        {...listProps}
        itemHeight={rowHeights[searchType] ?? px(100)}
        forceNonDeterministicRendering={searchType === Community || searchType === Dynamic}
        scrollViewProps={{ bounces: false }}
        renderItem={({ item }) => (
          <SearchResultItem
            type={searchType}
            data={item as unknown as Found}
            searchWord={searchWord}
            toActivity={toActivity}
            collect={collect}
            share={(activity) => shareBoard.current?.share(activity)}
          />
        )}
      />
      {searchType === Activity && <ActivityShareBoard ref={shareBoard} />}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, paddingTop: 10, backgroundColor: colors.ground } });
