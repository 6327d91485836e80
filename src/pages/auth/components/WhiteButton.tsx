/*
 * A wide rounded button whose label and response to a press both follow `isReady`. When that is
 * false the button is disabled, yet its background keeps `color`; when it is left out, the button
 * counts as ready.
 */
import { Pressable, StyleSheet, Text } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';

interface WhiteButtonProps {
  title: string;
  /** Whether pressing it leads on; else its label is grey. */
  isReady?: boolean;
  color?: string;
  onPress: () => void;
}

/** The wide button of the sign-in pages. */
export function WhiteButton({ title, isReady = true, color = colors.ground, onPress }: WhiteButtonProps) {
  return (
    <Pressable
      role="button"
      disabled={!isReady}
      style={({ pressed }) => [styles.button, { backgroundColor: color }, pressed && styles.pressed]}
      onPress={onPress}
    >
      <Text style={[styles.title, isReady && styles.ready]}>{title}</Text>
    </Pressable>
  );
}

/**
 * `pressed` and `ready` hold only what they change and come last in the style arrays, so they win
 * over the base styles.
 */
const styles = StyleSheet.create({
  button: {
    width: px(290),
    height: px(50),
    borderRadius: px(25),
    alignItems: 'center',
    justifyContent: 'center',
  },
  pressed: { opacity: 0.8 },
  title: { fontSize: px(16), fontWeight: 'bold', color: colors.textHint },
  ready: { color: colors.brand },
});
