import { StyleSheet } from 'react-native';
import { appWindow } from '@/platform/appWindow';

export { screenHeight, screenWidth } from '@/platform/device';

/** The app's window; read once, when the app starts. */
export const { width: deviceWidth, height: deviceHeight } = appWindow;

/** The thinnest line that the display draws. */
export const ONE_PIXEL = StyleSheet.hairlineWidth;
