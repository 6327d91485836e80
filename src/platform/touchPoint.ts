import type { GestureResponderEvent } from 'react-native';
import { isWeb } from './device';

/**
 * Where the app was touched, for its outermost view. A browser tells a place on the page, of which the app may fill a
 * column alone, and a place in the view that listens; a phone tells the latter of the view that was touched.
 */
export const touchPoint = ({ nativeEvent: { pageX, pageY, locationX } }: GestureResponderEvent) => ({
  x: isWeb ? locationX : pageX,
  y: pageY,
});
