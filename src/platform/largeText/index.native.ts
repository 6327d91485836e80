import type { ReactNode } from 'react';
import { PixelRatio, type TextInputProps, type TextProps } from 'react-native';
import { useIsInsideText } from '../textAncestor';
import type { LargeText } from './types';

/** Where the system's text is larger, titles would break and labels leave their boxes. */
const MOST = 1.1;

const library = require('react-native');
const Text: (props: TextProps) => ReactNode = library.Text;
const TextInput: (props: TextInputProps) => ReactNode = library.TextInput;

// The library's own are called, not drawn: no text costs a component more.
const LimitedText = (props: TextProps) =>
  // A text within another one follows that.
  Text(useIsInsideText() ? props : { maxFontSizeMultiplier: MOST, ...props });
const LimitedTextInput = (props: TextInputProps) => TextInput({ maxFontSizeMultiplier: MOST, ...props });

export const { growsFreely, textScale, limitTextSize }: LargeText = {
  growsFreely: { maxFontSizeMultiplier: 0 },
  textScale: () => Math.min(PixelRatio.getFontScale(), MOST),
  limitTextSize() {
    Object.defineProperty(library, 'Text', { value: Object.assign(LimitedText, Text) });
    Object.defineProperty(library, 'TextInput', { value: Object.assign(LimitedTextInput, TextInput) });
  },
};
