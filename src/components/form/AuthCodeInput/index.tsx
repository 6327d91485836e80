import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { flex } from '@/components/cells/styles';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useKeyboard } from '@/hooks/useKeyboard';
import { TextField } from '@/platform/textField';
import { CodeInputItem } from './CodeInputItem';

interface AuthCodeInputProps {
  /** How many digits the code has. */
  size?: number;
  /** Called each time the code becomes complete. */
  callback: (code: string) => void;
  borderColor?: string;
  finishColor?: string;
  focusColor?: string;
  textColor?: string;
}

/** Where the field's own text lies, left of the boxes: a tap on any of them then puts the cursor behind the last digit. */
const TEXT_ROOM = px(100);

/** The boxes of a verification code, over which lies the field that is typed into. */
export const AuthCodeInput = memo(function AuthCodeInput({
  size = 4,
  callback,
  borderColor,
  finishColor,
  focusColor,
  textColor,
}: AuthCodeInputProps) {
  const [code, setCode] = useState('');
  const [asksForFocus, setAsksForFocus] = useState(true);
  const { InputRef } = useKeyboard();

  const take = (text: string) => {
    const digits = text.replace(/[^0-9]/g, '');
    setCode(digits);
    if (digits.length !== size) return;
    InputRef.current?.blur();
    callback(digits);
  };

  const colorOf = (index: number) => {
    if (index < code.length) return finishColor;
    return index === code.length ? focusColor : borderColor;
  };

  return (
    <View style={[flex.flexCenter, styles.row]}>
      {Array.from({ length: size }, (_, i) => (
        <CodeInputItem
          key={i}
          value={code[i] ?? ''}
          cursor={i === code.length}
          borderColor={colorOf(i)}
          textColor={textColor}
        />
      ))}
      <TextField
        ref={InputRef}
        style={styles.field}
        aria-label="验证码"
        value={code}
        onChangeText={take}
        onBlur={() => setAsksForFocus(false)}
        autoFocus={asksForFocus}
        maxLength={size}
        keyboardType="number-pad"
        autoComplete="one-time-code"
        textContentType="oneTimeCode"
        selectionColor={colors.brand}
        caretHidden
      />
    </View>
  );
});

const styles = StyleSheet.create({
  row: { overflow: 'hidden' },
  field: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: -TEXT_ROOM,
    right: 0,
    // Invisible to the eye only: iOS hands no touch to a view that is wholly transparent.
    opacity: 0.02,
    // Anything smaller makes a phone's browser zoom in.
    fontSize: 16,
  },
});
