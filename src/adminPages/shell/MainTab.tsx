import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { TabBar } from '@/components/page/TabBar';
import { browserStyles } from '@/platform/browserStyles';
import { Activity } from './activity/Activity';
import { Manager } from './manager/Manager';
import { Message } from './message/Message';
import { useCommunityWatch } from './useCommunityWatch';

export type Params = { screen?: 'Message' | 'Activity' | 'Manager'; params?: object } | undefined;

const Tab = createBottomTabNavigator();

/** A tab's code runs when the tab is first shown. */
const tabItems = [
  {
    name: 'Message',
    getComponent: () => Message,
    label: '消息',
    icon: '$tabbar_message_default',
    selectIcon: '$tabbar_message_active',
  },
  {
    name: 'Activity',
    getComponent: () => Activity,
    label: '活动',
    icon: '$tabbar_activity_default',
    selectIcon: '$tabbar_activity_active',
  },
  {
    name: 'Manager',
    getComponent: () => Manager,
    label: '管理',
    icon: '$tabbar_management_default',
    selectIcon: '$tabbar_management_active',
  },
] as const;

/** The business side's first page, once a community is chosen. */
export default function MainTab() {
  useCommunityWatch();
  return (
    <Tab.Navigator
      initialRouteName="Activity"
      // The first tab isn't open to whoever only checks tickets.
      backBehavior="initialRoute"
      screenOptions={({ route, navigation }) => {
        const { routes, index } = navigation.getState();
        const isCovered = routes[index]?.key !== route.key;
        return { headerShown: false, sceneStyle: isCovered && browserStyles.isCovered };
      }}
      tabBar={(props) => <TabBar {...props} tabItems={tabItems} />}
    >
      {tabItems.map(({ name, getComponent, label }) => (
        <Tab.Screen key={name} name={name} getComponent={getComponent} options={{ tabBarLabel: label }} />
      ))}
    </Tab.Navigator>
  );
}
