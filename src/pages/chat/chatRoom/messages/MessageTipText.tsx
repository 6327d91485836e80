/*
 * Draws a centred pill with a short note, such as a recalled message or the limit for strangers.
 * For one's own recalled text it adds a link that passes the uuid to reeditHandleClick from the
 * room's context.
 */
import { memo, useContext } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Tap } from '@/platform/tap';
import { MessageContentType } from '@/shared/api/types';
import { chatRoomCreateContextProps } from '../context';

interface Props {
  text: string;
  /** Offers to write the message anew; only a text can be. */
  reedit?: boolean;
  /**
   * Tells reeditHandleClick which message to bring back; it is needed only together with reedit.
   */
  uuid?: string;
  /**
   * The type of the message that the note stands for. Without it the link stays hidden even when
   * reedit is set, since undefined isn't TEXT.
   */
  messageContentType?: number;
}

/** A note between the messages. */
export const MessageTipText = memo(function MessageTipText({
  text,
  reedit = false,
  uuid = '',
  messageContentType,
}: Props) {
  const { reeditHandleClick } = useContext(chatRoomCreateContextProps);
  return (
    <View style={styles.pill}>
      <Text style={styles.text}>{text}</Text>
      {reedit && messageContentType === MessageContentType.TEXT && (
        <Tap role="button" hitSlop={10} onPress={() => reeditHandleClick(uuid)}>
          <Text style={[styles.text, styles.link]}>重新编辑</Text>
        </Tap>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  pill: {
    maxWidth: '100%',
    marginBottom: 15,
    paddingVertical: px(4),
    paddingHorizontal: px(10),
    borderRadius: px(12),
    alignSelf: 'center',
    flexDirection: 'row',
    gap: px(6),
    backgroundColor: colors.groundPicture,
  },
  text: { flexShrink: 1, fontSize: px(12), lineHeight: px(17), color: '#808080' },
  link: { flexShrink: 0, color: colors.brand },
});
