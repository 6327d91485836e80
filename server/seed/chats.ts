import type { StoredMessage, Tables } from '../tables';
import { Club } from './communities';
import { Who } from './people';

const MINUTE_MS = 60_000;

/** Chats and notices that wait for 林小满. */
export function seedChats(tables: Tables) {
  let messageId = 5000;
  const say = (
    roomKey: string,
    userId: number,
    minutesAgo: number,
    messageContent: string,
    communityId?: number,
  ) => {
    const message: StoredMessage = {
      uuid: `seed-${++messageId}`,
      roomKey,
      isCommunityMsg: communityId === undefined ? 1 : 0,
      communityId: communityId ?? null,
      messageStatus: 1,
      readStatus: 0,
      createTime: Date.now() - minutesAgo * MINUTE_MS,
      createTimeStr: '',
      userId,
      messageContent,
      messageContentType: 0,
      messageId,
      media: [],
      share: null,
      receiverShow: 1,
      senderShown: 1,
      strangerMessage: 0,
      chatType: 0,
    };
    tables.messages.push(message);
    return messageId;
  };
  const waits = (roomId: string, ...ids: number[]) =>
    tables.undelivered.push(...ids.map((id) => ({ userId: Who.LIN, roomId, messageId: id })));

  const friends = `users_${Who.LIN}_${Who.SU}`;
  say(friends, Who.LIN, 190, '周末的读书会你去吗？');
  waits(
    `room_0_0_${Who.SU}_C`,
    say(friends, Who.SU, 42, '去呀，我带上次说的那本'),
    say(friends, Who.SU, 41, '结束以后一起吃饭？😋'),
  );
  waits(
    `room_0_${Club.HIKE}_${Who.LIN}_B`,
    say(`community_${Club.HIKE}_${Who.LIN}`, Who.ZHOU, 130, '明早四点半北大门集合，记得带头灯', Club.HIKE),
  );

  for (const kind of ['system', 'comment', 'comment', 'like'] as const)
    tables.countedNotices.push({
      userId: Who.LIN,
      kind,
      isRead: false,
      createTime: Date.now() - 90 * MINUTE_MS,
    });
  const notice = { userId: Who.LIN, isRead: false };
  tables.notices.push(
    {
      ...notice,
      messageId: 'activity_1001',
      messageType: 'ACTIVITY',
      roomId: 1001,
      roomName: '梧桐山日出徒步',
      messageTitle: '活动公告',
      messageContent: '集合时间提前十分钟',
      createTime: Date.now() - 75 * MINUTE_MS,
    },
    {
      ...notice,
      messageId: `community_${Club.READ}`,
      messageType: 'COMMUNITY',
      roomId: Club.READ,
      roomName: '周末读书会',
      messageTitle: '欢迎加入',
      messageContent: '您已成功关注周末读书会',
      createTime: Date.now() - 3000 * MINUTE_MS,
    },
    {
      ...notice,
      messageId: 'ask',
      messageType: 'ASK',
      roomName: '问大家',
      messageTitle: '您的问题有了新回答',
      messageContent: '山顶风大，带件外套就好',
      createTime: Date.now() - 500 * MINUTE_MS,
    },
  );
}
