import { NavigationContext } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { useContext, useEffect, useRef } from 'react';
import { sentChanges } from '@/services/api';
import { type AppEvents, eventBus } from '@/services/eventBus';
import { useAppEvent } from './useAppEvent';

declare module '@/services/eventBus' {
  interface AppEvents {
    /** Somebody else has changed what pages may show. */
    changedByOthers: undefined;
  }
}

const OUTDATED = -1;

/**
 * How what is loaded stays true: `useRecord` and `useRefreshService` are built on this, so a page has to do nothing for it.
 * Only what a change brings to another place than the end of a list, or what no call changes, takes a line of its own:
 * `useAppEvent` with the event that tells of it. Figures that change without anybody's doing are read by `useLoadInFront`.
 *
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
  useAppEvent('changedByOthers', follow);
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
