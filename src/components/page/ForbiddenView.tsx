import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { withoutPresses } from '@/platform/keys';

interface Props {
  Forbidden?: boolean;
  children: ReactElement;
}

/** Shows its child as it is, but lets no touch or key press it while `Forbidden`. */
export function ForbiddenView({ Forbidden, children }: Props) {
  if (!Forbidden) return children;
  return (
    <View style={styles.untouchable} {...withoutPresses}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ untouchable: { pointerEvents: 'none' } });
