import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs';
import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import { px, screenWidth } from '@/fe-design/screen';
import { useNoClickAfterDrag } from '@/platform/dragClicks';
import { useWheel } from '@/platform/wheel';
import { apiCatalogue, isOk } from '@/services/api';
import type { HomeActivityType } from '@/services/api/types';
import { ActivityCollections } from './components/ActivityCollections';
import { ActivityTweets } from './components/ActivityTweets';
import { Placeholder } from './components/Placeholder';
import { type FeedFilter, FilterContext, noFilter, ScrollContext } from './contexts';
import { NavigatorBar } from './filter/NavigatorBar';
import { HomeFeedTab } from './HomeFeedTab';
import { filterHeight, headerHeight, tabBarHeight } from './sizes';
import { useCollapsingHeader } from './useCollapsingHeader';

const Tab = createMaterialTopTabNavigator();

/** The carousels don't wait longer than this for the first activities. */
const LONGEST_WAIT_MS = 1500;

const routeOf = ({ key }: HomeActivityType) => `home_${key}`;

const tabLabels = [0, 1, 2, 3].map((i) => ({
  left: px(15 + i * 84),
  top: px(14),
  width: px(60),
  height: px(22),
  radius: 4,
}));

function TypeTabs({ types, onFirstCards }: { types: HomeActivityType[]; onFirstCards: () => void }) {
  const initial = types.find(({ key }) => key === 'ALL') ?? types[0]!;
  return (
    <Tab.Navigator
      initialRouteName={routeOf(initial)}
      initialLayout={{ width: screenWidth }}
      screenOptions={{ lazy: true, sceneStyle: styles.scene }}
      tabBar={(props) => (
        <NavigatorBar {...props} typeData={types} headerHeight={headerHeight} filterHeight={filterHeight} />
      )}
    >
      {types.map((type) => (
        <Tab.Screen key={type.key} name={routeOf(type)} options={{ tabBarLabel: type.name }}>
          {() => <HomeFeedTab tabInfo={type} onFirstCards={onFirstCards} />}
        </Tab.Screen>
      ))}
    </Tab.Navigator>
  );
}

/** Articles and collections above one list of activities for each type. */
export function HomeFeed() {
  const [types, setTypes] = useState<HomeActivityType[]>();
  const [filter, setFilter] = useState<FeedFilter>(noFilter);
  const { scroll, drag, turnWheel, headerStyle, feedStyle } = useCollapsingHeader();
  const wheelArea = useWheel(turnWheel);
  const feed = useRef<View>(null);
  useNoClickAfterDrag(feed);

  useEffect(() => {
    void apiCatalogue.getActivityTypeList().then((reply) => {
      if (isOk(reply)) setTypes(reply.data);
    });
  }, []);

  const filterContext = useMemo(
    () => ({
      filter,
      // A copy: choosing the same again asks the server again.
      updateFilter: (change: FeedFilter | ((previous: FeedFilter) => FeedFilter)) =>
        setFilter((previous) => ({ ...(typeof change === 'function' ? change(previous) : change) })),
    }),
    [filter],
  );

  // The activities come first; on a slow phone the carousels would keep them back.
  const [isCarouselWanted, setIsCarouselWanted] = useState(false);
  const showCarousels = useCallback(() => setIsCarouselWanted(true), []);
  useEffect(() => {
    const timer = setTimeout(showCarousels, LONGEST_WAIT_MS);
    return () => clearTimeout(timer);
  }, [showCarousels]);

  const hasTabs = !!types && types.length > 0;
  return (
    <ScrollContext.Provider value={scroll}>
      <FilterContext.Provider value={filterContext}>
        <View ref={feed} style={styles.window}>
          <Animated.View style={[styles.feed, feedStyle]}>
            {hasTabs && <TypeTabs types={types} onFirstCards={showCarousels} />}
            <GestureDetector gesture={drag}>
              <Animated.View
                ref={wheelArea}
                style={[styles.header, !hasTabs && styles.wholeFeed, headerStyle]}
              >
                <View style={styles.pulledBand}>
                  <Text style={styles.pulledText}>正在刷新</Text>
                </View>
                <ActivityTweets isWanted={isCarouselWanted} />
                <ActivityCollections isWanted={isCarouselWanted} />
                {!types && (
                  <View style={styles.barPlaceholder}>
                    <Placeholder width={screenWidth} height={tabBarHeight} shapes={tabLabels} />
                  </View>
                )}
              </Animated.View>
            </GestureDetector>
          </Animated.View>
        </View>
      </FilterContext.Provider>
    </ScrollContext.Provider>
  );
}

const PULLED_BAND = 60;

const styles = StyleSheet.create({
  // A mouse that drags the feed would select its texts.
  window: { flex: 1, overflow: 'hidden', userSelect: 'none', backgroundColor: '#FAFAFA' },
  feed: { flex: 1, backgroundColor: '#FAFAFA' },
  scene: { backgroundColor: '#FAFAFA' },
  header: {
    position: 'absolute',
    top: 0,
    left: 0,
    width: '100%',
    height: headerHeight,
    backgroundColor: '#FAFAFA',
  },
  wholeFeed: { height: '100%' },
  pulledBand: {
    position: 'absolute',
    top: -PULLED_BAND,
    width: '100%',
    height: PULLED_BAND,
    alignItems: 'center',
    justifyContent: 'center',
  },
  pulledText: { fontSize: px(13), color: '#9E9E9E' },
  barPlaceholder: { position: 'absolute', top: headerHeight, width: '100%' },
});
