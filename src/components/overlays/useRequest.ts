import { useUnmount, useUnmountedRef } from 'ahooks';
import { useCallback, useRef, useState } from 'react';
import { useToast } from '@/fe-design/toast/useToast';
import { isOk, reasonOf } from '@/services/api';
import type { ApiResult } from '@/services/api/types';
import { useLoading } from './useLoading';

interface Options {
  /** No word about a refusal or a missing reply: the page says it in its own way, or not at all. */
  isQuiet?: boolean;
  /** The page stays free to use meanwhile, and to send something else behind the overlay. */
  withoutOverlay?: boolean;
}

/**
 * Sends what a tap asks for: behind the loading overlay, once however often the user taps, with a toast when it didn't
 * succeed. Resolves with the reply of a success, and with nothing otherwise, nor once the page is gone.
 *
 * ```
 * const reply = await request(() => apiCatalogue.applyRefund(body));
 * if (!reply) return;
 * ```
 */
export function useRequest() {
  const { loadingShow, loadingHide } = useLoading();
  const { toastError } = useToast();
  const isGone = useUnmountedRef();
  const [isBusy, setIsBusy] = useState(false);
  /** At most one request with the overlay, and one without. */
  const running = useRef(new Set<'covered' | 'open'>());
  useUnmount(loadingHide);

  const request = useCallback(
    async <Data>(
      call: () => Promise<ApiResult<Data> | undefined>,
      { isQuiet = false, withoutOverlay = false }: Options = {},
    ) => {
      const kind = withoutOverlay ? 'open' : 'covered';
      if (running.current.has(kind)) return undefined;
      running.current.add(kind);
      setIsBusy(true);
      if (kind === 'covered') loadingShow();
      const reply = await call().catch(() => undefined);
      running.current.delete(kind);
      if (isGone.current) return undefined;
      if (kind === 'covered') loadingHide();
      setIsBusy(running.current.size > 0);
      if (isOk(reply)) return reply;
      if (!isQuiet) toastError(reasonOf(reply));
      return undefined;
    },
    [loadingShow, loadingHide, toastError, isGone],
  );

  return { request, isBusy };
}
