/*
 * Shows a fan's picture, name and sex tag on a card, with room for further content below. The
 * picture straddles the card's top edge and opens a preview when pressed, provided there is one.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { SexTag } from '@/components/cells/SexTag';
import { VerifiedPicture } from '@/components/cells/VerifiedPicture';
import { usePreviewImages } from '@/components/media/usePreviewImages';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import type { FanPersonal } from '@/shared/api/types';

/** Who a fan is. The card stays empty until that is known. */
export function ProfileCard({ fan, children }: { fan?: FanPersonal; children?: ReactNode }) {
  const { previewImagesShow } = usePreviewImages();
  // Without a fan all of these are undefined: the picture can't be pressed, a plain circle takes
  // its place, and a single space stands in for the name to hold its line.
  const { userAvatarUrl: uri, userNick, userSex, extUserInfo, verified } = fan ?? {};
  return (
    <View style={styles.card}>
      <Pressable
        role="button"
        aria-label="查看头像"
        disabled={!uri}
        style={styles.picture}
        onPress={() => uri && previewImagesShow({ images: [{ uri }], imageIndex: 0 })}
      >
        {fan ? (
          <VerifiedPicture uri={uri} verified={verified} style={styles.avatar} />
        ) : (
          <View style={styles.avatar} />
        )}
      </Pressable>
      <Text numberOfLines={1} style={styles.name}>
        {userNick ?? ' '}
      </Text>
      <SexTag userSex={userSex} text={extUserInfo} />
      {children}
    </View>
  );
}

/**
 * The styles derive the overlap from this: half of it sticks out above the card, so the same half
 * is kept free as margin above and as padding within, plus a gap of `px(10)`.
 */
const AVATAR = px(60);

const styles = StyleSheet.create({
  card: {
    marginTop: AVATAR / 2,
    paddingTop: AVATAR / 2 + px(10),
    paddingBottom: px(18),
    paddingHorizontal: px(20),
    borderRadius: px(10),
    alignItems: 'center',
    gap: px(8),
    backgroundColor: colors.ground,
  },
  picture: { position: 'absolute', top: -AVATAR / 2 },
  avatar: { width: AVATAR, height: AVATAR, borderRadius: AVATAR / 2, backgroundColor: colors.groundPicture },
  name: textStyles.title,
});
