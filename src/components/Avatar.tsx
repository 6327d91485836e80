import { View } from 'react-native';
import { px } from '@/fe-design/px';
import { Image } from './Image';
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
  return (
    <View
      style={[
        flex.flexRow,
        { width: px(images.length * size - (images.length - 1) * interval) },
        reverse && { flexDirection: 'row-reverse' },
      ]}
    >
      {images.map((uri, i) => (
        <Image
          key={i}
          source={{ uri }}
          resizeMode="cover"
          style={{
            flexShrink: 0,
            width: px(size),
            height: px(size),
            borderRadius: 50,
            borderWidth: px(1),
            borderColor: '#EBEBEB',
            transform: [{ translateX: (reverse ? 1 : -1) * i * px(interval) }],
          }}
        />
      ))}
    </View>
  );
}
