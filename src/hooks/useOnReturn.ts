import { NavigationContext } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { useContext, useEffect, useRef } from 'react';
import { sentChanges } from '@/services/api';

/**
 * Calls `renew` when somebody comes back to the page after something was changed elsewhere. Call what it gives back
 * whenever a load begins.
 */
export function useOnReturn(renew: () => void) {
  const navigation = useContext(NavigationContext);
  const knownChanges = useRef(sentChanges.count);
  const renewOnce = useMemoizedFn(() => {
    if (knownChanges.current !== sentChanges.count) renew();
  });
  useEffect(() => navigation?.addListener('focus', renewOnce), [navigation, renewOnce]);
  return useMemoizedFn(() => {
    knownChanges.current = sentChanges.count;
  });
}
