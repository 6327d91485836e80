import { Image, type ImageProps } from 'expo-image';
import { useContext } from 'react';
import { type ImageStyle, Image as PlainImage, type StyleProp } from 'react-native';
import { IsPhotographed } from './photographed';
import type { PictureProps } from './types';

export const showsLoadingItself = false;

const resizeModes = {
  cover: 'cover',
  contain: 'contain',
  fill: 'stretch',
  none: 'none',
  'scale-down': 'center',
} as const;

/** Android keeps the others' pixels where no photograph can reach them. */
function PhotographedPicture({
  source,
  contentFit = 'cover',
  blurRadius,
  alt,
  accessibilityLabel,
  testID,
  style,
  onLoad,
  onError,
}: PictureProps) {
  return (
    <PlainImage
      source={source as { uri?: string }}
      resizeMode={resizeModes[contentFit]}
      blurRadius={blurRadius ?? undefined}
      // A photograph may be taken as soon as the picture has come.
      fadeDuration={0}
      alt={alt ?? accessibilityLabel}
      testID={testID}
      style={style as StyleProp<ImageStyle>}
      onLoad={({ nativeEvent }) => onLoad?.(nativeEvent)}
      onError={() => onError?.()}
    />
  );
}

// A view that is reused for another picture must not show the one before.
export function Picture(props: PictureProps) {
  if (useContext(IsPhotographed)) return <PhotographedPicture {...props} />;
  const { source, whileLoading: _, ...rest } = props;
  return (
    <Image
      source={source as ImageProps['source']}
      recyclingKey={(source as { uri?: string } | undefined)?.uri}
      {...rest}
    />
  );
}
