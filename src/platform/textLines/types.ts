import type { TextProps } from 'react-native';

export interface LinedTextProps extends Omit<TextProps, 'numberOfLines' | 'onTextLayout'> {
  /** What is drawn, as one plain text: another one is laid out anew. */
  text: string;
  /** The text is cut here. */
  mostLines: number;
  /** The height of a line, in points. */
  lineHeight: number;
  /** Told of the first `mostLines` lines of a text that has more. */
  onOverflow: (lines: string[]) => void;
}
