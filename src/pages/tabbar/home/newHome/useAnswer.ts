import { useMemoizedFn } from 'ahooks';
import { useEffect, useState } from 'react';
import { useOnReturn } from '@/hooks/useOnReturn';
import { isOk } from '@/services/api';
import type { ApiResult } from '@/shared/api/types';
import { SIGN_OUT_CODES } from '@/shared/api/types/records';

const FIRST_WAIT_MS = 3000;
const LONGEST_WAIT_MS = 60_000;

interface Options<Data> {
  /** An answer that is there already. */
  first?: Data;
  /** Hears the reason once, however often the call is refused. */
  onRefused?: (reason: string) => void;
  /** Hears of each call that brought nothing, be it refused or lost. */
  onFailed?: () => void;
  /** Asks again, quietly, once something has changed elsewhere. */
  followsChanges?: boolean;
}

/** What the server answers, asked for again until it does. A sign-in that has ended gets no answer any more. */
export function useAnswer<Data>(
  service: () => Promise<ApiResult<Data> | undefined>,
  { first, onRefused, onFailed, followsChanges }: Options<Data> = {},
): Data | undefined {
  const [data, setData] = useState(first);
  const ask = useMemoizedFn(service);
  const refuse = useMemoizedFn((reason: string) => onRefused?.(reason));
  const fail = useMemoizedFn(() => onFailed?.());

  const noteLoad = useOnReturn(async () => {
    if (!followsChanges || data === undefined) return;
    const isCurrent = noteLoad();
    const reply = await ask();
    if (isOk(reply) && isCurrent()) setData(reply.data);
  });

  useEffect(() => {
    let isOpen = true;
    let timer: ReturnType<typeof setTimeout>;
    let hasHeard = false;
    const load = async (wait: number) => {
      const reply = await ask();
      if (!isOpen || SIGN_OUT_CODES.includes(reply?.errorCode ?? 0)) return;
      if (isOk(reply)) return setData(reply.data);
      fail();
      if (reply && !hasHeard) refuse(reply.msg);
      hasHeard ||= !!reply;
      timer = setTimeout(load, wait, Math.min(wait * 2, LONGEST_WAIT_MS));
    };
    void load(FIRST_WAIT_MS);
    return () => {
      isOpen = false;
      clearTimeout(timer);
    };
  }, [ask, refuse, fail]);
  return data;
}
