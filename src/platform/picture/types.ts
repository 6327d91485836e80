import type { ImageProps } from 'expo-image';
import type { ImageSourcePropType } from 'react-native';

/** A picture view; what only phones offer is left out in a browser. */
export interface PictureProps
  extends Omit<ImageProps, 'source' | 'transition' | 'onLoad' | 'onError' | 'loading'> {
  source?: { uri?: string } | ImageSourcePropType;
  /** How long the picture takes to fade in on phones, in ms. */
  transition?: number;
  loading?: 'eager' | 'lazy';
  /** What a browser shows until the picture is there. Phones leave that to the caller. */
  whileLoading?: { color: string; picture: ImageSourcePropType; size: number };
  onLoad?: (event: { source: { width: number; height: number } }) => void;
  onError?: () => void;
}
