import type { SyntheticEvent } from 'react';
import { StyleSheet, unstable_createElement } from 'react-native';
import { isFlying, whenLanded } from '../flight';
import type { PictureProps } from './types';

/** The app's own pictures come as an object or, from the test runner, as a mere address. */
const addressOf = (source: PictureProps['source'] | string) =>
  typeof source === 'string' ? source : (source as { uri?: string } | undefined)?.uri;

/** What was asked for once is there, or on its way. */
const known = new Set<string>();

/** Quoted as a text, an address can't add to the style. */
const groundOf = (uri: string) => {
  known.add(uri);
  return `url(${JSON.stringify(uri)})`;
};

// A browser asks again for a picture that it couldn't load only when its address changes. What is there stays in sight.
window.addEventListener('online', () => {
  for (const { style } of document.querySelectorAll<HTMLElement>('[style*="url("]'))
    style.backgroundImage = style.backgroundImage.replace(/^url\("(.*)"\)$/, 'url("$1#")');
  for (const image of document.querySelectorAll<HTMLImageElement>('img[style*="visibility: hidden"]')) {
    image.style.visibility = '';
    image.src += '#';
  }
});

/** How a box comes to its picture: by its style or, in a row that flies by, after the flight. */
const showIn = (uri: string) =>
  known.has(uri) || !isFlying()
    ? { style: { backgroundImage: groundOf(uri) } }
    : {
        ref: (box: HTMLElement) => {
          const callOff = whenLanded(() => {
            box.style.backgroundImage = groundOf(uri);
          });
          return () => {
            callOff();
            box.style.backgroundImage = '';
          };
        },
      };

const endLoading = ({ currentTarget }: SyntheticEvent<HTMLImageElement>) => {
  currentTarget.style.background = 'none';
};

/** Whether `whileLoading` has an effect. It costs nothing here: no part of the page is drawn again for it. */
export const showsLoadingItself = true;

/**
 * Lists draw hundreds of pictures, so one keeps no state, is drawn once and doesn't fade in: each fade would cost the page
 * a layer of its own. A picture whose loading nobody follows is the ground of its box. The same box then shows the next
 * one, and the browser has nothing to report or to lay out.
 */
export function Picture({
  source,
  contentFit = 'cover',
  blurRadius,
  loading,
  draggable,
  accessibilityLabel,
  alt = accessibilityLabel ?? '',
  testID,
  whileLoading,
  onLoad,
  onError,
  style,
}: PictureProps) {
  const uri = addressOf(source);
  const ground = grounds[contentFit];
  const isFollowed = onLoad || onError || whileLoading || loading || blurRadius || !ground;
  // Without a picture the box stays, so that nothing else takes its place.
  if (!uri || !isFollowed) {
    const shown = uri ? showIn(uri) : undefined;
    return unstable_createElement('div', {
      ref: shown?.ref,
      role: alt === '' ? undefined : 'img',
      'aria-label': alt === '' ? undefined : alt,
      testID,
      style: [styles.picture, ground, style, shown?.style],
    });
  }
  return unstable_createElement('img', {
    // A reused element would show the former picture while the next one loads.
    key: uri,
    src: uri,
    alt,
    loading,
    draggable,
    testID,
    decoding: 'async',
    onLoad: (event: SyntheticEvent<HTMLImageElement>) => {
      const { currentTarget } = event;
      endLoading(event);
      onLoad?.({ source: { width: currentTarget.naturalWidth, height: currentTarget.naturalHeight } });
    },
    onError: (event: SyntheticEvent<HTMLImageElement>) => {
      endLoading(event);
      // Not the browser's mark of a broken picture.
      event.currentTarget.style.visibility = 'hidden';
      onError?.();
    },
    style: [
      styles.picture,
      { objectFit: contentFit },
      whileLoading && {
        backgroundColor: whileLoading.color,
        backgroundImage: `url("${addressOf(whileLoading.picture)}")`,
        backgroundPosition: 'center',
        backgroundRepeat: 'no-repeat',
        backgroundSize: whileLoading.size,
      },
      !!blurRadius && { filter: `blur(${blurRadius}px)` },
      style,
    ],
  });
}

// As on phones, a picture lies above what comes before it.
const styles = StyleSheet.create({ picture: { position: 'relative', width: '100%', height: '100%' } });

const ground = (backgroundSize: string) =>
  ({ backgroundSize, backgroundPosition: 'center', backgroundRepeat: 'no-repeat' }) as object;
/** How a picture fills its box. One that shrinks only when it is too large needs an element of its own. */
const grounds: Record<string, object> = StyleSheet.create({
  cover: ground('cover'),
  contain: ground('contain'),
  fill: ground('100% 100%'),
  none: ground('auto'),
});
