/*
 * Shows the other person of a chat on a card, with rows for settings below. The avatar, sex and
 * constellation come with the route and are there at once, whereas the remark, slogan and
 * friendship are loaded by id. The pages for the person's home and for the remark are given
 * `load`, so they can have this card fetched again after a change. The rows for the history and
 * for blocking show just a toast.
 */
import { StyleSheet, Text, View } from 'react-native';
import { MenuListCell } from '@/components/cells/MenuListCell';
import { VerifiedPicture } from '@/components/cells/VerifiedPicture';
import { Button } from '@/components/form/Button';
import { Constellation } from '@/components/form/Constellation';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import { useRecord } from '@/hooks/useRecord';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import { getImageURI_square } from '@/services/upload';
import type { UserCard } from '@/shared/api/types';

export type Params = { userInfo: UserCard };

/** The other person of a chat, and what can be set for it. */
export default function SingleChatManagement({ route, navigation }: PageProps<Params>) {
  // The nick from the route serves as a fallback in the nickname line, and `extUserInfo` is passed
  // on as the constellation's name.
  const { userId, userNick, userAvatarUrl, userSex, verified, extUserInfo } = route.params.userInfo;
  // `card` is undefined until the reply is there, so the remark row appears only after the
  // friendship is known.
  const { data: card, load } = useRecord(() => apiCatalogue.getUserInfoByChat({ userId }));
  const { toast } = useToast();

  // A missing remark becomes an empty one, so the tests below have a single case to handle. With
  // remark 'A' and nick 'B' the card shows A and below it the line with B; without a remark it
  // shows B and no second line.
  const remarkName = card?.remarkName ?? '';
  const tellOfLater = () => toast('敬请期待');
  // `!!` turns the slogan into a boolean, because React Native doesn't accept a bare string
  // directly inside a View. The remark page gets its user as one JSON string, made on the click,
  // so it holds the remark as last loaded. `showBorder` is off in the last row, which has no
  // neighbour below.
  return (
    <Container>
      <Header title="单聊管理" />
      <View style={styles.card}>
        <View style={styles.picture}>
          <VerifiedPicture
            uri={getImageURI_square(userAvatarUrl, 150)}
            verified={verified}
            markSize={20}
            style={styles.avatar}
          />
        </View>
        <Text numberOfLines={1} style={styles.name}>
          {remarkName || card?.userNick}
        </Text>
        <Constellation userSex={userSex} constellationName={extUserInfo} />
        {remarkName !== '' && (
          <Text numberOfLines={1} style={styles.note}>
            昵称：{card?.userNick || userNick}
          </Text>
        )}
        {!!card?.slogan && <Text style={styles.note}>{card.slogan}</Text>}
        <Button
          title="个人主页"
          containerStyle={styles.button}
          textStyle={styles.buttonText}
          onPress={() => navigation.navigate('OthersHomePage', { userId, updateUserInfo: load })}
        />
      </View>
      <View style={styles.rows}>
        {card?.isFriend && (
          <MenuListCell
            title="备注"
            value={remarkName}
            isLink
            showBorder
            onClick={() =>
              navigation.navigate('FriendRemark', {
                userInfoObj: JSON.stringify({ userId, remarkName }),
                updateRemarkName: load,
              })
            }
          />
        )}
        <MenuListCell title="聊天记录" value=" " isLink showBorder onClick={tellOfLater} />
        <MenuListCell title="拉黑" value=" " isLink showBorder={false} onClick={tellOfLater} />
      </View>
    </Container>
  );
}

/**
 * The negative margin lifts the picture by px(30), half of its px(60) height, so it sits astride
 * the card's upper edge. The card's own top margin of px(50) leaves room for that half; change
 * these three together.
 */
const styles = StyleSheet.create({
  card: {
    marginTop: px(50),
    marginHorizontal: px(15),
    paddingHorizontal: px(20),
    paddingBottom: px(20),
    borderRadius: px(10),
    alignItems: 'center',
    gap: px(8),
    backgroundColor: colors.ground,
  },
  picture: { marginTop: -px(30) },
  avatar: { width: px(60), height: px(60), borderRadius: px(30), backgroundColor: colors.groundPicture },
  name: {
    maxWidth: '100%',
    minHeight: 24,
    fontSize: 18,
    lineHeight: 24,
    fontWeight: 'bold',
    color: colors.text,
  },
  note: { ...textStyles.note, lineHeight: px(18), textAlign: 'center' },
  button: { width: px(85), height: px(28), marginTop: px(4) },
  buttonText: { fontSize: 12 },
  rows: {
    marginTop: px(10),
    marginHorizontal: px(15),
    borderRadius: px(10),
    overflow: 'hidden',
    backgroundColor: colors.ground,
  },
});
