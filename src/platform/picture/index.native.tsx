import { Image, type ImageProps } from 'expo-image';
import type { PictureProps } from './types';

export const showsLoadingItself = false;

// A view that is reused for another picture must not show the one before.
export const Picture = ({ source, whileLoading: _, ...props }: PictureProps) => (
  <Image
    source={source as ImageProps['source']}
    recyclingKey={(source as { uri?: string } | undefined)?.uri}
    {...props}
  />
);
