import { memo, useState } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { LinedText } from '@/platform/textLines';
import type { PostMention } from '@/shared/api/types';
import { foldLines } from './foldText';
import { HighlightsText, type PostTopic } from './HighlightsText';

interface Props {
  text: string;
  linesToTruncate: number;
  textStyle?: StyleProp<TextStyle>;
  AtUser?: readonly PostMention[];
  Topics?: readonly PostTopic[];
  searchText?: string;
  /** Accepted for its callers, like `expandable`: the whole text stands on the post's own page. */
  expandLabel?: string;
  expandable?: boolean;
}

const LINE_HEIGHT = px(22);

/** A post's text, folded to its first lines. Its label leads nowhere itself: a tap on it opens the post. */
export const TruncatedText = memo(function TruncatedText({
  text,
  linesToTruncate,
  textStyle,
  AtUser,
  Topics,
  searchText,
}: Props) {
  const [fold, setFold] = useState<{ of: string; folded: string }>();

  // A list hands its cards on to other posts.
  if (fold?.of !== text)
    return (
      <LinedText
        text={text}
        mostLines={linesToTruncate}
        lineHeight={StyleSheet.flatten(textStyle)?.lineHeight ?? LINE_HEIGHT}
        style={textStyle}
        onOverflow={(lines) => setFold({ of: text, folded: foldLines(lines) })}
      >
        {HighlightsText(text, AtUser, Topics, searchText)}
      </LinedText>
    );
  return (
    <Text numberOfLines={linesToTruncate} style={textStyle}>
      {HighlightsText(fold.folded, AtUser, Topics, searchText)}
      <Text style={styles.dots}>...</Text>
      <Text style={styles.label}>查看全文</Text>
    </Text>
  );
});

const styles = StyleSheet.create({
  dots: { color: colors.text, fontWeight: 'normal' },
  label: {
    fontSize: px(14),
    lineHeight: LINE_HEIGHT,
    fontWeight: 'bold',
    color: 'rgba(91, 125, 163, 1)',
  },
});
