/*
 * Shows items as pages of a horizontal strip, with dots beneath when there is more than one. Each
 * scroll event is turned into a progress counted in pages, from which follow() works out the
 * current dot.
 */
import { type ReactElement, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { screenHeight, screenWidth } from '@/fe-design/screen';
import { useMouseScroll } from '@/platform/mouseScroll';

interface Props<Item> {
  /** Read once, when the carousel first shows. */
  data?: readonly Item[];
  width?: number;
  height?: number;
  renderItem(info: { item: Item; index: number }): ReactElement;
}

/** Items to swipe through one by one, with a dot for each. */
export function CarouselView<Item>({
  data = [],
  width = screenWidth,
  height = screenHeight,
  renderItem,
}: Props<Item>) {
  // A copy made on the first render, so later changes to `data` have no effect. This also makes
  // the index a stable key.
  const [items] = useState(() => [...data]);
  const [current, setCurrent] = useState(0);
  const strip = useRef<ScrollView>(null);
  const lastProgress = useRef(0);
  useMouseScroll(strip);

  const follow = (progress: number) => {
    // The dot changes as soon as the next item begins to show.
    const next = progress > lastProgress.current ? Math.ceil(progress) : Math.floor(progress);
    // Kept for telling the direction next time. Going from 0 to 0.1 rounds up to dot 1; going back
    // from 1 to 0.9 rounds down to dot 0.
    lastProgress.current = progress;
    // Pulling past an end gives values such as -0.1, rounded to -1 and held at 0. An empty list
    // gives 0 too.
    setCurrent(Math.max(0, Math.min(items.length - 1, next)));
  };

  return (
    <View style={styles.centre}>
      <ScrollView
        ref={strip}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        style={[styles.strip, { width, height }]}
        onScroll={({ nativeEvent }) => follow(nativeEvent.contentOffset.x / width)}
      >
        {items.map((item, index) => (
          <View key={index} style={{ width, height }}>
            {renderItem({ item, index })}
          </View>
        ))}
      </ScrollView>
      {items.length > 1 && (
        <View style={styles.dots}>
          {items.map((_, index) => (
            <View key={index} style={[styles.dot, index === current && styles.currentDot]} />
          ))}
        </View>
      )}
    </View>
  );
}

/**
 * Without `flexGrow: 0` the scroll view could grow beyond the height it is given.
 */
const styles = StyleSheet.create({
  centre: { alignItems: 'center' },
  strip: { flexGrow: 0 },
  dots: { marginTop: px(10), flexDirection: 'row', justifyContent: 'center' },
  dot: {
    width: px(4),
    height: px(4),
    marginHorizontal: px(2),
    borderRadius: px(2),
    backgroundColor: 'rgba(196, 196, 196, 1)',
  },
  currentDot: { backgroundColor: colors.brand },
});
