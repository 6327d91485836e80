import { View } from 'react-native';
import type { BlurProps } from './types';

/** Whether what lies under a blur shows through it. */
export const canBlur = false;

export const Blur = ({ style, children }: BlurProps) => <View style={style}>{children}</View>;
