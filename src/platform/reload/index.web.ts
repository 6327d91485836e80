import { useLatest } from 'ahooks';
import { useEffect } from 'react';
import type { UseReloadQuestion } from './types';

export const useReloadQuestion: UseReloadQuestion = (isAtStake) => {
  const latest = useLatest(isAtStake);
  useEffect(() => {
    const ask = (event: BeforeUnloadEvent) => {
      if (latest.current()) event.preventDefault();
    };
    window.addEventListener('beforeunload', ask);
    return () => window.removeEventListener('beforeunload', ask);
  }, [latest]);
};
