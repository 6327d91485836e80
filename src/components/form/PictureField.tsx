import {
  type ImageSourcePropType,
  Pressable,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';
import { Picture } from '@/platform/picture';

interface Props {
  /** What the picture shows: "人像面". */
  name: string;
  /** Where to load the picture from, once there is one. */
  uri?: string;
  /** Stands in its place until then. */
  empty: ImageSourcePropType;
  width: number;
  height: number;
  /** The size of the badge with the camera; 0 draws none. */
  badgeSize?: number;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/** The frame of a picture that the user hands in: a tap on it takes another one. */
export const PictureField = ({
  name,
  uri,
  empty,
  width,
  height,
  badgeSize = px(37),
  onPress,
  style,
}: Props) => (
  <Pressable
    role="button"
    aria-label={`上传${name}`}
    style={({ pressed }) => [
      styles.frame,
      { width, height },
      !!uri && styles.filled,
      pressed && styles.pressed,
      style,
    ]}
    onPress={onPress}
  >
    <Picture source={uri ? { uri } : empty} contentFit="cover" style={styles.picture} />
    {badgeSize > 0 && (
      <View>
        <Icon name="$signUpUpload" size={badgeSize} />
      </View>
    )}
  </Pressable>
);

const styles = StyleSheet.create({
  frame: {
    borderRadius: px(10),
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.groundBox,
  },
  /** Nothing covers the middle of the photo, so that one can see whether it is sharp. */
  filled: { padding: px(8), alignItems: 'flex-end', justifyContent: 'flex-end' },
  picture: { ...StyleSheet.absoluteFill },
  pressed: { opacity: 0.85 },
});
