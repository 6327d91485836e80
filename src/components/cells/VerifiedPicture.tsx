import { type ImageStyle, type StyleProp, StyleSheet, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';
import { Picture } from '@/platform/picture';
import nobody from './nobody.png';

interface Props {
  uri?: string;
  verified?: boolean;
  /** The size of the mark, in points, and how far it reaches beyond the picture. */
  markSize?: number;
  markOverhang?: number;
  style: StyleProp<ImageStyle>;
}

/** Somebody's picture, with a mark at its foot once the real name has been verified. */
export const VerifiedPicture = ({ uri, verified, markSize = 16, markOverhang = 0, style }: Props) => (
  <View>
    <Picture source={uri ? { uri } : nobody} style={[styles.picture, style]} />
    {verified && (
      <View style={[styles.mark, { right: -markOverhang }]}>
        <Icon name="$user_verify_icon" size={markSize} />
      </View>
    )}
  </View>
);

const styles = StyleSheet.create({
  picture: { borderRadius: px(4), backgroundColor: colors.groundPicture },
  mark: { position: 'absolute', bottom: 0 },
});
