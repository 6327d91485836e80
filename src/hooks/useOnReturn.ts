import { NavigationContext } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { useContext, useEffect, useRef } from 'react';
import { sentChanges } from '@/services/api';
import { type AppEvents, eventBus } from '@/services/eventBus';

declare module '@/services/eventBus' {
  interface AppEvents {
    /** Somebody else has changed what pages may show. */
    changedByOthers: undefined;
  }
}

const OUTDATED = -1;

/**
 * Calls `renew` when somebody comes back to the page after something was changed elsewhere, and at once when it was
 * somebody else who changed it, or when `event` tells of a change. Call what it gives back whenever a load begins: that
 * returns a function which tells, once the answer is there, whether it may be shown.
 */
export function useOnReturn(renew: () => void, event?: keyof AppEvents) {
  const navigation = useContext(NavigationContext);
  const knownChanges = useRef(sentChanges.count);
  const lastLoad = useRef(0);
  const isSecondTry = useRef(false);
  const renewOnce = useMemoizedFn(() => {
    if (knownChanges.current !== sentChanges.count) renew();
  });
  useEffect(() => navigation?.addListener('focus', renewOnce), [navigation, renewOnce]);
  const follow = useMemoizedFn(() => {
    knownChanges.current = OUTDATED;
    if (navigation?.isFocused()) renewOnce();
  });
  useEffect(() => eventBus.on('changedByOthers', follow), [follow]);
  useEffect(() => event && eventBus.on(event, follow), [event, follow]);
  return useMemoizedFn(() => {
    const thisLoad = ++lastLoad.current;
    const changes = sentChanges.count;
    const isSecond = isSecondTry.current;
    isSecondTry.current = false;
    knownChanges.current = changes;
    /** An answer from before the user's last tap would take that back on the screen: it is asked for once more. */
    return () => {
      if (thisLoad !== lastLoad.current) return false;
      if (isSecond || changes === sentChanges.count) return true;
      isSecondTry.current = true;
      renew();
      return false;
    };
  });
}
