import { memo, useState } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { HighLightText } from '@/components/cells/HighLightText';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToUser } from '@/hooks/useToUser';
import { Picture } from '@/platform/picture';
import { LinedText } from '@/platform/textLines';
import { getImageURI_compress } from '@/services/upload';
import { column } from './styles';
import type { AnswerNotice, PostNotice, PostProps } from './types';

interface TextProps extends PostProps {
  numberOfLines?: number;
  searchText?: string;
  textStyle?: StyleProp<TextStyle>;
}

/** The post's text, cut where it gets too long; "展开" then tells that there is more. */
export const DynamicTextView = memo(function DynamicTextView(props: TextProps) {
  const [longText, setLongText] = useState<string>();
  const isCut = longText === props.dynamic.postContent;
  return (
    <View style={styles.textBox}>
      <DynamicTextAll {...props} onOverflow={() => setLongText(props.dynamic.postContent)} />
      {isCut && <Text style={styles.unfold}>展开</Text>}
    </View>
  );
});

export const DynamicTextAll = memo(function DynamicTextAll({
  dynamic,
  numberOfLines = 3,
  searchText,
  textStyle,
  onOverflow = () => {},
}: TextProps & { onOverflow?: () => void }) {
  const text = dynamic.postContent?.trim();
  if (!text) return null;
  return (
    <LinedText
      text={text}
      mostLines={numberOfLines}
      lineHeight={px(22)}
      style={[column.text, column.indent, styles.text, textStyle]}
      onOverflow={onOverflow}
    >
      {searchText ? (
        <HighLightText target={searchText} highLightStyle={column.found}>
          {text}
        </HighLightText>
      ) : (
        text
      )}
    </LinedText>
  );
});

export const DynamicAtList = memo(function DynamicAtList({ dynamic: { postMention = [] } }: PostProps) {
  return (
    <Text style={[column.text, column.indent, styles.names, styles.mentions]}>
      {postMention.map(({ userNick }) => `@${userNick}  `).join('')}
    </Text>
  );
});

export const DynamicTopicList = memo(function DynamicTopicList({ dynamic: { topics = [] } }: PostProps) {
  return (
    <Text style={[column.text, column.indent, styles.names, styles.topics]}>
      {topics.map(({ topic }) => `#${topic}#  `).join('')}
    </Text>
  );
});

/** An article that a search found with the post. */
export const DynamicArticleView = memo(function DynamicArticleView({
  dynamic,
  searchText,
}: PostProps & { searchText?: string }) {
  return (
    <View style={[column.indent, styles.article]}>
      <View style={styles.articleTexts}>
        <HighLightText target={searchText} highLightStyle={column.found} style={styles.articleTitle}>
          {dynamic.articleTitle}
        </HighLightText>
        <HighLightText target={searchText} highLightStyle={column.found} style={styles.articleText}>
          {dynamic.articleContent}
        </HighLightText>
      </View>
      <Picture
        source={{ uri: getImageURI_compress(dynamic.articlePicture) }}
        contentFit="cover"
        style={styles.articlePicture}
      />
    </View>
  );
});

/** What a notice says, followed by the users whom it mentions. */
export const DynamicAllTextView = memo(function DynamicAllTextView({
  dynamic,
  textStyle,
}: {
  dynamic: PostNotice | AnswerNotice;
  textStyle?: StyleProp<TextStyle>;
}) {
  const toUser = useToUser();
  return (
    <Text numberOfLines={8} style={[column.text, textStyle]}>
      {dynamic.commentContent || dynamic.answerContent}
      {dynamic.atFriendList?.map(({ userId, userNick }) => (
        <Text key={userId} role="link" style={styles.mentions} onPress={() => toUser(userId)}>
          @{userNick}
          {'  '}
        </Text>
      ))}
    </Text>
  );
});

const styles = StyleSheet.create({
  textBox: { alignSelf: 'flex-start' },
  text: { width: px(300) },
  unfold: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    paddingLeft: px(8),
    backgroundColor: colors.ground,
    fontSize: px(14),
    lineHeight: px(22),
    color: colors.textMuted,
  },
  names: { width: 300, marginTop: px(5) },
  mentions: { color: colors.brand },
  topics: { color: colors.link },
  article: {
    width: px(300),
    marginTop: px(10),
    padding: px(10),
    borderRadius: px(6),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: colors.groundBox,
  },
  articleTexts: { width: px(196), gap: px(6) },
  articleTitle: { fontSize: px(13), fontWeight: 'bold', color: colors.text },
  articleText: textStyles.hint,
  articlePicture: { width: px(62), height: px(62), borderRadius: px(4), backgroundColor: colors.line },
});
