import { useMemoizedFn } from 'ahooks';
import { startTransition, useEffect, useRef, useState } from 'react';
import {
  type KeyboardTypeOptions,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { TextField } from '@/platform/textField';
import { validate } from '@/shared/validate';
import { FieldRow, useExtraUpdate, useSubmitField } from './field';
import { isAbsent, isBlank } from './fieldValue';

interface Props {
  label?: string;
  placeholder?: string;
  defalutValue?: unknown;
  /** Hears of every change, that to the default included. */
  // biome-ignore lint/suspicious/noExplicitAny: a text when typed, else what the page gave as default.
  onChange?(valid: boolean, value: any): void;
  // biome-ignore lint/suspicious/noExplicitAny: as above.
  validation?(value: any): boolean;
  isRequired?: boolean;
  /** The page has found something wrong with the text. */
  isWrong?: boolean;
  emptyText?: string;
  editable?: boolean;
  /** The budget in bytes. The field only limits its characters by it, and never cuts. */
  maxByteLen?: number;
  keyboardType?: KeyboardTypeOptions;
  /** How the text reads while it isn't being edited. */
  format?(text: string): string;
  rightTips?: string;
  keyName?: string;
  customStyle?: StyleProp<ViewStyle>;
  textInputStyle?: StyleProp<TextStyle>;
  labelTextStyle?: StyleProp<TextStyle>;
  store?: unknown;
}

/** One line of text. */
export function InputFiled({
  label,
  placeholder,
  defalutValue,
  onChange,
  validation,
  isRequired = false,
  isWrong = false,
  emptyText = '请填写',
  editable = true,
  maxByteLen = 99999,
  keyboardType,
  format,
  rightTips,
  keyName,
  customStyle,
  textInputStyle,
  labelTextStyle,
}: Props) {
  const [text, setText] = useState('');
  const [isValid, setIsValid] = useState(true);
  const [showsEmptyHint, setShowsEmptyHint] = useState(false);
  const [isFocused, setIsFocused] = useState(false);

  /** Nobody can write a number before or behind a 0: it steps aside, and comes back if nothing is written. */
  const isZeroAside = useRef(false);
  const isNumber = ['number-pad', 'decimal-pad', 'numeric'].includes(keyboardType ?? '');

  const change = useMemoizedFn((value: unknown) => {
    isZeroAside.current = false;
    const valid = isBlank(value) || !validation || validation(value);
    setText(String(value));
    setShowsEmptyHint(false);
    setIsValid(valid);
    onChange?.(valid, value);
  });

  const [rests, setRests] = useState(0);
  /** Whether somebody is writing, and whether the page has set another text meanwhile. */
  const edit = useRef({ isRunning: false, hasNewDefault: false });
  const applyDefault = useMemoizedFn(() => {
    // The page may keep a text without the blanks around it: given back at once, no blank could be typed.
    edit.current.hasNewDefault = edit.current.isRunning;
    if (edit.current.isRunning) return;
    // A page that hands the typed text back has nothing new to say.
    if (!isAbsent(defalutValue) && String(defalutValue) !== text) change(defalutValue);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: a default counts once, when it changes or was held back.
  useEffect(applyDefault, [defalutValue, rests]);

  useExtraUpdate(keyName, change);
  useSubmitField(() => {
    const isMissing = isRequired && isBlank(text) && !isZeroAside.current;
    if (isMissing) setShowsEmptyHint(true);
    return isMissing;
  });

  const formatted = format && !isFocused && !isBlank(text) ? format(text) : undefined;
  return (
    <FieldRow
      label={label}
      isWrong={isWrong || !isValid}
      style={customStyle}
      labelStyle={[styles.label, labelTextStyle]}
    >
      <View style={styles.place}>
        {formatted !== undefined && (
          <Text numberOfLines={1} style={[styles.text, styles.formatted, textInputStyle]}>
            {formatted}
          </Text>
        )}
        <TextField
          aria-label={label}
          aria-invalid={showsEmptyHint || isWrong || !isValid}
          placeholder={showsEmptyHint ? emptyText : placeholder || '请输入'}
          placeholderTextColor={showsEmptyHint ? colors.alert : colors.textHint}
          editable={editable}
          keyboardType={keyboardType}
          maxLength={validate.getMaxLen(text, maxByteLen)}
          value={text}
          onChangeText={change}
          onFocus={() => {
            edit.current = { isRunning: true, hasNewDefault: false };
            isZeroAside.current = isNumber && text === '0';
            if (isZeroAside.current) setText('');
            setIsFocused(true);
          }}
          onBlur={() => {
            edit.current.isRunning = false;
            if (isZeroAside.current) setText('0');
            // A page that is drawn behind the typing has yet to hand back the last letters.
            if (edit.current.hasNewDefault) startTransition(() => setRests((count) => count + 1));
            if (!isBlank(text)) setIsFocused(false);
          }}
          style={[
            styles.text,
            !editable && styles.readOnly,
            textInputStyle,
            formatted !== undefined && styles.underFormatted,
          ]}
        />
      </View>
      {!!rightTips && <Text style={styles.rightTips}>{rightTips}</Text>}
    </FieldRow>
  );
}

const styles = StyleSheet.create({
  label: { lineHeight: px(22) },
  place: { flex: 1, justifyContent: 'center' },
  text: { ...textStyles.body, width: '100%', padding: 0, textAlignVertical: 'center' },
  readOnly: { color: colors.textMuted },
  formatted: { position: 'absolute', pointerEvents: 'none' },
  // Not opacity: a view that can't be seen at all takes no tap on iOS.
  underFormatted: { color: 'transparent' },
  rightTips: { color: colors.alert, fontSize: px(14) },
});
