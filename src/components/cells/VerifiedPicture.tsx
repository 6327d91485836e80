import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Image } from '@/components/media/Image';
import type { ImageSource } from '@/components/media/useImage';
import { colors } from '@/fe-design/colors';
import { Icon } from '@/icons/Icon';
import nobody from './nobody.png';

interface Props {
  uri?: string;
  verified?: boolean;
  /** The size of the mark, in points, and how far it reaches beyond the picture. */
  markSize?: number;
  markOverhang?: number;
  style: StyleProp<ViewStyle>;
}

/** Somebody's picture, with a mark at its foot once the real name has been verified. */
export const VerifiedPicture = ({ uri, verified, markSize = 16, markOverhang = 0, style }: Props) => (
  <View>
    <Image
      source={uri ? { uri } : (nobody as ImageSource)}
      resizeMode="cover"
      loadingBgCoolor={colors.groundPicture}
      style={style}
    />
    {verified && (
      <View style={[styles.mark, { right: -markOverhang }]}>
        <Icon name="$user_verify_icon" size={markSize} />
      </View>
    )}
  </View>
);

const styles = StyleSheet.create({ mark: { position: 'absolute', bottom: 0 } });
