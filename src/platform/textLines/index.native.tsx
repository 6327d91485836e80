import { Text } from 'react-native';
import { textScale } from '../largeText';
import type { LinedTextProps } from './types';

/** A text that tells where its lines break. One line more than is shown is laid out, to know whether there is one. */
export const LinedText = ({
  text: _,
  mostLines,
  lineHeight,
  onOverflow,
  style,
  ...props
}: LinedTextProps) => (
  <Text
    {...props}
    numberOfLines={mostLines + 1}
    ellipsizeMode="tail"
    style={[style, { maxHeight: mostLines * lineHeight * textScale() }]}
    onTextLayout={({ nativeEvent: { lines } }) => {
      if (lines.length > mostLines) onOverflow(lines.slice(0, mostLines).map((line) => line.text));
    }}
  />
);
