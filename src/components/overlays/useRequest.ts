import { useCallback, useEffect, useRef, useState } from 'react';
import { useToast } from '@/fe-design/toast/useToast';
import { isOk, reasonOf } from '@/services/api';
import type { ApiResult } from '@/services/api/types';
import { useLoading } from './useLoading';

interface Options {
  /** No word about a refusal or a missing reply: the page says it in its own way, or not at all. */
  isQuiet?: boolean;
  /** The page stays free to use meanwhile. */
  withoutOverlay?: boolean;
}

/**
 * Sends what a tap asks for: behind the loading overlay, once however often the user taps, with a toast when it didn't
 * succeed. Resolves with the reply of a success, and with nothing otherwise.
 *
 * ```
 * const reply = await request(() => apiCatalogue.applyRefund(body));
 * if (!reply) return;
 * ```
 */
export function useRequest() {
  const { loadingShow, loadingHide } = useLoading();
  const { toastError } = useToast();
  const [isBusy, setIsBusy] = useState(false);
  const isRunning = useRef(false);
  const isClosed = useRef(false);
  useEffect(() => {
    isClosed.current = false;
    return () => {
      isClosed.current = true;
    };
  }, []);

  const request = useCallback(
    async <Data>(
      call: () => Promise<ApiResult<Data> | undefined>,
      { isQuiet = false, withoutOverlay = false }: Options = {},
    ) => {
      if (isRunning.current) return undefined;
      isRunning.current = true;
      setIsBusy(true);
      if (!withoutOverlay) loadingShow();
      const reply = await call().catch(() => undefined);
      if (!withoutOverlay) loadingHide();
      isRunning.current = false;
      if (!isClosed.current) setIsBusy(false);
      if (isOk(reply)) return reply;
      if (!isQuiet && !isClosed.current) toastError(reasonOf(reply));
      return undefined;
    },
    [loadingShow, loadingHide, toastError],
  );

  return { request, isBusy };
}
