import { useMemoizedFn } from 'ahooks';
import { useRef } from 'react';
import { useRequest } from '@/components/overlays/useRequest';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { apiCatalogue, isOk } from '@/services/api';
import type { ReplyOf } from '@/shared/api/types';

/** What the server says of applying for the official verification. */
export type Standing = ReplyOf<'canApply'>;

/**
 * Whether the current community may apply for the official verification. Nothing shows it, but some taps depend on it:
 * `renewStanding` asks ahead of them, and `standingNow` at the tap where no answer has come yet.
 */
export function useStanding() {
  const { communityId } = useCurrentCommunity();
  const { request } = useRequest();
  const known = useRef<Standing>(undefined);

  const ask = async () => {
    const reply = await apiCatalogue.canApply({ communityId });
    if (isOk(reply)) known.current = reply.data;
    return reply;
  };
  return {
    renewStanding: useMemoizedFn(() => void ask()),
    /** Resolves with nothing where it can't be found out; the user has read why. */
    standingNow: useMemoizedFn(async () => known.current ?? (await request(ask))?.data),
  };
}
