import type { ViewStyle } from 'react-native';
import { isIOS, isWeb } from './device';

/** For a tag within a text: it stands in the middle of its line. */
export const inlineBox = (
  isWeb ? { verticalAlign: 'middle', marginTop: -3 } : { transform: [{ translateY: isIOS ? 2 : 3 }] }
) as ViewStyle;
