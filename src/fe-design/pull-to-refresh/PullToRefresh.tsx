/*
 * Moves a scrolling element down with the finger, uncovers a header above it and asks for a
 * refresh when it is released far enough down. The offset is a shared value written by the gesture
 * worklets and by the effect that follows the refreshing prop; the header hears of the pull
 * through its ref. Scroll events decide whether a pull may begin, which they allow only at the top
 * and at rest. The caller owns refreshing: it has to turn it on in onRefresh and off again
 * afterwards, as that change closes the header.
 */
import { useMemoizedFn, useUpdateEffect } from 'ahooks';
import {
  type ComponentType,
  cloneElement,
  type ReactElement,
  type Ref,
  useEffect,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, StyleSheet, View } from 'react-native';
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  type WithSpringConfig,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { PullArea } from '@/platform/pullArea';

const HEADER_HEIGHT = 80;
const SPRING: WithSpringConfig = { damping: 20, mass: 1, stiffness: 160, overshootClamping: false };
/** Not every system reports the end of a fling: it has ended once no scroll event has come for so long. */
const REST_MS = 150;

type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;

/** What a header lets the container do. */
export interface PullHeader {
  /** How far the header is pulled out, from 0 to 1. */
  setProgress(progress: number): void;
}

export interface PullHeaderProps {
  ref?: Ref<PullHeader>;
  headerHeight: number;
  refreshing: boolean;
}

/**
 * Scroll views have the first method, lists the second; whichever exists is used to go back to the
 * top.
 */
interface Scroller {
  scrollTo?(position: { x: number; y: number; animated: boolean }): void;
  scrollToOffset?(position: { offset: number; animated: boolean }): void;
}

/**
 * A renderChildren function has to pass these on to its scrolling element, otherwise a pull stays
 * enabled away from the top.
 */
interface ScrollHandlers {
  onScroll: (event: ScrollEvent) => void;
  onMomentumScrollEnd: (event: ScrollEvent) => void;
  scrollEnabled: boolean;
}

interface PullToRefreshProps {
  refreshing?: boolean;
  onRefresh?: () => void;
  /** A release further down than this refreshes. */
  headerHeight?: number;
  HeaderComponent?: ComponentType<PullHeaderProps>;
  /** One scroll view or list … */
  children?: ReactElement;
  /** … or a function that draws it with the given handlers. */
  renderChildren?: (handlers: ScrollHandlers) => ReactElement;
  springConfig?: WithSpringConfig;
}

/** An empty box above the content whose opacity follows the pull. */
export function DefaultHeader({ ref, refreshing, headerHeight }: PullHeaderProps) {
  const [opacity, setOpacity] = useState(refreshing ? 1 : 0);
  useEffect(() => setOpacity(refreshing ? 1 : 0), [refreshing]);
  // The state setter never changes, so the handle is made once and the container can set the
  // opacity directly.
  useImperativeHandle(ref, () => ({ setProgress: setOpacity }), []);
  // The negative margin lifts the box above the area's upper edge, where it is clipped until the
  // pull brings it down.
  return <View style={[styles.defaultHeader, { height: headerHeight, marginTop: -headerHeight, opacity }]} />;
}

