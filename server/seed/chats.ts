/*
 * Seeds conversations as messages that are stored and also queued as undelivered for one reader.
 * The local helper `talk` turns short lines into full messages, dates them backwards from the last
 * one and passes each to `store` before queueing it. Activities must be seeded first, as one
 * message shares an activity found by name.
 */
import { ChatType, MessageContentType, MessageStatus } from '../../src/shared/api/types';
import type { StoredMessage, Tables } from '../base/tables';
import { MINUTE_MS } from '../base/times';
import { store } from '../rules/chat';
import { activityNamed } from './activities';
import { Club, Who } from './names';
import { otherIds } from './people';

const { PICTURE, VIDEO, COMMUNITY, ACTIVITY, ARTICLE } = MessageContentType;
const FIRST_MESSAGE_ID = 5001;

/**
 * The last place overrides any default of the stored message, such as its type, status or shared
 * id.
 */
type Line = [writer: number, text: string, more?: Partial<StoredMessage>];

/** The sizes are those at which a phone shows them. */
const picture = (fileUrl: string) => ({
  messageContentType: PICTURE,
  media: [{ fileUrl, fileWidth: 111, fileHeight: 111, videoCoverUrl: '', type: 'png', fileStatus: 1 }],
});
const sunrise = {
  messageContentType: VIDEO,
  media: [
    {
      fileUrl: '/video/sunrise.mp4',
      fileWidth: 222,
      fileHeight: 296,
      videoCoverUrl: '/picture/sunrise/video.png',
      type: 'video',
      fileStatus: 1,
    },
  ],
};

/** A talk long enough to scroll through. */
const longTalk = Array.from({ length: 20 }, (_, i): Line[] => [
  [Who.CHEN, `第${i + 1}段路线踩完了，${i % 3 ? '路况不错' : '有一小段碎石'}`],
  [Who.SU, i % 4 ? '收到' : '需要带手套吗？'],
  [Who.CHEN, i % 2 ? '补给点有水' : '这段信号不好，提前下好地图'],
]).flat();

/** What waits for 林小满 and 苏晴, whose phones are new: they get it when they first connect. */
export function seedChats(tables: Tables) {
  // `roomKey` goes into the message, `roomId` into the reader's queue. Each line is queued for the
  // reader, including those the reader wrote, as in the long talk.
  const talk = (reader: number, roomKey: string, roomId: string, lastMinutesAgo: number, lines: Line[]) =>
    lines.forEach(([userId, messageContent, more], i) => {
      // Taken from the table's size, so it relies on `store` adding each message before the next
      // line is reached.
      const messageId = FIRST_MESSAGE_ID + tables.messages.size;
      // Lines are two minutes apart and end at lastMinutesAgo: three lines ending at 41 are 45, 43
      // and 41 minutes old. isCommunityMsg is 0 for a line with a communityId and 1 without.
      const message: StoredMessage = {
        uuid: `seed-${messageId}`,
        roomKey,
        isCommunityMsg: more?.communityId ? 0 : 1,
        communityId: null,
        messageStatus: MessageStatus.SENT,
        readStatus: 0,
        createTime: Date.now() - (lastMinutesAgo + (lines.length - 1 - i) * 2) * MINUTE_MS,
        userId,
        messageContent,
        messageContentType: MessageContentType.TEXT,
        messageId,
        media: [],
        receiverShow: 1,
        senderShown: 1,
        strangerMessage: 0,
        chatType: ChatType.SINGLE,
        ...more,
      };
      store(message, tables);
      tables.undelivered.insert({ userId: reader, roomId, messageId });
    });
  // In these one-to-one talks the room id names the other person, not the reader.
  const toLin = (userId: number, lastMinutesAgo: number, lines: Line[]) =>
    talk(Who.LIN, `users_${Who.LIN}_${userId}`, `room_0_0_${userId}_C`, lastMinutesAgo, lines);

  const reading = activityNamed(tables, '共读');
  toLin(Who.SU, 41, [
    [Who.SU, '[活动]共读《我的阿勒泰》', { messageContentType: ACTIVITY, shareId: reading.activityId }],
    [Who.SU, '周末这场一起去呀，我带上次说的那本'],
    [Who.SU, '结束以后一起吃饭？😋'],
  ]);
  talk(Who.LIN, `community_${Club.HIKE}_${Who.LIN}`, `room_0_${Club.HIKE}_${Who.LIN}_B`, 130, [
    [Who.ZHOU, '明早四点半北大门集合，记得带头灯', { communityId: Club.HIKE }],
  ]);
  toLin(Who.ZHOU, 300, [
    [Who.ZHOU, '', picture('/picture/sunrise/top.png')],
    [Who.ZHOU, '', sunrise],
    [Who.ZHOU, '上周山顶的日出，视频比照片还好看'],
  ]);
  const friend = otherIds[0] ?? 0;
  toLin(friend, 1500, [
    [friend, '[活动]桌游不眠夜', { messageContentType: COMMUNITY, shareId: Club.GAME }],
    [friend, '[活动推文]第一次徒步要带什么？领队的清单', { messageContentType: ARTICLE, shareId: 1 }],
    [friend, '发错了', { messageStatus: MessageStatus.RECALLED }],
  ]);
  toLin(Who.HE, 2000, [[Who.HE, '你好，在夜跑活动里见过你', { strangerMessage: 1 }]]);
  // 20 rounds of three lines make 60 messages, from 178 to 60 minutes ago.
  talk(Who.SU, `users_${Who.CHEN}_${Who.SU}`, `room_0_0_${Who.CHEN}_C`, 60, longTalk);
}
