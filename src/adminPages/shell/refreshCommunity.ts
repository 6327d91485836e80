import { apiCatalogue, isOk } from '@/services/api';
import type { CommunityToB } from '@/services/api/types';
import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';

/** What decides how the business side looks and what it allows. */
const decisive = [
  'userIdentity',
  'officialCommunityFlag',
  'subMchid',
] as const satisfies (keyof CommunityToB)[];

/** Asks for a community, and has every page take over what has changed in its rights or the user's role. */
export async function refreshCommunity(communityId: number) {
  const reply = await apiCatalogue.getCommunitySwitchInfo({ communityId });
  const known = appStore.get(globalAtoms.CommunityToB);
  // An answer can come once another community is shown.
  const isShown = isOk(reply) && known?.communityId === reply.data.communityId;
  if (isShown && decisive.some((field) => known[field] !== reply.data[field]))
    await appStore.set(globalAtoms.CommunityToB, reply.data);
  return reply;
}
