import { type CustomQuestion, QuestionType, TASK_HOURS, TaskStep } from '../../src/shared/api/types';
import {
  type Activity,
  type ActivityGroup,
  type Tables,
  type TicketKind,
  TicketState,
  type User,
} from '../base/tables';
import { DAY_MS, HOUR_MS } from '../base/times';
import { activityNamed } from './activities';
import { Who } from './names';
import { otherIds } from './people';
import { addKind, signUp } from './tickets';

const { WAITING, TO_USE, USED, GIVEN_UP } = TicketState;
const { LIN, SU, ZHOU, CHEN, HE, GAO } = Who;

const blank = { content: '', id: 1, selected: false };
const choices = (...contents: string[]) =>
  contents.map((content, i) => ({ content, id: i + 1, selected: false }));

/** One question of each kind. */
const form: CustomQuestion[] = [
  { id: 1, type: 0, title: '称呼', option: [blank] },
  { id: 2, type: 1, title: '手机号', option: [blank] },
  { id: 3, type: 2, title: '微信号', option: [blank] },
  { id: 4, type: 3, title: 'QQ号', option: [blank] },
  { id: 5, type: 4, title: '邮箱', option: [blank] },
  { id: 6, type: 5, title: '想做一件什么样的器物？', option: [blank] },
  { id: 7, type: 6, title: '有没有拉坯经验', option: choices('第一次', '试过几次', '很熟练') },
  { id: 8, type: 7, title: '可以参加的后续课程', option: choices('修坯', '上釉', '看窑') },
  { id: 9, type: 8, title: '上传一张喜欢的器物照片', option: [blank] },
];

/** The form as somebody has filled it in. */
const answersOf = (user?: User): CustomQuestion[] => {
  const { userNick = '', mobilePhone = '' } = user ?? {};
  const texts = [
    userNick,
    mobilePhone,
    `wx_${mobilePhone.slice(-6)}`,
    mobilePhone.slice(-8),
    'hi@example.com',
  ];
  return form.map((question, i) => {
    if (question.type === QuestionType.PICTURES)
      return { ...question, option: [{ content: '/picture/craft/answer.png', id: 0, selected: false }] };
    if (question.type >= QuestionType.CHOICE)
      return {
        ...question,
        option: question.option.map((option, place) => ({ ...option, selected: place === 0 })),
      };
    return { ...question, option: [{ ...blank, content: texts[i] ?? '第一次参加，请多关照' }] };
  });
};

