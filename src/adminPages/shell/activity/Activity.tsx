import { useNavigation } from '@react-navigation/native';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { CountBadge } from '@/components/cells/CountBadge';
import { Button } from '@/components/form/Button';
import { useNoticeCards } from '@/components/notices/useNoticeCards';
import { NavigationTopTabBar } from '@/components/page/NavigationTopTabBar';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { screenWidth } from '@/fe-design/screen';
import { useAppEvent } from '@/hooks/useAppEvent';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { useRecord } from '@/hooks/useRecord';
import { useStatusBar } from '@/hooks/useStatusBar';
import { Icon } from '@/icons/Icon';
import { TopTabs } from '@/navigation/TopTabs';
import { LinearGradient } from '@/platform/gradient';
import { apiCatalogue } from '@/services/api';
import { CurrentActivity, HistoryActivity } from './ActivityLists';
import { useCreateDialog } from './useCreateDialog';

/** How many activities and drafts the community has. */
function useActivityCounts() {
  const { communityId } = useCurrentCommunity();
  const { data, load } = useRecord(() => apiCatalogue.getActivityCount({ communityId }));
  useAppEvent('RefreshActivityCount', load);
  return data ?? { currentNum: 0, draftNum: 0, historyNum: 0 };
}

/** Leads to the activities that aren't published yet. */
function RightButton({ draftNum }: { draftNum: number }) {
  const { navigate } = useNavigation();
  return (
    <Pressable role="button" aria-label="草稿箱" style={styles.drafts} onPress={() => navigate('Draft')}>
      <Icon name="$icon_bianji_caogaoxiang" size={px(14)} />
      <Text style={styles.draftsText}>草稿箱</Text>
      {draftNum > 0 && (
        <View style={styles.ring}>
          <CountBadge count={draftNum} isExact />
        </View>
      )}
    </Pressable>
  );
}

function HoverButton() {
  const { show } = useCreateDialog();
  return (
    <View style={styles.hover} pointerEvents="box-none">
      <Button title="发布活动" containerStyle={styles.publish} onPress={show} />
    </View>
  );
}

/** The community's activities, and the way to new ones. */
export function Activity() {
  const { isChecker } = useCurrentCommunity();
  const { statusBarHeight } = useStatusBar();
  const { currentNum, draftNum, historyNum } = useActivityCounts();
  useNoticeCards(true);
  return (
    <View style={[styles.page, { paddingTop: statusBarHeight }]}>
      <LinearGradient colors={[colors.brand, 'rgba(255, 141, 26, 0)']} style={styles.band} />
      <TopTabs.Navigator
        initialLayout={{ width: screenWidth }}
        screenOptions={{ lazy: true, sceneStyle: styles.scene }}
        tabBar={(props) => (
          <NavigationTopTabBar
            tabBarProps={props}
            showIndicator={false}
            activeLabel={styles.active}
            inactiveLabel={styles.inactive}
            tabBarItemStyle={styles.tab}
            tabBarCaontainerStyle={styles.tabs}
            rightComponent={!isChecker && <RightButton draftNum={draftNum} />}
          />
        )}
      >
        <TopTabs.Screen
          name="CurrentActivity"
          component={CurrentActivity}
          options={{ tabBarLabel: `当前活动 ${currentNum}` }}
        />
        <TopTabs.Screen
          name="HistoryActivity"
          component={HistoryActivity}
          options={{ tabBarLabel: `历史活动 ${historyNum}` }}
        />
      </TopTabs.Navigator>
      {!isChecker && <HoverButton />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundBox },
  band: { position: 'absolute', top: 0, right: 0, left: 0, height: px(204) },
  scene: { backgroundColor: 'transparent' },
  tabs: { height: px(48), paddingRight: px(15) },
  tab: { height: px(48), paddingHorizontal: px(15) },
  active: { fontSize: px(20), fontWeight: 'bold', color: colors.textOnDark },
  inactive: { fontSize: px(15), color: colors.textOnDark },
  drafts: {
    height: px(26),
    paddingHorizontal: px(10),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(3),
    borderRadius: px(13),
    backgroundColor: colors.ground,
  },
  draftsText: { fontSize: px(12), fontWeight: 'bold', color: colors.text },
  ring: {
    position: 'absolute',
    top: -px(8),
    left: '100%',
    marginLeft: -px(10),
    padding: px(1),
    borderRadius: px(8.5),
    backgroundColor: colors.ground,
  },
  hover: { position: 'absolute', right: 0, bottom: px(40), left: 0, alignItems: 'center' },
  publish: { width: px(108), height: px(44) },
});