/** Lets one scrolling element be pulled down from its top to refresh it. */
export function PullToRefresh({
  refreshing = false,
  onRefresh,
  headerHeight = HEADER_HEIGHT,
  HeaderComponent = DefaultHeader,
  children,
  renderChildren,
  springConfig = SPRING,
}: PullToRefreshProps) {
  const offset = useSharedValue(0);
  // The content is taken to be at its top at first, as no scroll event has come yet.
  const isEnabled = useSharedValue(!refreshing);
  const header = useRef<PullHeader>(null);
  const scroller = useRef<Scroller>(null);
  const restTimer = useRef<ReturnType<typeof setTimeout>>(undefined);

  // Keeps one identity for the worklets, yet calls with the props of the latest draw.
  const setProgress = useMemoizedFn((progress: number) => header.current?.setProgress(progress));
  const refresh = useMemoizedFn(() => onRefresh?.());

  // Skips the first draw: a container mounted with refreshing on stays closed. Later it also opens
  // the header for a refresh that no pull has started, and brings the content to its top.
  useUpdateEffect(() => {
    isEnabled.value = !refreshing;
    if (refreshing) {
      offset.value = withSpring(headerHeight, springConfig);
      if (scroller.current?.scrollTo) scroller.current.scrollTo({ x: 0, y: 0, animated: true });
      else scroller.current?.scrollToOffset?.({ offset: 0, animated: true });
    } else {
      offset.value = withTiming(0);
      setProgress(0);
    }
  }, [refreshing]);
  useEffect(() => () => clearTimeout(restTimer.current), []);

  const rest = useMemoizedFn(({ nativeEvent }: ScrollEvent) => {
    // An offset below zero, from a bounce, counts as the top too.
    isEnabled.value = nativeEvent.contentOffset.y <= 0 && !refreshing;
  });
  // Any movement forbids pulling and puts off the check: with events at 0, 100 and 200 ms, rest
  // runs at 350 ms with the position of the last one.
  const leaveTop = useMemoizedFn((event: ScrollEvent) => {
    isEnabled.value = false;
    clearTimeout(restTimer.current);
    restTimer.current = setTimeout(rest, REST_MS, event);
  });

  const handlers = { onScroll: leaveTop, onMomentumScrollEnd: rest, scrollEnabled: !refreshing };
  const content = children ?? renderChildren?.(handlers);
  const pulled = useAnimatedStyle(() => ({ transform: [{ translateY: offset.value }] }));
  // Has to stay below all the hooks, whose number may not change between draws.
  if (!content) return null;

  // The clone gets the container's ref in place of its own. Children are also given the handlers
  // here, which replace an onScroll they already have; content from renderChildren has received
  // them as an argument.
  return (
    <View style={styles.area}>
      <PullArea
        style={styles.fill}
        scroller={cloneElement(content as ReactElement<{ ref?: Ref<Scroller> }>, {
          ref: scroller,
          ...(children && { ...handlers, bounces: false, overScrollMode: 'never', scrollEventThrottle: 16 }),
        })}
        isEnabled={isEnabled}
        onMove={(distance) => {
          'worklet';
          if (distance > 0) {
            offset.value = distance;
            // Half of an 80-point header gives 0.5. Beyond the full height the progress stays at 1
            // while the content still follows the finger.
            scheduleOnRN(setProgress, Math.min(distance / headerHeight, 1));
          } else {
            offset.value = withTiming(0);
          }
        }}
        onRelease={() => {
          'worklet';
          // Exactly the header's height isn't enough. Past it, the content settles at that height
          // and waits there for refreshing to change.
          if (offset.value > headerHeight) {
            offset.value = withSpring(headerHeight, springConfig);
            scheduleOnRN(refresh);
          } else {
            offset.value = withSpring(0, springConfig);
            scheduleOnRN(setProgress, 0);
          }
        }}
        onCancel={() => {
          'worklet';
          // A cancelled gesture closes the header however far it was pulled, and never refreshes.
          offset.value = withSpring(0, springConfig);
          scheduleOnRN(setProgress, 0);
        }}
      >
        {(scrolling) => (
          <Animated.View style={[styles.fill, pulled]}>
            <View style={[styles.header, { height: headerHeight }]}>
              <HeaderComponent ref={header} headerHeight={headerHeight} refreshing={refreshing} />
            </View>
            <View style={styles.content}>{scrolling}</View>
          </Animated.View>
        )}
      </PullArea>
    </View>
  );
}

/**
 * The hidden overflow of the area conceals the header at rest, and the higher zIndex keeps the
 * content above it where they overlap.
 */
const styles = StyleSheet.create({
  area: { flex: 1, position: 'relative', overflow: 'hidden' },
  fill: { flex: 1 },
  header: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1 },
  content: { flex: 1, zIndex: 99 },
  defaultHeader: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
});
