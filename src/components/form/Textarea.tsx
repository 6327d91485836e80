import { useMemoizedFn } from 'ahooks';
import { memo, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { TextField } from '@/platform/textField';
import type { TextFieldProps } from '@/platform/textField/types';
import { validate } from '@/shared/validate';

export interface TextareaHandle {
  getText(): string;
}

interface Props {
  /** The owner's text: without it the field would go on showing what is over the budget. */
  value: string;
  /** Receives the text within the budget: after each edit, and once when the field is first drawn. */
  onChangeText?(text: string): void;
  /** The budget in bytes: a Chinese character takes 3, a Latin letter 1. */
  maxLength?: number;
  showCount?: boolean;
  onCountChange?(bytes: number): void;
  placeHolder?: string;
  autoFocus?: boolean;
  /** Settings that go over the field's own. */
  textInputProps?: TextFieldProps;
  containerStyle?: StyleProp<ViewStyle>;
  textInputStyle?: StyleProp<TextStyle>;
  ref?: Ref<TextareaHandle>;
}

/** A text of several lines, held to a byte budget that is counted in its corner. */
export const Textarea = memo(function Textarea({
  value,
  onChangeText,
  maxLength,
  showCount = true,
  onCountChange,
  placeHolder = '',
  autoFocus = true,
  textInputProps,
  containerStyle,
  textInputStyle,
  ref,
}: Props) {
  const accepted = useRef('');
  const [count, setCount] = useState(0);
  const [characterLimit, setCharacterLimit] = useState(maxLength);

  const accept = useMemoizedFn((typed: string) => {
    let text = typed;
    if (maxLength) {
      const { len, subString } = validate.subStringbyLength(typed, maxLength);
      if (len > maxLength) text = subString;
      setCount(validate.getByteLen(text));
      setCharacterLimit(validate.getMaxLen(text, maxLength));
    }
    accepted.current = text;
    onChangeText?.(text);
  });
  const reportCount = useMemoizedFn(() => onCountChange?.(count));

  useEffect(() => accept(value), [value, accept]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the owner hears of each new count.
  useEffect(reportCount, [count]);
  useImperativeHandle(ref, () => ({ getText: () => accepted.current }), []);

  return (
    <View style={[styles.container, containerStyle]}>
      <TextField
        multiline
        textAlignVertical="top"
        placeholder={placeHolder}
        placeholderTextColor={colors.textHint}
        autoFocus={autoFocus}
        value={value}
        maxLength={characterLimit}
        onChangeText={accept}
        {...textInputProps}
        style={[styles.field, textInputStyle]}
      />
      {showCount && !!maxLength && (
        <Text style={styles.count}>
          {count}/{maxLength}
        </Text>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  container: {
    width: '100%',
    height: px(177),
    padding: px(15),
    borderRadius: px(10),
    backgroundColor: colors.groundBox,
  },
  field: { height: '100%', padding: 0 },
  count: { position: 'absolute', right: px(15), bottom: px(15), fontSize: px(11), color: colors.textHint },
});
