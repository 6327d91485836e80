import { useMemoizedFn } from 'ahooks';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { apiCatalogue, isOk } from '@/services/api';
import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';
import { type CommunityToB, ErrorCode } from '@/shared/api/types';
import { useKickOut } from './useKickOut';

/** What decides how the business side looks, what it allows and in whose name it speaks. */
const decisive = [
  'userIdentity',
  'officialCommunityFlag',
  'subMchid',
  'communityName',
  'communityProfilePictureUrl',
] as const satisfies (keyof CommunityToB)[];

/** Asks for the current community, and has every page take over what has changed in it or in the user's role. */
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
