import { useMemoizedFn } from 'ahooks';
import { useEffect } from 'react';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { useSocket } from '@/hooks/useSocket';
import { eventBus } from '@/services/eventBus';
import { loadPending } from '@/services/pending';
import { refreshCommunity } from './refreshCommunity';
import { useKickOut } from './useKickOut';

/** By the `messageType` of their frames. */
const systemNotices = [8, 12];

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
  // A notice can tell that the community may take money now.
  useSocket<{ messageType: number }>({
    type: ['TYPE_ADVICE'],
    onmessage: ({ msgData }) => {
      if (msgData && systemNotices.includes(msgData.messageType)) void refreshCommunity(communityId);
    },
  });
  useSocket<object>({
    type: ['TYPE_KICK_OUT_ADMIN'],
    onmessage: ({ msgData }) => {
      if (msgData) kickOut();
    },
  });
}
