import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { FadeInUp } from 'react-native-reanimated';

/** A form that comes in place of another. */
export const FadingForm = ({ children }: { children: ReactNode }) => (
  <Animated.View entering={FadeInUp} style={styles.form}>
    {children}
  </Animated.View>
);

const styles = StyleSheet.create({ form: { alignItems: 'center' } });
