import { BlurView } from 'expo-blur';
import { View } from 'react-native';
import { isIOS } from '../device';
import type { BlurProps } from './types';

const tints = { light: 'light', xlight: 'extraLight', dark: 'dark' } as const;

export function Blur({ style, blurViewProperties = {}, children }: BlurProps) {
  if (!isIOS) return <View style={style}>{children}</View>;
  const { blurType = 'dark', blurAmount = 10 } = blurViewProperties;
  return (
    <BlurView style={style} tint={tints[blurType]} intensity={blurAmount}>
      {children}
    </BlurView>
  );
}
