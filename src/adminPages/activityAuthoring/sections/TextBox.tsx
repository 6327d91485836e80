import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Textarea } from '@/components/form/Textarea';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';

interface Props {
  /** For those who can't see where it stands. */
  name: string;
  /** The text to begin with; read once. */
  initial: string;
  placeholder: string;
  maxByteLen: number;
  lines: number;
  editable?: boolean;
  onChange(text: string): void;
}

/** A few lines of text without a label. It keeps what is typed itself, so that the form may follow later. */
export function TextBox({ name, initial, placeholder, maxByteLen, lines, editable = true, onChange }: Props) {
  const [text, setText] = useState(initial);
  return (
    <Textarea
      value={text}
      maxLength={maxByteLen}
      showCount={false}
      autoFocus={false}
      placeHolder={placeholder}
      containerStyle={[styles.box, { height: px(22) * lines }]}
      textInputStyle={[styles.text, !editable && styles.readOnly]}
      textInputProps={{ 'aria-label': name, editable }}
      onChangeText={(typed) => {
        if (typed === text) return;
        setText(typed);
        onChange(typed);
      }}
    />
  );
}

const styles = StyleSheet.create({
  box: { padding: 0, borderRadius: 0, backgroundColor: 'transparent' },
  text: { ...textStyles.body, lineHeight: px(22) },
  readOnly: { color: colors.textMuted },
});
