import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { onKeys } from '@/platform/keys';
import { useMouseScroll } from '@/platform/mouseScroll';
import { heldBy } from '@/platform/scrolling';

export interface ScrollPickerHandle {
  /** Turns the wheel to an entry without reporting it. */
  refreshScroll(index?: number): void;
}

interface ScrollPickerProps {
  dataSource: readonly string[];
  /** The entry in the centre when the wheel first shows. */
  selectedIndex?: number;
  /** The wheel has come to rest on another entry. */
  onValueChange?: (value: string, index: number) => void;
  renderItem?: (value: string, index: number, isSelected: boolean) => ReactNode;
  itemHeight?: number;
  wrapperHeight?: number;
  wrapperWidth?: number;
  wrapperColor?: string;
  /** What the wheel chooses, for assistive technology. */
  name?: string;
  ref?: Ref<ScrollPickerHandle>;
}

/** Browsers round where a list stands. */
const ROUNDING = 1;

/** Browsers tell no end of a scroll, so on every platform a pause this long is one. */
const PAUSE_MS = 50;

/** One wheel of entries that comes to rest on a whole row. */
export function ScrollPicker({
  dataSource,
  selectedIndex = 0,
  onValueChange,
  renderItem,
  itemHeight = 30,
  wrapperHeight = itemHeight * 5,
  wrapperWidth = 92,
  wrapperColor = 'rgba(255,255,255,0)',
  name,
  ref,
}: ScrollPickerProps) {
  const [selected, setSelected] = useState(Math.max(0, selectedIndex));
  const list = useRef<ScrollView>(null);
  const offset = useRef(0);
  const isHeld = useRef(false);
  /** The entry to which the wheel turns by itself; what passes on the way wasn't chosen. */
  const goal = useRef<number>(undefined);
  const pause = useRef<ReturnType<typeof setTimeout>>(undefined);
  const turning = useRef<ReturnType<typeof setTimeout>>(undefined);
  useMouseScroll(list);

  const scrollTo = (index: number, animated: boolean) => {
    const y = index * itemHeight;
    if (Math.abs(offset.current - y) < ROUNDING) return;
    goal.current = index;
    list.current?.scrollTo({ y, animated });
  };
  const turnTo = (index: number, animated: boolean) => {
    clearTimeout(turning.current);
    // The entries must be laid out before the wheel can stand on one of them.
    turning.current = setTimeout(() => scrollTo(index, animated));
  };

  useImperativeHandle(ref, () => ({
    refreshScroll(index = 0) {
      const next = Math.max(0, index);
      clearTimeout(pause.current);
      setSelected(next);
      turnTo(next, true);
    },
  }));

  // biome-ignore lint/correctness/useExhaustiveDependencies: the wheel takes its place once; later moves are asked for.
  useEffect(() => {
    turnTo(selected, false);
    return () => {
      clearTimeout(pause.current);
      clearTimeout(turning.current);
    };
  }, []);

  const choose = (row: number) => {
    const index = Math.max(0, Math.min(dataSource.length - 1, row));
    scrollTo(index, true);
    if (index === selected) return;
    setSelected(index);
    onValueChange?.(dataSource[index] ?? '', index);
  };
  const settle = () => {
    // Half-way between two rows the later one wins.
    const row = Math.round(offset.current / itemHeight);
    const missed = goal.current;
    goal.current = undefined;
    if (missed === undefined || missed === row) choose(row);
    else list.current?.scrollTo({ y: missed * itemHeight, animated: false });
  };
  const latestSettle = useRef(settle);
  latestSettle.current = settle;

  const settleSoon = () => {
    clearTimeout(pause.current);
    if (!isHeld.current) pause.current = setTimeout(() => latestSettle.current(), PAUSE_MS);
  };
  const hold = () => {
    isHeld.current = true;
    goal.current = undefined;
    clearTimeout(pause.current);
  };
  const release = () => {
    isHeld.current = false;
    settleSoon();
  };

  const gap = (wrapperHeight - itemHeight) / 2;
  return (
    <View
      role="spinbutton"
      aria-label={name}
      aria-valuetext={dataSource[selected]}
      tabIndex={0}
      style={{ width: wrapperWidth, height: wrapperHeight, backgroundColor: wrapperColor }}
      {...onKeys({ ArrowDown: () => choose(selected + 1), ArrowUp: () => choose(selected - 1) })}
    >
      <View style={[styles.highlight, { top: gap, height: itemHeight }]} />
      <ScrollView
        ref={list}
        tabIndex={-1}
        bounces={false}
        nestedScrollEnabled
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        contentContainerStyle={{ paddingVertical: gap }}
        onScroll={({ nativeEvent }) => {
          offset.current = nativeEvent.contentOffset.y;
          settleSoon();
        }}
        {...heldBy(hold, release)}
      >
        {dataSource.map((value, index) => (
          <Pressable
            key={value}
            tabIndex={-1}
            style={[styles.row, { height: itemHeight }]}
            onPress={() => choose(index)}
          >
            {renderItem?.(value, index, index === selected) ?? (
              <Text style={[styles.label, index === selected && styles.selected]}>{value}</Text>
            )}
          </Pressable>
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  highlight: {
    position: 'absolute',
    left: 0,
    width: '100%',
    borderRadius: 15,
    backgroundColor: colors.ground,
    boxShadow: '0 0 15px rgba(255, 141, 26, 0.2)',
  },
  row: { alignItems: 'center', justifyContent: 'center' },
  label: { fontFamily: 'DIN Alternate', fontWeight: 'bold', fontSize: px(24), color: '#ababab' },
  selected: { fontSize: px(28), color: colors.text },
});
