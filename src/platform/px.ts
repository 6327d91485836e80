import { Dimensions, PixelRatio } from 'react-native';

const DESIGN_WIDTH = 375;
const DESIGN_HEIGHT = 667;

const { width, height } = Dimensions.get('window');
// Fixed when the app starts: a window that changes later doesn't make half of the sizes jump.
const factor = Math.min(height / DESIGN_HEIGHT, width / DESIGN_WIDTH);

/** A design size in points, scaled to this device and rounded to its nearest pixel. */
export const px = (size: number) => PixelRatio.roundToNearestPixel(size * factor);
