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

const ROW = px(62);
const SLOTS = 5;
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
  const [slots, setSlots] = useState<readonly (Message | undefined)[]>(() => messages.slice(0, SLOTS));
  const next = useRef(SLOTS - 1);
  const steps = useRef(0);
  const step = useSharedValue(0);
  const height = useSharedValue(ROW * Math.min(messages.length, SHOWN));

  useEffect(() => {
    height.value = withTiming(ROW * Math.min(messages.length, SHOWN));
    setSlots(messages.slice(0, SLOTS));
    if (messages.length < SLOTS) return;

    const updateRollingMessages = (slot: number, message: Message | undefined) =>
      setSlots((held) => held.map((known, i) => (i === slot ? message : known)));
    const timer = setInterval(() => {
      const leaving = steps.current % SLOTS;
      // The list may have become shorter meanwhile.
      next.current = next.current + 1 >= messages.length ? 0 : next.current + 1;
      steps.current += 1;
      const message = messages[next.current];
      step.value = withTiming(steps.current, undefined, (isDone) => {
        if (isDone) scheduleOnRN(updateRollingMessages, leaving, message);
      });
    }, STEP_MS);
    return () => clearInterval(timer);
  }, [messages, height, step]);

  const window = useAnimatedStyle(() => ({ height: height.value }));
  return (
    <Animated.View style={[styles.window, messages.length > 0 && styles.apart, window]}>
      <View>
        {Array.from({ length: SLOTS }, (_, place) => {
          const message = slots[place];
          return (
            <Slot key={place} place={place} step={step}>
              {message && renderItem(message)}
            </Slot>
          );
        })}
      </View>
    </Animated.View>
  );
}

export const AnimatedMessage = memo(AnimatedMessageView) as typeof AnimatedMessageView;

const styles = StyleSheet.create({
  window: { overflow: 'hidden' },
  apart: { marginTop: px(20) },
  slot: { height: ROW, overflow: 'hidden' },
});
