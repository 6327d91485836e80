import { useUnmount, useUnmountedRef } from 'ahooks';
import { useCallback, useRef, useState } from 'react';
import { useToast } from '@/fe-design/toast/useToast';
import { isOk, reasonOf } from '@/services/api';
import type { ApiResult } from '@/shared/api/types';
import { useLoading } from './useLoading';

interface Options {
  /** No word about a refusal or a missing reply: the page says it in its own way, or not at all. */
  isQuiet?: boolean;
  /** How to say it: `toast` for a plain one; unless told otherwise, with the sign of an error. */
  say?: (reason: string) => void;
  /** The page stays free to use meanwhile, and to send something else behind the overlay. */
  withoutOverlay?: boolean;
  /** Hears of a success also once the page is gone: for what other pages show of it. */
  onSuccess?: () => void;
  /** Without the overlay: which row it is about, where requests for several rows may run at once. */
  row?: number | string;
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
  const { toastError, toastHide } = useToast();
  const isGone = useUnmountedRef();
  const [isBusy, setIsBusy] = useState(false);
  /** At most one request with the overlay, and one without it for each row. */
  const running = useRef(new Set<unknown>());
  /** The last request failed, and the user was told. */
  const hasComplained = useRef(false);
  useUnmount(loadingHide);

  const request = useCallback(
    async <Data>(
      call: () => Promise<ApiResult<Data> | undefined>,
      { isQuiet = false, say = toastError, withoutOverlay = false, onSuccess, row }: Options = {},
    ) => {
      const place = withoutOverlay ? row : 'overlay';
      if (running.current.has(place)) return undefined;
      running.current.add(place);
      setIsBusy(true);
      // What a page still sends as it goes must not leave an overlay behind that nobody takes down.
      if (!withoutOverlay && !isGone.current) loadingShow();
      const reply = await call().catch(() => undefined);
      running.current.delete(place);
      if (isOk(reply)) onSuccess?.();
      if (isGone.current) return undefined;
      if (!withoutOverlay) loadingHide();
      setIsBusy(running.current.size > 0);
      if (isOk(reply)) {
        // Whoever tries again at once must not read that it failed once it succeeded.
        if (hasComplained.current) toastHide();
        hasComplained.current = false;
        return reply;
      }
      if (!isQuiet) say(reasonOf(reply));
      hasComplained.current = !isQuiet;
      return undefined;
    },
    [loadingShow, loadingHide, toastError, toastHide, isGone],
  );

  return { request, isBusy };
}
