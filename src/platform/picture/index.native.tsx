import { Image } from 'expo-image';
import type { PictureProps } from './types';

// A view that is reused for another picture must not show the one before.
export const Picture = ({ source, ...props }: PictureProps) => (
  <Image source={source} recyclingKey={typeof source === 'object' ? source.uri : undefined} {...props} />
);
