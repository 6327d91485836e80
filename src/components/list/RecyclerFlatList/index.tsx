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
  type GestureResponderEvent,
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  type ScrollViewProps,
  StyleSheet,
  View,
} from 'react-native';
import Animated, { type AnimatedRef } from 'react-native-reanimated';
import { ListState, type ListStateProps } from '@/components/list/ListState';
import { RefreshAnimateHeader } from '@/components/list/RefreshAnimateHeader';
import { screenHeight } from '@/fe-design/screen';
import { browserStyles } from '@/platform/browserStyles';
import { fly } from '@/platform/flight';
import { useMouseScroll } from '@/platform/mouseScroll';
import { closesKeyboard } from '@/platform/scrolling';
import { ListRows, type ListRowsRef, type ListScreen } from './ListRows';
import { OwnScroll } from './OwnScroll';
import { RowLayout } from './RowLayout';
import { type ItemRow, type Row, toRows, ViewTypes } from './rows';

export { type ItemRow, ViewTypes };

type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;

const REST_MS = 150;
/** Rows that move so many points with each scroll event are gone before anybody has looked at them. */
const FLIGHT_STEP = 35;
const END_DISTANCE = screenHeight * 0.5;

export interface RecyclerFlatListRef {
  scrollToOffset(position: { offset: number; animated?: boolean }): void;
  scrollToIndex(position: { index: number; animated?: boolean }): void;
  scrollToTop(animated?: boolean): void;
  scrollToEnd(animated?: boolean): void;
  getCurrentScrollOffset(): number;
}

