import { toBlob, toPng } from 'html-to-image';
import type { CaptureView } from './types';

export { View as Photographed } from 'react-native';

/** As sharp as a phone's screen; its text needs no fonts but the browser's own. */
const options = { pixelRatio: 3, skipFonts: true, style: { margin: '0' } };

function elementOf({ current }: Parameters<CaptureView>[0]) {
  if (!current) throw new Error('The view has gone.');
  return current as unknown as HTMLElement;
}

export const captureView: CaptureView = async (view) => {
  const picture = await toBlob(elementOf(view), options);
  if (!picture) throw new Error('The view could not be drawn.');
  return URL.createObjectURL(picture);
};

export const captureBase64: CaptureView = async (view) =>
  (await toPng(elementOf(view), options)).replace(/^data:image\/png;base64,/, '');
