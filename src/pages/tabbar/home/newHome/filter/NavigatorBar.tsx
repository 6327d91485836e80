/*
 * Draws the bar under the header: the type tabs, a row with the date and area filters, and the
 * panels that belong to them. The bar follows the header's shared position, while the filter row
 * follows the position of the pages. `kind` holds the one panel that is open, or -1 for none, so
 * two can't be open together. A press runs through `toggle`, which has the header pushed away
 * before a panel opens; a change of tab closes it again.
 */
import type { MaterialTopTabBarProps } from '@react-navigation/material-top-tabs';
import { useContext, useEffect, useRef, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, { interpolate, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { NavigationTopTabBar } from '@/components/page/NavigationTopTabBar';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import { hasNativeDriver } from '@/platform/animation';
import { browserStyles } from '@/platform/browserStyles';
import type { HomeActivityType } from '@/shared/api/types';
import { FilterContext } from '../contexts';
import { ScrollContext } from '../scroll';
import { tabBarHeight } from '../sizes';
import { useFeedDrag } from '../useFeedDrag';
import { ActivityFilter, FilterType } from './ActivityFilter';

interface Props extends MaterialTopTabBarProps {
  typeData: HomeActivityType[];
  /**
   * Where the bar rests while the header is fully seen. It must equal the height to which the
   * shared scroll position is clamped, or the bar wouldn't stop exactly at the top.
   */
  headerHeight: number;
  filterHeight: number;
}

interface FilterButtonProps {
  label: string;
  /** What the filter is for, whatever it stands on. */
  name: string;
  /**
   * Limits the text alone, so a long list of days or areas is cut off and the arrow beside it
   * keeps its place.
   */
  maxWidth: number;
  isOpen: boolean;
  onPress: () => void;
}

/**
 * The arrow is a view without content: two transparent side borders and one coloured border make
 * the triangle, and the side on which the coloured one stands turns it up or down.
 */
const FilterButton = ({ label, name, maxWidth, isOpen, onPress }: FilterButtonProps) => (
  <Pressable
    role="button"
    aria-label={`${name}：${label}`}
    aria-expanded={isOpen}
    style={styles.filterButton}
    onPress={onPress}
  >
    <Text numberOfLines={1} style={[styles.filterText, { maxWidth }, isOpen && styles.openText]}>
      {label}
    </Text>
    <View style={[styles.arrow, isOpen ? styles.arrowUp : styles.arrowDown]} />
  </Pressable>
);

/** The feed's type tabs and filters. They ride up with the header and stay at the top once it has gone. */
export function NavigatorBar({ typeData, headerHeight, filterHeight, ...tabBarProps }: Props) {
  const { clampedTranslateY, stickHeader } = useContext(ScrollContext);
  const { filter } = useContext(FilterContext);
  const { drag, wheelArea } = useFeedDrag();
  const { state, navigation, position } = tabBarProps;
  const [kind, setKind] = useState<FilterType | -1>(-1);

  const page = useSharedValue(state.index);
  // `position` is an Animated value of the tab view, which a Reanimated style can't read, so its
  // steps are copied into a shared value. Halfway between the first two tabs it is 0.5.
  useEffect(() => {
    const id = position.addListener(({ value }) => {
      page.value = value;
    });
    return () => position.removeListener(id);
  }, [position, page]);
  // What moves beside the script doesn't tell it where the pages are.
  useEffect(() => {
    page.value = hasNativeDriver ? withTiming(state.index) : state.index;
  }, [state.index, page]);

  const barPlace = useAnimatedStyle(() => ({ transform: [{ translateY: -clampedTranslateY.value }] }));
  const filterRow = useAnimatedStyle(() => {
    // The first tab has no filter row. Up to 0.8 the row is gone, at 0.9 it has half its height
    // and opacity, and from 1 on it is whole, also between later tabs.
    const shown = interpolate(page.value, [0.8, 1], [0, 1], 'clamp');
    // Out of sight it is out of the keyboard's way, too.
    return { opacity: shown, height: shown * filterHeight, display: shown === 0 ? 'none' : 'flex' };
  });

  /** A panel opens once the header has gone; the last one asked for wins. */
  const lastRequest = useRef(0);
  // With the date panel open, a press on the area sets `kind` to -1 at once and to AREA after the
  // header's push. A second press on the date leaves its panel open until the push ends, then
  // closes it.
  const toggle = (asked: FilterType) => {
    // If a second press comes during the first push, the first callback compares 1 with 2 and
    // leaves `kind` alone.
    const thisRequest = ++lastRequest.current;
    const wasOpen = kind === asked;
    if (!wasOpen) setKind(-1);
    stickHeader((isFinished) => {
      // A push that was cut short opens nothing, as the header may still be in view. `wasOpen` was
      // read at the press, before `kind` was reset.
      if (thisRequest === lastRequest.current) setKind(isFinished && !wasOpen ? asked : -1);
    });
  };
  const hide = () => {
    // Makes a push still under way outdated; otherwise its callback could open a panel after this
    // has closed everything.
    lastRequest.current++;
    setKind(-1);
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: a panel belongs to the tab over which it was opened.
  useEffect(hide, [state.index]);

  // Chosen days "a,b" are shown as "a/b". An empty filter reads as all times while its panel is
  // open and as an invitation to choose while it is closed; the area below works alike.
  const dateLabel = filter.date.replaceAll(',', '/') || (kind === FilterType.TIME ? '全部时间' : '选择日期');
  const areaLabel = filter.area.replaceAll(',', '/') || (kind === FilterType.AREA ? '全部区域' : '选择区域');

  return (
    // Not in the style: in a browser, that of an animated view can't say "box-none".
    <Animated.View style={[styles.bar, { top: headerHeight }, barPlace]} pointerEvents="box-none">
      <GestureDetector gesture={drag} touchAction="pan-x">
        <View ref={wheelArea} style={styles.band}>
          <View style={styles.tabs}>
            <NavigationTopTabBar
              tabBarProps={tabBarProps}
              tabBarScrollable
              autoScroll
              activeLabel={styles.activeLabel}
              inactiveLabel={styles.inactiveLabel}
              tabBarItemStyle={styles.tab}
              tabBarCaontainerStyle={styles.strip}
              indicatorStyle={styles.indicator}
              rightComponent={
                <Pressable
                  role="button"
                  aria-label="全部类型"
                  aria-expanded={kind === FilterType.TYPE}
                  hitSlop={10}
                  style={styles.menu}
                  onPress={() => toggle(FilterType.TYPE)}
                >
                  <Icon name="$icon_menu_uns" size={18} />
                </Pressable>
              }
            />
          </View>
          <Animated.View style={[styles.filters, filterRow]}>
            <FilterButton
              name="日期"
              label={dateLabel}
              maxWidth={px(102)}
              isOpen={kind === FilterType.TIME}
              onPress={() => toggle(FilterType.TIME)}
            />
            <FilterButton
              name="区域"
              label={areaLabel}
              maxWidth={px(149)}
              isOpen={kind === FilterType.AREA}
              onPress={() => toggle(FilterType.AREA)}
            />
          </Animated.View>
        </View>
      </GestureDetector>
      <ActivityFilter
        kind={kind}
        hide={hide}
        typeData={typeData}
        focusedRoute={state.routes[state.index]?.name}
        toTab={(routeName) => navigation.navigate(routeName)}
      />
    </Animated.View>
  );
}

/**
 * The bar is as high as its parent to give the panels room below the band. `box-none` lets touches
 * on its empty part through to the feed.
 */
const styles = StyleSheet.create({
  bar: { position: 'absolute', left: 0, right: 0, height: '100%', zIndex: 1 },
  band: { zIndex: 1 },
  tabs: { height: tabBarHeight, backgroundColor: colors.groundPage },
  strip: { height: tabBarHeight, paddingLeft: px(3), paddingRight: px(15) },
  tab: {
    height: tabBarHeight,
    paddingHorizontal: px(12),
    // A browser scrolls the strip sideways; up and down a finger moves the feed.
    ...browserStyles.scrollsSideways,
  },
  activeLabel: { fontSize: px(15), fontWeight: 'bold', color: colors.text, transform: [{ scale: 1.2 }] },
  inactiveLabel: { fontSize: px(15), color: colors.textMuted },
  indicator: {
    bottom: px(6),
    width: px(18),
    height: px(4),
    borderRadius: px(2),
    backgroundColor: colors.brand,
  },
  menu: { paddingLeft: px(10) },
  filters: {
    paddingHorizontal: px(15),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(10),
    overflow: 'hidden',
    backgroundColor: colors.groundPage,
  },
  filterButton: {
    height: px(28),
    paddingHorizontal: px(12),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(6),
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
    borderRadius: px(14),
    backgroundColor: colors.ground,
  },
  filterText: textStyles.bodySmall,
  openText: { color: colors.brand },
  arrow: {
    borderLeftWidth: px(4),
    borderRightWidth: px(4),
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
  },
  arrowDown: { borderTopWidth: px(5), borderTopColor: colors.text },
  arrowUp: { borderBottomWidth: px(5), borderBottomColor: colors.brand },
});
