import { StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button } from '@/components/form/Button';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useChat } from '@/hooks/useChat';
import { LinearGradient } from '@/platform/gradient';
import { FriendRelation, type OtherUserInfo } from '@/shared/api/types';

/** Ways to get to know somebody, along the foot of their page. */
export function BottomMenu({ user, addFriend }: { user: OtherUserInfo; addFriend(): void }) {
  const { bottom } = useSafeAreaInsets();
  const { jumpToChatCToC } = useChat();
  const isFriend = user.addFriendState === FriendRelation.FRIEND;
  const isAsked = user.addFriendState === FriendRelation.APPLYING;
  const chat = () => jumpToChatCToC({ ...user, strangerMessage: isFriend ? 0 : 1 });
  return (
    <LinearGradient
      colors={['rgba(255, 255, 255, 0)', colors.ground]}
      style={[styles.bar, { paddingBottom: bottom + px(16) }]}
    >
      <Button icon="$chat" title="聊一聊" look="outlined" containerStyle={styles.button} onPress={chat} />
      {isAsked && (
        <Button
          title="等待验证"
          disabled
          look="grey"
          containerStyle={styles.button}
          disabledStyle={styles.opaque}
        />
      )}
      {!isFriend && !isAsked && (
        <Button icon="$add" title="加好友" containerStyle={styles.button} onPress={addFriend} />
      )}
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    paddingTop: px(30),
    paddingHorizontal: px(30),
    flexDirection: 'row',
    justifyContent: 'center',
    gap: px(15),
  },
  button: { flex: 1, maxWidth: px(200) },
  /** Posts pass below it. */
  opaque: { opacity: 1 },
});
