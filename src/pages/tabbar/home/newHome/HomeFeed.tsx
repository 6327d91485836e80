import { useContext, useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { LoadFailed } from '@/components/list/LoadFailed';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { screenWidth } from '@/fe-design/screen';
import { useWhenDrawn } from '@/hooks/useWhenDrawn';
import { TopTabs } from '@/navigation/TopTabs';
import { useNoClickAfterDrag } from '@/platform/dragClicks';
import { apiCatalogue } from '@/services/api';
import type { HomeActivityType } from '@/shared/api/types';
import { type FeedFilter, FilterContext, LocationContext, noFilter } from './contexts';
import { FeedHeader } from './FeedHeader';
import { NavigatorBar } from './filter/NavigatorBar';
import { HomeFeedTab } from './HomeFeedTab';
import { firstType, openingTypes, routeOf } from './opening';
import { ScrollContext } from './scroll';
import { filterHeight, headerHeight } from './sizes';
import { useAnswer } from './useAnswer';
import { useFeedScroll } from './useFeedScroll';

function TypeTabs({ types }: { types: HomeActivityType[] }) {
  // The activities come first.
  const isDrawn = useWhenDrawn();
  return (
    <TopTabs.Navigator
      initialRouteName={routeOf(firstType(types)!)}
      initialLayout={{ width: screenWidth }}
      screenOptions={{ lazy: true, sceneStyle: styles.scene }}
      tabBar={(props) =>
        isDrawn && (
          <NavigatorBar {...props} typeData={types} headerHeight={headerHeight} filterHeight={filterHeight} />
        )
      }
    >
      {types.map((type) => (
        <TopTabs.Screen key={type.key} name={routeOf(type)} options={{ tabBarLabel: type.name }}>
          {() => <HomeFeedTab tabInfo={type} />}
        </TopTabs.Screen>
      ))}
    </TopTabs.Navigator>
  );
}

interface Props {
  /** Begins the feed anew. */
  retry: () => void;
}

/** The header over one list of activities for each type. */
export function HomeFeed({ retry }: Props) {
  const [hasFailed, setHasFailed] = useState(false);
  const types = useAnswer(() => openingTypes.take() ?? apiCatalogue.getActivityTypeList(), {
    first: openingTypes.arrived?.data,
    onFailed: () => setHasFailed(true),
  });
  const [filter, setFilter] = useState<FeedFilter>(noFilter);
  const city = useContext(LocationContext).locations?.city;
  const [filteredCity, setFilteredCity] = useState(city);
  // Another city has other districts.
  if (city !== filteredCity) {
    setFilteredCity(city);
    setFilter((previous) => (previous.area === '' ? previous : { ...previous, area: '' }));
  }
  const { scroll, feedStyle } = useFeedScroll();
  const feed = useRef<View>(null);
  useNoClickAfterDrag(feed);
  const isDrawn = useWhenDrawn();

  const filterContext = useMemo(
    () => ({
      filter,
      // A copy: choosing the same again asks the server again.
      updateFilter: (change: FeedFilter | ((previous: FeedFilter) => FeedFilter)) =>
        setFilter((previous) => ({ ...(typeof change === 'function' ? change(previous) : change) })),
    }),
    [filter],
  );

  const hasTabs = !!types && types.length > 0;
  return (
    <ScrollContext.Provider value={scroll}>
      <FilterContext.Provider value={filterContext}>
        <View ref={feed} style={styles.window}>
          <Animated.View style={[styles.feed, feedStyle]}>
            {hasTabs && <TypeTabs types={types} />}
            {isDrawn &&
              (hasFailed && !types ? (
                <LoadFailed style={styles.failed} onRetry={retry} />
              ) : (
                <FeedHeader isWaiting={!types} isAlone={!hasTabs} />
              ))}
          </Animated.View>
        </View>
      </FilterContext.Provider>
    </ScrollContext.Provider>
  );
}

const styles = StyleSheet.create({
  // A mouse that drags the feed would select its texts.
  window: { flex: 1, overflow: 'hidden', userSelect: 'none', backgroundColor: colors.groundPage },
  feed: { flex: 1, backgroundColor: colors.groundPage },
  failed: { flex: 1, paddingBottom: px(100) },
  scene: { backgroundColor: colors.groundPage },
});
