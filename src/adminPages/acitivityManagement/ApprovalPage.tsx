/*
 * Gathers what a community has to decide on three or four tabs: refunds, deposit tasks, follow
 * requests where communityType_B is set, and joint requests. The counts on the tabs come from
 * global atoms, not from the lists themselves. When the follow or the joint tab gets the focus,
 * tellOfTab emits an event on the bus, by which other code can learn of it.
 */
import { useAtomValue } from 'jotai';
import { StyleSheet, View } from 'react-native';
import { Header } from '@/components/page/Header';
import { NavigationTopTabBar } from '@/components/page/NavigationTopTabBar';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { screenWidth } from '@/fe-design/screen';
import { textStyles } from '@/fe-design/textStyles';
import { TopTabs } from '@/navigation/TopTabs';
import { globalAtoms } from '@/services/atoms';
import { eventBus } from '@/services/eventBus';
import { ApplicationType } from '@/shared/api/types';
import { CosignPage } from './approvals/CosignPage';
import { FollowPage } from './approvals/FollowPage';
import { RefundantiPigeon } from './approvals/RefundantiPigeon';

/**
 * Merges these names into the event types of the bus, so that emit accepts them. Neither carries a
 * value, hence undefined.
 */
declare module '@/services/eventBus' {
  interface AppEvents {
    /** The tab of these applications has come to the front. */
    SWIPES_FOLLOW: undefined;
    SWIPES_JOINTAPP: undefined;
  }
}

export type Params = undefined;

/**
 * The names are those of the TopTabs.Screen entries below and have to change together with them.
 * The refund and the task tab emit nothing.
 */
function tellOfTab({ routeName }: { routeName: string }) {
  if (routeName === 'followApplication_B') eventBus.emit('SWIPES_FOLLOW');
  if (routeName === 'jointApplication_B') eventBus.emit('SWIPES_JOINTAPP');
}

/** Everything on which a community has to decide. */
export default function ApprovalPage() {
  const refunds = useAtomValue(globalAtoms.refundAtom_B);
  const tasks = useAtomValue(globalAtoms.antiPigeonAtom_B);
  // Read even if there is no follow tab, since hooks have to run in the same order on each render;
  // the number is then merely left out of counts.
  const follows = useAtomValue(globalAtoms.followAtom_B);
  const joints = useAtomValue(globalAtoms.jointAtom_B);
  const hasFollowTab = useAtomValue(globalAtoms.communityType_B);
  // Has to match the screens below in order and number, as each count belongs to the tab at its
  // place. Its length also sets the width: four tabs take a quarter of the screen each, three tabs
  // a third. Without the shorter list the joint tab would show the number of follow requests.
  const counts = hasFollowTab ? [refunds, tasks, follows, joints] : [refunds, tasks, joints];

  // RefundantiPigeon serves the first two tabs and is told by kind which applications it deals
  // with. The tabs are lazy, so a list is mounted only when its tab is first opened.
  return (
    <View style={styles.page}>
      <Header title="审批" />
      <TopTabs.Navigator
        screenOptions={{ lazy: true, sceneStyle: styles.scene }}
        tabBar={(props) => (
          <NavigationTopTabBar
            tabBarProps={props}
            activeLabel={textStyles.title}
            inactiveLabel={styles.inactiveLabel}
            tabBarItemStyle={[styles.tab, { width: screenWidth / counts.length }]}
            indicatorStyle={styles.indicator}
            subscript={counts}
            subscriptStyle={{ right: hasFollowTab ? 0 : px(10) }}
            onFocused={tellOfTab}
          />
        )}
      >
        <TopTabs.Screen name="refundApplication_B" options={{ title: '退款申请' }}>
          {() => <RefundantiPigeon kind={ApplicationType.REFUND} />}
        </TopTabs.Screen>
        <TopTabs.Screen name="antiPigeon_B" options={{ title: '有条件防鸽' }}>
          {() => <RefundantiPigeon kind={ApplicationType.DEPOSIT_TASK} />}
        </TopTabs.Screen>
        {hasFollowTab && (
          <TopTabs.Screen name="followApplication_B" component={FollowPage} options={{ title: '关注申请' }} />
        )}
        <TopTabs.Screen name="jointApplication_B" component={CosignPage} options={{ title: '联名申请' }} />
      </TopTabs.Navigator>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  scene: { backgroundColor: colors.groundBox },
  tab: { height: px(44) },
  inactiveLabel: { ...textStyles.strong, color: colors.textMuted },
  indicator: { width: px(20), height: px(4), borderRadius: px(2), backgroundColor: colors.brand },
});
