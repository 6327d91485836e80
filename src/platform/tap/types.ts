import type { Ref } from 'react';
import type { View, ViewProps } from 'react-native';

export interface TapProps extends Omit<ViewProps, 'hitSlop'> {
  ref?: Ref<View>;
  onPress?: () => void;
  /** How far around it a finger may miss, in points. */
  hitSlop?: number;
}
