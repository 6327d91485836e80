import type { NoticeListItem } from '../../src/services/api/types';
import type { Handlers } from '../caller';
import { tables } from '../store';

/** The rooms of one kind that hold unread notices, each with its newest text and its count. */
function unreadRooms(userId: number, messageType: NoticeListItem['messageType']): NoticeListItem[] {
  const rooms = new Map<string | number, NoticeListItem>();
  for (const { userId: ownerId, isRead, ...notice } of tables.notices) {
    if (ownerId !== userId || isRead || notice.messageType !== messageType) continue;
    const known = rooms.get(notice.messageId);
    const newest = known && known.createTime > notice.createTime ? known : notice;
    rooms.set(notice.messageId, { ...newest, messageNum: (known?.messageNum ?? 0) + 1 });
  }
  return [...rooms.values()].sort((a, b) => b.createTime - a.createTime);
}

export const notices: Handlers<'queryAllTypeNotify' | 'delNotify'> = {
  queryAllTypeNotify({ user: { userId } }) {
    const unread = (kind: string) =>
      tables.countedNotices.filter((row) => row.userId === userId && row.kind === kind && !row.isRead).length;
    return {
      SYSTEM_NOTIFY: {
        comMessageNum: unread('comment'),
        likeMessageNum: unread('like'),
        sysMessageNum: unread('system'),
        friendNum: tables.friendApplies.filter((row) => row.toId === userId && row.applyStatus === 0).length,
      },
      ACTIVITY_NOTIFY: { activityInfoMsgList: unreadRooms(userId, 'ACTIVITY') },
      COMMUNITY_NOTIFY: { communityInfoList: unreadRooms(userId, 'COMMUNITY') },
      ASK_ALL: { questionInfoList: unreadRooms(userId, 'ASK') },
    };
  },
  delNotify({ user }, { msgId }) {
    tables.notices = tables.notices.filter(
      (row) => row.userId !== user.userId || String(row.messageId) !== String(msgId),
    );
  },
};
