import { useEffect } from 'react';
import { useAppEvent } from '@/hooks/useAppEvent';
import { updateNoticeListsOrder } from '@/listeners/order';
import { apiCatalogue, isOk } from '@/services/api';
import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';
import { noticeStorgaeService } from '@/services/storage/noticeStorgaeService';

async function loadNotices() {
  const reply = await apiCatalogue.queryAllTypeNotify();
  if (!isOk(reply)) return;
  const { SYSTEM_NOTIFY: counts, ACTIVITY_NOTIFY, COMMUNITY_NOTIFY, ASK_ALL } = reply.data;
  appStore.set(globalAtoms.commentNoticeAtom, counts.comMessageNum);
  appStore.set(globalAtoms.likeNoticeAtom, counts.likeMessageNum);
  appStore.set(globalAtoms.systemNoticeAtom, counts.sysMessageNum);
  appStore.set(globalAtoms.friendNoticeAtom, counts.friendNum);

  const fresh = [
    ...(ACTIVITY_NOTIFY?.activityInfoMsgList ?? []),
    ...(COMMUNITY_NOTIFY?.communityInfoList ?? []),
    ...(ASK_ALL?.questionInfoList ?? []),
  ];
  // Read now: notices can have arrived while the reply was on its way.
  const stored = noticeStorgaeService.getNoticeLists;
  const merged = updateNoticeListsOrder(stored, fresh, 'messageId', false);
  appStore.set(
    globalAtoms.notifyLists,
    merged.sort((a, b) => b.createTime - a.createTime),
  );
}

/** Fills the unread counters. From then on the socket keeps them; what it missed while it was down is told by nobody else. */
function useNoticeCounters() {
  useEffect(() => void loadNotices(), []);
  useAppEvent('scoketReconnection', loadNotices);
}

export { useNoticeCounters as initBadge };
