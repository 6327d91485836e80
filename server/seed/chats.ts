import type { Notice, StoredMessage, Tables } from '../tables';
import { HOUR_MS, MINUTE_MS } from '../times';
import { Club } from './communities';
import { otherIds, Who } from './people';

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
      userId,
      messageContent,
      messageContentType: 0,
      messageId,
      media: [],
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

  const tell = (
    userId: number,
    hoursAgo: number,
    news: Pick<Notice, 'kind' | 'messageTitle' | 'messageContent'> & Partial<Notice>,
  ) =>
    tables.notices.push({
      messageId: ++messageId,
      userId,
      createTime: Date.now() - hoursAgo * HOUR_MS,
      isRead: false,
      ...news,
    });
  tell(Who.LIN, 300, {
    kind: 'system',
    messageTitle: '欢迎来到芬洛',
    messageContent: '从附近的一场小活动开始，认识有趣的人。',
    isRead: true,
  });
  tell(Who.LIN, 50, {
    kind: 'community',
    roomId: Club.READ,
    messageTitle: '关注申请已通过',
    messageContent: '您已成功关注周末读书会',
  });
  tell(Who.LIN, 30, {
    kind: 'activity',
    roomId: 1001,
    messageTitle: '活动公告',
    messageContent: '请自备头灯，山上风大，记得带一件外套。',
    isRead: true,
  });
  tell(Who.LIN, 8, {
    kind: 'ask',
    messageTitle: '您的问题有了新回答',
    messageContent: '山顶风大，带件外套就好',
    actorId: Who.ZHOU,
  });
  tell(Who.LIN, 1.5, {
    kind: 'system',
    messageTitle: '账号安全提醒',
    messageContent: '绑定微信后，换手机也能快速登录。可在“设置”中的“账号与安全”里完成绑定。',
  });
  tell(Who.LIN, 1.25, {
    kind: 'activity',
    roomId: 1001,
    messageTitle: '活动公告',
    messageContent: '集合时间提前十分钟',
  });

  for (const userId of [Who.ZHOU, Who.CHEN]) {
    const communityId = Club.HIKE;
    tell(userId, 200, {
      kind: 'staffSystem',
      communityId,
      messageTitle: '官V认证已通过',
      messageContent: '山野徒步社现在可以发布收费活动。',
      isRead: true,
    });
    [...otherIds.slice(20, 23), Who.SU].forEach((actorId, i) => {
      tell(userId, 60 - i * 14, {
        kind: 'newFan',
        communityId,
        actorId,
        messageTitle: '您有新的粉丝',
        messageContent: '关注了您的圈子',
      });
    });
  }
}
