import { create } from 'qrcode';
import { memo, useMemo } from 'react';
import { type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { Picture } from '@/platform/picture';
import { SvgPicture } from '@/platform/svg';

interface QrCodeProps {
  text: string;
  size: number;
  /** A picture in the middle. It may hide up to a quarter of the code's width. */
  logo?: ImageSourcePropType;
  logoSize?: number;
}

/** Many scanners don't find a code without a light border of this many dots. */
const QUIET_ZONE = 2;

/** The dark dots of a code as one path, row by row. */
function drawingOf(text: string) {
  const { size, data } = create(text, { errorCorrectionLevel: 'H' }).modules;
  let path = '';
  for (let y = 0; y < size; y++)
    for (let x = 0; x < size; x++) {
      const from = x;
      while (x < size && data[y * size + x]) x++;
      if (x > from) path += `M${from} ${y}h${x - from}v1h${from - x}z`;
    }
  const side = size + 2 * QUIET_ZONE;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${-QUIET_ZONE} ${-QUIET_ZONE} ${side} ${side}" shape-rendering="crispEdges"><path d="M${-QUIET_ZONE} ${-QUIET_ZONE}h${side}v${side}h${-side}z" fill="#fff"/><path d="${path}" fill="#000"/></svg>`;
}

/** A text as a code for scanners. */
export const QrCode = memo(function QrCode({ text, size, logo, logoSize = size * 0.23 }: QrCodeProps) {
  const document = useMemo(() => (text ? drawingOf(text) : ''), [text]);
  return (
    <View role="img" aria-label="二维码" style={{ width: size, height: size }}>
      {!!document && <SvgPicture document={document} width={size} height={size} />}
      {logo && (
        <View style={styles.middle}>
          <Picture source={logo} contentFit="contain" style={{ width: logoSize, height: logoSize }} />
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
