import { useEffect, useState } from 'react';
import { appState } from '@/platform/appState';

interface Options {
  onStateChange?: (state: string) => void;
  /** The app is in the foreground again. */
  onActive?: () => void;
}

/** Follows the app to the background and back. The callbacks given at first are kept. */
export function useAppState({ onStateChange, onActive }: Options = {}) {
  const [appstate, setAppstate] = useState<string>(appState.current);

  // biome-ignore lint/correctness/useExhaustiveDependencies: one subscription, with the first callbacks.
  useEffect(() => {
    let last: string = appState.current();
    setAppstate(last);
    return appState.onChange((state) => {
      const wasAway = /inactive|background/.test(last);
      last = state;
      if (wasAway && state === 'active') onActive?.();
      setAppstate(state);
      onStateChange?.(state);
    });
  }, []);

  return { appstate };
}
