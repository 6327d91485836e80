/*
 * Sets up the bottom tabs and the flag by which pages can hide the bar. Home is imported directly
 * and can be drawn at once, while the other tabs wait for a shared loader of later pages. The flag
 * travels by context to the pages and to the bar, which slides when it changes.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { useState } from 'react';
import { makeMutable, type SharedValue } from 'react-native-reanimated';
import { LazyPage, type PageLoader } from '@/navigation/LazyPage';
import { loadLaterPages } from '@/navigation/pages';
import type { PageProps } from '@/navigation/types';
import { browserStyles } from '@/platform/browserStyles';
import Home from './home/newHome/Home';
import { TabBarContext } from './TabBarContext';
import { Tabbar } from './Tabbar';
import { tabItems } from './tabItems';

export { Home };

export type Params = { screen: TabName; params?: object } | undefined;

type TabName = (typeof tabItems)[number]['name'];

const Tab = createBottomTabNavigator<Record<TabName, object | undefined>>();

/**
 * Called at module level, so each tab keeps the same load function from render to render.
 */
const lazyTab = (load: PageLoader<undefined>) => (props: object) => (
  <LazyPage {...(props as PageProps)} load={load} />
);

/**
 * The Record type makes the compiler ask for a screen for each name in tabItems.
 */
const screens: Record<TabName, (props: object) => React.ReactNode> = {
  Home: () => <Home />,
  Find: lazyTab(() => loadLaterPages().then(({ laterTabs }) => laterTabs.Find())),
  Message: lazyTab(() => loadLaterPages().then(({ laterTabs }) => laterTabs.Message())),
  Mine: lazyTab(() => loadLaterPages().then(({ laterTabs }) => laterTabs.Mine())),
};

/** Its value is made when it is first asked for: the animation library isn't needed to draw the tabs. */
function tabBarFlag() {
  let flag: SharedValue<boolean> | undefined;
  return {
    get showTabBar() {
      // Later reads return the same shared value, so whoever sets it and the bar that watches it
      // agree.
      flag ??= makeMutable(true);
      return flag;
    },
  };
}

/** The user side's first page: four tabs over a floating bar. A tab's page is made when it is first shown. */
export default function TabStack() {
  // React calls the function once, so the context object stays the same for as long as the stack
  // is mounted.
  const [context] = useState(tabBarFlag);
  return (
    <TabBarContext.Provider value={context}>
      <Tab.Navigator
        tabBar={({ state, navigation }) => <Tabbar state={state} navigation={navigation} />}
        screenOptions={({ route, navigation }) => {
          // Pages visited before stay mounted, so each one whose key isn't the focused route's
          // gets the style for covered pages.
          const { routes, index } = navigation.getState();
          const isCovered = routes[index]?.key !== route.key;
          return { headerShown: false, sceneStyle: isCovered && browserStyles.isCovered };
        }}
      >
        {tabItems.map(({ name }) => (
          <Tab.Screen key={name} name={name}>
            {screens[name]}
          </Tab.Screen>
        ))}
      </Tab.Navigator>
    </TabBarContext.Provider>
  );
}
