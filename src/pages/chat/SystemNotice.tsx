/*
 * Draws the system notices and, on the way, hands the atom of their notice state to `useAllSeen`.
 */
import { useAllSeen } from '@/hooks/useAllSeen';
import { globalAtoms } from '@/services/atoms';
import { SystemNotices } from './notices/SystemNotices';

export type Params = undefined;

/** What the platform tells the user. */
export default function SystemNotice() {
  useAllSeen(globalAtoms.systemNoticeAtom);
  return <SystemNotices />;
}
