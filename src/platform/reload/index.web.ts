/*
 * Listens for `beforeunload` while the component is mounted. Cancelling that event is what makes
 * the browser ask.
 */
import { useLatest } from 'ahooks';
import { useEffect } from 'react';
import { isRestarting } from '../restart/index.web';
import type { UseReloadQuestion } from './types';

export const useReloadQuestion: UseReloadQuestion = (isAtStake) => {
  const latest = useLatest(isAtStake);
  useEffect(() => {
    const ask = (event: BeforeUnloadEvent) => {
      // `isAtStake` is called only when the page is about to go, so it judges the latest text.
      if (!isRestarting() && latest.current()) event.preventDefault();
    };
    window.addEventListener('beforeunload', ask);
    return () => window.removeEventListener('beforeunload', ask);
  }, [latest]);
};
