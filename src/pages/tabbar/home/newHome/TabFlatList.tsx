import { type ReactNode, useContext, useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Animated, {
  interpolate,
  scrollTo,
  useAnimatedReaction,
  useAnimatedRef,
  useAnimatedStyle,
  useDerivedValue,
  useScrollOffset,
} from 'react-native-reanimated';
import { LoadFailed } from '@/components/list/LoadFailed';
import {
  type ItemRow,
  RecyclerFlatList,
  type RecyclerFlatListRef,
  ViewTypes,
} from '@/components/list/RecyclerFlatList';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { screenHeight } from '@/fe-design/screen';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import { APlaceholder } from './components/Placeholder';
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
  /** Changes when other rows take the place of all: the user looks at those from their beginning. */
  beginning: number;
  renderItem: (row: Row) => ReactNode;
  upLoadMore: () => void;
  /** The rows that are shown, or none, may soon be others. */
  isLoading: boolean;
  /** The last answer didn't come. */
  hasFailed: boolean;
  retry: () => void;
}

/** Above what tells that there are no rows: under the whole header, and without it. */
const [LEAST_SPACE, MOST_SPACE] = [px(12), px(120)];
const PICTURE = px(140);
/** Under it, when it has grown. */
const GAP = px(20);

let lastListId = 0;

/**
 * The list of one feed tab, under the header that all tabs share. While the header is on the screen, every list lies
 * as far up as the header does; beyond it each keeps its own place.
 */
function useSharedHeader(headerHeight: number, isFocused: boolean, onTouched: () => void) {
  const { translationY, clampedTranslateY, onHeaderActive, drivingList, listOffset, takeOver } =
    useContext(ScrollContext);
  const [id] = useState(() => ++lastListId);
  const scroller = useAnimatedRef<Animated.ScrollView>();
  const offset = useScrollOffset(scroller);
  useEffect(() => {
    if (!isFocused) return;
    drivingList.value = id;
    listOffset.value = offset.value;
  }, [isFocused, drivingList, listOffset, offset, id]);

  useAnimatedReaction(
    () => ({ way: translationY.value, collapse: clampedTranslateY.value, isLed: onHeaderActive.value }),
    ({ way, collapse, isLed }, before) => {
      // The last step comes together with the end of the movement.
      const isLedOn = isLed || before?.isLed;
      if (drivingList.value === id) {
        // What lies over the list scrolls it on when the header has gone.
        if (isLedOn && way !== before?.way) scrollTo(scroller, 0, Math.max(0, way), false);
        return;
      }
      if (collapse === before?.collapse) return;
      if (collapse < headerHeight || offset.value < headerHeight) scrollTo(scroller, 0, collapse, false);
    },
  );
  // After the other one, which still has to bring this list where the header's last step went.
  useAnimatedReaction(
    () => offset.value,
    (now, before) => {
      if (now === before || drivingList.value !== id) return;
      listOffset.value = now;
      if (!onHeaderActive.value) translationY.value = now;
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

interface NoRowsProps extends Pick<Props<object>, 'headerHeight' | 'isLoading' | 'hasFailed' | 'retry'> {
  /** The room below the bar once the header has gone. */
  height: number;
}

/** Stands where rows will be, or tells why there are none: in sight wherever the header is. */
function NoRows({ height, headerHeight, isLoading, hasFailed, retry }: NoRowsProps) {
  const { clampedTranslateY } = useContext(ScrollContext);
  const place = useAnimatedStyle(() => ({
    paddingTop: interpolate(clampedTranslateY.value, [0, headerHeight], [LEAST_SPACE, MOST_SPACE]),
  }));
  const grown = useDerivedValue(() =>
    interpolate(clampedTranslateY.value, [0, headerHeight / 2], [0, 1], 'clamp'),
  );
  const room = useAnimatedStyle(() => ({
    height: grown.value * PICTURE,
    marginBottom: grown.value * GAP,
  }));
  const picture = useAnimatedStyle(() => ({ transform: [{ scale: grown.value }] }));
  if (hasFailed)
    return (
      <Animated.View style={[styles.noRows, { height }, place]}>
        <LoadFailed onRetry={retry} style={styles.failed} />
      </Animated.View>
    );
  if (isLoading)
    return (
      <View style={[styles.noRows, { height }]}>
        <APlaceholder />
      </View>
    );
  return (
    <Animated.View style={[styles.noRows, { height }, place]}>
      <Animated.View style={[styles.room, room]}>
        <Animated.View style={picture}>
          <Icon name="$img_blank_empty" size={PICTURE} />
        </Animated.View>
      </Animated.View>
      <Text style={styles.emptyText}>还没有活动 </Text>
    </Animated.View>
  );
}

export function TabFlatList<Row extends object>({
  isFocused,
  headerHeight,
  tabBarHeight,
  filterHeight,
  withFilter,
  rowHeight = px(246),
  data,
  beginning,
  renderItem,
  isLoading,
  hasFailed,
  upLoadMore,
  retry,
}: Props<Row>) {
  // A touch also asks for what didn't come.
  const { scroller, touches } = useSharedHeader(headerHeight, isFocused, retry);
  const list = useRef<RecyclerFlatListRef>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the place matters only when the rows are replaced.
  useLayoutEffect(() => {
    const isBeyondHeader = (list.current?.getCurrentScrollOffset() ?? 0) > headerHeight;
    if (isBeyondHeader) list.current?.scrollToOffset({ offset: headerHeight });
  }, [beginning]);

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
          <NoRows height={visibleHeight} {...{ headerHeight, isLoading, hasFailed, retry }} />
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
  list: { backgroundColor: colors.groundPage },
  noRows: { alignItems: 'center', overflow: 'hidden' },
  room: { justifyContent: 'center' },
  // One line: on a short phone no more is seen under the header.
  failed: { flexDirection: 'row' },
  emptyText: textStyles.hint,
});
