import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import type { ImageStyle, StyleProp } from 'react-native';
import { videoCover } from '@/platform/videoCover';

interface MediaStillProps {
  uri: string;
  type?: 'image' | 'video';
  style?: StyleProp<ImageStyle>;
}

/** A picked picture, or the first frame of a picked video. */
export function MediaStill({ uri, type, style }: MediaStillProps) {
  const [cover, setCover] = useState<string>();
  useEffect(() => {
    if (type !== 'video') return;
    let isShown = true;
    // Where no frame can be taken, the phone's picture view may still know the library's address.
    videoCover(uri)
      .catch(() => uri)
      .then((made) => isShown && setCover(made));
    return () => {
      isShown = false;
      setCover(undefined);
    };
  }, [uri, type]);
  return (
    <Image source={type === 'video' ? cover : uri} contentFit="cover" recyclingKey={uri} style={style} />
  );
}
