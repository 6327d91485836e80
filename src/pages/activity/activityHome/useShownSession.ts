import { useMemoizedFn } from 'ahooks';
import { useCallback, useEffect, useRef, useState } from 'react';
import { useToast } from '@/fe-design/toast/useToast';
import { isOk } from '@/services/api';
import type { ApiResult } from '@/shared/api/types';

interface Options {
  /** Takes away what another session has left where no answer came. */
  clear?: () => void;
  /** For what is asked for again: what there is stays, and nobody hears of a refusal. */
  isQuiet?: boolean;
}

/** The session that the user has chosen last. Answers that were asked for another one come too late. */
export function useShownSession(firstId: number) {
  const { toastError } = useToast();
  const [activityId, setActivityId] = useState(firstId);
  const shown = useRef(firstId);
  useEffect(
    () => () => {
      shown.current = Number.NaN;
    },
    [],
  );

  const show = useMemoizedFn((id: number) => {
    shown.current = id;
    setActivityId(id);
  });

  const take = useCallback(
    async <Data>(
      call: Promise<ApiResult<Data> | undefined>,
      use: (data: Data) => void,
      { clear, isQuiet }: Options = {},
    ) => {
      const id = shown.current;
      const reply = await call;
      if (id !== shown.current) return;
      if (isOk(reply)) return use(reply.data);
      if (isQuiet) return;
      if (reply) toastError(reply.msg);
      clear?.();
    },
    [toastError],
  );

  return { activityId, shown, show, take };
}

export type ShownSession = ReturnType<typeof useShownSession>;
