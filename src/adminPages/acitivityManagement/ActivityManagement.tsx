/*
 * Loads one activity's inner information and offers it to four bottom tabs through
 * ActivityContext, along with the activityInfo of the route and the means to load again. One list,
 * tabItems, feeds both the navigator, which makes a screen of each entry, and the TabBar. Which
 * tabs the bar treats as inactive follows from isSponsor and, once it has loaded, from the fee
 * mode. If the community has lost its rights to the activity, the page tells so and closes itself.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { StackActions } from '@react-navigation/native';
import { useMemo } from 'react';
import { TabBar } from '@/components/page/TabBar';
import { useToast } from '@/fe-design/toast/useToast';
import { useRecord } from '@/hooks/useRecord';
import type { PageProps } from '@/navigation/types';
import { useThisPage } from '@/navigation/useThisPage';
import { browserStyles } from '@/platform/browserStyles';
import { apiCatalogue } from '@/services/api';
import { type ActivityManagementParams, ErrorCode, FeeMode } from '@/shared/api/types';
import { ActivityDetail } from './information/ActivityDetail';
import { ActivityContext } from './management';
import { ActivityPayment } from './payment/ActivityPayment';
import { ActivityApply } from './signUps/ActivityApply';

export type Params = ActivityManagementParams;

/**
 * The navigator needs a component for each tab. The ticket tab has nothing to draw in place, and
 * its entry names the screen CheckTicket besides.
 */
const EmptyView = () => null;

/**
 * The order is that of the tabs. The names are repeated in inactiveTabs, so a renamed tab has to
 * be renamed there too, or its notice no longer finds it.
 */
const tabItems = [
  {
    name: 'ActivityDetail',
    component: ActivityDetail,
    label: '活动信息',
    icon: '$icon_huodongxinxi_default',
    selectIcon: '$icon_huodongxinxi_active',
  },
  {
    name: 'ActivityApply',
    component: ActivityApply,
    label: '报名情况',
    icon: '$icon_baomingqingkuang_default',
    selectIcon: '$icon_baomingqingkuang_active',
  },
  {
    name: 'ActivityPayment',
    component: ActivityPayment,
    label: '收款明细',
    icon: '$icon_shoukuanmingxi_default',
    selectIcon: '$icon_shoukuanmingxi_active',
  },
  {
    name: 'CheckTicketTab',
    component: EmptyView,
    label: '验票',
    icon: '$icon_yanpiao_default',
    selectIcon: '$icon_yanpiao_active',
    screen: 'CheckTicket',
  },
] as const;

const Tab = createBottomTabNavigator();

/** The tabs that can't be used, and why. */
function inactiveTabs(isSponsor: boolean, feeMode?: number) {
  // A partner is refused both tabs whatever the activity costs; the fee matters only for the
  // organiser. Until the record has loaded, feeMode is undefined, which isn't FREE, so an
  // organiser's payment tab becomes inactive only when the data arrive.
  if (!isSponsor) {
    const notice = '被联名圈子不能使用该功能';
    return [
      { name: 'ActivityPayment', notice },
      { name: 'CheckTicketTab', notice },
    ];
  }
  return feeMode === FeeMode.FREE ? [{ name: 'ActivityPayment', notice: '免费活动不能使用该功能' }] : [];
}

/** An organiser's page of one published activity; of one with several sessions, of one of them. */
export default function ActivityManagement({ route }: PageProps<Params>) {
  const { activityInfo } = route.params;
  const { activityId, isSponsor } = activityInfo;
  const dispatch = useThisPage();
  const { toast } = useToast();
  const { data, hasFailed, load } = useRecord(async () => {
    const reply = await apiCatalogue.getActivityInnerInfo({ activityId });
    // The organiser goes on without this community.
    if (reply?.errorCode === ErrorCode.RIGHTS_LOST) {
      toast(reply.msg);
      dispatch(StackActions.pop());
    }
    // Returned after the pop as well, so useRecord gets the reply in either case.
    return reply;
  });
  // Without the memo every render of this page would give the context a new object, and all that
  // read it would render again.
  const management = useMemo(
    () => ({ activityInfo, inner: data, state: { hasFailed, load } }),
    [activityInfo, data, hasFailed, load],
  );
  return (
    <ActivityContext.Provider value={management}>
      <Tab.Navigator
        backBehavior="none"
        screenOptions={({ route: tab, navigation }) => {
          // index points to the tab in front, and every other one counts as covered. With index 1
          // the sign-ups get false as their extra style, and the other three tabs get
          // browserStyles.isCovered.
          const { routes, index } = navigation.getState();
          const isCovered = routes[index]?.key !== tab.key;
          return { headerShown: false, sceneStyle: isCovered && browserStyles.isCovered };
        }}
        tabBar={(props) => (
          <TabBar
            {...props}
            tabItems={tabItems}
            params={route.params}
            inactiveTab={inactiveTabs(isSponsor, data?.baseInfo.activityCategory)}
          />
        )}
      >
        {tabItems.map(({ name, component, label }) => (
          <Tab.Screen key={name} name={name} component={component} options={{ tabBarLabel: label }} />
        ))}
      </Tab.Navigator>
    </ActivityContext.Provider>
  );
}
