/*
 * Shows a community's activities and its posts as two tabs, under a bar that also drags the sheet.
 * The counts in `record.communityHome` give the labels and choose the first tab, while the other
 * props are handed down to the views. With `lazy`, a tab is not rendered until it is first
 * visited, so its list asks for nothing before that. Because of `memo`, a parent that passes a new
 * `record` or `updatePostNum` each time makes both tabs render again.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { NavigationTopTabBar } from '@/components/page/NavigationTopTabBar';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { deviceWidth } from '@/fe-design/screen';
import { TopTabs } from '@/navigation/TopTabs';
import type { CommunityHomeInfo, LocationInfo } from '@/shared/api/types';
import { ActivityView } from './ActivityView';
import { DynamicView } from './DynamicView';
import { SheetDrag } from './SheetDrag';

interface Props {
  communityId: number;
  record: CommunityHomeInfo;
  /**
   * Reaches the activities alone, as `communityBlackStatus`; the posts are not told of it.
   */
  isBarred: boolean;
  location?: LocationInfo;
  updatePostNum?: () => void;
  /** Rows ignore touches. */
  isPreviewMode?: boolean;
}

/** What happens in a community: its activities beside its posts. */
export const CommunityTabs = memo(function CommunityTabs({
  communityId,
  record,
  isBarred,
  location,
  updatePostNum,
  isPreviewMode,
}: Props) {
  // A missing count is taken as 0. With 0 activities and 3 posts the posts open first; with 2 and
  // 3, or with 0 and 0, the activities do. This choice holds for the first mount only: counts that
  // change later alter the labels, not the tab that is open.
  const { activityNum = 0, postNum = 0 } = record.communityHome;
  return (
    <TopTabs.Navigator
      initialRouteName={activityNum === 0 && postNum > 0 ? 'DynamicView' : 'ActivityView'}
      initialLayout={{ width: deviceWidth }}
      screenOptions={{ lazy: true, sceneStyle: styles.scene }}
      tabBar={(props) => (
        <SheetDrag>
          {() => (
            <NavigationTopTabBar
              tabBarProps={props}
              activeLabel={[styles.label, styles.active]}
              inactiveLabel={[styles.label, styles.inactive]}
              tabBarItemStyle={styles.item}
              tabBarCaontainerStyle={styles.bar}
              indicatorStyle={styles.indicator}
            />
          )}
        </SheetDrag>
      )}
    >
      <TopTabs.Screen name="ActivityView" options={{ tabBarLabel: `活动 ${activityNum}` }}>
        {() => (
          <ActivityView
            communityId={communityId}
            communityBlackStatus={isBarred}
            location={location}
            isPreviewMode={isPreviewMode}
          />
        )}
      </TopTabs.Screen>
      <TopTabs.Screen name="DynamicView" options={{ tabBarLabel: `动态 ${postNum}` }}>
        {() => (
          <DynamicView
            communityId={communityId}
            communityData={record}
            updatePostNum={updatePostNum}
            isPreviewMode={isPreviewMode}
          />
        )}
      </TopTabs.Screen>
    </TopTabs.Navigator>
  );
});

/**
 * Each of the two items takes half the screen's width, so together they fill the bar; a third tab
 * would need another share.
 */
const styles = StyleSheet.create({
  scene: { backgroundColor: colors.ground },
  bar: { height: px(44), backgroundColor: colors.ground },
  item: { width: deviceWidth / 2, height: px(44) },
  label: { fontSize: px(16), fontWeight: 'bold' },
  active: { color: colors.text },
  inactive: { color: colors.textMuted },
  indicator: { width: px(47), height: px(2), backgroundColor: colors.text },
});
