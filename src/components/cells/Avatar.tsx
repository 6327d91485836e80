import { StyleSheet, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Picture } from '@/platform/picture';
import nobody from './nobody.png';
import { flex } from './styles';

interface AvatarProps {
  images?: readonly string[];
  /** Sizes in design points: they are scaled here. */
  size?: number;
  /** How far each picture covers the one before. */
  interval?: number;
  /** From right to left. */
  reverse?: boolean;
}

/** A row of overlapping round profile pictures. */
export function Avatar({ images = [], size = 30, interval = 8, reverse = false }: AvatarProps) {
  if (images.length === 0) return null;
  const picture = { width: px(size), height: px(size) };
  const overlap = reverse ? { marginRight: -px(interval) } : { marginLeft: -px(interval) };
  return (
    <View
      style={[
        flex.flexRow,
        { width: px(images.length * size - (images.length - 1) * interval) },
        reverse && styles.reversed,
      ]}
    >
      {images.map((uri, i) => (
        <Picture
          key={i}
          source={uri ? { uri } : nobody}
          style={[styles.picture, picture, i > 0 && overlap]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  reversed: { flexDirection: 'row-reverse' },
  picture: {
    flexShrink: 0,
    borderRadius: 50,
    borderWidth: px(1),
    borderColor: colors.line,
    // Seen until the picture is there.
    backgroundColor: colors.groundPicture,
  },
});
