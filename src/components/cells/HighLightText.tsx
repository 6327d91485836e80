import { memo } from 'react';
import { type StyleProp, Text, type TextStyle } from 'react-native';
import { useIsInsideText } from '@/platform/textAncestor';
import { cutAtWords } from '@/shared/searchWords';

interface HighLightTextProps {
  children?: string;
  /** Every occurrence of its words, in exactly this spelling, is coloured. */
  target?: string;
  highLightStyle?: StyleProp<TextStyle>;
  style?: StyleProp<TextStyle>;
  /** Accepted for its callers; what is highlighted depends on the texts alone. */
  enableHighLight?: boolean;
}

/** One line of text with a search's words coloured. Inside another text it takes part in that text's lines. */
export const HighLightText = memo(function HighLightText({
  children = '',
  target,
  highLightStyle,
  style,
}: HighLightTextProps) {
  const isInsideText = useIsInsideText();
  return (
    <Text style={style} numberOfLines={isInsideText ? undefined : 1} ellipsizeMode="tail">
      {cutAtWords(children, target).map((piece, i) =>
        i % 2 === 0 ? (
          piece
        ) : (
          <Text key={i} style={[{ color: 'red' }, highLightStyle]}>
            {piece}
          </Text>
        ),
      )}
    </Text>
  );
});
