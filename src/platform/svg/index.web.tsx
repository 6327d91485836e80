import { Pressable, StyleSheet, unstable_createElement, type ViewStyle } from 'react-native';
import type { SvgPictureProps } from './types';

type Faces = Map<string, ViewStyle>;
const facesOf = new Map<string, Faces>();

/**
 * The document as the ground of a box. Each picture is a rule of the page's style: the browser reads it once, however many
 * boxes show it, and ids of two documents can't meet.
 */
function faceOf(document: string, width: number, height: number) {
  const faces: Faces = facesOf.get(document) ?? new Map();
  facesOf.set(document, faces);
  const size = `${width} ${height}`;
  let face = faces.get(size);
  if (!face) {
    const backgroundImage = `url("data:image/svg+xml,${encodeURIComponent(document)}")`;
    face = StyleSheet.create({ face: { width, height, backgroundImage } as ViewStyle }).face;
    faces.set(size, face);
  }
  return face;
}

/** The document as elements of the page: read sooner than a ground, but anew for each box. */
const elementsOf = (document: string) => ({
  __html: document.replace(
    '<svg',
    '<svg aria-hidden="true" width="100%" height="100%" style="display:block"',
  ),
});

export function SvgPicture({
  document,
  width,
  height,
  style,
  onPress,
  isRare = false,
  ...rest
}: SvgPictureProps) {
  // Ids of two documents would meet.
  const isInPage = isRare && !document.includes(' id="');
  const picture = (own: SvgPictureProps['style']) =>
    unstable_createElement('div', {
      style: [styles.picture, isInPage ? { width, height } : faceOf(document, width, height), own],
      dangerouslySetInnerHTML: isInPage ? elementsOf(document) : undefined,
      ...(onPress ? {} : rest),
    });
  if (!onPress) return picture(style);
  return (
    <Pressable role="button" onPress={onPress} style={style} {...rest}>
      {picture(undefined)}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  // Touches belong to what lies around the picture. As on phones, it lies above what comes before it.
  picture: {
    position: 'relative',
    flexShrink: 0,
    pointerEvents: 'none',
    backgroundSize: 'contain',
    backgroundPosition: 'center',
    backgroundRepeat: 'no-repeat',
  } as object,
});
