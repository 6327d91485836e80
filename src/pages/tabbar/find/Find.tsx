/*
 * Shows two lists of posts as top tabs, with a bar for the review state beneath the labels and a
 * floating button over everything. A colour fade is drawn first and lies behind the lists, whose
 * scenes are transparent to let it through.
 */
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { NavigationTopTabBar } from '@/components/page/NavigationTopTabBar';
import { HoverBautton } from '@/components/posts/HoverBautton';
import { ReviewStatusBar } from '@/components/posts/ReviewStatusBar';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { screenWidth } from '@/fe-design/screen';
import { TopTabs } from '@/navigation/TopTabs';
import { LinearGradient } from '@/platform/gradient';
import { globalAtoms } from '@/services/atoms';
import { Recommend, Subscribe } from './PostFeed';

/**
 * These must match the screen names below letter for letter, since navigation finds a screen by
 * its exact name.
 */
export type Params = { screen?: 'Subcribe' | 'Recommend' } | undefined;

/** Posts: of those whom the user follows, and recommended ones. */
export default function Find() {
  // The inset pads the lists and not the page, so the fade reaches up behind the status bar.
  const { top } = useSafeAreaInsets();
  // Recommend opens first although it stands second; as the tabs are lazy, the other list is not
  // mounted until it is needed.
  return (
    <View style={styles.page}>
      <LinearGradient colors={['#FFF1E2', 'rgba(255, 255, 255, 0)']} style={styles.fade} />
      <View style={[styles.lists, { paddingTop: top }]}>
        <TopTabs.Navigator
          initialRouteName="Recommend"
          initialLayout={{ width: screenWidth }}
          screenOptions={{ lazy: true, sceneStyle: styles.scene }}
          tabBar={(props) => (
            <>
              <NavigationTopTabBar
                tabBarProps={props}
                showIndicator={false}
                activeLabel={styles.active}
                inactiveLabel={styles.inactive}
                tabBarItemStyle={styles.tab}
                tabBarCaontainerStyle={styles.tabs}
              />
              <ReviewStatusBar review={globalAtoms.dynamicReviewAtom} />
            </>
          )}
        >
          <TopTabs.Screen name="Subcribe" component={Subscribe} options={{ tabBarLabel: '关注' }} />
          <TopTabs.Screen name="Recommend" component={Recommend} options={{ tabBarLabel: '推荐' }} />
        </TopTabs.Navigator>
      </View>
      <HoverBautton style={styles.write} />
    </View>
  );
}

/**
 * Both label styles share size and weight, so choosing a tab changes only the colour. Where the
 * bottom bar floats it reaches 23 + 61 = 84 units up, so the button at 97 clears it by 13.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  fade: { position: 'absolute', top: 0, right: 0, left: 0, height: px(160) },
  lists: { flex: 1 },
  scene: { backgroundColor: 'transparent' },
  tabs: { height: px(42), paddingLeft: px(8) },
  tab: { width: px(56), height: px(42) },
  active: { fontSize: px(18), fontWeight: 'bold', color: colors.text },
  inactive: { fontSize: px(18), fontWeight: 'bold', color: '#B0B0B0' },
  write: { right: px(20), bottom: px(97) },
});
