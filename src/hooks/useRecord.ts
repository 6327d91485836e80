import { useMemoizedFn } from 'ahooks';
import { useEffect, useRef, useState } from 'react';
import { isOk } from '@/services/api';
import type { ApiResult } from '@/shared/api/types';
import { useOnReturn } from './useOnReturn';

/**
 * The one record that a page or a card shows: asked for when it opens, again by `load`, and quietly when somebody comes
 * back who has changed something elsewhere, or when somebody else has. A failed load keeps what is there; `hasFailed`
 * says that nothing is. A form takes the first record that comes, so that no later one writes over what is being typed.
 * `say` is given the reason of a refusal, but not when nobody has asked: then what is there stays without a word.
 */
export function useRecord<Data>(
  call: () => Promise<ApiResult<Data> | undefined>,
  say?: (reason: string) => void,
) {
  const [data, setData] = useState<Data>();
  const [hasFailed, setHasFailed] = useState(false);
  const [isLoading, setIsLoading] = useState(true);
  const lastLoad = useRef(0);

  const ask = useMemoizedFn(async (isQuiet: boolean) => {
    const thisLoad = ++lastLoad.current;
    const isCurrent = noteLoad();
    if (!isQuiet) {
      setHasFailed(false);
      setIsLoading(true);
    }
    const reply = await call();
    // An answer that was overtaken, or comes once nobody looks any more.
    if (thisLoad !== lastLoad.current || (isQuiet && !isCurrent())) return;
    setIsLoading(false);
    setHasFailed(!isOk(reply));
    if (isOk(reply)) setData(reply.data);
    else if (reply && !isQuiet) say?.(reply.msg);
  });
  const load = useMemoizedFn(() => ask(false));
  const noteLoad = useOnReturn(() => void ask(data !== undefined));
  useEffect(() => {
    void load();
    return () => {
      lastLoad.current++;
    };
  }, [load]);

  /** Shows a record that came another way; an answer that is still to come is out of date then. */
  const replace = useMemoizedFn((fresh: Data) => {
    lastLoad.current++;
    setIsLoading(false);
    setData(fresh);
  });

  return { data, isLoading, hasFailed: hasFailed && data === undefined, load, replace };
}
