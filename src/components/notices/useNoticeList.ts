import { useAtomValue } from 'jotai';
import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';
import type { NoticeListItem } from '@/shared/api/types';

type NoticeId = NoticeListItem['messageId'];

/** Writes the list only when it holds the notice. A number counts as its decimal text. */
function change(messageId: NoticeId, next: (entry: NoticeListItem) => NoticeListItem[]) {
  const list = appStore.get(globalAtoms.notifyLists);
  const isMeant = (entry: NoticeListItem) => String(entry.messageId) === String(messageId);
  if (!list.some(isMeant)) return;
  appStore.set(
    globalAtoms.notifyLists,
    list.flatMap((entry) => (isMeant(entry) ? next(entry) : entry)),
  );
}

const actions = {
  deleteNotifyList: (messageId: NoticeId) => change(messageId, () => []),
  /** Marks an entry as read. */
  onClickNotice: (messageId: NoticeId) => change(messageId, (entry) => [{ ...entry, messageNum: 0 }]),
};

/** The notices of activities, communities and questions, as the message tab lists them. */
export const useNoticeList = () => ({ notifyLists: useAtomValue(globalAtoms.notifyLists), ...actions });
