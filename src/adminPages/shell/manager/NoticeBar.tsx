/*
 * Draws a bar that shows one notice at a time and reports a tap by the type of the notice, not by
 * its text. With two or more entries and a carousel component at hand, the entries turn vertically
 * without end; otherwise the first one stands still. Both ways draw an entry through the same
 * function, so it looks and answers alike in either.
 */
import { memo } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useCarousel } from '@/components/media/useCarousel';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';

export interface NoticeEntry {
  type: 'official' | 'remind';
  text: string;
}

const TURN_MS = 3000;

/** What the community's staff should know, one line at a time. */
export const NoticeBar = memo(function NoticeBar({
  list = [],
  onPress,
}: {
  /**
   * May be left out or empty: the bar then keeps its height and both icons, with nothing to tap
   * between them.
   */
  list?: NoticeEntry[];
  onPress(type: NoticeEntry['type']): void;
}) {
  // Can be falsy, in which case even a list of five shows just its first entry instead of failing.
  const Carousel = useCarousel();
  const draw = ({ type, text }: NoticeEntry) => (
    <Pressable role="button" style={styles.entry} onPress={() => onPress(type)}>
      <Text numberOfLines={1} style={styles.text}>
        {text}
      </Text>
    </Pressable>
  );
  // Undefined for an empty list, which is why it is tested before it is drawn.
  const [first] = list;
  return (
    <View style={styles.bar}>
      <Icon name="$icon_management_notice" size={px(12)} />
      <View style={styles.entries}>
        {Carousel && list.length > 1 ? (
          <Carousel
            orientation="vertical"
            loop
            autoplay
            autoplayInterval={TURN_MS}
            style={styles.carousel}
            data={list}
            renderItem={({ item }) => draw(item)}
          />
        ) : (
          first && draw(first)
        )}
      </View>
      <View pointerEvents="none">
        <Icon name="$noticebarRight" size={px(10)} />
      </View>
    </View>
  );
});

/**
 * The height of 30 stands in the bar, the entries, the carousel and the entry, so one turn moves
 * exactly one line; change all four together.
 */
const styles = StyleSheet.create({
  bar: {
    height: px(30),
    marginTop: px(12),
    paddingHorizontal: px(12),
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: px(8),
    overflow: 'hidden',
    backgroundColor: '#FFF7E0',
  },
  entries: { flex: 1, height: px(30) },
  carousel: { width: px(285), height: px(30) },
  entry: { height: px(30), paddingLeft: px(7), justifyContent: 'center' },
  text: { fontSize: px(12), color: colors.brand },
});
