import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';

interface Props {
  Forbidden?: boolean;
  children: ReactElement;
}

/** Shows its child as it is, but lets no touch reach it while `Forbidden`. */
export function ForbiddenView({ Forbidden, children }: Props) {
  return Forbidden ? <View style={styles.untouchable}>{children}</View> : children;
}

const styles = StyleSheet.create({ untouchable: { pointerEvents: 'none' } });
