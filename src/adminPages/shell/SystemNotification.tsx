import { useSetAtom } from 'jotai';
import { useEffect } from 'react';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { SystemNotices } from '@/pages/chat/notices/SystemNotices';
import { globalAtoms } from '@/services/atoms';

export type Params = undefined;

/** What the platform tells the community's staff. */
export default function SystemNotification() {
  const { communityId } = useCurrentCommunity();
  const setUnread = useSetAtom(globalAtoms.systemAtom_B);
  useEffect(() => setUnread(0), [setUnread]);
  return <SystemNotices communityId={communityId} />;
}
