import { NavigationContext } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { useContext, useEffect, useRef } from 'react';
import { sentChanges } from '@/services/api';
import { eventBus } from '@/services/eventBus';

declare module '@/services/eventBus' {
  interface AppEvents {
    /** Somebody else has changed what pages may show. */
    changedByOthers: undefined;
  }
}

const OUTDATED = -1;

/**
 * Calls `renew` when somebody comes back to the page after something was changed elsewhere, and at once when it was
 * somebody else who changed it. Call what it gives back whenever a load begins.
 */
export function useOnReturn(renew: () => void) {
  const navigation = useContext(NavigationContext);
  const knownChanges = useRef(sentChanges.count);
  const renewOnce = useMemoizedFn(() => {
    if (knownChanges.current !== sentChanges.count) renew();
  });
  useEffect(() => navigation?.addListener('focus', renewOnce), [navigation, renewOnce]);
  useEffect(
    () =>
      eventBus.on('changedByOthers', () => {
        knownChanges.current = OUTDATED;
        if (navigation?.isFocused()) renewOnce();
      }),
    [navigation, renewOnce],
  );
  return useMemoizedFn(() => {
    knownChanges.current = sentChanges.count;
  });
}
