import { View } from 'react-native';
import type { BlurProps } from './types';

export const Blur = ({ style, children }: BlurProps) => <View style={style}>{children}</View>;
