import { memo } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';
import { useRotation } from '@/components/overlays/useRotation';
import { Icon } from '@/icons/Icon';
import type { IconName } from '@/icons/names';

interface LoadingRotationProps {
  loading?: boolean;
  iconName?: IconName;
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
    <Animated.View style={[styles.centre, rotationStyle, style]}>
      <Icon name={iconName || 'buttonLoading'} size={size} color={color} />
    </Animated.View>
  );
});

// In a box wider than itself the icon would circle instead of turning.
const styles = StyleSheet.create({ centre: { alignItems: 'center', justifyContent: 'center' } });
