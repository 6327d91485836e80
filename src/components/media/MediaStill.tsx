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
  const [cover, setCover] = useState<string>();
  useEffect(() => {
    if (type !== 'video' || covers.has(uri)) return;
    let isShown = true;
    videoCover(uri)
      .then((made) => {
        covers.set(uri, made);
        return made;
      })
      // Where no frame can be taken, the phone's picture view may still know the library's address.
      .catch(() => uri)
      .then((made) => isShown && setCover(made));
    return () => {
      isShown = false;
      setCover(undefined);
    };
  }, [uri, type]);
  return (
    <Image
      source={type === 'video' ? (covers.get(uri) ?? cover) : uri}
      contentFit="cover"
      recyclingKey={uri}
      style={style}
    />
  );
}
