/*
 * Puts the refund requests of one activity and, if its deposits depend on a task, the tasks handed
 * in on two tabs. FilterProvider encloses both the tab bar and the lists, and the FilterBar shows
 * at the right of the bar only while the tasks are in front. The activity's id reaches the lists
 * through render functions instead of route params.
 */
import { StyleSheet, View } from 'react-native';
import { Header } from '@/components/page/Header';
import { NavigationTopTabBar } from '@/components/page/NavigationTopTabBar';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { TopTabs } from '@/navigation/TopTabs';
import type { PageProps } from '@/navigation/types';
import { FilterBar, FilterProvider } from './approvals/filter';
import { QuitMissionList } from './approvals/QuitMissionList';
import { RefundList } from './approvals/RefundList';

export type Params = {
  activityId: number;
  /** Participants get their deposit back for a task. */
  isConditional?: boolean;
  /** The tab that is shown first. */
  screen?: 'RefundPage' | 'QuitRequestPage';
};

/**
 * The same string is a value of Params.screen, the name of the tab and what the tab bar compares
 * with. If they differed, the filter wouldn't show or the page couldn't open on the tasks.
 */
const TASKS = 'QuitRequestPage';

/** What has to be decided, or was, about one activity. */
export default function ApprovalList({ route }: PageProps<Params>) {
  // A wish for the task tab counts only if isConditional is true, as that tab doesn't exist
  // otherwise: 'QuitRequestPage' without a conditional deposit still starts on RefundPage.
  const { activityId, isConditional = false, screen = 'RefundPage' } = route.params;
  // The FilterBar is drawn in the tab bar, outside the scenes, so the provider has to stand above
  // the navigator for the bar and the lists to share one filter. Being lazy, a tab renders its
  // list only once it is opened.
  return (
    <FilterProvider>
      <View style={styles.page}>
        <Header title="审批" />
        <TopTabs.Navigator
          initialRouteName={isConditional ? screen : 'RefundPage'}
          screenOptions={{ lazy: true, sceneStyle: styles.scene }}
          tabBar={(props) => (
            <NavigationTopTabBar
              tabBarProps={props}
              activeLabel={textStyles.title}
              inactiveLabel={styles.inactiveLabel}
              tabBarItemStyle={styles.tab}
              tabBarCaontainerStyle={styles.bar}
              indicatorStyle={styles.indicator}
              rightComponent={props.state.routes[props.state.index]?.name === TASKS && <FilterBar />}
            />
          )}
        >
          <TopTabs.Screen name="RefundPage" options={{ title: '退款申请' }}>
            {() => <RefundList activityId={activityId} />}
          </TopTabs.Screen>
          {isConditional && (
            <TopTabs.Screen name={TASKS} options={{ title: '防鸽任务' }}>
              {() => <QuitMissionList activityId={activityId} />}
            </TopTabs.Screen>
          )}
        </TopTabs.Navigator>
      </View>
    </FilterProvider>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  scene: { backgroundColor: colors.groundBox },
  bar: { paddingRight: px(15) },
  tab: { height: px(44), paddingHorizontal: px(15) },
  inactiveLabel: { ...textStyles.strong, color: colors.textMuted },
  indicator: { width: px(20), height: px(4), borderRadius: px(2), backgroundColor: colors.brand },
});
