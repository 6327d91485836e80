import { useLatest, useMemoizedFn } from 'ahooks';
import {
  type ReactNode,
  type Ref,
  useEffect,
  useImperativeHandle,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react';
import {
  Keyboard,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  type ScrollViewProps,
  StyleSheet,
  View,
} from 'react-native';
import Animated, { type AnimatedRef } from 'react-native-reanimated';
import { screenHeight } from '@/fe-design/screen';
import { isWeb } from '@/platform/device';
import { useMouseScroll } from '@/platform/mouseScroll';
import { RefreshAnimateHeader } from '../RefreshAnimateHeader';
import { type FooterProps, useListFooter } from './ListFooter';
import { ListRow } from './ListRow';
import { RowLayout } from './RowLayout';
import { type ItemRow, type Row, toRows, ViewTypes } from './rows';
import { inOrder, planSlots, type Slot } from './slots';

export { type ItemRow, ViewTypes };

type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;

/** How far around the screen rows are kept drawn: more where the list is heading. */
const AHEAD = screenHeight * 1.2;
const BEHIND = screenHeight * 0.4;
/** Of the rows that aren't on the screen yet, so many points are drawn at a time. */
const STEP = 250;
const REST_MS = 150;
const END_DISTANCE = screenHeight * 0.5;

export interface RecyclerFlatListRef {
  scrollToOffset(position: { offset: number; animated?: boolean }): void;
  scrollToIndex(position: { index: number; animated?: boolean }): void;
  scrollToTop(animated?: boolean): void;
  scrollToEnd(animated?: boolean): void;
  getCurrentScrollOffset(): number;
}

export interface RecyclerFlatListProps<Entry> extends FooterProps {
  ref?: Ref<RecyclerFlatListRef>;
  /** For scrolling along with something else, without a way over the script thread. */
  animatedRef?: AnimatedRef<Animated.ScrollView>;
  /** An entry whose `type` is "HEADER" is drawn by `renderHeader`, every other by `renderItem`. */
  data: readonly Entry[];
  /** Of header rows. This and `itemHeight` are read once, when the list is first drawn. */
  headerHeight?: number;
  /** Of rows without an `__itemHeight` of their own. */
  itemHeight?: number;
  /**
   * Rows are drawn anew when `data` is another array, not when this function changes. Views are reused for other
   * rows: give a row that has state of its own a `key`.
   */
  renderItem: (row: { type: 'ITEM'; item: ItemRow<Entry>; index: number }) => ReactNode;
  renderHeader?: () => ReactNode;
  /** Takes the place of everything that tells where the loading stands. */
  renderFooter?: () => ReactNode;
  /** Half a screen before the end of the last row. */
  onEndReached?: () => void;
  onScroll?: (event: ScrollEvent) => void;
  scrollViewProps?: ScrollViewProps;
  /** The heights are estimates: each row is measured once drawn. */
  forceNonDeterministicRendering?: boolean;
  refreshing?: boolean;
  onRefresh?: () => void;
}

/** A long list: only the rows around the screen are drawn, and their views are reused. */
export function RecyclerFlatList<Entry>({
  ref,
  animatedRef,
  data,
  headerHeight = 0,
  itemHeight,
  renderItem,
  renderHeader,
  renderFooter,
  onEndReached,
  onScroll,
  scrollViewProps,
  forceNonDeterministicRendering = false,
  refreshing = false,
  onRefresh,
  ...footerProps
}: RecyclerFlatListProps<Entry>) {
  const { isFirst = false, loadingMore = false } = footerProps;
  const scroller = useRef<ScrollView>(null);
  const shift = useRef(0);
  const screen = useRef({ top: 0, height: screenHeight, isUpwards: false });
  const [heights] = useState({ headerHeight, itemHeight, isMeasured: forceNonDeterministicRendering });

  const lastLayout = useRef<RowLayout<Entry>>(undefined);
  const rows = useMemo(() => toRows(data), [data]);
  const layout = useMemo(() => new RowLayout(rows, heights, data, lastLayout.current), [rows, heights, data]);
  useLayoutEffect(() => {
    lastLayout.current = layout;
  }, [layout]);

  const [slots, setSlots] = useState<readonly Slot[]>([]);
  const [, redraw] = useState(0);
  const nextStep = useRef<number>(undefined);
  const restTimer = useRef<ReturnType<typeof setTimeout>>(undefined);

  /** Draws what is on the screen now, and a little more around it each time until all is there. */
  const draw = useMemoizedFn(() => {
    const { top, height, isUpwards } = screen.current;
    const above = layout.between(top - (isUpwards ? AHEAD : BEHIND), top).reverse();
    const below = layout.between(top + height, top + height + (isUpwards ? BEHIND : AHEAD));
    let room = STEP;
    const plan = planSlots(slots, {
      visible: layout.between(top, top + height),
      around: isUpwards ? [...above, ...below] : [...below, ...above],
      budget: (index) => {
        const hasRoom = room > 0;
        room -= layout.heightOf(index);
        return hasRoom;
      },
      stays: (index) => rows[index]?.type === 'HEADER',
    });
    setSlots(plan.slots);
    cancelAnimationFrame(nextStep.current ?? 0);
    if (!plan.isComplete) nextStep.current = requestAnimationFrame(draw);
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: another layout has other rows on the screen.
  useLayoutEffect(draw, [layout]);
  useEffect(
    () => () => {
      cancelAnimationFrame(nextStep.current ?? 0);
      clearTimeout(restTimer.current);
    },
    [],
  );

  const scrollTo = useMemoizedFn((y: number, animated = false) =>
    scroller.current?.scrollTo({ y: Math.max(y, 0), animated }),
  );

  const measure = useMemoizedFn((index: number, height: number) => {
    const { top } = screen.current;
    const first = layout.indexAt(top);
    const before = layout.topOf(first);
    if (!layout.measure(index, height)) return;
    if (top > 0) shift.current += layout.topOf(first) - before;
    redraw((count) => count + 1);
    cancelAnimationFrame(nextStep.current ?? 0);
    nextStep.current = requestAnimationFrame(draw);
  });
  // Rows above the screen that turn out higher or lower must not push away what the user looks at.
  useLayoutEffect(() => {
    if (shift.current === 0) return;
    screen.current.top += shift.current;
    shift.current = 0;
    scrollTo(screen.current.top);
  });

  const drawRow = useMemoizedFn((row: Row<unknown>, index: number): ReactNode => {
    if (row.type === 'HEADER') return renderHeader?.();
    return row.type === 'ITEM' ? renderItem({ type: 'ITEM', item: row as ItemRow<Entry>, index }) : null;
  });

  // A list that hasn't grown since it last asked waits until the user scrolls anew.
  const askedAt = useRef<number>(undefined);
  const watchEnd = useMemoizedFn(() => {
    const { top, height } = screen.current;
    const isNearEnd = layout.height - top - height <= END_DISTANCE;
    if (!isNearEnd || isFirst || loadingMore || rows[0]?.type === 'EMPTY') return;
    if (askedAt.current === rows.length) return;
    askedAt.current = rows.length;
    onEndReached?.();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: rows that don't fill the screen can't be scrolled to their end.
  useEffect(watchEnd, [rows.length, isFirst, loadingMore]);

  const latestProps = useLatest(scrollViewProps);
  const watchScroll = useMemoizedFn((event: ScrollEvent) => {
    const { y } = event.nativeEvent.contentOffset;
    if (y !== screen.current.top) screen.current.isUpwards = y < screen.current.top;
    screen.current.top = y;
    draw();
    watchEnd();
    clearTimeout(restTimer.current);
    restTimer.current = setTimeout(() => {
      askedAt.current = undefined;
      setSlots(inOrder);
    }, REST_MS);
    onScroll?.(event);
    latestProps.current?.onScroll?.(event);
  });

  useMouseScroll(scroller, !isFirst);
  useImperativeHandle(
    ref,
    () => ({
      scrollToOffset: ({ offset, animated }) => scrollTo(offset, animated),
      scrollToIndex: ({ index, animated }) => scrollTo(lastLayout.current?.topOf(index) ?? 0, animated),
      scrollToTop: (animated) => scrollTo(0, animated),
      scrollToEnd: (animated = false) => scroller.current?.scrollToEnd({ animated }),
      getCurrentScrollOffset: () => screen.current.top,
    }),
    [scrollTo],
  );

  const stateFooter = useListFooter(rows, footerProps);

  const Scroller = animatedRef ? Animated.ScrollView : ScrollView;
  const list = (
    <Scroller
      scrollEventThrottle={16}
      scrollEnabled={!isFirst}
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="never"
      // In a browser every scroll event would count as a drag, also the one of a list that gets shorter while
      // its search field is typed in.
      {...(isWeb ? { onTouchMove: Keyboard.dismiss } : { keyboardDismissMode: 'on-drag' })}
      {...scrollViewProps}
      ref={(view: ScrollView | null) => {
        scroller.current = view;
        animatedRef?.(view as Animated.ScrollView | null);
      }}
      style={[styles.list, scrollViewProps?.style]}
      refreshControl={onRefresh ? undefined : scrollViewProps?.refreshControl}
      onScroll={watchScroll}
      onLayout={(event) => {
        const { height } = event.nativeEvent.layout;
        scrollViewProps?.onLayout?.(event);
        // A hidden page has no height; its rows stay.
        if (height === 0 || height === screen.current.height) return;
        screen.current.height = height;
        draw();
        watchEnd();
      }}
    >
      <View style={{ height: layout.height }}>
        {slots.map(({ key, index }) => {
          const row = rows[index];
          return (
            row && (
              <ListRow
                key={key}
                row={row}
                index={index}
                top={layout.topOf(index)}
                height={layout.isMeasured(index) ? undefined : layout.heightOf(index)}
                draw={drawRow}
                onMeasure={measure}
              />
            )
          );
        })}
      </View>
      {renderFooter ? renderFooter() : stateFooter}
    </Scroller>
  );

  if (!onRefresh) return list;
  return (
    <RefreshAnimateHeader refreshing={refreshing} onRefresh={onRefresh}>
      {list}
    </RefreshAnimateHeader>
  );
}

const styles = StyleSheet.create({ list: { flex: 1 } });
