/*
 * Lays an image and an optional badge in a square of the given size; the badge is placed
 * absolutely, so it hangs over the lower right edge without taking room.
 */
import { StyleSheet, View } from 'react-native';
import { Image } from '@/components/media/Image';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';
import type { IconName } from '@/icons/names';

interface CommunityPictureProps {
  uri?: string;
  size: number;
  /**
   * Without it no badge is drawn, whatever badge says.
   */
  isOfficial?: boolean;
  badge?: IconName;
}

/** A community's picture, with the badge of an official one at its corner. */
export const CommunityPicture = ({
  uri,
  size,
  isOfficial,
  badge = '$icon_guanv_community',
}: CommunityPictureProps) => (
  <View style={{ width: size, height: size }}>
    <Image source={{ uri }} resizeMode="cover" style={[styles.picture, { width: size, height: size }]} />
    {isOfficial && <Icon name={badge} size={px(14)} style={styles.badge} />}
  </View>
);

const styles = StyleSheet.create({
  picture: { borderRadius: px(6) },
  badge: { position: 'absolute', right: -px(4), bottom: -px(3) },
});
