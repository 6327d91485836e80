/*
 * Draws a notice on one line and, if asked, lets it run through its slot without end. The text is
 * laid out twice: a hidden copy in a very wide box reports its full width, and the visible one
 * gets exactly that width. Both widths arrive through onLayout as state, and once the slot has
 * one, the effect starts the run and restarts it whenever either changes.
 */
import { type ReactNode, useEffect, useState } from 'react';
import {
  type LayoutChangeEvent,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import { Icon } from '@/icons/Icon';
import type { IconName } from '@/icons/names';
import { colors } from '../colors';
import { px } from '../px';
import { Box } from '../theme';

export const NOTICE_BAR_HEIGHT = px(30);

/**
 * Counted per point of the wider of slot and text, not per point travelled.
 */
const MS_PER_POINT = 20;
/** A browser reports whole points; a text that lacks a fraction of one would end in an ellipsis. */
const ROUNDING = 1;

export interface HorizontalNoticeProps {
  icon?: ReactNode;
  text?: string;
  height?: number;
  /** The text runs from right to left, for ever. */
  animation?: boolean;
  contentBackground?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  rightIcon?: IconName;
}

/** One line: an icon, the notice, and a small icon at its end. */
export function HorizontalNotice({
  icon,
  text = '',
  height = NOTICE_BAR_HEIGHT,
  animation = false,
  contentBackground,
  textStyle,
  rightIcon,
}: HorizontalNoticeProps) {
  const [slotWidth, setSlotWidth] = useState(0);
  // Zero until the hidden copy is laid out, so the visible text has no width before that.
  const [textWidth, setTextWidth] = useState(0);
  const offset = useSharedValue(0);
  // An empty notice stands still even when animation is on.
  const isRunning = animation && text !== '';

  useEffect(() => {
    if (!isRunning || slotWidth === 0) return;
    // Puts the text just beyond the right edge first, because each repetition begins again from
    // this value. With a slot of 300 and a text of 200 it runs from 300 to -200 in 300 * 20 = 6000
    // ms.
    offset.value = slotWidth;
    const duration = Math.max(slotWidth, textWidth) * MS_PER_POINT;
    offset.value = withRepeat(withTiming(-textWidth, { duration, easing: Easing.linear }), -1);
    // Runs before a new width starts its own animation, and on unmount; the endless repeat
    // wouldn't stop by itself.
    return () => cancelAnimation(offset);
  }, [isRunning, slotWidth, textWidth, offset]);

  // Applied only while the text runs, so an offset left by a cancelled run can't shift a line that
  // stands still.
  const running = useAnimatedStyle(() => ({ transform: [{ translateX: offset.value }] }));
  const widthOf = (event: LayoutChangeEvent) => event.nativeEvent.layout.width;

  return (
    <View style={[styles.row, contentBackground]}>
      <View style={[styles.side, { height }]}>{icon}</View>
      <View style={styles.slot} onLayout={(event) => setSlotWidth(widthOf(event))}>
        <Animated.View style={[styles.line, { height }, isRunning && running]}>
          <Box width={textWidth} overflow="hidden">
            <Text numberOfLines={1} style={[styles.text, textStyle]}>
              {text}
            </Text>
          </Box>
        </Animated.View>
      </View>
      <View style={[styles.side, { height }]}>
        <Icon name={rightIcon} size={10} />
      </View>
      <View style={styles.measure} aria-hidden>
        <Text
          style={styles.measured}
          onLayout={(event) => setTextWidth(Math.ceil(widthOf(event)) + ROUNDING)}
        >
          {text}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  side: { width: px(30), alignItems: 'center', justifyContent: 'center' },
  slot: { flexGrow: 1, flexShrink: 1, flexBasis: px(100), height: px(30), overflow: 'hidden' },
  line: { justifyContent: 'center' },
  text: { fontSize: px(12), color: colors.brand },
  // Far outside what the strip shows, and wide enough for any text on one line.
  measure: {
    position: 'absolute',
    left: 999,
    top: 999,
    width: 10000,
    height: 30,
    alignItems: 'flex-start',
    pointerEvents: 'none',
  },
  measured: { fontSize: px(12) },
});
