/*
 * Draws a card about one person: portrait, nick, sex tag and a button that starts a chat. What is
 * shown comes from the `userInfo` prop; the community is read from a hook and is needed when the
 * button is pressed. The card keeps no state of its own.
 */
import { StyleSheet, Text, View } from 'react-native';
import { SexTag } from '@/components/cells/SexTag';
import { VerifiedPicture } from '@/components/cells/VerifiedPicture';
import { Button } from '@/components/form/Button';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useChat } from '@/hooks/useChat';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import type { UserCard } from '@/shared/api/types';
import { Card } from '../Card';

/** Who somebody is. "联系" opens the chat between them and the community. */
export function UserInfoCard({ userInfo }: { userInfo: UserCard }) {
  const { community } = useCurrentCommunity();
  const { jumpToChatBToC } = useChat();
  return (
    <Card style={styles.card}>
      <View style={styles.portrait}>
        <VerifiedPicture
          uri={userInfo.userAvatarUrl}
          verified={userInfo.verified}
          markSize={px(18)}
          style={styles.avatar}
        />
      </View>
      <Text numberOfLines={1} style={styles.nick}>
        {userInfo.userNick}
      </Text>
      <SexTag userSex={userInfo.userSex} text={userInfo.extUserInfo} />
      <Button
        title="联系"
        containerStyle={styles.button}
        textStyle={styles.buttonText}
        onPress={() => jumpToChatBToC(userInfo, community)}
      />
    </Card>
  );
}

/**
 * The portrait is 68 + 2 × 2 = 72 units wide, hence the radius of 36 for a round rim. Raised by
 * 34, it still covers 72 − 34 = 38 units of the card. Being absolute it takes no room in the
 * column, so the `paddingTop` of 42 has to keep the nick below it; change these numbers together.
 */
const styles = StyleSheet.create({
  card: { paddingTop: px(42), alignItems: 'center', gap: px(8) },
  portrait: {
    position: 'absolute',
    top: -px(34),
    padding: px(2),
    borderRadius: px(36),
    backgroundColor: colors.ground,
  },
  avatar: { width: px(68), height: px(68), borderRadius: px(34) },
  nick: { ...textStyles.title, maxWidth: '100%' },
  button: { width: px(90), height: px(32), marginTop: px(6) },
  buttonText: { fontSize: px(14) },
});
