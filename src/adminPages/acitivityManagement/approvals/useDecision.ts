import { useMemoizedFn } from 'ahooks';
import { useLayoutEffect, useRef } from 'react';
import { useRequest } from '@/components/overlays/useRequest';
import { useToast } from '@/fe-design/toast/useToast';
import { useAppEvent } from '@/hooks/useAppEvent';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { isOk } from '@/services/api';
import { eventBus } from '@/services/eventBus';
import { loadPending, lowerPending } from '@/services/pending';
import { type ApiResult, ErrorCode } from '@/shared/api/types';

declare module '@/services/eventBus' {
  interface AppEvents {
    /** An application for a refund, or the answer to a deposit's task, has been decided. */
    updateRefundList: undefined;
    updateMissionList: undefined;
    /** A decision didn't count, mostly since a colleague was quicker: every list of applications is older than that. */
    applicationsOutdated: undefined;
  }
}

const events = { refund: 'updateRefundList', task: 'updateMissionList' } as const;
type Decided = keyof typeof events;

/** The lists of applications that load again just now. */
const renewals = new Set<Promise<unknown>>();
/** After this time somebody has seen that another card stands where they have just decided. */
const NOTICED_MS = 1000;
let renewedAt = 0;

/** Whether what stands on the screen has stood there long enough to be meant by a tap. */
export const isNoticed = () => Date.now() - renewedAt > NOTICED_MS;

/** A colleague's decision takes a card away, too: another one stands where it was. A list that begins anew is empty at first. */
export function useMoves(ids: number[]) {
  const known = useRef(ids);
  useLayoutEffect(() => {
    if (ids.length > 0 && known.current.some((id) => !ids.includes(id))) renewedAt = Date.now();
    known.current = ids;
  });
}

/** Loads a list of applications anew once one of such a kind is decided, or the list has turned out to be outdated. */
export function useRenewal(renew: () => Promise<unknown>, ...kinds: Decided[]) {
  const follow = () => {
    const renewal = renew().finally(() => renewals.delete(renewal));
    renewals.add(renewal);
  };
  useAppEvent(events.refund, () => kinds.includes('refund') && follow());
  useAppEvent(events.task, () => kinds.includes('task') && follow());
  useAppEvent('applicationsOutdated', follow);
}

/**
 * Sends a decision, and resolves with whether it counts. Two people may decide at once: whoever comes second is told so,
 * and their lists and counters load again. The overlay stays until the lists are as they are now: a second tap must not
 * decide about whoever has moved up. `leave` takes a page away that has nothing left to decide.
 */
export function useDecision(kind?: Decided, leave?: () => void) {
  const { request } = useRequest();
  const { toastError } = useToast();
  const { communityId } = useCurrentCommunity();
  return useMemoizedFn(async (call: () => Promise<ApiResult | undefined>) => {
    let isLate = false;
    const say = (reason: string) => {
      toastError(reason);
      if (isLate) leave?.();
    };
    const send = async () => {
      const reply = await call().catch(() => undefined);
      isLate = reply?.errorCode === ErrorCode.DECIDED_BEFORE;
      if (!isOk(reply)) {
        void loadPending(communityId);
        eventBus.emit('applicationsOutdated');
      } else if (kind) {
        lowerPending(kind);
        eventBus.emit(events[kind]);
      }
      await Promise.all(renewals);
      renewedAt = Date.now();
      return reply;
    };
    return !!(await request(send, { say }));
  });
}
