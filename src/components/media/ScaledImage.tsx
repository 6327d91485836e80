import { useEffect, useState } from 'react';
import { type DimensionValue, Image, type ImageStyle, type StyleProp } from 'react-native';
import { screenWidth } from '@/fe-design/screen';

interface Props {
  uri: string;
  width?: number;
  height?: number;
  style?: StyleProp<ImageStyle>;
}

/** The picture's natural size fitted to the sides that are given; to the full width when none is. */
export function scaledSize(natural: { width: number; height: number }, width?: number, height?: number) {
  const ratio = natural.width / natural.height;
  if (width && height) return { width, height };
  if (width) return { width, height: width / ratio };
  if (height) return { width: height * ratio, height };
  return { width: '100%' as DimensionValue, height: Math.floor(screenWidth / ratio) };
}

/** A picture in its own proportions. */
export function ScaledImage({ uri, width, height, style }: Props) {
  const [size, setSize] = useState<ReturnType<typeof scaledSize>>();

  useEffect(() => {
    let isWanted = true;
    Image.getSize(
      uri,
      (naturalWidth, naturalHeight) => {
        if (isWanted) setSize(scaledSize({ width: naturalWidth, height: naturalHeight }, width, height));
      },
      // Without its size the picture has only the one that `style` gives it.
      () => {},
    );
    return () => {
      isWanted = false;
    };
  }, [uri, width, height]);

  return <Image source={{ uri }} style={[size, style]} />;
}
