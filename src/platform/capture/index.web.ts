import { toBlob } from 'html-to-image';
import type { CaptureView } from './types';

/** As sharp as a phone's screen. */
const PIXEL_RATIO = 3;

export const captureView: CaptureView = async ({ current }) => {
  const element = current as unknown as HTMLElement | null;
  if (!element) throw new Error('The view has gone.');
  // Its text needs no fonts but the browser's own.
  const picture = await toBlob(element, { pixelRatio: PIXEL_RATIO, skipFonts: true });
  if (!picture) throw new Error('The view could not be drawn.');
  return URL.createObjectURL(picture);
};
