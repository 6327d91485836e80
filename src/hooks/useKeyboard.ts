import { useEffect, useRef } from 'react';
import type { TextInput } from 'react-native';
import { keyboard } from '@/platform/keyboard';

/** The text field that is given `InputRef` lets go of the focus when the keyboard closes, by whatever means. */
export function useKeyboard() {
  const InputRef = useRef<TextInput>(null);
  useEffect(
    () =>
      keyboard.watch(({ isOpen }) => {
        if (!isOpen) InputRef.current?.blur();
      }),
    [],
  );
  return { InputRef };
}
