import { useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet, Text } from 'react-native';
import { HighLightText } from '@/components/cells/HighLightText';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToUser } from '@/hooks/useToUser';
import type { DynamicInfo, PostMention } from '@/shared/api/types';
import { searchWords } from '@/shared/searchWords';
import { cutText } from './cutText';

export type PostTopic = DynamicInfo['topics'][number];

interface NameProps {
  text: string;
}

function Mention({ text, userId }: NameProps & { userId: number }) {
  const toUser = useToUser();
  return (
    <Text role="link" style={styles.mention} onPress={() => toUser(userId)}>
      {text}
    </Text>
  );
}

function Topic({ text, topic }: NameProps & { topic: PostTopic }) {
  const navigation = useNavigation();
  const open = () =>
    navigation.navigate('Topic', {
      topicInfo: { id: topic.topicId, topicName: topic.topic },
      isHotTopic: topic.hotTopic !== 0,
    });
  return (
    <Text role="link" style={styles.topic} onPress={open}>
      {text}
    </Text>
  );
}

/**
 * What stands inside the text element of a post: its text, in which mentions and topics are coloured and lead to their
 * pages, and a search's word is blue. `suppressHighlighting` leaves the taps to what surrounds the text.
 */
export function HighlightsText(
  text: string,
  mentions: readonly PostMention[] = [],
  topics: readonly PostTopic[] = [],
  target = '',
  suppressHighlighting = false,
): ReactNode {
  if (mentions.length + topics.length === 0) {
    if (!target) return text;
    return (
      <HighLightText target={target} style={styles.searched} highLightStyle={styles.found}>
        {text}
      </HighLightText>
    );
  }

  const names = [
    ...mentions.map(({ userNick }) => `@${userNick}`),
    ...topics.map(({ topic }) => `#${topic}`),
    ...searchWords(target),
  ];
  return cutText(text, names).map((piece, index) => {
    const mention = mentions[piece.name ?? -1];
    const topic = topics[(piece.name ?? -1) - mentions.length];
    if (mention && !suppressHighlighting)
      return <Mention key={index} text={piece.text} userId={mention.userId} />;
    if (topic && !suppressHighlighting) return <Topic key={index} text={piece.text} topic={topic} />;
    let look = piece.name === undefined ? styles.plain : styles.target;
    if (mention) look = styles.mention;
    if (topic) look = styles.topic;
    return (
      <Text key={index} style={look}>
        {piece.text}
      </Text>
    );
  });
}

const line = { fontSize: px(14), lineHeight: px(22) };
const styles = StyleSheet.create({
  searched: { color: colors.text },
  found: { color: colors.link },
  plain: { ...line, color: '#333' },
  target: { ...line, color: colors.link },
  mention: { ...line, color: colors.brand },
  topic: { ...line, color: colors.link, fontWeight: 'bold' },
});
