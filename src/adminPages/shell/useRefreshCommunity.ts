import { useMemoizedFn } from 'ahooks';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { apiCatalogue, isOk } from '@/services/api';
import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';
import { type CommunityToB, ErrorCode } from '@/shared/api/types';
import { useKickOut } from './useKickOut';

/** What decides how the business side looks and what it allows. */
const decisive = [
  'userIdentity',
  'officialCommunityFlag',
  'subMchid',
] as const satisfies (keyof CommunityToB)[];

/** Asks for the current community, and has every page take over what has changed in its rights or the user's role. */
export function useRefreshCommunity() {
  const { communityId } = useCurrentCommunity();
  const kickOut = useKickOut();
  return useMemoizedFn(async () => {
    const reply = await apiCatalogue.getCommunitySwitchInfo({ communityId });
    const known = appStore.get(globalAtoms.CommunityToB);
    // An answer can come once another community is shown.
    if (known?.communityId !== communityId) return undefined;
    if (reply?.errorCode === ErrorCode.RIGHTS_LOST) kickOut();
    if (!isOk(reply)) return undefined;
    if (decisive.some((field) => known[field] !== reply.data[field]))
      await appStore.set(globalAtoms.CommunityToB, reply.data);
    return reply.data;
  });
}
