import { useFocusEffect } from '@react-navigation/native';
import type { Ref } from 'react';
import { ScrollView, type ScrollViewProps } from 'react-native';
import { keyboard } from '@/platform/keyboard';

/** Scrolls a page of fields: the keyboard makes room for the one that is typed into, and the others can be tapped. */
export function FormScroll(props: ScrollViewProps & { ref?: Ref<ScrollView> }) {
  // The pages above it can have bars that rise by themselves.
  useFocusEffect(keyboard.letPan);
  return (
    <ScrollView
      bounces={false}
      automaticallyAdjustKeyboardInsets
      keyboardShouldPersistTaps="handled"
      {...props}
    />
  );
}
