import { useFocusEffect } from '@react-navigation/native';
import { useLatest, useMemoizedFn } from 'ahooks';
import { useCallback, useEffect, useRef } from 'react';
import { type AppEvents, eventBus } from '@/services/eventBus';

/**
 * Hears what a picker's page answers. Pages below may listen as well, so only the answer to an own question counts:
 * call the returned function before opening the picker.
 */
export function usePickerAnswer<Name extends keyof AppEvents>(
  name: Name,
  answer: (payload: AppEvents[Name]) => void,
) {
  const latest = useLatest(answer);
  const isAsking = useRef(false);
  useFocusEffect(
    useCallback(() => {
      isAsking.current = false;
    }, []),
  );
  useEffect(
    () =>
      eventBus.on(name, (payload) => {
        if (isAsking.current) latest.current(payload);
      }),
    [name, latest],
  );
  return useMemoizedFn(() => {
    isAsking.current = true;
  });
}
