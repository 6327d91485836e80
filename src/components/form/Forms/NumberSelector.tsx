import { useMemoizedFn } from 'ahooks';
import { useEffect, useState } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { TextField } from '@/platform/textField';
import { FieldRow, useExtraUpdate } from './field';

interface Props {
  label?: string;
  /** The range of the buttons. Typing may leave it; the page's `validation` judges that. */
  minNum?: number;
  maxNum?: number;
  defalutValue?: number;
  onChange?(valid: boolean, value: number): void;
  validation?(value: number): boolean;
  /** The page has found something wrong with the number. */
  isWrong?: boolean;
  editable?: boolean;
  withLabel?: boolean;
  keyName?: string;
  customStyle?: StyleProp<ViewStyle>;
  isRequired?: boolean;
  store?: unknown;
}

/** A number with buttons to lower and raise it. */
export function NumberSelector({
  label,
  minNum = 0,
  maxNum = 999,
  defalutValue,
  onChange,
  validation,
  isWrong = false,
  editable = true,
  withLabel = true,
  keyName,
  customStyle,
}: Props) {
  const [number, setNumber] = useState(0);
  const [isValid, setIsValid] = useState(true);
  const canLower = editable && number > minNum;
  const canRaise = editable && number < maxNum;

  const change = useMemoizedFn((next: number) => {
    if (next === number) return;
    const valid = !validation || validation(next);
    setNumber(next);
    setIsValid(valid);
    onChange?.(valid, next);
  });
  useEffect(() => {
    if (defalutValue) change(Number(defalutValue));
  }, [defalutValue, change]);
  useExtraUpdate(keyName, (value) => change(Number(value) || 0));

  const button = (name: string, isEnabled: boolean, step: number) => (
    <Pressable
      role="button"
      aria-label={`${name}${label ?? ''}`}
      disabled={!isEnabled}
      hitSlop={10}
      style={[styles.button, { backgroundColor: isEnabled ? colors.brand : colors.textHint }]}
      onPress={() => change(number + step)}
    >
      <View style={styles.bar} />
      {step > 0 && <View style={[styles.bar, styles.uprightBar]} />}
    </Pressable>
  );

  return (
    <FieldRow label={label} withLabel={withLabel} isWrong={isWrong || !isValid} style={customStyle}>
      <View style={styles.stepper}>
        {button('减少', canLower, -1)}
        <TextField
          aria-label={label}
          keyboardType="number-pad"
          maxLength={5}
          editable={canLower || canRaise}
          value={String(number)}
          onChangeText={(text) => change(Number.parseInt(text, 10) || 0)}
          style={styles.number}
        />
        {button('增加', canRaise, 1)}
      </View>
    </FieldRow>
  );
}

const styles = StyleSheet.create({
  stepper: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  button: {
    width: px(16),
    height: px(16),
    borderRadius: px(8),
    alignItems: 'center',
    justifyContent: 'center',
  },
  bar: {
    position: 'absolute',
    width: px(8),
    height: px(1.3),
    borderRadius: px(2),
    backgroundColor: colors.ground,
  },
  uprightBar: { transform: [{ rotate: '90deg' }] },
  number: {
    width: px(48),
    height: 15,
    marginHorizontal: px(3),
    padding: 0,
    fontSize: px(14),
    textAlign: 'center',
  },
});
