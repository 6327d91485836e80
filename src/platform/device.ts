import { Dimensions, Platform } from 'react-native';
import { appWindow } from './appWindow';

export const isAndroid = Platform.OS === 'android';
export const isIOS = Platform.OS === 'ios';
export const isWeb = Platform.OS === 'web';

/** The whole screen, not the app's window; read once, when the app starts. */
export const { width: screenWidth, height: screenHeight } = isWeb ? appWindow : Dimensions.get('screen');
