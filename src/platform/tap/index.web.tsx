import type { KeyboardEvent, MouseEvent } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import type { TapProps } from './types';

/** The browser's own click tells of a press; to follow each finger would cost a card with ten buttons more than its drawing. */
export function Tap({ onPress, hitSlop: _, ...props }: TapProps) {
  const handlers = {
    onClick(event: MouseEvent) {
      // What lies around it is no part of this press.
      event.stopPropagation();
      onPress?.();
    },
    onKeyDown(event: KeyboardEvent) {
      // On a button, the browser itself makes a click of the key.
      if (props.role === 'button') return;
      if (event.key !== 'Enter' || event.target !== event.currentTarget) return;
      event.stopPropagation();
      onPress?.();
    },
  };
  return (
    <View
      tabIndex={props.role ? 0 : undefined}
      {...props}
      style={[!!props.role && styles.button, props.style]}
      {...(handlers as object)}
    />
  );
}

const styles = StyleSheet.create({
  /** Two quick taps are two presses, not a wish to zoom. */
  button: { cursor: 'pointer', touchAction: 'manipulation' } as ViewStyle,
});
