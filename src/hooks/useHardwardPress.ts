import { useEffect, useRef } from 'react';
import { BackHandler } from 'react-native';
import { useEscapeKey } from '@/platform/escapeKey';

/**
 * Offers the phone's back key to an overlay before any page hears it; `true` consumes the press.
 * In a browser Escape takes its place.
 */
export function useHardwardPress(handler: () => boolean) {
  const latest = useRef(handler);
  latest.current = handler;
  useEffect(() => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => latest.current());
    return () => subscription.remove();
  }, []);
  useEscapeKey(handler);
}
