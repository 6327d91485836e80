import { useMemoizedFn } from 'ahooks';
import { useEffect } from 'react';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { useSocket } from '@/hooks/useSocket';
import { apiCatalogue, isOk } from '@/services/api';
import type { CommunityToB } from '@/services/api/types';
import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';
import { eventBus } from '@/services/eventBus';
import { loadPending } from '@/services/pending';
import { useKickOut } from './useKickOut';

/** What decides how the business side looks and what it allows. */
const decisive = [
  'userIdentity',
  'officialCommunityFlag',
  'subMchid',
] as const satisfies (keyof CommunityToB)[];

/** Takes over what has changed in the user's role and in the community since it was chosen. */
async function refreshCommunity(communityId: number) {
  const reply = await apiCatalogue.getCommunitySwitchInfo({ communityId });
  const known = appStore.get(globalAtoms.CommunityToB);
  // An answer can come once another community is shown.
  if (!isOk(reply) || known?.communityId !== reply.data.communityId) return;
  if (decisive.some((field) => known[field] !== reply.data[field]))
    await appStore.set(globalAtoms.CommunityToB, reply.data);
}

/** Keeps the current community's counters and the user's role in it up to date, as long as its tabs are open. */
export function useCommunityWatch() {
  const { communityId } = useCurrentCommunity();
  const kickOut = useKickOut();
  const initSubscript = useMemoizedFn(() => void loadPending(communityId));
  const countAnew = useMemoizedFn(() => {
    initSubscript();
    eventBus.emit('RefreshActivityCount');
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: the tabs begin anew for another community.
  useEffect(() => {
    initSubscript();
    void refreshCommunity(communityId);
  }, []);
  // What happened before isn't told any more.
  useEffect(() => eventBus.on('socketOpen', countAnew), [countAnew]);
  useSocket<object>({
    type: ['TYPE_KICK_OUT_ADMIN'],
    onmessage: ({ msgData }) => {
      if (msgData) kickOut();
    },
  });
}
