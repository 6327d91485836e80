import { Pressable, StyleSheet, unstable_createElement } from 'react-native';
import type { SvgPictureProps } from './types';

const addresses = new Map<string, string>();

/** The document as an address: the browser reads each picture once, and ids of two documents can't meet. */
function addressOf(document: string) {
  let address = addresses.get(document);
  if (!address) {
    address = `data:image/svg+xml,${encodeURIComponent(document)}`;
    addresses.set(document, address);
  }
  return address;
}

export function SvgPicture({ document, width, height, style, onPress, ...rest }: SvgPictureProps) {
  const picture = (own: SvgPictureProps['style']) =>
    unstable_createElement('img', {
      src: addressOf(document),
      alt: '',
      draggable: false,
      style: [styles.picture, { width, height }, own],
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
  // Touches belong to what lies around the picture; a long one would open the browser's menu for pictures.
  picture: { flexShrink: 0, pointerEvents: 'none' },
});
