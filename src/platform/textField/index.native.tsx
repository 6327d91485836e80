import { TextInput } from 'react-native';
import { CARET_COLOR, PLACEHOLDER_COLOR, type TextFieldProps } from './types';

/** Phones don't tell whether a text is being composed, so every edit is reported. */
export function TextField(props: TextFieldProps) {
  return (
    <TextInput
      selectionColor={CARET_COLOR}
      cursorColor={CARET_COLOR}
      placeholderTextColor={PLACEHOLDER_COLOR}
      {...props}
    />
  );
}
