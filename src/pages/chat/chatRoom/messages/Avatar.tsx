/*
 * Draws the writer's picture beside a bubble. For the other side it is wrapped in a button that
 * hands the writer's id to toChatManagement from the room's context, which decides where the press
 * leads.
 */
import { memo, useContext } from 'react';
import { StyleSheet } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Picture } from '@/platform/picture';
import { Tap } from '@/platform/tap';
import { getImageURI_compress } from '@/services/upload';
import type { ChatMessageInfo } from '@/shared/api/types';
import { chatRoomCreateContextProps } from '../context';

/** The writer's picture. The other side's leads to what can be set for the chat. */
export const Avatar = memo(function Avatar({ message, isMe }: { message: ChatMessageInfo; isMe: boolean }) {
  const { toChatManagement } = useContext(chatRoomCreateContextProps);
  const picture = (
    <Picture
      source={{ uri: getImageURI_compress(message.userAvatarUrl) }}
      contentFit="cover"
      style={styles.avatar}
    />
  );
  // One's own picture is returned bare and takes no press. The return has to stay below
  // useContext, since hooks must run in the same order on each render.
  if (isMe) return picture;
  return (
    <Tap role="button" aria-label={message.userNick} onPress={() => toChatManagement(message.userId)}>
      {picture}
    </Tap>
  );
});

const styles = StyleSheet.create({
  avatar: {
    width: px(32),
    height: px(32),
    flexShrink: 0,
    borderRadius: px(16),
    backgroundColor: colors.groundPicture,
  },
});
