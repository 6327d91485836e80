import type { ImageProps } from 'expo-image';

/** A picture view; what only phones offer is left out in a browser. */
export interface PictureProps
  extends Omit<ImageProps, 'source' | 'transition' | 'onLoad' | 'onError' | 'loading'> {
  source?: { uri?: string } | number;
  /** Fades the picture in once it has loaded, in ms. */
  transition?: number;
  loading?: 'eager' | 'lazy';
  onLoad?: (event: { source: { width: number; height: number } }) => void;
  onError?: () => void;
}
