import type { TextStyle } from 'react-native';

/** Sets a text off from a picture as bright as itself. */
export const textShadow = (color: string, radius: number): TextStyle => ({
  textShadowColor: color,
  textShadowRadius: radius,
  textShadowOffset: { width: 0, height: 0 },
});
