import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import type { ImageStyle, StyleProp } from 'react-native';
import { videoCover } from '@/platform/videoCover';

interface MediaStillProps {
  uri: string;
  type?: 'image' | 'video';
  style?: StyleProp<ImageStyle>;
}

/** Taking a frame takes seconds, and a list hands its views to other rows with each new one. */
const covers = new Map<string, string>();

/** A picked picture, or the first frame of a picked video. */
export function MediaStill({ uri, type, style }: MediaStillProps) {
  const [, draw] = useState(0);
  useEffect(() => {
    if (type !== 'video' || covers.has(uri)) return;
    let isShown = true;
    // Where no frame can be taken, the phone's picture view may still know the library's address.
    videoCover(uri)
      .catch(() => uri)
      .then((made) => {
        covers.set(uri, made);
        if (isShown) draw((count) => count + 1);
      });
    return () => {
      isShown = false;
    };
  }, [uri, type]);
  return (
    <Image
      source={type === 'video' ? covers.get(uri) : uri}
      contentFit="cover"
      recyclingKey={uri}
      style={style}
    />
  );
}
