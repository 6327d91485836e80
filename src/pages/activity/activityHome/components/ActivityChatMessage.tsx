import { memo, useRef } from 'react';
import {
  Pressable,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { Image } from '@/components/media/Image';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { getImageURI_square } from '@/services/upload';
import { ActivityMemberStatus } from '@/shared/api/types';
import type { HeldMessage } from '../useLeaveMessage';

interface Props {
  message: HeldMessage;
  /** Drawn as somebody else's, whoever wrote it. */
  isOther?: boolean;
  numberOfLines?: number;
  messageStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  nameStyle?: StyleProp<TextStyle>;
  onPress?(message: HeldMessage): void;
  onLongPressUserHeader?(message: HeldMessage): void;
  onLongPressMessage?(
    width: number,
    height: number,
    pageX: number,
    pageY: number,
    message: HeldMessage,
  ): void;
}

/** One message of a discussion: the own ones on the right. */
export const ActivityChatMessage = memo(function ActivityChatMessage({
  message,
  isOther = !message.isMe,
  numberOfLines = 1000,
  messageStyle,
  textStyle,
  nameStyle,
  onPress,
  onLongPressUserHeader,
  onLongPressMessage,
}: Props) {
  const bubble = useRef<View>(null);
  const measure = () =>
    bubble.current?.measureInWindow((pageX, pageY, width, height) =>
      onLongPressMessage?.(width, height, pageX, pageY, message),
    );
  return (
    <View style={[styles.row, !isOther && styles.ownRow]}>
      <Pressable
        aria-label={message.userNick}
        onPress={onPress && (() => onPress(message))}
        onLongPress={onLongPressUserHeader && (() => onLongPressUserHeader(message))}
      >
        <Image
          source={{ uri: getImageURI_square(message.userAvatarUrl, 100) }}
          resizeMode="cover"
          style={styles.avatar}
        />
      </Pressable>
      <View style={[styles.texts, !isOther && styles.ownTexts]}>
        <View style={styles.nameLine}>
          {message.memberShipStatusId !== ActivityMemberStatus.JOINED && (
            <View style={styles.onlooker}>
              <Text style={styles.onlookerText}>围观</Text>
            </View>
          )}
          <Text numberOfLines={1} style={[styles.name, nameStyle]}>
            {message.userNick}
          </Text>
        </View>
        <Pressable ref={bubble} onLongPress={onLongPressMessage && measure}>
          <View style={[styles.bubble, isOther ? styles.otherBubble : styles.ownBubble, messageStyle]}>
            <Text numberOfLines={numberOfLines} style={[styles.text, !isOther && styles.ownText, textStyle]}>
              {message.messageContent}
            </Text>
          </View>
        </Pressable>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  row: {
    minHeight: px(50),
    marginBottom: px(15),
    paddingHorizontal: px(15),
    flexDirection: 'row',
    gap: px(10),
  },
  ownRow: { flexDirection: 'row-reverse' },
  avatar: { width: px(32), height: px(32), borderRadius: px(16) },
  texts: { flexShrink: 1, alignItems: 'flex-start', gap: px(4) },
  ownTexts: { alignItems: 'flex-end' },
  nameLine: { flexDirection: 'row', alignItems: 'center', gap: px(4) },
  onlooker: {
    width: px(26),
    height: px(15),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: px(3),
    borderWidth: 1,
    borderColor: colors.success,
  },
  onlookerText: { fontSize: px(10), lineHeight: px(13), color: colors.success },
  name: { ...textStyles.tiny, maxWidth: px(160) },
  bubble: { paddingVertical: px(8), paddingHorizontal: px(12), borderRadius: px(10) },
  otherBubble: {
    borderTopLeftRadius: 0,
    borderWidth: 1,
    borderColor: colors.lineSoft,
    backgroundColor: colors.ground,
  },
  ownBubble: { borderTopRightRadius: 0, backgroundColor: colors.success },
  text: { ...textStyles.bodySmall, maxWidth: px(192), lineHeight: px(18) },
  ownText: { color: colors.textOnDark },
});
