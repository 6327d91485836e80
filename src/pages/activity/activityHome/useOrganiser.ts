import { useMemoizedFn } from 'ahooks';
import { useRef, useState } from 'react';
import type { CommunityJoinSheetHandle } from '@/components/overlays/CommunityJoinSheet';
import { useFollow } from '@/components/overlays/useFollow';
import { useAppEvent } from '@/hooks/useAppEvent';
import { useChat } from '@/hooks/useChat';
import { storageService } from '@/services/storage/storageService';
import type { ActivityCommunityInfo } from '@/shared/api/types';

/** The community that holds the activity: following it, and writing to it. */
export function useOrganiser() {
  const { jumpToChatCToB } = useChat();
  const [communityInfo, setCommunityInfo] = useState<Partial<ActivityCommunityInfo>>({});
  const communityJoinRef = useRef<CommunityJoinSheetHandle>(null);

  const { follow } = useFollow(communityInfo, (question, joinTips) =>
    communityJoinRef.current?.open(question, joinTips),
  );
  const subscribeCommunnity = useMemoizedFn(follow);
  // By the button, by an answer to the community's question, or on the community's own page.
  useAppEvent('follow', ({ communityId, membershipStatusId }) =>
    setCommunityInfo((known) =>
      known.communityId === communityId ? { ...known, communityMembershipStatus: membershipStatusId } : known,
    ),
  );

  const chatWithCommunity = useMemoizedFn(() => {
    const { communityId, communityName = '', communityProfilePictureUrl = '' } = communityInfo;
    if (communityId === undefined) return;
    jumpToChatCToB(storageService.userInfo, {
      communityId,
      communityName,
      communityProfilePictureUrl,
      officalCommunityFlag: false,
    });
  });

  return { communityInfo, setCommunityInfo, communityJoinRef, subscribeCommunnity, chatWithCommunity };
}
