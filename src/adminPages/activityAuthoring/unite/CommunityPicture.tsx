/*
 * Shows a community's square picture at a given size and lays a badge over its lower right corner
 * if the community is flagged as official.
 */
import { StyleSheet, View } from 'react-native';
import { Image } from '@/components/media/Image';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';
import { getImageURI_square } from '@/services/upload';
import type { UniteCommunity } from '@/shared/api/types';

/**
 * The size serves twice: with 50, the picture is px(50) wide and high, while the image address is
 * requested with 150, three times as much, for sharpness on dense screens.
 */
interface Props {
  communityInfo: UniteCommunity;
  /** In design points. */
  size: number;
}

/** A community's picture, with the mark of an official one. */
export const CommunityPicture = ({ communityInfo, size }: Props) => (
  <View>
    <Image
      source={{ uri: getImageURI_square(communityInfo.communityProfilePictureUrl, size * 3) }}
      resizeMode="cover"
      style={[styles.picture, { width: px(size), height: px(size) }]}
    />
    {communityInfo.officalCommunityFlag && (
      <View style={styles.official}>
        <Icon name="$icon_find_vip" size={px(14)} />
      </View>
    )}
  </View>
);

/**
 * The negative offsets let the badge stick out past the picture's edge by 4 points at the right
 * and 2 at the bottom. Being absolute, it adds nothing to the size of the whole.
 */
const styles = StyleSheet.create({
  picture: { borderRadius: px(8), backgroundColor: colors.groundPicture },
  official: { position: 'absolute', right: -px(4), bottom: -px(2) },
});
