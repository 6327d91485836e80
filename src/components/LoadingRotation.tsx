import { memo } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';
import { useRotation } from '@/hooks/useRotation';
import { Icon } from './Icon';

interface LoadingRotationProps {
  loading?: boolean;
  iconName?: string;
  size?: number;
  color?: string;
  style?: StyleProp<ViewStyle>;
  /** Time of one turn, in ms. */
  duration?: number;
}

/** An icon that turns while something loads. */
export const LoadingRotation = memo(function LoadingRotation({
  loading = true,
  iconName,
  size = 25,
  color = '#FFC48A',
  style,
  duration,
}: LoadingRotationProps) {
  const { rotationStyle } = useRotation(loading, duration);
  return (
    <Animated.View style={[rotationStyle, style]}>
      <Icon name={iconName || 'buttonLoading'} size={size} color={color} />
    </Animated.View>
  );
});
