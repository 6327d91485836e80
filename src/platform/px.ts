import { PixelRatio } from 'react-native';
import { appWindow } from './appWindow';

/** A design size in points, scaled to this device and rounded to its nearest pixel. A hairline stays one. */
export const px = (size: number) =>
  PixelRatio.roundToNearestPixel(size * appWindow.scale) || (size > 0 ? 1 / PixelRatio.get() : 0);
