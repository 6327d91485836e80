import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef } from 'react';
import type { AppEvents } from '@/services/eventBus';
import { useAppEvent } from './useAppEvent';

/**
 * Hears what a picker's page answers. Pages below may listen as well, so only the answer to an own question counts: set
 * what this gives back to true before the picker opens. It is false again once the user is back.
 */
export function usePickerAnswer<Name extends keyof AppEvents>(
  name: Name,
  answer: (payload: AppEvents[Name]) => void,
) {
  const isAsking = useRef(false);
  useFocusEffect(
    useCallback(() => {
      isAsking.current = false;
    }, []),
  );
  useAppEvent(name, (payload) => {
    if (isAsking.current) answer(payload);
  });
  return isAsking;
}
