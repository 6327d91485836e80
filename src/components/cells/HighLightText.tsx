import { Fragment, memo } from 'react';
import { type StyleProp, Text, type TextStyle } from 'react-native';
import { useIsInsideText } from '@/platform/textAncestor';

interface HighLightTextProps {
  children?: string;
  /** Every occurrence, in exactly this spelling, is coloured. */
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
  const pieces = target ? children.split(target) : [children];
  return (
    <Text style={style} numberOfLines={isInsideText ? undefined : 1} ellipsizeMode="tail">
      {pieces.map((piece, i) => (
        <Fragment key={i}>
          {i > 0 && <Text style={[{ color: 'red' }, highLightStyle]}>{target}</Text>}
          {piece}
        </Fragment>
      ))}
    </Text>
  );
});
