/*
 * Loads three things side by side when `useLoadInFront` runs its callback: the community's record,
 * its official standing and the state of its application. None waits for another, so a failure in
 * one doesn't hold up the rest. The page draws from the two states kept here, and gets
 * `standingNow` and `updateInfo` to ask again by itself.
 */
import { useMemoizedFn } from 'ahooks';
import { useState } from 'react';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { useLoadInFront } from '@/hooks/useLoadInFront';
import { apiCatalogue, isOk } from '@/services/api';
import { type CommunitySwitchInfo, ErrorCode } from '@/shared/api/types';
import { useStanding } from '../../verify/useStanding';
import { useRefreshCommunity } from '../useRefreshCommunity';

/**
 * `showCommunity` is no part of the server's record: it is added here once the list of communities
 * has come, and is undefined until then.
 */
export type ManagedCommunity = Partial<CommunitySwitchInfo> & { showCommunity?: boolean };

/**
 * Compared with the server's description as a whole, so a single differing character would keep a
 * read application on show.
 */
const READ = '已读申请单，不再显示';

/** The current community, and how its official verification stands. What doesn't come leaves the page as it is. */
export function useManagedCommunity() {
  const { community, communityId } = useCurrentCommunity();
  const refreshCommunity = useRefreshCommunity();
  const [communityInfo, setCommunityInfo] = useState<ManagedCommunity>(community);
  const [application, setApplication] = useState<{ description?: string; state?: string }>({});
  const { renewStanding, standingNow } = useStanding();

  const updateInfo = useMemoizedFn(async () => {
    const record = await refreshCommunity();
    if (!record) return;
    // The fresh record replaces all but `showCommunity`, which is carried over so that it doesn't
    // fall back to undefined while the list is on its way.
    setCommunityInfo(({ showCommunity }) => ({ ...record, showCommunity }));
    // One page is enough, as the only question is whether there is more than one: a list of 1
    // gives false, of 2 gives true.
    const list = await apiCatalogue.getCommunitySwitchInfoList({ page: 1, size: 10 });
    if (isOk(list)) setCommunityInfo((known) => ({ ...known, showCommunity: list.data.length > 1 }));
  });
  const updateApplication = async () => {
    const reply = await apiCatalogue.clientQueryApplymentStatus({ communityId });
    // Having no application is an answer too and clears what was shown, whereas another failure
    // below leaves it standing.
    if (reply?.errorCode === ErrorCode.NO_APPLYMENT) return setApplication({});
    if (!isOk(reply)) return;
    const { applymentStateDesc, applymentState } = reply.data;
    // A read application loses its state along with its description, so nothing further is
    // concluded from it.
    const isRead = applymentStateDesc === READ;
    setApplication(isRead ? {} : { description: applymentStateDesc, state: applymentState });
  };

  useLoadInFront(() => {
    void updateInfo();
    renewStanding();
    void updateApplication();
  });
  return { communityInfo, application, standingNow, updateInfo };
}
