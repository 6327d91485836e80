import type { TextStyle } from 'react-native';

/** A browser has one property for it, which phones don't know. */
export const textShadow = (color: string, radius: number): TextStyle =>
  ({ textShadow: `0 0 ${radius}px ${color}` }) as TextStyle;
