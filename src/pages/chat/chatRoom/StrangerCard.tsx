import { memo, useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Constellation } from '@/components/form/Constellation';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { LinearGradient } from '@/platform/gradient';
import { Picture } from '@/platform/picture';
import { apiCatalogue, isOk } from '@/services/api';
import { getImageURI_square } from '@/services/upload';
import type { ReplyOf, UserCard } from '@/shared/api/types';
import { validate } from '@/shared/validate';

/** Introduces somebody who isn't a friend, above the first message. */
export const StrangerCard = memo(function StrangerCard({ userInfo }: { userInfo: UserCard }) {
  const [card, setCard] = useState<ReplyOf<'getChatUserCardInfo'>>();
  const { userId, userNick, userAvatarUrl } = userInfo;
  useEffect(() => {
    void apiCatalogue.getChatUserCardInfo({ userId }).then((reply) => isOk(reply) && setCard(reply.data));
  }, [userId]);

  return (
    <View style={styles.card}>
      <LinearGradient
        colors={['rgba(255, 141, 26, 0.12)', 'rgba(255, 141, 26, 0)']}
        start={{ x: 0, y: 0 }}
        end={{ x: 0, y: 1 }}
        style={styles.shade}
      />
      <Picture
        source={{ uri: getImageURI_square(userAvatarUrl, 150) }}
        contentFit="cover"
        style={styles.avatar}
      />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.nick}>
          {userNick}
        </Text>
        {!validate.isEmpty(card?.slogan) && (
          <Text numberOfLines={1} style={styles.slogan}>
            {card?.slogan}
          </Text>
        )}
        <View style={styles.tags}>
          <Constellation userSex={card?.userSex} constellationName={card?.userConstellation ?? ''} />
          <Text style={styles.joined}>参加过{card?.joinedActivityCount}场活动</Text>
        </View>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  card: {
    width: px(301),
    height: px(120),
    marginVertical: px(15),
    paddingHorizontal: px(20),
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: '#F0E6DC',
    borderRadius: px(10),
    overflow: 'hidden',
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(14),
    backgroundColor: colors.ground,
  },
  shade: { position: 'absolute', top: 0, left: 0, right: 0, height: px(50) },
  avatar: { width: px(47), height: px(47), borderRadius: px(23.5), backgroundColor: colors.groundPicture },
  texts: { flex: 1, minWidth: 0, gap: px(6) },
  nick: { fontSize: 14, lineHeight: 20, fontWeight: 'bold', color: colors.text },
  slogan: { ...textStyles.note, maxWidth: px(200) },
  tags: { flexDirection: 'row', alignItems: 'center', gap: px(8) },
  joined: { fontSize: px(11), color: colors.brand },
});
