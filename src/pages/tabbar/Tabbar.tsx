import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { useAtomValue } from 'jotai';
import { memo, type ReactNode, useContext, useEffect, useRef, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { useAnimatedReaction } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { scheduleOnRN } from 'react-native-worklets';
import { TabRow } from '@/components/page/TabRow';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { screenWidth } from '@/fe-design/screen';
import { useWhenDrawn } from '@/hooks/useWhenDrawn';
import { hasNativeDriver } from '@/platform/animation';
import { Blur, canBlur } from '@/platform/blur';
import { globalAtoms } from '@/services/atoms';
import { subscribe as useUnreadSums } from './message/subscribe';
import { TabBarContext } from './TabBarContext';
import { tabItems } from './tabItems';

/** Under the bar, where it doesn't float over the page: its shadow is seen whole. */
const SHADOW_ROOM = px(14);
/** Takes the bar below the edge of the window. */
const HIDDEN_OFFSET = 300;
const SPRING = { damping: 20, stiffness: 300, mass: 1, useNativeDriver: hasNativeDriver };
const SLIDE = { duration: 300, easing: Easing.inOut(Easing.quad), useNativeDriver: hasNativeDriver };

/** Slides the bar away while the flag that the home page's panels share says so. */
function SlideByFlag({ offset }: { offset: Animated.Value }) {
  const { showTabBar } = useContext(TabBarContext);
  const slide = (isShown: boolean) =>
    Animated.timing(offset, { ...SLIDE, toValue: isShown ? 0 : HIDDEN_OFFSET }).start();
  useAnimatedReaction(
    () => showTabBar.value,
    (isShown, wasShown) => {
      if (isShown !== (wasShown ?? true)) scheduleOnRN(slide, isShown);
    },
  );
  return null;
}

/** The animation library isn't needed to draw the bar. */
const FollowFlag = (props: { offset: Animated.Value }) => useWhenDrawn() && <SlideByFlag {...props} />;

/** Grows into its place when its tab is chosen. */
function ChosenIcon({ isFirst, children }: { isFirst: boolean; children: ReactNode }) {
  const [scale] = useState(() => new Animated.Value(isFirst ? 1 : 0));
  // biome-ignore lint/correctness/useExhaustiveDependencies: only the first tab's icon is there from the beginning.
  useEffect(() => {
    if (!isFirst) Animated.spring(scale, { ...SPRING, toValue: 1 }).start();
  }, []);
  return <Animated.View style={{ transform: [{ scale }] }}>{children}</Animated.View>;
}

type Props = Pick<BottomTabBarProps, 'state' | 'navigation'>;

/** The user side's tab bar. It slides away while either of its two switches hides it. */
function Bar({ state, navigation }: Props) {
  const isHidden = useAtomValue(globalAtoms.tabbarHideAtom);
  const { allNotify } = useUnreadSums();
  const { bottom } = useSafeAreaInsets();
  // Where the bar doesn't float, the system's own buttons may lie over the end of the window.
  const aboveSystemBar = { height: px(61) + SHADOW_ROOM + bottom, paddingBottom: SHADOW_ROOM + bottom };

  const [hideOffset] = useState(() => new Animated.Value(isHidden ? HIDDEN_OFFSET : 0));
  const [flagOffset] = useState(() => new Animated.Value(0));
  const [place] = useState(() => ({ transform: [{ translateY: Animated.add(hideOffset, flagOffset) }] }));
  // At first the bar stands where it belongs.
  const wasHidden = useRef(isHidden);
  const isFirst = useRef(true);
  useEffect(() => {
    isFirst.current = false;
  }, []);
  useEffect(() => {
    if (wasHidden.current === isHidden) return;
    wasHidden.current = isHidden;
    Animated.spring(hideOffset, { ...SPRING, toValue: isHidden ? HIDDEN_OFFSET : 0 }).start();
  }, [isHidden, hideOffset]);

  const press = (index: number) => {
    const route = state.routes[index]!;
    const event = navigation.emit({ type: 'tabPress', target: route.key, canPreventDefault: true });
    if (state.index !== index && !event.defaultPrevented) navigation.navigate(route.name);
  };

  return (
    <Animated.View style={[styles.row, canBlur ? styles.floating : aboveSystemBar, place]}>
      <FollowFlag offset={flagOffset} />
      <View style={styles.shadow}>
        <Blur
          blurViewProperties={{ blurType: 'xlight', blurAmount: 100 }}
          style={[styles.pill, canBlur && styles.translucent]}
        >
          <TabRow
            tabs={tabItems.map(({ name, label, icon, selectIcon }, index) => ({
              name,
              label,
              icon: state.index === index ? icon : selectIcon,
              count: name === 'Message' ? allNotify : 0,
            }))}
            index={state.index}
            onPress={press}
            renderChosen={(icon) => <ChosenIcon isFirst={isFirst.current}>{icon}</ChosenIcon>}
          />
        </Blur>
      </View>
    </Animated.View>
  );
}

/** What happens inside a tab changes the state as well, but not the bar. */
export const Tabbar = memo(
  Bar,
  (before, now) => before.state.index === now.state.index && before.navigation === now.navigation,
);

const styles = StyleSheet.create({
  row: {
    width: screenWidth,
    height: px(61),
    flexDirection: 'row',
    justifyContent: 'center',
    backgroundColor: colors.ground,
  },
  floating: { position: 'absolute', left: 0, bottom: px(23), backgroundColor: 'transparent' },
  shadow: {
    borderRadius: px(30),
    boxShadow: '0px 6px 10px rgba(0, 0, 0, 0.16)',
  },
  pill: {
    width: px(345),
    height: px(61),
    borderRadius: px(30),
    overflow: 'hidden',
    backgroundColor: colors.ground,
  },
  translucent: { backgroundColor: 'rgba(255, 255, 255, 0.7)' },
});
