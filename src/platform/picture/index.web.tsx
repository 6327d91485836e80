import type { SyntheticEvent } from 'react';
import { StyleSheet, unstable_createElement } from 'react-native';
import type { PictureProps } from './types';

/** The browser's own picture element. Lists draw hundreds, so it keeps no state and is drawn once. */
export function Picture({
  source,
  contentFit = 'cover',
  transition = 0,
  blurRadius,
  loading,
  draggable,
  accessibilityLabel,
  alt = accessibilityLabel ?? '',
  testID,
  onLoad,
  onError,
  style,
}: PictureProps) {
  // The packager gives the app's own pictures as an object too.
  const uri = (source as { uri?: string } | undefined)?.uri;
  if (!uri) return null;
  return unstable_createElement('img', {
    // A reused element would show the former picture while the next one loads.
    key: uri,
    src: uri,
    alt,
    loading,
    draggable,
    testID,
    decoding: 'async',
    ref: (element: HTMLImageElement | null) => {
      if (element && transition && !element.complete) element.style.opacity = '0';
    },
    onLoad: ({ currentTarget }: SyntheticEvent<HTMLImageElement>) => {
      if (currentTarget.style.opacity === '0') {
        currentTarget.style.opacity = '';
        currentTarget.animate?.([{ opacity: 0 }, { opacity: 1 }], transition);
      }
      onLoad?.({ source: { width: currentTarget.naturalWidth, height: currentTarget.naturalHeight } });
    },
    onError,
    style: [
      styles.picture,
      { objectFit: contentFit },
      !!blurRadius && { filter: `blur(${blurRadius}px)` },
      style,
    ],
  });
}

const styles = StyleSheet.create({ picture: { width: '100%', height: '100%' } });
