import { type ReactNode, useContext, useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type Animated from 'react-native-reanimated';
import { scrollTo, useAnimatedReaction, useAnimatedRef, useScrollOffset } from 'react-native-reanimated';
import {
  type ItemRow,
  RecyclerFlatList,
  type RecyclerFlatListRef,
  ViewTypes,
} from '@/components/list/RecyclerFlatList';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';
import { screenHeight } from '@/platform/device';
import { ScrollContext } from './scroll';

interface Props<Row> {
  isFocused: boolean;
  headerHeight: number;
  tabBarHeight: number;
  filterHeight: number;
  /** Whether the filter row lies over the list. */
  withFilter: boolean;
  rowHeight?: number;
  data: readonly Row[];
  renderItem: (row: Row) => ReactNode;
  upLoadMore: () => void;
  /** The user begins to scroll, or touches a row. */
  onTouched: () => void;
}

let lastListId = 0;

/**
 * The list of one feed tab, under the header that all tabs share. While the header is on the screen, every list lies
 * as far up as the header does; beyond it each keeps its own place.
 */
function useSharedHeader(headerHeight: number, isFocused: boolean, onTouched: () => void) {
  const { translationY, clampedTranslateY, onHeaderActive, drivingList, takeOver } =
    useContext(ScrollContext);
  const [id] = useState(() => ++lastListId);
  const scroller = useAnimatedRef<Animated.ScrollView>();
  const offset = useScrollOffset(scroller);
  useEffect(() => {
    if (isFocused) drivingList.value = id;
  }, [isFocused, drivingList, id]);

  useAnimatedReaction(
    () => offset.value,
    (now, before) => {
      if (now !== before && drivingList.value === id && !onHeaderActive.value) translationY.value = now;
    },
  );
  useAnimatedReaction(
    () => ({ collapse: clampedTranslateY.value, isLed: onHeaderActive.value }),
    ({ collapse, isLed }, before) => {
      // The header's last step comes together with the end of its movement.
      const isFollowing = drivingList.value !== id || isLed || before?.isLed;
      if (collapse === before?.collapse || !isFollowing) return;
      if (collapse < headerHeight || offset.value < headerHeight) scrollTo(scroller, 0, collapse, false);
    },
  );
  // A tab that opens later begins where the header is.
  useEffect(() => {
    if (clampedTranslateY.value > 0)
      scroller.current?.scrollTo({ y: clampedTranslateY.value, animated: false });
  }, [scroller, clampedTranslateY]);

  const touch = () => {
    takeOver(id);
    onTouched();
  };
  return { scroller, touches: { onTouchStart: touch, onScrollBeginDrag: touch, onWheel: touch } };
}

export function TabFlatList<Row extends object>({
  isFocused,
  headerHeight,
  tabBarHeight,
  filterHeight,
  withFilter,
  rowHeight = px(246),
  data,
  renderItem,
  upLoadMore,
  onTouched,
}: Props<Row>) {
  const { scroller, touches } = useSharedHeader(headerHeight, isFocused, onTouched);
  const list = useRef<RecyclerFlatListRef>(null);
  // Another first row comes with other filters, or another city: the user looks at those rows from their beginning.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the place matters only when the rows are replaced.
  useLayoutEffect(() => {
    const isBeyondHeader = (list.current?.getCurrentScrollOffset() ?? 0) > headerHeight;
    if (isBeyondHeader) list.current?.scrollToOffset({ offset: headerHeight });
  }, [data[0]]);

  const barHeight = tabBarHeight + (withFilter ? filterHeight : 0);
  const visibleHeight = screenHeight - 40 - barHeight;
  const rows = useMemo(() => [{ type: ViewTypes.HEADER }, ...data], [data]);

  return (
    <RecyclerFlatList
      ref={list}
      animatedRef={scroller}
      data={rows}
      headerHeight={headerHeight + barHeight}
      itemHeight={rowHeight}
      renderHeader={() => null}
      renderItem={({ item }) => renderItem(item as ItemRow<object> as Row)}
      renderFooter={() =>
        data.length === 0 ? (
          <View style={[styles.empty, { height: visibleHeight }]}>
            <Icon name="$img_blank_empty" size={px(140)} />
            <Text style={styles.emptyText}>还没有活动 </Text>
          </View>
        ) : (
          // Few rows, too, can be scrolled until the header has gone.
          <View style={{ height: Math.max(0, visibleHeight - data.length * rowHeight) }} />
        )
      }
      onEndReached={upLoadMore}
      scrollViewProps={{
        bounces: false,
        overScrollMode: 'never',
        style: styles.list,
        ...touches,
      }}
    />
  );
}

const styles = StyleSheet.create({
  list: { backgroundColor: '#FAFAFA' },
  empty: { alignItems: 'center', paddingTop: px(120) },
  emptyText: { marginTop: px(20), fontSize: px(13), color: '#9E9E9E' },
});
