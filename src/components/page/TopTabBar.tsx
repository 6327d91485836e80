import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, type TextStyle, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useMouseScroll } from '@/platform/mouseScroll';

export interface TopTabBarHandle {
  /** Marks a tab without reporting it. `instant` also brings it to the strip's left edge. */
  setTab(index: number, instant?: boolean): void;
}

interface TopTabBarProps {
  ref?: Ref<TopTabBarHandle>;
  tabs: readonly string[];
  selectTabBar?: (index: number) => void;
  /** Every label keeps the width that it has in this style, so that none shifts when another is chosen. */
  activeLabel?: TextStyle;
  inactiveLabel?: TextStyle;
  spaceSize?: number;
  lineWidth?: number;
  lineHeight?: number;
  lineBottomHeight?: number;
}

/** Short texts side by side, with a line under the chosen one. */
export function TopTabBar({
  ref,
  tabs,
  selectTabBar,
  activeLabel,
  inactiveLabel,
  spaceSize = 0,
  lineWidth = 0,
  lineHeight = 0,
  lineBottomHeight = 0,
}: TopTabBarProps) {
  const [widthOf, setWidthOf] = useState<Record<string, number>>({});
  const [selected, setSelected] = useState(0);
  const strip = useRef<ScrollView>(null);
  const offset = useSharedValue(0);
  useMouseScroll(strip);
  const widths = tabs.map((label) => widthOf[label] ?? 0);
  const isMeasured = widths.every((width) => width > 0);

  const leftOf = (index: number) => widths.slice(0, index).reduce((sum, width) => sum + width + spaceSize, 0);
  const lineAt = (index: number) => leftOf(index) + ((widths[index] ?? 0) - lineWidth) / 2;

  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when every label has its width, and for other labels.
  useEffect(() => {
    if (isMeasured) offset.value = lineAt(selected);
  }, [isMeasured, tabs.join()]);

  const select = (index: number) => {
    setSelected(index);
    selectTabBar?.(index);
    offset.value = withTiming(lineAt(index));
  };
  useImperativeHandle(ref, () => ({
    setTab(index, instant = false) {
      if (index === selected) return;
      setSelected(index);
      offset.value = instant ? lineAt(index) : withTiming(lineAt(index));
      if (instant) strip.current?.scrollTo({ x: leftOf(index), animated: false });
    },
  }));

  const line = useAnimatedStyle(() => ({ transform: [{ translateX: offset.value }] }));
  return (
    <ScrollView ref={strip} horizontal showsHorizontalScrollIndicator={false}>
      {!isMeasured && (
        <View style={styles.ruler}>
          {tabs.map((label) => (
            <Text
              key={label}
              style={[styles.active, activeLabel]}
              onLayout={({ nativeEvent: { layout } }) =>
                setWidthOf((known) => ({ ...known, [label]: layout.width }))
              }
            >
              {label}
            </Text>
          ))}
        </View>
      )}
      {isMeasured && (
        <View role="tablist" style={[styles.row, { paddingBottom: lineHeight + lineBottomHeight }]}>
          {tabs.map((label, i) => (
            <Pressable
              key={label}
              role="tab"
              aria-selected={i === selected}
              hitSlop={10}
              style={{ width: widths[i], marginRight: spaceSize }}
              onPress={() => select(i)}
            >
              <Text
                numberOfLines={1}
                style={i === selected ? [styles.active, activeLabel] : [styles.inactive, inactiveLabel]}
              >
                {label}
              </Text>
            </Pressable>
          ))}
          <Animated.View style={[styles.line, { width: lineWidth, height: lineHeight }, line]} />
        </View>
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  // Wide enough for every label to stand on one line.
  ruler: { position: 'absolute', width: 5000, flexDirection: 'row', opacity: 0 },
  row: { flexDirection: 'row', alignItems: 'center' },
  active: { color: colors.text, fontWeight: 'bold' },
  inactive: { color: '#B0B0B0' },
  line: { position: 'absolute', bottom: 0, left: 0, borderRadius: px(2), backgroundColor: colors.brand },
});
