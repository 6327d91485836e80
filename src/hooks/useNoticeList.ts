import { useAtom } from 'jotai';
import type { NoticeListItem } from '@/services/api/types';
import { globalAtoms } from '@/services/atoms';

/** The notices of activities, communities and questions, as the message tab lists them. */
export function useNoticeList() {
  const [notifyLists, setNotifyLists] = useAtom(globalAtoms.notifyLists);
  const includes = (messageId: NoticeListItem['messageId']) =>
    notifyLists.some((entry) => entry.messageId === messageId);

  const deleteNotifyList = (messageId: NoticeListItem['messageId']) => {
    if (includes(messageId)) setNotifyLists(notifyLists.filter((entry) => entry.messageId !== messageId));
  };

  /** Marks an entry as read. */
  const onClickNotice = (messageId: NoticeListItem['messageId']) => {
    if (!includes(messageId)) return;
    setNotifyLists(
      notifyLists.map((entry) => (entry.messageId === messageId ? { ...entry, messageNum: 0 } : entry)),
    );
  };

  return { notifyLists, deleteNotifyList, onClickNotice };
}
