import { Pressable, StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useSinglePress } from '@/hooks/useSinglePress';
import { useToUser } from '@/hooks/useToUser';
import { Icon } from '@/icons/Icon';
import { Picture } from '@/platform/picture';
import { getImageURI_square } from '@/services/upload';
import type { Written } from './useWritten';

interface Props extends Written {
  /** What comments of posts and of articles have in common. */
  comment: {
    rowId: number;
    userId: number;
    userNick: string;
    userAvatarUrl: string;
    atFriendList?: { userId: number; userNick: string }[];
    createTimeStr: string;
    isLiked: boolean;
    likedNum: number;
  };
  text: string;
  isDeleted: boolean;
  /** An answer stands below its comment, smaller. */
  isReply?: boolean;
  onPress?: () => void;
  onLongPress?: () => void;
  /** Without it there is nothing to like. */
  onLike?: () => void;
}

/** One comment, or one answer, with its writer. */
export function CommentRow({
  comment,
  text,
  isDeleted,
  isReply = false,
  writtenId,
  writtenRef,
  onPress,
  onLongPress,
  onLike,
}: Props) {
  const toUser = useSinglePress(useToUser());
  const { rowId, userId, userNick, userAvatarUrl, atFriendList = [], createTimeStr, isLiked } = comment;
  const size = px(isReply ? 26 : 35);
  const colour = isDeleted && styles.deleted;
  const open = () => toUser(userId);
  return (
    <View ref={rowId === writtenId ? writtenRef : undefined} style={[styles.row, isReply && styles.reply]}>
      <Pressable role="link" aria-label={userNick} onPress={open}>
        <Picture
          source={{ uri: getImageURI_square(userAvatarUrl, 100) }}
          contentFit="cover"
          style={[styles.avatar, { width: size, height: size, borderRadius: size / 2 }]}
        />
      </Pressable>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={[styles.nick, colour]} onPress={open}>
          {userNick}
        </Text>
        {/* A text by itself can't be held down in a browser. */}
        <Pressable onPress={onPress} onLongPress={onLongPress}>
          <Text style={[styles.text, colour]}>
            {text}
            {atFriendList.map((friend) => (
              <Text
                key={friend.userId}
                role="link"
                style={styles.mention}
                onPress={() => toUser(friend.userId)}
              >
                {' '}
                @{friend.userNick}
              </Text>
            ))}
            {/* A day and its hour stay on one line. */}
            <Text style={styles.time}>
              {'  '}
              {createTimeStr.replaceAll(' ', '\u00A0')}
            </Text>
          </Text>
        </Pressable>
      </View>
      {onLike && (
        <Pressable
          role="button"
          aria-label="赞"
          aria-pressed={isLiked}
          hitSlop={px(8)}
          style={styles.like}
          onPress={onLike}
        >
          <Icon name={isLiked ? '$comment_like_select' : '$comment_like_unselect'} size={20} />
          <Text style={styles.likes}>{comment.likedNum}</Text>
        </Pressable>
      )}
    </View>
  );
}

/** Below the answers that are shown: unfolds more of them. */
export const MoreReplies = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <Pressable role="button" hitSlop={px(6)} style={styles.reply} onPress={onPress}>
    <Text style={styles.moreText}>{title}</Text>
  </Pressable>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: px(10) },
  reply: { marginLeft: px(45) },
  avatar: { backgroundColor: colors.groundPicture },
  texts: { flex: 1, minWidth: 0, gap: px(3) },
  nick: { ...textStyles.bodySmall, lineHeight: px(18), fontWeight: 'bold' },
  text: { ...textStyles.body, lineHeight: px(21) },
  deleted: { color: colors.textMuted },
  mention: { color: colors.link },
  time: { fontSize: px(11), color: colors.textHint },
  like: { width: px(28), alignItems: 'center' },
  likes: { fontSize: px(10), color: colors.textMuted },
  moreText: { fontSize: px(12), color: colors.brand },
});
