import { DiscussionLine } from '../../src/shared/api/types';
import { scenesAbout } from '../art';
import type { Tables } from '../base/tables';
import { DAY_MS, HOUR_MS, MINUTE_MS } from '../base/times';
import { activityNamed } from './activities';
import { Who } from './names';
import { otherIds } from './people';
import { random } from './random';

const { ZHOU, CHEN, SU, LIN } = Who;

const lines = [
  '第一次参加，有一起的吗？',
  '我从福田出发，可以拼车，还有两个位置',
  '山顶风大不大？',
  '上次去过，日出真的值得早起',
  '登山杖需要自己带吗',
  '请问有没有女生一起',
  '集合点附近有早餐店吗',
  '我带了咖啡，分给大家喝 ☕️',
  '新手能走完吗？有点担心',
  '慢慢走就好，领队会等的',
];

const reviewTexts = [
  '领队很负责，一路都在照顾走得慢的人。',
  '氛围特别好，认识了三个新朋友，已经约好下次一起。',
  '时间安排有点紧，其他都很好。',
  '第一次参加这样的活动，比想象中轻松。',
  '场地很棒，就是停车不太方便。',
  '值回票价！',
];

/** What people ask, answer, say and rate around the activities. */
export function seedTalk(tables: Tables) {
  const pick = random('talk');
  const someone = () => otherIds[Math.floor(pick() * 30)] as number;
  let id = 70_001;

  const discuss = (name: string, count: number) => {
    const { activityId } = activityNamed(tables, name);
    for (let i = 0; i < count; i++)
      tables.leaveMessages.insert({
        messageId: id++,
        activityId,
        userId: i % 7 === 3 ? ZHOU : someone(),
        messageContent: lines[i % lines.length] as string,
        messageType: DiscussionLine.MESSAGE,
        createTime: Date.now() - (count - i) * 37 * MINUTE_MS,
      });
  };
  discuss('梧桐山日出徒步', 90);
  discuss('共读《我的阿勒泰》', 5);

  const ask = (
    name: string,
    userId: number,
    questionContent: string,
    ...answers: [number, string, number][]
  ) => {
    const { activityId } = activityNamed(tables, name);
    const questionId = id++;
    const createTime = Date.now() - 9 * HOUR_MS;
    tables.questions.insert({ questionId, activityId, userId, questionContent, createTime });
    for (const [answererId, answerContent, answerType] of answers)
      tables.answers.insert({ answerId: id++, questionId, userId: answererId, answerContent, answerType });
  };
  ask('梧桐山日出徒步', someone(), '下雨还去吗？');
  ask(
    '梧桐山日出徒步',
    SU,
    '全程大概多少公里？',
    [CHEN, '来回十一公里，爬升七百米', 2],
    [someone(), '体感比数字轻松', 1],
  );
  ask('梧桐山日出徒步', LIN, '山顶冷不冷，要带厚衣服吗？', [ZHOU, '山顶风大，带件外套就好', 2]);
  ask('梧桐山日出徒步', someone(), '可以带狗吗？', [ZHOU, '风景区不让带宠物，抱歉', 2]);

  const announce = (name: string, daysAgo: number, activityBulletinContent: string) =>
    tables.bulletins.insert({
      rowId: id++,
      activityId: activityNamed(tables, name).activityId,
      activityBulletinContent,
      createTime: Date.now() - daysAgo * DAY_MS,
    });
  announce('梧桐山日出徒步', 3, '请自备头灯，山上风大，记得带一件外套。');
  announce('梧桐山日出徒步', 1.2, '已经建好拼车名单，在讨论里回复出发地点即可。');
  announce('梧桐山日出徒步', 0.05, '集合时间提前十分钟');

  for (const name of ['梧桐山日出徒步', '共读《我的阿勒泰》', '上周的莲花山散步'])
    for (const userId of otherIds.slice(0, 24))
      tables.viewers.insert({
        activityId: activityNamed(tables, name).activityId,
        userId,
        lastAt: Date.now() - Math.floor(pick() * 5 * DAY_MS),
      });

  // Two of 林小满's are still to be written.
  for (const name of ['上周的莲花山散步', '七娘山海岸线穿越', '百公里接力热身']) {
    const activity = activityNamed(tables, name);
    const communityId = tables.activityGroups.find({ groupId: activity.groupId })?.communityId ?? 0;
    const there = tables.tickets.where({ activityId: activity.activityId, state: 4 }).slice(0, 10);
    for (const [i, { userId }] of there.entries()) {
      if (userId === LIN || tables.reviews.has({ userId, activityId: activity.activityId })) continue;
      const commentId = id++;
      tables.reviews.insert({
        commentId,
        activityId: activity.activityId,
        userId,
        communityId,
        commentStatus: true,
        commentStar: i % 6 === 5 ? 3 : 5 - (i % 2),
        commentContent: reviewTexts[i % reviewTexts.length] as string,
        commentPics:
          i % 3 === 0 ? scenesAbout('outdoor', 2, i).map((scene) => `/picture/${scene}/review.png`) : [],
        committedAt: activity.activityFinishTime + (i + 1) * 5 * HOUR_MS,
        replies:
          i === 0
            ? [{ replyId: id++, replyType: 2, replyContent: '谢谢你来，下次走更高的山！', userId: ZHOU }]
            : [],
      });
    }
  }
}
