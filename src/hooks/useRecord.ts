import { useMemoizedFn } from 'ahooks';
import { useEffect, useRef, useState } from 'react';
import { isOk } from '@/services/api';
import type { ApiResult } from '@/shared/api/types';

/**
 * The one record that a page or a card shows: asked for when it opens, and again by `load`. A failed load keeps what is
 * there; `hasFailed` says that nothing is.
 */
export function useRecord<Data>(call: () => Promise<ApiResult<Data> | undefined>) {
  const [data, setData] = useState<Data>();
  const [hasFailed, setHasFailed] = useState(false);
  const [isLoading, setIsLoading] = useState(true);
  const lastLoad = useRef(0);

  const load = useMemoizedFn(async () => {
    const thisLoad = ++lastLoad.current;
    setHasFailed(false);
    setIsLoading(true);
    const reply = await call();
    // An answer that was overtaken, or comes once nobody looks any more.
    if (thisLoad !== lastLoad.current) return;
    setIsLoading(false);
    if (isOk(reply)) setData(reply.data);
    else setHasFailed(true);
  });
  useEffect(() => {
    void load();
    return () => {
      lastLoad.current++;
    };
  }, [load]);

  return { data, isLoading, hasFailed: hasFailed && data === undefined, load };
}
