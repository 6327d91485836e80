/*
 * Draws an on/off switch whose movement comes from `useSwitch`: a tap or the space key runs
 * `toggle`, which sets `progress` springing between 0 and 1. Both the track colour and the knob
 * position are read from that one value. The accessibility state and the knob's text follow
 * `checked` instead, so they change only once the owner has passed a new value.
 */
import { Pressable, StyleSheet, Text } from 'react-native';
import Animated, { interpolateColor, useAnimatedStyle } from 'react-native-reanimated';
import { px } from '@/fe-design/px';
import { lightTheme } from '@/fe-design/ThemeProvider';
import { onKeys } from '@/platform/keys';
import { useSwitch } from './useSwitch';

interface Props {
  checked?: boolean;
  /** Called on a tap with the opposite of `checked`. */
  onChange?(next: boolean): void;
  /**
   * Besides blocking the press, this takes away the space key's handler and picks other colours
   * for the track and knob.
   */
  disabled?: boolean;
  activeBackground?: string;
  /** Writes `onText` or `offText` on the knob: what a tap would do. */
  showText?: boolean;
  onText?: string;
  offText?: string;
  'aria-label'?: string;
}

/**
 * The room left for the knob: a track of 50 less 2 of padding on either side and a knob of 24
 * leaves 22. It has to change together with those sizes in `styles`.
 */
const KNOB_TRAVEL = px(22);
const { primary200, primary400, gray100, gray200, disabled: disabledColor, white } = lightTheme.colors;

export function Switch({
  checked = false,
  onChange,
  disabled = false,
  activeBackground = primary200,
  showText = false,
  onText = '开',
  offText = '关',
  'aria-label': label,
}: Props) {
  const { progress, toggle } = useSwitch({ checked, onChange });

  // The first colour belongs to progress 0, off, and the second to progress 1, on.
  const trackColors = disabled ? [disabledColor, primary400] : [gray200, activeBackground];
  const trackStyle = useAnimatedStyle(() => ({
    backgroundColor: interpolateColor(progress.value, [0, 1], trackColors),
  }));
  // The spring does not clamp its overshoot, so `progress` can run a little past 0 or 1 and the
  // knob swings beyond its end before it rests.
  const knobStyle = useAnimatedStyle(() => ({ transform: [{ translateX: progress.value * KNOB_TRAVEL }] }));

  return (
    <Pressable
      role="switch"
      aria-label={label}
      aria-checked={checked}
      disabled={disabled}
      onPress={toggle}
      {...(!disabled && onKeys({ ' ': toggle }))}
    >
      <Animated.View style={[styles.track, trackStyle]}>
        <Animated.View style={[styles.knob, { backgroundColor: disabled ? gray100 : white }, knobStyle]}>
          {showText && <Text style={styles.text}>{checked ? offText : onText}</Text>}
        </Animated.View>
      </Animated.View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  track: { width: px(50), height: px(28), borderRadius: px(36.5), padding: px(2) },
  knob: {
    width: px(24),
    height: px(24),
    borderRadius: px(12),
    alignItems: 'center',
    justifyContent: 'center',
  },
  text: { fontSize: px(12), color: primary200 },
});
