import { useSetAtom } from 'jotai';
import { useEffect } from 'react';
import { globalAtoms } from '@/services/atoms';
import { SystemNotices } from './notices/SystemNotices';

export type Params = undefined;

/** What the platform tells the user. */
export default function SystemNotice() {
  const setUnread = useSetAtom(globalAtoms.systemNoticeAtom);
  useEffect(() => setUnread(0), [setUnread]);
  return <SystemNotices />;
}
