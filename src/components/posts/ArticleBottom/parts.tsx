import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import type { AtUser } from '@/components/cells/AtUserItem';
import { SidewaysScroll } from '@/components/list/SidewaysScroll';
import { emojiList } from '@/components/posts/emojiList';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import { growsFreely } from '@/platform/largeText';
import { Picture } from '@/platform/picture';
import { getImageURI_square } from '@/services/upload';

/** The friends whom the comment will mention; a tap gives one up. */
export function PickedUsers({
  users,
  onPress,
}: {
  users: readonly AtUser[];
  onPress: (user: AtUser) => void;
}) {
  return (
    <SidewaysScroll keyboardShouldPersistTaps="always" contentContainerStyle={styles.users}>
      {users.map((user) => (
        <Pressable
          key={user.userId}
          role="button"
          aria-label={`移除${user.userNick}`}
          style={styles.user}
          onPress={() => onPress(user)}
        >
          <Picture
            source={{ uri: getImageURI_square(user.userAvatarUrl, 100) }}
            contentFit="cover"
            style={styles.avatar}
          />
          {user.selected && <Icon name="$friend_selected" size={px(16)} style={styles.selected} />}
          <Text numberOfLines={1} style={styles.nick}>
            {user.userNick}
          </Text>
        </Pressable>
      ))}
    </SidewaysScroll>
  );
}

export function EmojiPanel({ onPick }: { onPick: (emoji: string) => void }) {
  return (
    <ScrollView keyboardShouldPersistTaps="always" style={styles.panel} contentContainerStyle={styles.emojis}>
      {emojiList.map((emoji) => (
        <Pressable key={emoji} role="button" style={styles.cell} onPress={() => onPick(emoji)}>
          <Text style={styles.emoji}>{emoji}</Text>
        </Pressable>
      ))}
    </ScrollView>
  );
}

/** A paragraph whose line breaks may have come as signs. */
export const ArticleText = ({ text }: { text: string }) => (
  <Text {...growsFreely} selectable style={styles.article}>
    {text.replace(/\r|\\[nN]|\n/g, '\n')}
  </Text>
);

/** Ends a list. */
export const NoMoreView = ({ noMore }: { noMore?: boolean }) => (
  <Text style={styles.noMore}>{noMore ? '- 没有更多了 -' : '- 加载更多 -'}</Text>
);

export const SplitView = () => <View style={styles.split} />;

export const PANEL_HEIGHT = px(350);

const styles = StyleSheet.create({
  users: { paddingHorizontal: px(15), paddingTop: px(12), gap: px(16) },
  user: { width: px(45), alignItems: 'center' },
  avatar: { width: px(45), height: px(45), borderRadius: px(22.5), backgroundColor: colors.groundPicture },
  selected: { position: 'absolute', right: 0, top: px(30) },
  nick: { ...textStyles.tiny, maxWidth: px(56), marginTop: px(4) },
  panel: {
    position: 'absolute',
    top: 0,
    left: 0,
    width: '100%',
    height: PANEL_HEIGHT,
    backgroundColor: colors.ground,
  },
  emojis: { paddingVertical: px(8), paddingHorizontal: '0.5%', flexDirection: 'row', flexWrap: 'wrap' },
  cell: { width: '11%', height: px(40), alignItems: 'center', justifyContent: 'center' },
  emoji: { fontSize: px(25), lineHeight: px(34), color: colors.text },
  article: { ...textStyles.body, marginHorizontal: px(20), lineHeight: px(22) },
  noMore: { ...textStyles.note, paddingVertical: px(20), textAlign: 'center' },
  split: {
    height: StyleSheet.hairlineWidth,
    marginTop: px(89),
    marginHorizontal: px(20),
    backgroundColor: colors.groundPicture,
  },
});
