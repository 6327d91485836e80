/*
 * Draws the words of a text message on a coloured ground; the Bubble around it takes the presses
 * and clips the corners.
 */
import { memo } from 'react';
import { StyleSheet, Text } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { growsFreely } from '@/platform/largeText';
import type { ChatMessageInfo } from '@/shared/api/types';

export const MessageText = memo(function MessageText({
  message,
  isMe,
}: {
  message: ChatMessageInfo;
  isMe: boolean;
}) {
  return (
    <Text {...growsFreely} style={[styles.text, isMe && styles.own]}>
      {message.messageContent}
    </Text>
  );
});

/**
 * The estimate in rows.ts uses the same numbers, 16 for both vertical paddings and 18 for a line,
 * so change them together.
 */
const styles = StyleSheet.create({
  text: {
    ...textStyles.bodySmall,
    maxWidth: px(222),
    paddingVertical: px(8),
    paddingHorizontal: px(12),
    backgroundColor: colors.ground,
    lineHeight: px(18),
  },
  own: { backgroundColor: colors.success, color: colors.textOnDark },
});
