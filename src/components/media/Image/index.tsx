import type { ImageProps } from 'expo-image';
import { memo, useLayoutEffect } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { type ImageSource, useImage } from '@/components/media/useImage';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Picture, showsLoadingItself } from '@/platform/picture';
import loadingPicture from './icon_common_loading.png';

interface Props
  extends Omit<
    ImageProps,
    'source' | 'style' | 'resizeMode' | 'contentFit' | 'transition' | 'loading' | 'onError'
  > {
  source?: ImageSource;
  style?: StyleProp<ViewStyle>;
  resizeMode?: 'contain' | 'cover' | 'stretch' | 'center';
  isShowLoading?: boolean;
  loadingBgCoolor?: string;
  imageLoadingSuccess?(): void;
  onError?(): void;
  /** Takes the full width of its box, and the height that keeps the picture's proportions. */
  autoResize?: boolean;
}

const FADE_MS = 200;
const contentFitOf = { contain: 'contain', cover: 'cover', stretch: 'fill', center: 'none' } as const;

/** A picture from the network, with a placeholder behind it while it loads. */
export const Image = memo(function Image({
  source,
  style,
  resizeMode = 'contain',
  isShowLoading = true,
  loadingBgCoolor,
  imageLoadingSuccess,
  autoResize = false,
  onError,
  ...imageProps
}: Props) {
  const { loading, imageSize, handleStart, handleSuccess, handleError } = useImage(
    source,
    imageLoadingSuccess,
  );
  const uri = typeof source === 'object' ? source.uri : undefined;
  const isSized = imageSize.width > 0;

  const followsLoad = !showsLoadingItself || autoResize;
  // There is no event for the start of a load.
  // biome-ignore lint/correctness/useExhaustiveDependencies: each address is a load of its own.
  useLayoutEffect(() => {
    if (followsLoad) handleStart();
  }, [uri]);
  const loadingColor = loadingBgCoolor || colors.groundPicture;

  return (
    <View
      style={[
        styles.frame,
        style,
        autoResize && isSized && styles.fullWidth,
        autoResize && isSized && { aspectRatio: imageSize.width / imageSize.height },
      ]}
    >
      {((isShowLoading && loading) || (autoResize && !isSized)) && (
        <View style={[StyleSheet.absoluteFill, styles.placeholder, { backgroundColor: loadingColor }]}>
          <Picture source={loadingPicture} style={styles.loadingPicture} />
        </View>
      )}
      <Picture
        transition={FADE_MS}
        // A picture without a height yet would never come near enough for the browser to load it.
        loading={autoResize ? 'eager' : undefined}
        // Otherwise a browser would carry the picture off where the user swipes the page.
        draggable={false}
        {...imageProps}
        source={source}
        contentFit={contentFitOf[resizeMode]}
        style={StyleSheet.absoluteFill}
        whileLoading={
          isShowLoading && !followsLoad
            ? { color: loadingColor, picture: loadingPicture, size: px(30) }
            : undefined
        }
        onLoad={followsLoad || imageLoadingSuccess ? handleSuccess : undefined}
        onError={() => {
          handleError();
          onError?.();
        }}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  frame: { borderRadius: px(4), overflow: 'hidden' },
  fullWidth: { width: '100%', height: 'auto' },
  placeholder: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  loadingPicture: { width: px(30), height: px(30) },
});
