import { useMemoizedFn } from 'ahooks';
import { useCallback, useEffect, useRef, useState } from 'react';
import { useToast } from '@/fe-design/toast/useToast';
import { isOk } from '@/services/api';
import type { ApiResult } from '@/shared/api/types';

interface Options {
  /** Takes away what another session has left where no answer came. */
  clear?: () => void;
  /** Nobody hears of a refusal. */
  isQuiet?: boolean;
  /** For what is asked for again: what there is stays, unless this tells that the answer is newer. */
  isCurrent?: () => boolean;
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
      { clear, isCurrent, isQuiet = !!isCurrent }: Options = {},
    ) => {
      const id = shown.current;
      const reply = await call;
      if (id !== shown.current) return;
      if (isOk(reply)) return !isCurrent || isCurrent() ? use(reply.data) : undefined;
      if (isQuiet) return;
      if (reply) toastError(reply.msg);
      clear?.();
    },
    [toastError],
  );

  return { activityId, shown, show, take };
}

export type ShownSession = ReturnType<typeof useShownSession>;
