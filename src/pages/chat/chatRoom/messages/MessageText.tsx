import { memo } from 'react';
import { StyleSheet, Text } from 'react-native';
import { px } from '@/fe-design/px';
import type { ChatMessageInfo } from '@/services/api/types';

export const MessageText = memo(function MessageText({
  message,
  isMe,
}: {
  message: ChatMessageInfo;
  isMe: boolean;
}) {
  return <Text style={[styles.text, isMe && styles.own]}>{message.messageContent}</Text>;
});

const styles = StyleSheet.create({
  text: {
    maxWidth: px(222),
    paddingVertical: px(8),
    paddingHorizontal: px(12),
    backgroundColor: 'white',
    fontSize: px(13),
    lineHeight: px(18),
    color: '#1A1A1A',
  },
  own: { backgroundColor: '#43CF7C', color: 'white' },
});
