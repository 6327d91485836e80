/*
 * Draws a tab bar from the navigator's state and keeps it in step with the pages. Each label
 * reports its width as it is laid out; once all widths are known, the focused tab is reported, the
 * strip may scroll to it, and the indicator can be placed. The indicator moves with the
 * navigator's animated `position`, not with the focused index, so it needs no new render during a
 * swipe. Presses and early arrivals both change tabs through one dispatch to the navigator, whose
 * new state then comes back as props.
 */
import type { MaterialTopTabBarProps } from '@react-navigation/material-top-tabs';
import { CommonActions } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { memo, type ReactNode, useEffect, useRef, useState } from 'react';
import {
  Animated,
  Pressable,
  ScrollView,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { CountBadge } from '@/components/cells/CountBadge';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { onKeys } from '@/platform/keys';
import { useMouseScroll } from '@/platform/mouseScroll';
import { indicatorOffsets, labelScroll } from './tabLayout';
import { useEarlyArrival } from './useEarlyArrival';

interface Props {
  /** What the navigator hands to a tab bar. */
  tabBarProps: MaterialTopTabBarProps;
  /**
   * Replaces the default look of the focused label altogether, so size and colour have to be given
   * again.
   */
  activeLabel?: StyleProp<TextStyle>;
  inactiveLabel?: StyleProp<TextStyle>;
  tabBarItemStyle?: StyleProp<ViewStyle>;
  /**
   * Applied before the bar's own style, which therefore wins on `flexDirection` and
   * `justifyContent`.
   */
  tabBarCaontainerStyle?: StyleProp<ViewStyle>;
  tabBarScrollable?: boolean;
  /**
   * Laid over the default look; its `width` also decides where the indicator is centred.
   */
  indicatorStyle?: StyleProp<ViewStyle>;
  showIndicator?: boolean;
  /** Hears of the first tab and of each change. The function given at first is kept. */
  onFocused?(tab: { index: number; routeName: string }): void;
  rightComponent?: ReactNode;
  /** A count for each tab. */
  subscript?: readonly number[];
  subscriptStyle?: StyleProp<ViewStyle>;
  /** Scrolls the focused label into view. */
  autoScroll?: boolean;
}

/** The labels of swipeable top tabs, over an indicator that follows the finger from page to page. */
export const NavigationTopTabBar = memo(function NavigationTopTabBar({
  tabBarProps: { state, descriptors, navigation, position },
  activeLabel = styles.activeLabel,
  inactiveLabel = styles.inactiveLabel,
  tabBarItemStyle,
  tabBarCaontainerStyle,
  tabBarScrollable = false,
  indicatorStyle,
  showIndicator = true,
  onFocused,
  rightComponent,
  subscript = [],
  subscriptStyle,
  autoScroll = false,
}: Props) {
  const strip = useRef<ScrollView>(null);
  // Keyed by route, not by index, so that a width stays with its tab when the order changes.
  const [widthOf, setWidthOf] = useState<Record<string, number>>({});
  const [visibleWidth, setVisibleWidth] = useState(0);
  // The arrow matters: `useState` would call a function handed to it directly and keep its result.
  const [reportFocus] = useState(() => onFocused);
  const tabWidths = state.routes.map(({ key }) => widthOf[key] ?? 0);
  // A tab without a layout counts as 0 wide, so a newly added one makes this false again until it
  // has been measured.
  const isMeasured = tabWidths.every((width) => width > 0);
  useMouseScroll(strip, tabBarScrollable);

  // Keeps one identity while it reads the latest state, so the effect below runs for its listed
  // values only.
  const report = useMemoizedFn(() => {
    if (isMeasured) reportFocus?.({ index: state.index, routeName: state.routes[state.index]?.name ?? '' });
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: one report for each tab that becomes focused.
  useEffect(report, [isMeasured, state.index]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a label that grows doesn't move the strip under the finger.
  useEffect(() => {
    // Waits for the labels, as the target is a sum of their widths. A change of the strip's own
    // width works the target out anew.
    if (!autoScroll || !isMeasured) return;
    strip.current?.scrollTo({ x: labelScroll(tabWidths, state.index, visibleWidth), animated: true });
  }, [autoScroll, isMeasured, state.index, visibleWidth]);

  // `target` addresses this very navigator, so that no other one with a route of the same name
  // takes the action. `merge` keeps params the page already has, and without a route nothing is
  // dispatched.
  const open = (route?: (typeof state.routes)[number]) =>
    route &&
    navigation.dispatch({
      ...CommonActions.navigate(route.name, route.params, { merge: true }),
      target: state.key,
    });
  useEarlyArrival({ state, position }, (index) => open(state.routes[index]));

  // The event goes out for the focused tab too, so its page can react to a second press. A
  // listener that calls `preventDefault` keeps the tab from opening.
  const press = (route: (typeof state.routes)[number], isFocused: boolean) => {
    const event = navigation.emit({ type: 'tabPress', target: route.key, canPreventDefault: true });
    if (!isFocused && !event.defaultPrevented) open(route);
  };

  // Centring needs the width as a number: a missing one, or one such as '50%', counts as `px(16)`.
  const indicatorWidth = Number(StyleSheet.flatten(indicatorStyle)?.width) || px(16);
  // With tabs 60 and 80 wide and an indicator of 16, the offsets are 22 and 92; halfway through
  // the swipe, at position 0.5, it stands at 57.
  const { positions, offsets } = indicatorOffsets(tabWidths, indicatorWidth);

  return (
    <View style={[tabBarCaontainerStyle, styles.bar]}>
      <ScrollView
        ref={strip}
        role="tablist"
        horizontal
        scrollEnabled={tabBarScrollable}
        showsHorizontalScrollIndicator={false}
        style={styles.strip}
        onLayout={({ nativeEvent }) => setVisibleWidth(nativeEvent.layout.width)}
      >
        {state.routes.map((route, index) => {
          const options = descriptors[route.key]?.options;
          const isFocused = index === state.index;
          // `subscript` may be shorter than the list of tabs: those beyond its end get no badge.
          const count = subscript[index] ?? 0;
          return (
            <Pressable
              key={route.key}
              role="tab"
              aria-selected={isFocused}
              aria-label={options?.tabBarAccessibilityLabel}
              testID={options?.tabBarButtonTestID}
              style={[styles.tab, tabBarItemStyle]}
              onPress={() => press(route, isFocused)}
              {...onKeys({ ' ': () => press(route, isFocused) })}
              onLayout={({ nativeEvent: { layout } }) =>
                setWidthOf((known) => ({ ...known, [route.key]: layout.width }))
              }
            >
              <Text style={isFocused ? activeLabel : inactiveLabel}>
                {typeof options?.tabBarLabel === 'string'
                  ? options.tabBarLabel
                  : (options?.title ?? route.name)}
              </Text>
              {count !== 0 && (
                <View style={[styles.ring, subscriptStyle]}>
                  <CountBadge count={count} />
                </View>
              )}
            </Pressable>
          );
        })}
        {isMeasured && showIndicator && (
          <Animated.View
            style={[
              styles.indicator,
              {
                transform: [
                  { translateX: position.interpolate({ inputRange: positions, outputRange: offsets }) },
                ],
              },
              indicatorStyle,
            ]}
          />
        )}
      </ScrollView>
      <View style={styles.right}>{rightComponent}</View>
    </View>
  );
});

/**
 * The indicator starts from the strip's left edge because its offsets are counted from there.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', justifyContent: 'space-between' },
  strip: { flexShrink: 1, flexGrow: 0 },
  tab: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  activeLabel: textStyles.title,
  inactiveLabel: { color: 'rgba(212, 212, 212, 1)', fontSize: px(16) },
  indicator: {
    position: 'absolute',
    bottom: 0,
    left: 0,
    width: px(16),
    height: px(2),
    borderRadius: px(2),
    backgroundColor: colors.text,
  },
  right: { justifyContent: 'center' },
  ring: {
    position: 'absolute',
    top: px(5),
    right: 0,
    zIndex: 1,
    padding: px(1),
    borderRadius: px(8.5),
    backgroundColor: colors.ground,
  },
});
