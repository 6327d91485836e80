import { useAtomValue } from 'jotai';
import { globalAtoms } from '@/services/atoms';

/** How much the user has not read yet: notices, and those together with chats. */
function useUnreadSums() {
  const counters =
    useAtomValue(globalAtoms.commentNoticeAtom) +
    useAtomValue(globalAtoms.likeNoticeAtom) +
    useAtomValue(globalAtoms.friendNoticeAtom) +
    useAtomValue(globalAtoms.systemNoticeAtom);
  const notices = useAtomValue(globalAtoms.notifyLists);
  const chats = useAtomValue(globalAtoms.chatRoomLists);

  const notify = notices.reduce((sum, { messageNum }) => sum + messageNum, counters);
  const unreadChats = chats
    .filter(({ message }) => (message?.createTime ?? 0) > 0)
    .reduce((sum, { readNum }) => sum + readNum, 0);
  return { notify, allNotify: notify + unreadChats };
}

export { useUnreadSums as subscribe };
