import { useMemoizedFn } from 'ahooks';
import { useEffect } from 'react';
import { useRequest } from '@/components/overlays/useRequest';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { eventBus } from '@/services/eventBus';
import { loadPending } from '@/services/pending';
import type { ApiResult } from '@/shared/api/types';

declare module '@/services/eventBus' {
  interface AppEvents {
    /** An application for a refund, or the answer to a deposit's task, has been decided. */
    updateRefundList: undefined;
    updateMissionList: undefined;
    /** A decision didn't count, mostly since a colleague was quicker: every list of applications is older than that. */
    applicationsOutdated: undefined;
  }
}

type Decision = 'updateRefundList' | 'updateMissionList';
const none: readonly Decision[] = [];

/** Loads a list of applications anew after such decisions, and once it has turned out to be outdated. */
export function useRenewal(renew: () => unknown, decisions = none) {
  useEffect(() => {
    const ends = [...decisions, 'applicationsOutdated' as const].map((name) =>
      eventBus.on(name, () => void renew()),
    );
    return () => {
      for (const end of ends) end();
    };
  }, [decisions, renew]);
}

/**
 * Sends a decision, and resolves with whether it counts. Two people may decide at once: whoever comes second is told so,
 * and their lists and counters load again.
 */
export function useDecision() {
  const { request } = useRequest();
  const { communityId } = useCurrentCommunity();
  return useMemoizedFn(async (call: () => Promise<ApiResult | undefined>) => {
    if (await request(call)) return true;
    void loadPending(communityId);
    eventBus.emit('applicationsOutdated');
    return false;
  });
}
