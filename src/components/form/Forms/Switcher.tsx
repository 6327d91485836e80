import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { onKeys } from '@/platform/keys';
import { FieldRow, useExtraUpdate } from './field';

interface Props {
  label?: string;
  /** Turns the switch on when it becomes true; false leaves it as it is. */
  defalutValue?: boolean;
  onChange?(valid: boolean, value: boolean): void;
  validation?(value: boolean): boolean;
  editable?: boolean;
  /** Asked before each tap takes effect; true refuses it. */
  beforeEach?(): boolean;
  withLabel?: boolean;
  keyName?: string;
  isRequired?: boolean;
  store?: unknown;
}

const KNOB_TRAVEL = px(15);

/** A form's on/off switch. */
export function Switcher({
  label,
  defalutValue,
  onChange,
  validation,
  editable = true,
  beforeEach,
  withLabel = true,
  keyName,
}: Props) {
  const [isOn, setIsOn] = useState(false);
  const [isValid, setIsValid] = useState(true);
  const knob = useSharedValue(0);

  useEffect(() => {
    if (defalutValue !== true) return;
    setIsOn(true);
    knob.value = 1;
  }, [defalutValue, knob]);

  const turn = (next: boolean) => {
    const valid = !validation || validation(next);
    knob.value = withSpring(next ? 1 : 0);
    setIsOn(next);
    setIsValid(valid);
    onChange?.(valid, next);
  };
  useExtraUpdate(keyName, (value) => turn(value === true));

  const press = () => {
    if (beforeEach?.() !== true && editable) turn(!isOn);
  };
  const knobStyle = useAnimatedStyle(() => ({ transform: [{ translateX: KNOB_TRAVEL * knob.value }] }));

  return (
    <FieldRow label={label} withLabel={withLabel} isWrong={!isValid}>
      <View style={styles.place}>
        <Pressable
          role="switch"
          aria-label={label}
          aria-checked={isOn}
          // What refuses a tap may also say why.
          disabled={!editable && !beforeEach}
          style={[styles.track, { backgroundColor: isOn ? '#47C367' : '#ccc' }]}
          onPress={press}
          {...onKeys({ ' ': press })}
        >
          <Animated.View style={[styles.knob, knobStyle]} />
        </Pressable>
      </View>
    </FieldRow>
  );
}

const styles = StyleSheet.create({
  place: { flex: 1, alignItems: 'flex-end' },
  track: {
    width: px(44),
    height: px(29),
    borderRadius: px(27),
    paddingHorizontal: px(2),
    justifyContent: 'center',
  },
  knob: { width: px(25), height: px(25), borderRadius: px(27), backgroundColor: colors.ground },
});
