/*
 * Draws messages in slots that move up together and come round again. A timer counts the steps;
 * the shared value step carries the movement to the slots, while the state shown tells inSlots
 * which messages to fill in. The rows move first, and the content follows when the movement has
 * ended.
 */
import { memo, type ReactNode, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { px } from '@/fe-design/px';
import { inSlots, SLOTS, type TickerPlace } from './tickerRules';

const ROW = px(62);
const SHOWN = 4;
const STEP_MS = 1000;

interface SlotProps {
  place: number;
  step: SharedValue<number>;
  children?: ReactNode;
}

/** A row that comes back from below once it has left at the top. */
function Slot({ place, step, children }: SlotProps) {
  const position = useAnimatedStyle(() => {
    // Measured from the slot's own place, so the limit differs by slot: at step 1.5 the first one
    // is 1.5 rows up, past its limit of 1, and is put SLOTS rows lower. At exactly 1 it still
    // waits above the window.
    const offset = -ROW * (step.value % SLOTS);
    return { transform: [{ translateY: offset < -ROW * (place + 1) ? offset + SLOTS * ROW : offset }] };
  });
  return <Animated.View style={[styles.slot, position]}>{children}</Animated.View>;
}

interface Props<Message> {
  /** The oldest first. */
  messages: readonly Message[];
  renderItem(message: Message): ReactNode;
}

/** Rolls messages upwards, a row each second, and begins again after the last. */
function AnimatedMessageView<Message>({ messages, renderItem }: Props<Message>) {
  const place = useRef<TickerPlace>({ steps: 0, last: SLOTS - 1 });
  const [shown, setShown] = useState(place.current);
  const step = useSharedValue(0);
  const shownHeight = ROW * Math.min(messages.length, SHOWN);
  const height = useSharedValue(shownHeight);
  useEffect(() => {
    height.value = withTiming(shownHeight);
  }, [shownHeight, height]);

  const isRolling = messages.length >= SLOTS;
  // The timer reads the present length here; its own closure would keep the one from when it
  // started.
  const count = useRef(messages.length);
  count.current = messages.length;
  // A message that comes doesn't start the second anew: in a lively discussion the rows would stand still.
  useEffect(() => {
    if (!isRolling) return;
    const timer = setInterval(() => {
      const { steps, last } = place.current;
      // After the last message comes the first: with seven, last goes from 6 to 0.
      const next = { steps: steps + 1, last: (last + 1) % count.current };
      place.current = next;
      // The content changes once the row is still. The callback runs on the UI thread, so the
      // state has to be set by way of scheduleOnRN.
      step.value = withTiming(next.steps, undefined, (isDone) => {
        if (isDone) scheduleOnRN(setShown, next);
      });
    }, STEP_MS);
    return () => clearInterval(timer);
  }, [isRolling, step]);

  const window = useAnimatedStyle(() => ({ height: height.value }));
  return (
    <Animated.View style={[styles.window, messages.length > 0 && styles.apart, window]}>
      <View>
        {inSlots(messages, shown).map((message, slot) => (
          <Slot key={slot} place={slot} step={step}>
            {message && renderItem(message)}
          </Slot>
        ))}
      </View>
    </Animated.View>
  );
}

/**
 * memo loses the type parameter; the cast gives it back.
 */
export const AnimatedMessage = memo(AnimatedMessageView) as typeof AnimatedMessageView;

const styles = StyleSheet.create({
  window: { overflow: 'hidden' },
  apart: { marginTop: px(20) },
  slot: { height: ROW, overflow: 'hidden' },
});
