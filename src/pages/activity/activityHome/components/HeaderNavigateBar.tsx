/*
 * Moves a tab bar in and out of view by the page's scroll position and keeps its tab in step with
 * the section in sight. The position comes in through setOffsetHeight; a tap goes the other way,
 * from TopTabBar through scrollTo to the page's ScrollView. Both directions use the positions
 * worked out by starts, and isLocked keeps the reports of a tapped scroll from setting tabs.
 */
import { type Ref, type RefObject, useEffect, useImperativeHandle, useRef } from 'react';
import { type ScrollView, StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { TopTabBar, type TopTabBarHandle } from '@/components/page/TopTabBar';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { deviceWidth } from '@/fe-design/screen';

interface Props {
  ref?: Ref<{ setOffsetHeight(y: number): void }>;
  /** How high the page's three sections are; read anew at each use. */
  socpe: readonly number[];
  scrollViewRef: RefObject<ScrollView | null>;
}

const sections = ['活动信息', '当前参与', '活动介绍'];
const HIDDEN = -1000;
const TAP_LOCK_MS = 500;

/** The page's sections, under its header once the poster has scrolled away. */
export function HeaderNavigateBar({ ref, socpe, scrollViewRef }: Props) {
  const { top } = useSafeAreaInsets();
  const tabs = useRef<TopTabBarHandle>(null);
  const isLocked = useRef(false);
  const isShown = useRef(false);
  const offset = useSharedValue(0);
  const docked = top + px(44) + px(92);

  useEffect(() => {
    offset.value = withTiming(HIDDEN);
  }, [offset]);

  // Scroll positions at which the sections reach the docked bar. With a width of 400, docked at
  // 160 and heights of 300 and 200 they are 0, 540 and 740; the third height isn't needed.
  const starts = () => {
    const first = deviceWidth + (socpe[0] ?? 0) - docked;
    return [0, first, first + (socpe[1] ?? 0)] as const;
  };

  useImperativeHandle(ref, () => ({
    setOffsetHeight(y) {
      const isDocked = y > deviceWidth - docked;
      // Reports may come many times during a scroll; the animation starts just when the side of
      // the limit changes.
      if (isDocked !== isShown.current) offset.value = withTiming(isDocked ? 0 : HIDDEN);
      isShown.current = isDocked;
      // The lock holds back the tabs but not the bar's own coming and going.
      if (isLocked.current) return;
      const [, second, third] = starts();
      // Exactly on a start no tab is set, so the former one stays.
      if (y < second) tabs.current?.setTab(0);
      else if (y > second && y < third) tabs.current?.setTab(1);
      else if (y > third) tabs.current?.setTab(2);
    },
  }));

  const scrollTo = (index: number) => {
    // On its way the page passes the other sections.
    isLocked.current = true;
    // Browsers round to whole pixels, which may end just above a section: its first whole point lies within it.
    const y = index === 0 ? 0 : Math.floor(starts()[index] ?? 0) + 1;
    scrollViewRef.current?.scrollTo({ y, animated: true });
    setTimeout(() => {
      isLocked.current = false;
    }, TAP_LOCK_MS);
  };

  const place = useAnimatedStyle(() => ({ transform: [{ translateY: offset.value }] }));
  return (
    <Animated.View style={[styles.bar, { top: top + px(44) }, place]}>
      <TopTabBar
        ref={tabs}
        tabs={sections}
        selectTabBar={scrollTo}
        spaceSize={px(30)}
        activeLabel={styles.active}
        inactiveLabel={styles.inactive}
        lineWidth={px(22)}
        lineHeight={px(4)}
      />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: 0,
    zIndex: 1,
    width: deviceWidth,
    height: px(44),
    paddingHorizontal: px(20),
    justifyContent: 'center',
    backgroundColor: colors.groundDark,
  },
  active: { fontSize: px(18), color: colors.textOnDark },
  inactive: { fontSize: px(14), textAlign: 'center' },
});