export interface RecyclerFlatListProps<Entry> extends ListStateProps {
  ref?: Ref<RecyclerFlatListRef>;
  /** For scrolling along with something else, without a way over the script thread. */
  animatedRef?: AnimatedRef<Animated.ScrollView>;
  /**
   * An entry whose `type` is "HEADER" is drawn by `renderHeader`, every other by `renderItem`. Where a page makes entries of
   * its rows anew at each change, `madeOf` lets the list find them again.
   */
  data: readonly Entry[];
  /** Of header rows. */
  headerHeight?: number;
  /** Of rows without an `__itemHeight` of their own; read once, when the list is first drawn. */
  itemHeight?: number;
  /**
   * Rows are drawn anew when `data` is another array, not when this function changes. Views are reused for other
   * rows: give a row that has state of its own a `key`.
   */
  renderItem: (row: { type: 'ITEM'; item: ItemRow<Entry>; index: number }) => ReactNode;
  renderHeader?: () => ReactNode;
  /** A list with nothing but header rows doesn't count as empty. */
  showEmptyWithHeader?: boolean;
  /** Takes the place of everything that tells where the loading stands. */
  renderFooter?: () => ReactNode;
  /** Back at the top, after the list was scrolled. */
  onTopReached?: () => void;
  /** Half a screen before the end of the last row. */
  onEndReached?: () => void;
  onScroll?: (event: ScrollEvent) => void;
  scrollViewProps?: ScrollViewProps;
  /** The heights are estimates: each row is measured once drawn. */
  forceNonDeterministicRendering?: boolean;
  refreshing?: boolean;
  onRefresh?: () => void;
  /** The first row stands at the foot, as in a chat; its end is at the top. */
  inverted?: boolean;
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
  onTopReached,
  onEndReached,
  onScroll,
  scrollViewProps,
  forceNonDeterministicRendering = false,
  refreshing = false,
  onRefresh,
  inverted = false,
  showEmptyWithHeader = false,
  ...stateProps
}: RecyclerFlatListProps<Entry>) {
  const { isFirst = false, loadingMore = false, noData, hasFailed } = stateProps;
  const scroller = useRef<ScrollView>(null);
  const restTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const list = useRef<ListRowsRef>(null);
  const screen = useRef<ListScreen>({ top: 0, height: screenHeight, isUpwards: false });
  const [itemHeights] = useState({ itemHeight, isMeasured: forceNonDeterministicRendering });
  const heights = useMemo(() => ({ headerHeight, ...itemHeights }), [headerHeight, itemHeights]);

  const lastLayout = useRef<RowLayout<Entry>>(undefined);
  const rows = useMemo(() => toRows(data, lastLayout.current), [data]);
  const layout = useMemo(() => new RowLayout(rows, heights, data, lastLayout.current), [rows, heights, data]);
  const attach = useMemoizedFn((view: ScrollView | null) => {
    scroller.current = view;
    animatedRef?.(view as Animated.ScrollView | null);
  });
  const scrollTo = useMemoizedFn((y: number, animated = false) =>
    scroller.current?.scrollTo({ y: Math.max(y, 0), animated }),
  );
  const [ownScroll] = useState(() => new OwnScroll());
  const jumpTo = useMemoizedFn((y: number, animated?: boolean) => {
    scrollTo(y, animated);
    if (animated) return ownScroll.begin(y);
    ownScroll.giveUp();
    // The rows are there with the jump; its scroll event would draw them a moment later.
    screen.current.top = Math.max(0, Math.min(y, layout.height - screen.current.height));
    list.current?.draw();
  });
  /** From where the list was moved last. A page that lies hidden can't be scrolled, and comes back there. */
  const movedFrom = useRef<number>(undefined);
  // Rows above the screen that come, go, or turn out higher or lower must not push away what the user looks at.
  const followShift = useMemoizedFn((distance: number) => {
    movedFrom.current ??= screen.current.top;
    screen.current.top += distance;
    scrollTo(screen.current.top);
    const goal = ownScroll.divert();
    if (goal !== undefined) scrollTo(goal, true);
  });

  useLayoutEffect(() => {
    lastLayout.current = layout;
  }, [layout]);

  const upright = (content: ReactNode) =>
    inverted ? <View style={styles.inverted}>{content}</View> : content;
  const drawRow = useMemoizedFn((row: Row<unknown>, index: number): ReactNode => {
    if (row.type === 'HEADER') return upright(renderHeader?.());
    return row.type === 'ITEM'
      ? upright(renderItem({ type: 'ITEM', item: row as ItemRow<Entry>, index }))
      : null;
  });

  // A list that hasn't grown since it last asked waits until the user scrolls anew, unless it begins anew itself.
  const askedAt = useRef<number>(undefined);
  const watchEnd = useMemoizedFn(() => {
    const { top, height } = screen.current;
    const isNearEnd = layout.height - top - height <= END_DISTANCE;
    if (isFirst) askedAt.current = undefined;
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
    const isUnmoved = y === movedFrom.current && y !== screen.current.top;
    movedFrom.current = undefined;
    if (isUnmoved) return scrollTo(screen.current.top);
    ownScroll.watch(screen.current.top, y);
    if (y !== screen.current.top) screen.current.isUpwards = y < screen.current.top;
    if (Math.abs(y - screen.current.top) > FLIGHT_STEP) fly();
    const isBackAtTop = y === 0 && screen.current.top !== 0;
    screen.current.top = y;
    if (isBackAtTop) onTopReached?.();
    list.current?.draw();
    watchEnd();
    clearTimeout(restTimer.current);
    restTimer.current = setTimeout(() => {
      askedAt.current = undefined;
      const missed = ownScroll.end();
      if (missed !== undefined) jumpTo(missed);
      list.current?.rest();
    }, REST_MS);
    onScroll?.(event);
    latestProps.current?.onScroll?.(event);
  });

  // At its very end a list can't be scrolled on: a touch asks again for what a failed load didn't bring.
  const watchTouch = useMemoizedFn((event: GestureResponderEvent) => {
    // From now on the user decides where the list goes.
    ownScroll.giveUp();
    askedAt.current = undefined;
    watchEnd();
    latestProps.current?.onTouchStart?.(event);
  });

  // One identity for good: a browser would measure the list again for each new one.
  const watchSize = useMemoizedFn((event: LayoutChangeEvent) => {
    const { height } = event.nativeEvent.layout;
    latestProps.current?.onLayout?.(event);
    // A hidden page has no height; its rows stay.
    if (height === 0 || height === screen.current.height) return;
    screen.current.height = height;
    list.current?.draw();
    watchEnd();
  });
  useEffect(() => () => clearTimeout(restTimer.current), []);

  useMouseScroll(scroller, !isFirst && scrollViewProps?.scrollEnabled !== false, inverted);
  useImperativeHandle(
    ref,
    () => ({
      scrollToOffset: ({ offset, animated }) => jumpTo(offset, animated),
      scrollToIndex: ({ index, animated }) => jumpTo(lastLayout.current?.topOf(index) ?? 0, animated),
      scrollToTop: (animated) => jumpTo(0, animated),
      scrollToEnd: (animated = false) => scroller.current?.scrollToEnd({ animated }),
      getCurrentScrollOffset: () => screen.current.top,
    }),
    [jumpTo],
  );

  const isEmpty = !rows.some(({ type }) => type === 'ITEM' || (showEmptyWithHeader && type === 'HEADER'));
  // biome-ignore lint/correctness/useExhaustiveDependencies: callers pass new render functions at each drawing; only the state of the loading counts, and what came with an empty list.
  const state = useMemo(
    () => <ListState {...stateProps} data={isEmpty ? [] : rows} />,
    [isFirst, loadingMore, noData, hasFailed, stateProps.emptyHeight, isEmpty && rows],
  );

  const Scroller = animatedRef ? Animated.ScrollView : ScrollView;
  const view = (
    <Scroller
      scrollEventThrottle={16}
      scrollEnabled={!isFirst}
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="never"
      {...closesKeyboard}
      {...scrollViewProps}
      ref={attach}
      style={[styles.list, inverted && styles.invertedList, scrollViewProps?.style]}
      refreshControl={onRefresh ? undefined : scrollViewProps?.refreshControl}
      onTouchStart={watchTouch}
      onScroll={watchScroll}
      onLayout={watchSize}
    >
      <ListRows
        ref={list}
        layout={layout as RowLayout<unknown>}
        screen={screen}
        drawRow={drawRow}
        onShift={followShift}
      />
      {upright(renderFooter ? renderFooter() : state)}
    </Scroller>
  );

  if (!onRefresh) return view;
  return (
    <RefreshAnimateHeader refreshing={refreshing} onRefresh={onRefresh}>
      {view}
    </RefreshAnimateHeader>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1, ...browserStyles.scrollsUpright },
  inverted: { transform: [{ scaleY: -1 }] },
  invertedList: { transform: [{ scaleY: -1 }], ...browserStyles.keepsItsPlace },
});