/** Sales in every state, and what 林小满 has bought: an activity for each thing that the join button can say. */
export function seedSales(tables: Tables) {
  const known = (name: string) => {
    const activity = activityNamed(tables, name);
    const kind = tables.ticketKinds.get({ activityId: activity.activityId });
    return { activity, kind };
  };
  const set = ({ groupId }: Pick<Activity, 'groupId'>, facts: Partial<ActivityGroup>) =>
    tables.activityGroups.change(tables.activityGroups.get({ groupId }), facts);
  /** Leaves no place of a kind. */
  const sellOut = (kind: TicketKind) =>
    tables.ticketKinds.change(kind, {
      ticketNum: tables.tickets.count({ ticketId: kind.ticketId, state: TO_USE }),
    });
  const buy = (name: string, userId: number, facts?: Parameters<typeof signUp>[4]) => {
    const { activity, kind } = known(name);
    return signUp(tables, activity, kind, userId, facts);
  };

  // Sold out with a queue, in which 林小满 is the third.
  const game = known('卡坦岛八人赛');
  set(game.activity, { enableWait: true });
  sellOut(game.kind);
  [HE, GAO, LIN].forEach((userId, i) => {
    signUp(tables, game.activity, game.kind, userId, { state: WAITING, daysAgo: 1.5 - i / 2 });
  });
  tables.dues.insert({
    kind: 'closeQueue',
    id: game.activity.activityId,
    at: game.activity.activityMeetTime - HOUR_MS,
  });
  // Sold out without one.
  sellOut(known('观澜古墟暗房体验').kind);
  // Bought, and more could be; bought up to the limit; sold out after having bought.
  buy('大梅沙海边露营', LIN);
  const hunt = known('光明乳鸽品鉴小分队');
  tables.ticketKinds.change(hunt.kind, { ticketBuyLimit: 1 });
  buy('光明乳鸽品鉴小分队', LIN);
  const race = known('大运公园半马拉练');
  buy('大运公园半马拉练', LIN, { number: 2 });
  sellOut(race.kind);

  // Every kind of ticket.
  const concert = known('民谣与诗的夜晚').activity;
  addKind(tables, concert, {
    ticketName: '前排邀请票',
    priceCents: 12_800,
    ticketCode: '1234',
    ticketNum: 8,
  });
  addKind(tables, concert, { ticketName: '双人票', priceCents: 11_000, ticketNum: 6 });
  addKind(tables, concert, {
    ticketName: '最后一天特价票',
    priceCents: 1990,
    saleFrom: concert.activityMeetTime - DAY_MS,
  });
  addKind(tables, concert, { ticketName: '站票', priceCents: 2900, ticketNumberLimit: true });
  addKind(tables, concert, { ticketName: '早鸟票', priceCents: 3900, saleUntil: Date.now() - HOUR_MS });
  addKind(tables, concert, { ticketName: '工作人员票', priceCents: 1000, isOnShelf: false });

  const pottery = known('拉坯入门').activity;
  // Some that ask something, with and without a fee, and what their participants have answered.
  for (const { activityId, groupId } of [
    pottery,
    known('坪山陶艺快闪工作坊').activity,
    known('领队内部踩线').activity,
    known('高山湖泊两日行').activity,
  ]) {
    set({ groupId }, { customQuestions: form });
    for (const purchase of tables.purchases.where({ activityId }))
      tables.purchases.change(purchase, {
        answers: answersOf(tables.users.find({ userId: purchase.userId })),
      });
  }
  const lakes = known('高山湖泊两日行');
  addKind(tables, lakes.activity, {
    ticketName: '老队员票',
    priceCents: 15_900,
    ticketCode: '0716',
    ticketNum: 6,
    saleFrom: Date.now() - DAY_MS,
    saleUntil: lakes.activity.activityMeetTime - DAY_MS,
  });
  addKind(tables, pottery, { ticketName: '老学员票', priceCents: 5800, ticketCode: '2024', ticketNum: 8 });
  const insured = { enablePurchaseInsurance: true, insuranceActivityTypeId: 4, insuranceId: 4 };
  set(known('马峦山瀑布溯溪').activity, insured);
  buy('马峦山瀑布溯溪', LIN);

  // 林小满's other orders: unpaid, cancelled, given up, paid back, asked for and refused.
  buy('凤凰山亲子自然课', LIN, { purchaseState: 0, daysAgo: 2 / (24 * 60) });
  buy('南滨路日落骑行', LIN, { purchaseState: 7, daysAgo: 3 });
  buy('莲花山定向寻宝', LIN, { state: GIVEN_UP, isPaidBack: true });
  const [late = 0] = buy('七娘山海岸线穿越', LIN, { state: TO_USE });
  const [ill = 0] = buy('人才公园环湖接力', LIN, { state: GIVEN_UP });
  const asked = { userId: LIN, sentAt: Date.now() - DAY_MS };
  tables.refundApplies.insert(
    {
      ...asked,
      stateGroupId: 50_001,
      activityId: activityNamed(tables, '七娘山海岸线穿越').activityId,
      ticketRowIds: [late],
      reason: '当天发烧了，没能参加',
      status: 0,
      answer: '',
    },
    {
      ...asked,
      stateGroupId: 50_002,
      activityId: activityNamed(tables, '人才公园环湖接力').activityId,
      ticketRowIds: [ill],
      reason: '临时加班',
      status: 2,
      answer: '名额已保留，无法退款，下次可优先报名',
    },
  );

  // A conditional deposit at each of its steps.
  buy('羊台山越野训练', LIN);
  const walk = activityNamed(tables, '连续五天早起走山');
  const until = walk.activityFinishTime + 14 * DAY_MS;
  const answer = {
    contentWord: '五天都走完了',
    contentImg: ['/picture/outdoor/walk.png'],
    reason: '',
    isRefused: false,
    sentAt: Date.now() - DAY_MS,
  };
  const refused = { ...answer, reason: '照片里看不出日期', isRefused: true };
  const tasks: [userId: number, step: number, status: number, submissions: (typeof answer)[]][] = [
    [LIN, 1, 0, [refused]],
    [SU, 2, 0, [answer]],
    [CHEN, 3, 1, [answer]],
    [ZHOU, 3, 2, [refused, refused]],
    [otherIds[0] ?? 0, 1, 0, []],
  ];
  tasks.forEach(([userId, step, status, submissions], i) => {
    buy('连续五天早起走山', userId, { state: USED, isPaidBack: status === 1 });
    const { activityId } = walk;
    tables.depositTasks.insert({ rowId: 51_001 + i, activityId, userId, step, status, until, submissions });
    const at = step === TaskStep.REVIEW ? answer.sentAt + TASK_HOURS * HOUR_MS : until;
    if (step !== TaskStep.FINISHED) tables.dues.insert({ kind: 'depositTask', id: 51_001 + i, at });
  });

  // A place without a fee that waits for an answer.
  const photo = known('城市角落摄影展');
  tables.freeInvites.insert({
    ticketId: photo.kind.ticketId,
    activityId: photo.activity.activityId,
    userId: LIN,
    messageStatus: 0,
    sentAt: Date.now() - HOUR_MS,
  });
}
