import { useMemoizedFn } from 'ahooks';
import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';

interface Props {
  min?: number;
  max?: number;
  /** The number that the owner sets; held to the range and reported back. */
  countNum?: number;
  disable?: boolean;
  changeHandle?(count: number): void;
  size?: number;
  countWidth?: number;
}

/** A number with buttons to lower and raise it, held to a range. */
export function InputNumber({
  min = 0,
  max = Number.POSITIVE_INFINITY,
  countNum = 0,
  disable = false,
  changeHandle,
  size = px(22),
  countWidth = px(45),
}: Props) {
  const held = (next: number) => (next > max ? max : Math.max(min, next));
  const [count, setCount] = useState(() => held(countNum));

  const change = useMemoizedFn((next: number) => {
    setCount(held(next));
    changeHandle?.(held(next));
  });
  useEffect(() => change(countNum), [countNum, change]);

  const button = (name: string, isDisabled: boolean, step: number) => {
    const bar = { backgroundColor: isDisabled ? colors.textHint : colors.text };
    return (
      <Pressable
        role="button"
        aria-label={name}
        disabled={isDisabled}
        hitSlop={10}
        style={[styles.button, { width: size, height: size, borderRadius: size / 2 }]}
        onPress={() => change(count + step)}
      >
        <View style={[styles.bar, bar]} />
        {step > 0 && <View style={[styles.bar, styles.uprightBar, bar]} />}
      </Pressable>
    );
  };

  return (
    <View style={[styles.row, { width: countWidth + 2 * size }]}>
      {button('减少', disable || count <= min, -1)}
      <Text aria-live="polite" style={[styles.count, { width: countWidth, lineHeight: size }]}>
        {count}
      </Text>
      {button('增加', disable || count >= max, 1)}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  button: { backgroundColor: colors.groundBox, alignItems: 'center', justifyContent: 'center' },
  bar: { position: 'absolute', width: px(8), height: px(2), borderRadius: 10 },
  uprightBar: { transform: [{ rotate: '90deg' }] },
  count: { ...textStyles.strong, textAlign: 'center' },
});
