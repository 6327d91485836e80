import { Dimensions, StyleSheet } from 'react-native';

/** The app's window; read once, when the app starts. */
export const { width: deviceWidth, height: deviceHeight } = Dimensions.get('window');

/** The thinnest line that the display draws. */
export const ONE_PIXEL = StyleSheet.hairlineWidth;
