import { PixelRatio } from 'react-native';
import { appWindow } from './appWindow';

/** A design size in points, scaled to this device and rounded to its nearest pixel. */
export const px = (size: number) => PixelRatio.roundToNearestPixel(size * appWindow.scale);
