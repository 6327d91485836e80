/*
 * Draws a scrollable column of labels in which the row resting in the middle is the chosen one.
 * Scroll events store the offset and restart a short timer; when it runs out with no finger down,
 * `settle` rounds the offset to a row and passes it to `choose`. Presses, arrow keys and
 * accessibility actions call `choose` directly. The owner holds the index, and `follow` moves the
 * wheel when that index or the number of labels changes.
 */
import { useMemoizedFn } from 'ahooks';
import { useEffect, useRef } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { px } from '@/fe-design/px';
import { onKeys } from '@/platform/keys';
import { useMouseScroll } from '@/platform/mouseScroll';
import { heldBy } from '@/platform/scrolling';

interface Props {
  labels: readonly string[];
  index: number;
  onChange(index: number): void;
  /** What the wheel chooses, for assistive technology. */
  name: string;
}

const ROW_HEIGHT = px(40);
/**
 * An odd number, so that one row stands in the middle. Two rows of padding above and below let the
 * first and last entries reach it, and make the offset of a row simply its index times
 * `ROW_HEIGHT`.
 */
const ROWS = 5;
/** The browser tells no end of a scroll: a pause this long is one. */
const PAUSE_MS = 120;

/** One wheel of entries. It comes to rest on a whole row, which then is the chosen one. */
export function Wheel({ labels, index, onChange, name }: Props) {
  const list = useRef<ScrollView>(null);
  // Kept in refs, since scrolling and holding change nothing that is drawn and need no render.
  const offset = useRef(0);
  const isHeld = useRef(false);
  const pause = useRef<ReturnType<typeof setTimeout>>(undefined);
  useMouseScroll(list);

  const scrollTo = (row: number, animated: boolean) =>
    list.current?.scrollTo({ y: row * ROW_HEIGHT, animated });

  const choose = (row: number) => {
    // Keeps a step past either end on the last valid row; with no labels the result is 0.
    const next = Math.max(0, Math.min(labels.length - 1, row));
    // The smooth scroll brings scroll events of its own, and so another `settle`. That one finds
    // the offset within one unit and the index unchanged, and ends there.
    if (Math.abs(offset.current - next * ROW_HEIGHT) >= 1) scrollTo(next, true);
    if (next !== index) onChange(next);
  };
  // With rows 40 high, an offset of 130 gives 3.25 and so row 3, at 120. The timer may have been
  // set in an earlier render, and the memoized function still sees the current `index` and
  // `onChange`.
  const settle = useMemoizedFn(() => choose(Math.round(offset.current / ROW_HEIGHT)));
  const settleSoon = () => {
    clearTimeout(pause.current);
    if (!isHeld.current) pause.current = setTimeout(settle, PAUSE_MS);
  };
  const hold = () => {
    isHeld.current = true;
    clearTimeout(pause.current);
  };
  // Starts the pause itself, because a finger lifted from a wheel at rest may bring no further
  // scroll event.
  const release = () => {
    isHeld.current = false;
    settleSoon();
  };
  // A timer still running after unmount would report a choice to the owner.
  useEffect(() => () => clearTimeout(pause.current), []);

  // Another list, or a choice made elsewhere: the wheel stands there without turning.
  const follow = useMemoizedFn(() => {
    // After a scroll has settled, the rounded offset already equals the new index. Skipping the
    // jump then lets the smooth move to the row finish.
    if (Math.round(offset.current / ROW_HEIGHT) !== index) scrollTo(index, false);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: the wheel follows these two.
  useEffect(follow, [index, labels.length]);

  // Counts from the owner's index, not from the scroll offset, so a step during a scroll starts at
  // the last reported choice.
  const step = (by: number) => choose(index + by);
  return (
    <View
      role="spinbutton"
      aria-label={name}
      aria-valuetext={labels[index]}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) => step(nativeEvent.actionName === 'increment' ? 1 : -1)}
      tabIndex={0}
      style={styles.wheel}
      {...onKeys({ ArrowDown: () => step(1), ArrowUp: () => step(-1) })}
    >
      <View style={styles.chosenRow} />
      <ScrollView
        ref={list}
        tabIndex={-1}
        nestedScrollEnabled
        showsVerticalScrollIndicator={false}
        snapToInterval={ROW_HEIGHT}
        decelerationRate="fast"
        scrollEventThrottle={16}
        contentContainerStyle={styles.rows}
        onScroll={({ nativeEvent }) => {
          offset.current = nativeEvent.contentOffset.y;
          settleSoon();
        }}
        {...heldBy(hold, release)}
      >
        {labels.map((label, row) => (
          <Pressable key={`${row}${label}`} tabIndex={-1} style={styles.row} onPress={() => choose(row)}>
            <Text numberOfLines={1} style={[styles.label, row !== index && styles.otherLabel]}>
              {label}
            </Text>
          </Pressable>
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  wheel: { height: ROW_HEIGHT * ROWS },
  chosenRow: {
    position: 'absolute',
    top: (ROW_HEIGHT * (ROWS - 1)) / 2,
    left: 0,
    right: 0,
    height: ROW_HEIGHT,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: '#D5D5D5',
  },
  rows: { paddingVertical: (ROW_HEIGHT * (ROWS - 1)) / 2 },
  row: { height: ROW_HEIGHT, paddingHorizontal: px(6), alignItems: 'center', justifyContent: 'center' },
  label: { fontSize: px(17), color: 'rgb(56, 56, 56)' },
  otherLabel: { opacity: 0.45 },
});
