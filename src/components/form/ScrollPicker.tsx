import { useMemoizedFn } from 'ahooks';
import { memo, useEffect, useLayoutEffect, useRef } from 'react';
import {
  type DimensionValue,
  Pressable,
  ScrollView,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { onKeys } from '@/platform/keys';
import { useMouseScroll } from '@/platform/mouseScroll';
import { heldBy } from '@/platform/scrolling';

interface Props {
  dataSource: readonly string[];
  /** The entry in the centre. */
  selectedIndex?: number;
  /** Another entry has come to the centre, be it in passing. */
  onValueChange?: (value: string, index: number) => void;
  /** The wheel stands still. */
  onRest?: () => void;
  itemHeight?: number;
  wrapperHeight?: number;
  wrapperWidth?: DimensionValue;
  /** What marks the row in the centre. */
  highlightStyle?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
  selectedLabelStyle?: StyleProp<TextStyle>;
  /** What the wheel chooses, for assistive technology. */
  name?: string;
}

/** Browsers round where a list stands. */
const ROUNDING = 1;
/** The browser tells no end of a scroll: a pause this long is one. */
const PAUSE_MS = 120;

/** One wheel of entries. The one in its centre is chosen, and the wheel comes to rest on a whole row. */
export function ScrollPicker({
  dataSource,
  selectedIndex = 0,
  onValueChange,
  onRest,
  itemHeight = 30,
  wrapperHeight = itemHeight * 5,
  wrapperWidth = 92,
  highlightStyle = styles.highlight,
  labelStyle = styles.label,
  selectedLabelStyle = styles.selected,
  name,
}: Props) {
  const list = useRef<ScrollView>(null);
  const offset = useRef(0);
  /** The entry that was reported last, or to which the wheel was told to turn. */
  const chosen = useRef(0);
  /** The entry to which the wheel turns by itself; what passes on the way wasn't chosen. */
  const goal = useRef<number>(undefined);
  const isHeld = useRef(false);
  /** Runs from the last movement until the wheel counts as still. */
  const pause = useRef<ReturnType<typeof setTimeout>>(undefined);
  useMouseScroll(list);

  const within = (row: number) => Math.max(0, Math.min(dataSource.length - 1, row));
  // Half-way between two rows the later one wins.
  const centred = () => within(Math.round(offset.current / itemHeight));

  const report = (index: number) => {
    chosen.current = index;
    onValueChange?.(dataSource[index] ?? '', index);
  };
  const turnTo = (index: number, animated: boolean) => {
    chosen.current = index;
    const y = index * itemHeight;
    if (Math.abs(offset.current - y) < ROUNDING) return;
    goal.current = index;
    list.current?.scrollTo({ y, animated });
    settleSoon();
  };
  const choose = useMemoizedFn((row: number) => {
    const index = within(row);
    if (index !== chosen.current) report(index);
    turnTo(index, true);
  });

  const settle = useMemoizedFn(() => {
    pause.current = undefined;
    const missed = goal.current;
    goal.current = undefined;
    if (missed !== undefined) return list.current?.scrollTo({ y: missed * itemHeight, animated: false });
    turnTo(centred(), true);
    if (goal.current !== undefined) return;
    // Its entries can have changed while it turned.
    if (chosen.current !== selectedIndex) report(chosen.current);
    onRest?.();
  });
  const settleSoon = () => {
    clearTimeout(pause.current);
    pause.current = isHeld.current ? undefined : setTimeout(settle, PAUSE_MS);
  };
  useEffect(() => () => clearTimeout(pause.current), []);

  const follow = useMemoizedFn(() => {
    const isTurned = isHeld.current || (pause.current !== undefined && goal.current === undefined);
    if (!isTurned && selectedIndex !== chosen.current) turnTo(Math.max(0, selectedIndex), false);
  });
  // Another list, or a choice made elsewhere: the wheel stands there without turning.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the wheel follows these two.
  useLayoutEffect(follow, [selectedIndex, dataSource.length]);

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
  const step = (by: number) => choose(chosen.current + by);
  return (
    <View
      role="spinbutton"
      aria-label={name}
      aria-valuetext={dataSource[selectedIndex]}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) => step(nativeEvent.actionName === 'increment' ? 1 : -1)}
      tabIndex={0}
      style={{ width: wrapperWidth, height: wrapperHeight }}
      {...onKeys({ ArrowDown: () => step(1), ArrowUp: () => step(-1) })}
    >
      <View style={[styles.centre, { top: gap, height: itemHeight }, highlightStyle]} />
      <ScrollView
        ref={list}
        tabIndex={-1}
        bounces={false}
        nestedScrollEnabled
        showsVerticalScrollIndicator={false}
        snapToInterval={itemHeight}
        decelerationRate="fast"
        scrollEventThrottle={16}
        contentContainerStyle={{ paddingVertical: gap }}
        onScroll={({ nativeEvent }) => {
          offset.current = nativeEvent.contentOffset.y;
          const index = centred();
          if (goal.current === index) goal.current = undefined;
          if (goal.current === undefined && index !== chosen.current) report(index);
          settleSoon();
        }}
        {...heldBy(hold, release)}
      >
        {dataSource.map((label, index) => (
          <Entry
            key={`${index}${label}`}
            label={label}
            index={index}
            height={itemHeight}
            style={labelStyle}
            selectedStyle={index === selectedIndex && selectedLabelStyle}
            onPress={choose}
          />
        ))}
      </ScrollView>
    </View>
  );
}

interface EntryProps {
  label: string;
  index: number;
  height: number;
  style: StyleProp<TextStyle>;
  selectedStyle: StyleProp<TextStyle>;
  onPress: (index: number) => void;
}

const Entry = memo(function Entry({ label, index, height, style, selectedStyle, onPress }: EntryProps) {
  return (
    <Pressable tabIndex={-1} style={[styles.row, { height }]} onPress={() => onPress(index)}>
      <Text numberOfLines={1} style={[style, selectedStyle]}>
        {label}
      </Text>
    </Pressable>
  );
});

const styles = StyleSheet.create({
  centre: { position: 'absolute', left: 0, right: 0 },
  highlight: {
    borderRadius: 15,
    backgroundColor: colors.ground,
    boxShadow: '0 0 15px rgba(255, 141, 26, 0.2)',
  },
  row: { alignItems: 'center', justifyContent: 'center' },
  label: { fontFamily: 'DIN Alternate', fontWeight: 'bold', fontSize: px(24), color: '#ababab' },
  selected: { fontSize: px(28), color: colors.text },
});
