import { useAllSeen } from '@/hooks/useAllSeen';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { SystemNotices } from '@/pages/chat/notices/SystemNotices';
import { globalAtoms } from '@/services/atoms';

export type Params = undefined;

/** What the platform tells the community's staff. */
export default function SystemNotification() {
  const { communityId } = useCurrentCommunity();
  useAllSeen(globalAtoms.systemAtom_B);
  return <SystemNotices communityId={communityId} />;
}
