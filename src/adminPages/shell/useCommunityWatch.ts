import { useMemoizedFn } from 'ahooks';
import { useEffect } from 'react';
import { useAppEvent } from '@/hooks/useAppEvent';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { useSocket } from '@/hooks/useSocket';
import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';
import { loadPending } from '@/services/pending';
import { AdviceType, ApplicationType } from '@/shared/api/types/notices';
import { useKickOut } from './useKickOut';
import { useRefreshCommunity } from './useRefreshCommunity';

const systemNotices: number[] = [AdviceType.STAFF, AdviceType.STAFF_OTHER];

/** Keeps the current community's counters and the user's role in it up to date, as long as its tabs are open. */
export function useCommunityWatch() {
  const { communityId } = useCurrentCommunity();
  const kickOut = useKickOut();
  const refreshCommunity = useRefreshCommunity();
  const initSubscript = useMemoizedFn(() => {
    void loadPending(communityId);
    void refreshCommunity();
  });

  useEffect(initSubscript, [initSubscript]);
  // What happened before isn't told any more.
  useAppEvent('socketOpen', initSubscript);
  useAppEvent('changedByOthers', initSubscript);
  // A notice can tell that the community may take money now.
  useSocket<{ messageType: number }>({
    type: ['TYPE_ADVICE'],
    onmessage: ({ msgData }) => {
      if (msgData && systemNotices.includes(msgData.messageType)) void refreshCommunity();
    },
  });
  // Whoever has to ask before following is let in by the staff now, whatever the rule was when the tabs began.
  useSocket<{ applicationType: number }>({
    type: ['APPLY_TYPE'],
    onmessage: ({ msgData }) => {
      if (msgData?.applicationType === ApplicationType.FOLLOW)
        appStore.set(globalAtoms.communityType_B, true);
    },
  });
  useSocket<object>({
    type: ['TYPE_KICK_OUT_ADMIN'],
    onmessage: ({ msgData }) => {
      if (msgData) kickOut();
    },
  });
}
