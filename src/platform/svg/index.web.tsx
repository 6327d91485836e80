import { useMemo } from 'react';
import { Pressable, StyleSheet, unstable_createElement, type ViewStyle } from 'react-native';
import type { SvgPictureProps } from './types';

interface Face {
  drawn: number;
  /** The document as elements that fill their box. */
  markup: string;
  /** The document as the ground of boxes, by their size. */
  grounds: Map<string, ViewStyle>;
}

/** To the browser a ground is a document of its own: dear to read, and then cheaper for each further box than elements. */
const FEW = 2;
const faces = new Map<string, Face>();

function faceOf(document: string) {
  let face = faces.get(document);
  if (!face) {
    const filling = '<svg aria-hidden="true" width="100%" height="100%" style="display:block"';
    const markup = document.replace('<svg', filling);
    face = { drawn: 0, markup, grounds: new Map() };
    faces.set(document, face);
  }
  return face;
}

function groundOf({ grounds }: Face, document: string, width: number, height: number) {
  const size = `${width} ${height}`;
  let ground = grounds.get(size);
  if (!ground) {
    const backgroundImage = `url("data:image/svg+xml,${encodeURIComponent(document)}")`;
    ground = StyleSheet.create({ ground: { width, height, backgroundImage } as ViewStyle }).ground;
    grounds.set(size, ground);
  }
  return ground;
}

/** Two pictures on one page must not take each other's gradients and masks. */
const withOwnIds = (markup: string, count: number) =>
  markup.includes(' id="') ? markup.replace(/( id="|url\(#|href="#)/g, `$1p${count}-`) : markup;

let inlined = 0;

export function SvgPicture({ document, width, height, style, onPress, ...rest }: SvgPictureProps) {
  const face = faceOf(document);
  // Each box keeps the way in which it was first drawn.
  const inline = useMemo(
    () => (++face.drawn > FEW ? undefined : { __html: withOwnIds(face.markup, ++inlined) }),
    [face],
  );
  const picture = (own: SvgPictureProps['style']) =>
    unstable_createElement('div', {
      style: [styles.picture, inline ? { width, height } : groundOf(face, document, width, height), own],
      dangerouslySetInnerHTML: inline,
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
