import type { Ref } from 'react';
import type { TextInput, TextInputProps } from 'react-native';

/**
 * The system's text field in the app's colours. `onChangeText` hears of a text once it is entered: what an input
 * method is still composing (the Latin letters of a Chinese word) is shown, not reported.
 */
export interface TextFieldProps extends Omit<TextInputProps, 'ref'> {
  ref?: Ref<TextInput>;
}
export const CARET_COLOR = '#FF8D1A';
export const PLACEHOLDER_COLOR = '#C2C2C2';
