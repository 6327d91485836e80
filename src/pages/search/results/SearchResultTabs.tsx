/*
 * Lays the search results out in tabs, one for each entry of searchTabs. The word and the location
 * reach the tabs through SearchContext rather than through props, so a new search updates them
 * without changing the navigator. The entry of type All gets the mixed overview, and the others
 * get a list of their own kind.
 */
import { useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { NavigationTopTabBar } from '@/components/page/NavigationTopTabBar';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { deviceWidth } from '@/fe-design/screen';
import { TopTabs } from '@/navigation/TopTabs';
import { type LocationInfo, SEARCH_TYPE } from '@/shared/api/types';
import { SearchAllTab } from './SearchAllTab';
import { SearchTypeTab } from './SearchTypeTab';
import { SearchContext, searchTabs } from './search';

interface Props {
  searchWord: string;
  /**
   * Absent until the location is known. The tabs are shown without waiting for it.
   */
  userLocation?: LocationInfo;
}

/** What was found: a little of everything, and each kind by itself. */
export function SearchResultTabs({ searchWord, userLocation }: Props) {
  // Keeps the same object while both values are unchanged. Otherwise each render here would hand
  // the context a new value and make its consumers render again.
  const search = useMemo(() => ({ searchWord, userLocation }), [searchWord, userLocation]);
  // With lazy set, a tab is first rendered when it is opened, so kinds the user doesn't look at
  // aren't mounted in advance. initialLayout gives the navigator a width before it has measured
  // itself. The screens use a render function so that each can be given its own type.
  return (
    <SearchContext value={search}>
      <TopTabs.Navigator
        initialLayout={{ width: deviceWidth }}
        screenOptions={{ lazy: true, sceneStyle: styles.scene }}
        tabBar={(props) => (
          <NavigationTopTabBar
            tabBarProps={props}
            tabBarScrollable
            autoScroll
            activeLabel={[styles.label, styles.active]}
            inactiveLabel={[styles.label, styles.inactive]}
            tabBarItemStyle={styles.item}
            tabBarCaontainerStyle={styles.bar}
            indicatorStyle={styles.indicator}
          />
        )}
      >
        {searchTabs.map(({ name, label, type }) => (
          <TopTabs.Screen key={name} name={name} options={{ tabBarLabel: label }}>
            {() => (type === SEARCH_TYPE.All ? <SearchAllTab /> : <SearchTypeTab searchType={type} />)}
          </TopTabs.Screen>
        ))}
      </TopTabs.Navigator>
    </SearchContext>
  );
}

/**
 * Each tab takes a fifth of the device's width, for example 75 on a width of 375, so five fill the
 * bar and further ones are reached by scrolling it. The item and the bar share the height of 44
 * and should be changed together.
 */
const styles = StyleSheet.create({
  scene: { backgroundColor: colors.ground },
  bar: { height: px(44), backgroundColor: colors.ground },
  item: { width: deviceWidth / 5, height: px(44) },
  label: { fontSize: px(15) },
  active: { fontWeight: 'bold', color: colors.text },
  inactive: { color: colors.textMuted },
  indicator: { width: px(32), height: px(3), backgroundColor: colors.brand },
});
