import { useLatest, useMemoizedFn, useUpdateEffect } from 'ahooks';
import { cloneElement, memo, type ReactElement, useEffect, useMemo, useRef } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollViewProps,
  StyleSheet,
  View,
} from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { px } from '@/fe-design/px';
import { screenWidth } from '@/fe-design/screen';
import { PullArea } from '@/platform/pullArea';
import { LoadingDots } from './LottieLoading';

const HEADER_HEIGHT = 80;
/** How much of a movement beyond the header's height is followed. */
const RESISTANCE = 0.4;
const SETTLING = { damping: 26, stiffness: 240, mass: 1 };
/** A page that hasn't begun to refresh by then isn't going to. */
const ANSWER_MS = 600;

interface ScrollerProps {
  onScroll?: (event: NativeSyntheticEvent<NativeScrollEvent>) => void;
  bounces?: boolean;
  overScrollMode?: ScrollViewProps['overScrollMode'];
  scrollEventThrottle?: number;
}

interface RefreshAnimateHeaderProps {
  refreshing: boolean;
  onRefresh?: () => void;
  /** One scroll view or list. */
  children: ReactElement;
}

/** Lets its scrolling child be pulled down from the top to refresh it, with a mouse or its wheel too. */
export const RefreshAnimateHeader = memo(function RefreshAnimateHeader({
  refreshing,
  onRefresh,
  children,
}: RefreshAnimateHeaderProps) {
  const scroller = children as ReactElement<ScrollerProps>;
  const isRefreshing = useLatest(refreshing);
  const offset = useSharedValue(refreshing ? HEADER_HEIGHT : 0);
  const isEnabled = useSharedValue(!refreshing);
  const isAtTop = useRef(true);
  const answer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const settle = useMemoizedFn(() => {
    isEnabled.value = isAtTop.current && !isRefreshing.current;
    offset.value = withSpring(isRefreshing.current ? HEADER_HEIGHT : 0, SETTLING);
  });
  useUpdateEffect(settle, [refreshing]);
  useEffect(() => () => clearTimeout(answer.current), []);

  const refresh = useMemoizedFn(() => {
    onRefresh?.();
    clearTimeout(answer.current);
    answer.current = setTimeout(settle, onRefresh ? ANSWER_MS : 0);
  });

  const watchTop = useMemoizedFn((event: NativeSyntheticEvent<NativeScrollEvent>) => {
    isAtTop.current = event.nativeEvent.contentOffset.y <= 0;
    isEnabled.value = isAtTop.current && !isRefreshing.current;
    scroller.props.onScroll?.(event);
  });

  const pulled = useAnimatedStyle(() => ({ transform: [{ translateY: offset.value }] }));
  const headerShown = useAnimatedStyle(() => ({ opacity: Math.min(offset.value / HEADER_HEIGHT, 1) }));
  // Out of sight it mustn't play on, which would cost every frame. Alone, this style changes twice in a pull, not steadily.
  const headerPlays = useAnimatedStyle(() => ({ display: offset.value > 0 ? 'flex' : 'none' }));

  // The list is drawn anew with each page that comes, its header isn't.
  const header = useMemo(
    () => (
      <Animated.View style={[styles.header, headerShown, headerPlays]} aria-hidden={!refreshing}>
        <View style={styles.animation}>
          <LoadingDots size={px(32)} />
        </View>
      </Animated.View>
    ),
    [refreshing, headerShown, headerPlays],
  );

  return (
    <PullArea
      style={styles.area}
      scroller={cloneElement(scroller, {
        onScroll: watchTop,
        bounces: false,
        overScrollMode: 'never',
        scrollEventThrottle: 16,
      })}
      isEnabled={isEnabled}
      onMove={(distance) => {
        'worklet';
        const beyond = Math.max(0, distance - HEADER_HEIGHT);
        offset.value = Math.max(0, distance - beyond * (1 - RESISTANCE));
      }}
      onRelease={() => {
        'worklet';
        const isFarEnough = offset.value > HEADER_HEIGHT;
        offset.value = withSpring(isFarEnough ? HEADER_HEIGHT : 0, SETTLING);
        if (isFarEnough) scheduleOnRN(refresh);
      }}
      onCancel={() => {
        'worklet';
        scheduleOnRN(settle);
      }}
    >
      {(content) => (
        <Animated.View style={[styles.content, pulled]}>
          {header}
          {content}
        </Animated.View>
      )}
    </PullArea>
  );
});

const styles = StyleSheet.create({
  area: { flex: 1, overflow: 'hidden' },
  content: { flex: 1 },
  header: {
    position: 'absolute',
    top: -HEADER_HEIGHT,
    left: 0,
    right: 0,
    height: HEADER_HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
  },
  animation: { width: screenWidth, height: px(40), alignItems: 'center', justifyContent: 'center' },
});
