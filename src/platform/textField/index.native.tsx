import { TextInput } from 'react-native';
import { CARET_COLOR, type TextFieldProps } from './types';

/** Phones don't tell whether a text is being composed, so every edit is reported. */
export function TextField(props: TextFieldProps) {
  return <TextInput selectionColor={CARET_COLOR} cursorColor={CARET_COLOR} {...props} />;
}
