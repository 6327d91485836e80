/*
 * Runs `call` on mount and hands out its rows, whether it failed, and `load` for another try.
 */
import { useMemoizedFn } from 'ahooks';
import { useEffect, useState } from 'react';
import { useRequest } from '@/components/overlays/useRequest';
import type { ApiResult } from '@/services/api/types';

/** Loads a list of the help centre once, behind the loading overlay. */
export function useHelpList<Row>(call: () => Promise<ApiResult<Row[]> | undefined>) {
  const { request } = useRequest();
  const [rows, setRows] = useState<Row[]>([]);
  const [hasFailed, setHasFailed] = useState(false);

  // The memoized function keeps its identity, so a new `call` on each render doesn't load again,
  // yet a retry uses the latest one.
  const load = useMemoizedFn(async () => {
    setHasFailed(false);
    const reply = await request(call, { isQuiet: true });
    // A failure leaves the rows of an earlier load in place.
    if (reply) setRows(reply.data);
    else setHasFailed(true);
  });
  useEffect(() => void load(), [load]);

  return { rows, hasFailed, load };
}
