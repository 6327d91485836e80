import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { useAtomValue } from 'jotai';
import { useContext, useEffect } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import Animated, {
  useAnimatedStyle,
  useDerivedValue,
  useSharedValue,
  withSpring,
  withTiming,
  ZoomIn,
} from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Blur } from '@/components/Blur';
import { getDotWidth } from '@/components/getDotWidth';
import { Icon } from '@/components/Icon';
import { px, screenWidth } from '@/fe-design/screen';
import { isIOS } from '@/platform/device';
import { globalAtoms } from '@/services/atoms';
import { subscribe as useUnreadSums } from './message/subscribe';
import { TabBarContext } from './TabBarContext';
import { tabItems } from './tabItems';

/** Takes the bar below the edge of the window. */
const HIDDEN_OFFSET = 300;
const SPRING = { damping: 20, stiffness: 300, mass: 1 };

function Badge({ count }: { count: number }) {
  if (count <= 0) return null;
  const width = getDotWidth(count);
  return (
    <View style={[styles.ring, { width: width + px(2) }]}>
      <View style={[styles.badge, { width }]}>
        <Text style={styles.count}>{count > 99 ? '99+' : count}</Text>
      </View>
    </View>
  );
}

/** The user side's tab bar. It slides away while either of its two switches hides it. */
export function Tabbar({ state, navigation }: BottomTabBarProps) {
  const isHidden = useAtomValue(globalAtoms.tabbarHideAtom);
  const { showTabBar } = useContext(TabBarContext);
  const { allNotify } = useUnreadSums();
  const { bottom } = useSafeAreaInsets();
  // Where the bar doesn't float, the system's own buttons may lie over the end of the window.
  const aboveSystemBar = { height: px(61) + bottom, paddingBottom: bottom };

  const hideOffset = useSharedValue(0);
  useEffect(() => {
    hideOffset.value = withSpring(isHidden ? HIDDEN_OFFSET : 0, SPRING);
  }, [isHidden, hideOffset]);
  const flagOffset = useDerivedValue(() => withTiming(showTabBar.value ? 0 : HIDDEN_OFFSET));
  const place = useAnimatedStyle(() => ({
    transform: [{ translateY: hideOffset.value + flagOffset.value }],
  }));

  const press = (index: number) => {
    const route = state.routes[index]!;
    const event = navigation.emit({ type: 'tabPress', target: route.key, canPreventDefault: true });
    if (state.index !== index && !event.defaultPrevented) navigation.navigate(route.name);
  };

  return (
    <Animated.View style={[styles.row, isIOS ? styles.floating : aboveSystemBar, place]}>
      <View style={styles.shadow}>
        <Blur
          blurViewProperties={{ blurType: 'xlight', blurAmount: 100 }}
          style={[styles.pill, isIOS && styles.translucent]}
        >
          <View role="tablist" style={styles.items}>
            {tabItems.map(({ name, label, icon, selectIcon }, index) => {
              const isFocused = state.index === index;
              return (
                <Pressable
                  key={name}
                  role="tab"
                  aria-selected={isFocused}
                  aria-label={label}
                  style={styles.item}
                  onPress={() => press(index)}
                >
                  <View style={styles.iconBox}>
                    {name === 'Message' && <Badge count={allNotify} />}
                    {isFocused ? (
                      <Animated.View entering={ZoomIn.springify()}>
                        <Icon name={icon} size={px(26)} />
                      </Animated.View>
                    ) : (
                      <Icon name={selectIcon} size={px(26)} />
                    )}
                  </View>
                  <Text style={[styles.label, isFocused && styles.focusedLabel]}>{label}</Text>
                </Pressable>
              );
            })}
          </View>
        </Blur>
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  row: {
    width: screenWidth,
    height: px(61),
    flexDirection: 'row',
    justifyContent: 'center',
    backgroundColor: 'rgba(255, 255, 255, 1)',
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
    backgroundColor: 'white',
  },
  translucent: { backgroundColor: 'rgba(255, 255, 255, 0.7)' },
  items: { flex: 1, flexDirection: 'row' },
  item: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  iconBox: { width: px(26), height: px(26), alignItems: 'center', justifyContent: 'center' },
  label: { marginTop: px(2), fontSize: px(11), fontWeight: '400', color: '#9E9E9E' },
  focusedLabel: { fontWeight: 'bold', color: '#1A1A1A' },
  ring: {
    position: 'absolute',
    top: -px(5),
    left: px(15),
    zIndex: 1,
    height: px(17),
    borderRadius: px(8.5),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'white',
  },
  badge: {
    height: px(15),
    borderRadius: px(7.5),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#FF5733',
  },
  count: { fontSize: px(10), fontWeight: 'bold', color: 'white' },
});
