import { cloneElement, type ReactElement } from 'react';
import { View } from 'react-native';

interface ForbiddenViewProps {
  Forbidden?: boolean;
  children: ReactElement<{ pointerEvents?: 'none' }>;
}

/** Shows its child, while `Forbidden` out of reach of any touch. */
export function ForbiddenView({ Forbidden, children }: ForbiddenViewProps) {
  if (!Forbidden) return children;
  return <View pointerEvents="none">{cloneElement(children, { pointerEvents: 'none' })}</View>;
}
