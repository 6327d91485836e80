import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface BlurSettings {
  blurType?: 'light' | 'xlight' | 'dark';
  /** From 0 to 100. */
  blurAmount?: number;
  /** The ground instead of the blur where the user wants nothing to show through. */
  reducedTransparencyFallbackColor?: string;
}

export interface BlurProps {
  style?: StyleProp<ViewStyle>;
  /** Of the blur that iOS offers; other platforms show the plain style. */
  blurViewProperties?: BlurSettings;
  children?: ReactNode;
}
