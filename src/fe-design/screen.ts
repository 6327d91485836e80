import { Dimensions, StyleSheet } from 'react-native';
import { screenHeight, screenWidth } from '@/platform/device';

export { px } from './px';
export { screenHeight, screenWidth };

/** The app's window; read once, when the app starts. */
export const { width: deviceWidth, height: deviceHeight } = Dimensions.get('window');

/** The thinnest line that the display draws. */
export const ONE_PIXEL = StyleSheet.hairlineWidth;
