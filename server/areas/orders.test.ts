import { describe, expect, it } from 'vitest';
import { type CustomQuestion, FILTER_TYPE, QuestionType, TaskStep } from '../../src/shared/api/types';
import { groupOf, newUser, tables } from '../base/store';
import type { Activity, TicketKind } from '../base/tables';
import { DAY_MS, HOUR_MS, MINUTE_MS } from '../base/times';
import { moneyOf } from '../rules/money';
import { placesLeft } from '../rules/places';
import { moveSession } from '../rules/published';
import { waitingFor } from '../rules/queue';
import { activityNamed } from '../seed/activities';
import { Club, Who } from '../seed/names';
import { BackEnd } from '../test/backEnd';
import { BackEndClient } from '../test/client';

const { LIN, SU, XIN, ZHOU } = Who;
const OK = 10000;

const backEnd = await BackEnd.forTests();

/** The server runs in this process, so a test sets its scene in the tables. */
function scene(name: string, facts: Partial<TicketKind> = {}, enableWait = false) {
  const activity = activityNamed(tables, name);
  const group = tables.activityGroups.find({ groupId: activity.groupId });
  const kind = tables.ticketKinds.find({ activityId: activity.activityId });
  if (!group || !kind) throw new Error(name);
  tables.activityGroups.change(group, { enableWait });
  tables.ticketKinds.change(kind, facts);
  return { activityId: activity.activityId, ticketId: kind.ticketId, kind };
}

/** Leaves so many places of a kind free. */
const withPlaces = (name: string, places: number, enableWait = false) => {
  const found = scene(name, {}, enableWait);
  const sold = found.kind.ticketNum - placesLeft(found.kind);
  tables.ticketKinds.change(found.kind, { ticketNum: sold + places });
  return found;
};

type Target = { activityId: number; ticketId: number };
const order = (userId: number, { activityId, ticketId }: Target, ticketNum = 1, ticketCode?: string) =>
  backEnd.as(userId, 'createTicketOrder', { activityId, ticketId, ticketNum, isWaitUser: true, ticketCode });

const join = (
  userId: number,
  { activityId }: Target,
  joinGroupId: string,
  payChannelCode = 1,
  customQuestionParam: CustomQuestion[] = [],
) =>
  backEnd.as(userId, 'joinActivity', {
    activityId,
    joinGroupId,
    payChannelCode,
    buyTicketNum: 1,
    totalMoneyYuan: 0,
    customQuestionParam,
  });

/** Signs somebody up and pays. */
async function buy(userId: number, target: Target, ticketNum = 1): Promise<string> {
  const { data, msg } = await order(userId, target, ticketNum);
  if (!data) throw new Error(msg);
  const { data: payment } = await join(userId, target, data.joinGroupId);
  if (payment.prepayid) await backEnd.control('pay', { prepayid: payment.prepayid });
  return data.joinGroupId;
}

const money = (activityId: number, userId: number) => {
  const own = new Set(tables.tickets.where({ activityId, userId }).map(({ rowId }) => rowId));
  return tables.money
    .where({ activityId })
    .filter((entry) => own.has(entry.ticketRowId ?? 0))
    .reduce((sum, { cents }) => sum + cents, 0);
};
const states = (activityId: number, userId: number) =>
  tables.tickets.where({ activityId, userId }).map(({ state }) => state);
const rowIds = (activityId: number, userId: number) =>
  tables.tickets.where({ activityId, userId }).map(({ rowId }) => rowId);

const PAID = '大梅沙海边露营';

describe('an order', () => {
  it.each<[string, () => Target, ticketNum: number, ticketCode: string | undefined, string]>([
    ['needs its invite code', () => scene(PAID, { ticketCode: '1234' }), 1, '1235', '邀请码错误'],
    ['says when the code is missing', () => scene(PAID, { ticketCode: '1234' }), 1, '', '请输入邀请码'],
    ['waits for the sale', () => scene(PAID, { saleFrom: Date.now() + 1e6 }), 1, undefined, '该票种还未开售'],
    ['comes too late', () => scene(PAID, { saleUntil: Date.now() - 1 }), 1, undefined, '该票种已停售'],
    ['takes no more than one person may', () => scene(PAID), 5, undefined, '最多可购买4张'],
    ['needs a free place', () => withPlaces(PAID, 0), 1, undefined, '票已售罄'],
    [
      'fails while the organiser is frozen',
      () => scene('南滨路日落骑行'),
      1,
      undefined,
      '活动已被冻结，暂时无法报名',
    ],
  ])('%s', async (_name, target, ticketNum, ticketCode, expected) => {
    const { errorCode, msg } = await order(XIN, target(), ticketNum, ticketCode);
    expect([errorCode, msg]).toEqual([50000, expected]);
  });

  it('lets nobody find out an invite code by trying', async () => {
    const target = scene(PAID, { ticketCode: '1234' });
    for (let i = 0; i < 10; i++) await order(XIN, target, 1, `000${i}`);
    expect((await order(XIN, target, 1, '1234')).msg).toBe('邀请码错误次数过多，请明天再试');
    expect((await order(SU, target, 1, '1234')).errorCode).toBe(OK);
  });

  it('is paid once, however often the phone asks and the money comes', async () => {
    const target = withPlaces(PAID, 3);
    const { data } = await order(XIN, target, 2);
    const [first, second] = [
      await join(XIN, target, data.joinGroupId),
      await join(XIN, target, data.joinGroupId),
    ];
    expect(first.data.prepayid).toBe(second.data.prepayid);
    for (let i = 0; i < 2; i++) await backEnd.control('pay', { prepayid: first.data.prepayid });
    expect(await join(XIN, target, data.joinGroupId)).toMatchObject({
      errorCode: OK,
      data: { isPassVerify: true },
    });
    expect(states(target.activityId, XIN)).toEqual([2, 2]);
    expect(money(target.activityId, XIN)).toBe(2 * target.kind.priceCents);
  });

  it('counts towards what one person may buy while its money may come, also in the queue', async () => {
    const target = withPlaces(PAID, 0, true);
    const { data } = await order(XIN, target, 4);
    await join(XIN, target, data.joinGroupId);
    expect((await order(XIN, target)).msg).toMatch('您有一笔待支付的订单');
    await backEnd.control('age', { minutes: 15 });
    const [{ orderId } = {}] = tables.purchases.where({ userId: XIN });
    expect((await backEnd.as(XIN, 'getPayResult', { orderId })).data).toMatchObject({
      code: 'FAIL',
      isWaitUser: true,
    });
  });

  it('holds the last place against everybody but its buyer, who may not have heard of it', async () => {
    const target = withPlaces(PAID, 1);
    await order(XIN, target);
    const offered = async (userId: number) => {
      const { activityId } = target;
      const { data } = await backEnd.as(userId, 'getActivitySaleTicketList', { activityId });
      const { soldOut } = (await backEnd.as(userId, 'getActivityBottomInfo', { activityId })).data;
      return [soldOut, data[0]?.ticketSaleStatus, data[0]?.canBuyNum];
    };
    expect([await offered(XIN), await offered(SU)]).toEqual([
      [false, 1, 1],
      [true, 2, 0],
    ]);
    expect((await order(XIN, target)).errorCode).toBe(OK);
  });

  it('can no longer be paid once the session is over', async () => {
    const target = scene('莲花山定向寻宝');
    const end = activityNamed(tables, '莲花山定向寻宝').activityFinishTime;
    await backEnd.control('age', { minutes: (end - Date.now()) / 60_000 - 5 });
    const { data } = await order(XIN, target);
    await backEnd.control('age', { minutes: 5 });
    expect((await join(XIN, target, data.joinGroupId)).msg).toBe('活动已结束');
  });

  it('is refused to whoever has read of another day, place or price, and names the new one', async () => {
    const target = scene(PAID);
    const { activityId, ticketId, kind } = target;
    const { activityMeetTime, activityFinishTime, activityMeetLocation } = activityNamed(tables, PAID);
    const read = { activityMeetTime, activityFinishTime, activityMeetLocation };
    const wish = { activityId, ticketId, ticketNum: 1, isWaitUser: false, ...read };
    const price = kind.priceCents / 100;
    const dearer = await backEnd.as(XIN, 'createTicketOrder', { ...wish, ticketPrice: price - 1 });
    expect(dearer.msg).toBe(`票价已改为¥${price}，请确认后再报名`);
    const { data } = await backEnd.as(XIN, 'createTicketOrder', { ...wish, ticketPrice: price });

    const pay = (known: typeof read) =>
      backEnd.as(XIN, 'joinActivity', {
        activityId,
        joinGroupId: data.joinGroupId,
        payChannelCode: 1,
        buyTicketNum: 1,
        totalMoneyYuan: price,
        customQuestionParam: [],
        ...known,
      });
    const moved = activityNamed(tables, PAID);
    tables.activities.change(moved, { activityMeetTime: activityMeetTime + 60_000 });
    expect((await pay(read)).msg).toMatch(/^活动时间已改为.+，请确认后再报名$/);
    tables.activities.change(moved, { activityMeetTime, activityMeetLocation: '溪涌沙滩' });
    expect((await pay(read)).msg).toBe('活动地点已改为溪涌沙滩，请确认后再报名');
    expect((await pay({ ...read, activityMeetLocation: '溪涌沙滩' })).data.prepayid).toBeTruthy();
  });

  it('takes only answers that fit its questions, as they are now', async () => {
    const target = scene(PAID);
    const group = tables.activityGroups.find({ groupId: activityNamed(tables, PAID).groupId })!;
    const asked = (title: string, ...options: string[]) => [
      { id: 1, type: 6, title, option: options.map((content, id) => ({ content, id, selected: false })) },
    ];
    const { data } = await order(XIN, target);
    const answer = async (form: ReturnType<typeof asked>) => {
      const customQuestionParam = form.map((question) => ({
        ...question,
        option: question.option.map((option, i) => ({ ...option, selected: i === 0 })),
      }));
      const { activityId } = target;
      const sent = { activityId, joinGroupId: data.joinGroupId, payChannelCode: 1, buyTicketNum: 1 };
      const body = { ...sent, totalMoneyYuan: 0, customQuestionParam };
      const reply = (await backEnd.as(XIN, 'joinActivity', body)).data;
      return reply.customQuestionErrorMsg ?? reply.isPassVerify;
    };
    tables.activityGroups.change(group, { customQuestions: asked('住哪种帐篷', '单人', '双人') });
    expect([
      await answer([]),
      await answer(asked('怎么去', '单人')),
      await answer(asked('住哪种帐篷', '三人')),
      await answer(asked('住哪种帐篷', '双人')),
    ]).toEqual([
      '报名信息有更新，请填写住哪种帐篷',
      '报名信息有更新，请填写住哪种帐篷',
      '住哪种帐篷：请选1个选项',
      true,
    ]);
    const mobile = (number: string) => asked('手机号', number).map((question) => ({ ...question, type: 1 }));
    tables.activityGroups.change(group, { customQuestions: mobile('') });
    expect([await answer(mobile('10012345678')), await answer(mobile('13800000001'))]).toEqual([
      '手机号：请填写正确的信息',
      true,
    ]);
  });

  it('that nobody pays frees its places after a quarter of an hour, also when the money comes later', async () => {
    const target = withPlaces(PAID, 1);
    const { data } = await order(XIN, target);
    const { data: payment } = await join(XIN, target, data.joinGroupId);
    expect(placesLeft(target.kind)).toBe(0);
    await backEnd.control('age', { minutes: 15 });
    // The payment platform tells of it twice.
    for (let i = 0; i < 2; i++) await backEnd.control('pay', { prepayid: payment.prepayid });
    const { priceCents } = target.kind;
    expect(moneyOf({ joinGroupId: data.joinGroupId })).toEqual({
      received: priceCents,
      paidBack: priceCents,
    });
    const kind = tables.ticketKinds.get({ ticketId: target.ticketId });
    expect([placesLeft(kind), states(target.activityId, XIN), money(target.activityId, XIN)]).toEqual([
      1,
      [],
      0,
    ]);
    const { data: notices } = await backEnd.as(XIN, 'queryAllTypeNotify', {});
    expect(JSON.stringify(notices)).toContain('您支付的金额将原路返还');
  });
});

it('shows the order that was opened before the others of its activity, and gives back its tickets alone', async () => {
  const target = scene(PAID, { ticketBuyLimit: 9 });
  const orders = [await buy(XIN, target), await buy(XIN, target, 2)];
  for (const joinGroupId of orders) {
    const asked = { activityId: target.activityId, joinGroupId, tabCode: 2 };
    const { data: order } = await backEnd.as(XIN, 'ticketOrderInfo', asked);
    expect(order.detailList.map(({ extInfo }) => extInfo?.joinGroupId)).toEqual([
      joinGroupId,
      ...orders.filter((other) => other !== joinGroupId),
    ]);
    const { data: tickets } = await backEnd.as(XIN, 'getGroupTicketStatusList', asked);
    const own = tables.tickets.where({ joinGroupId }).map(({ rowId }) => rowId);
    expect(tickets.map(({ rowId }) => rowId)).toEqual(own);
  }
});

describe('the queue', () => {
  it('moves up in its order, and jumps over nobody', async () => {
    const target = withPlaces(PAID, 1, true);
    await buy(SU, target);
    await buy(XIN, target, 2);
    await buy(ZHOU, target);
    expect(waitingFor(target.ticketId).map(({ userId }) => userId)).toEqual([XIN, ZHOU]);

    // One place is too few for the first, so it is kept, and nobody else can buy it.
    await backEnd.as(SU, 'refundTicket', {
      activityId: target.activityId,
      ticketRowIds: rowIds(target.activityId, SU),
    });
    expect(states(target.activityId, ZHOU)).toEqual([1]);
    const { data } = await backEnd.as(LIN, 'getActivitySaleTicketList', { activityId: target.activityId });
    expect(data[0]).toMatchObject({ ticketSaleStatus: 3, inventoryNum: 0 });

    await backEnd.as(XIN, 'quitWaiting', { activityId: target.activityId });
    expect(states(target.activityId, ZHOU)).toEqual([2]);
    // Their phone may still show the queue.
    const { msg } = await backEnd.as(ZHOU, 'quitWaiting', { activityId: target.activityId });
    expect([msg, states(target.activityId, ZHOU)]).toEqual(['您已获得名额，不能参加请退票', [2]]);
    expect([money(target.activityId, XIN), money(target.activityId, SU)]).toEqual([0, 0]);
  });

  it('takes nobody who waits for more places than there are', async () => {
    const target = withPlaces(PAID, 0, true);
    tables.ticketKinds.change(target.kind, { ticketNum: 2 });
    expect((await order(XIN, target, 3)).msg).toBe('最多可购买2张');
    expect((await order(XIN, target, 2)).errorCode).toBe(OK);
  });

  it('loses whom the organiser takes out, who gets the money back and hears of it', async () => {
    const { activityId, ...target } = withPlaces(PAID, 0, true);
    await buy(XIN, { activityId, ...target });
    const takeOut = () => backEnd.as(ZHOU, 'kickWaiting', { activityId, userId: XIN });
    // A colleague does the same.
    expect([(await takeOut()).errorCode, (await takeOut()).errorCode]).toEqual([OK, OK]);
    expect([states(activityId, XIN), money(activityId, XIN)]).toEqual([[5], 0]);
    const told = tables.notices.where({ userId: XIN, kind: 'activity', roomId: activityId });
    expect(told.map(({ messageTitle }) => messageTitle)).toEqual(['您已被移出候补名单']);
  });

  it('loses whom the community bars, who gets the money back; whoever came next moves up', async () => {
    const target = withPlaces(PAID, 0, true);
    const { activityId } = target;
    await buy(XIN, target);
    const joinGroupId = await buy(SU, target);
    const ban = { blackAuth: 1, blackDayNum: '', blackInfinityTime: true };
    await backEnd.as(ZHOU, 'addBlacklistMember', { communityId: Club.HIKE, userId: XIN, ...ban });
    expect([states(activityId, XIN), money(activityId, XIN)]).toEqual([[5], 0]);
    const { data } = await backEnd.as(SU, 'ticketOrderInfo', { activityId, joinGroupId, tabCode: 1 });
    expect(data.detailList[0]?.extInfo?.waitRank).toBe(1);
  });

  it('gives nobody a second place who is taken out of the activity', async () => {
    const target = withPlaces(PAID, 1, true);
    const { activityId } = target;
    await buy(XIN, target);
    await buy(XIN, target);
    await backEnd.as(ZHOU, 'kickOut', { activityId, userId: XIN });
    expect([states(activityId, XIN), money(activityId, XIN)]).toEqual([[5, 5], 0]);
  });

  it('is left by one order alone where that is meant', async () => {
    const target = withPlaces(PAID, 0, true);
    const { activityId } = target;
    const joinGroupId = await buy(XIN, target);
    await buy(XIN, target);
    await backEnd.as(XIN, 'quitWaiting', { activityId, joinGroupId });
    expect(states(activityId, XIN)).toEqual([5, 1]);
  });

  it("leaves the places of an unpaid order to its buyer, who may change it but can't have more", async () => {
    const target = withPlaces(PAID, 2, true);
    await order(XIN, target, 2);
    await buy(SU, target);
    expect((await order(XIN, target, 3)).msg).toBe('最多可购买2张，之前的订单仍可在“我的票夹”中支付');
    expect((await order(XIN, target, 2)).errorCode).toBe(OK);
    expect(states(target.activityId, SU)).toEqual([1]);
    const joinGroupId = await buy(XIN, target, 1);
    expect(tables.tickets.find({ joinGroupId })?.state).toBe(2);
    // The other place was given up, and somebody waits for it.
    expect(states(target.activityId, SU)).toEqual([2]);
  });

  it('ends an hour before the begin, with the money back', async () => {
    const target = withPlaces(PAID, 0, true);
    await buy(XIN, target);
    const begin = activityNamed(tables, PAID).activityMeetTime;
    await backEnd.control('age', { minutes: (begin - Date.now()) / 60_000 - 59 });
    expect([states(target.activityId, XIN), money(target.activityId, XIN)]).toEqual([[5], 0]);
  });
});

describe('money that the rules keep', () => {
  /** Buys two tickets, and gives one up when its money no longer comes back by itself. */
  const giveUpLate = async () => {
    const target = scene(PAID);
    const { activityId } = target;
    const joinGroupId = await buy(XIN, target, 2);
    const begin = activityNamed(tables, PAID).activityMeetTime;
    await backEnd.control('age', { minutes: (begin - Date.now()) / 60_000 - 120 });
    const [one = 0, other = 0] = rowIds(activityId, XIN);
    await backEnd.as(XIN, 'refundTicket', { activityId, ticketRowIds: [one] });
    const ask = () =>
      backEnd.as(XIN, 'applyRefund', { activityId, ticketRowIds: [one, other, one], reason: '生病了' });
    /** What the order's page offers for the ticket: 2 to ask, 3 nothing while it is asked. */
    const button = async () => {
      const { data } = await backEnd.as(XIN, 'ticketOrderInfo', { activityId, joinGroupId, tabCode: 5 });
      return data.detailList[0]?.extInfo?.buttonStatus;
    };
    /** What its row in the ticket folder offers: 1 to ask, 2 nothing while it is asked. */
    const folder = async () =>
      (await backEnd.as(XIN, 'myTicketFolder', { ticketFolderTab: 3 })).data[0]?.appealStatus;
    return { activityId, price: target.kind.priceCents, ask, button, folder };
  };

  it('can be asked for, refused, and asked for again; it comes back once', async () => {
    const { activityId, price, ask, button, folder } = await giveUpLate();
    expect([states(activityId, XIN), money(activityId, XIN)]).toEqual([[5, 2], 2 * price]);
    const decide = async (agree: number) => {
      const apply = tables.refundApplies.where({ activityId }).at(-1);
      return backEnd.as(ZHOU, 'approveRefund', {
        activityId,
        stateGroupId: apply?.stateGroupId,
        agree,
        reason: '',
      });
    };
    expect((await ask()).errorCode).toBe(OK);
    // Sent again after a lost answer.
    expect([(await ask()).errorCode, await button(), await folder()]).toEqual([OK, 3, 2]);
    expect(tables.refundApplies.count({ activityId, userId: XIN })).toBe(1);
    expect((await decide(0)).errorCode).toBe(OK);
    expect([await button(), await folder()]).toEqual([2, 1]);
    expect((await ask()).errorCode).toBe(OK);
    expect((await decide(1)).errorCode).toBe(OK);
    expect((await decide(1)).msg).toBe('该申请已处理');
    // The other ticket can still be given up, so it was no part of it.
    expect([states(activityId, XIN), money(activityId, XIN)]).toEqual([[5, 2], price]);
  });

  it('comes back to everybody when the organiser calls the session off', async () => {
    const { activityId, ask } = await giveUpLate();
    await ask();
    await backEnd.as(ZHOU, 'dissolutionActivity', {
      activityId,
      communityId: 1,
      topFlag: false,
      reason: '台风',
    });
    const left = tables.money.where({ activityId }).reduce((sum, { cents }) => sum + cents, 0);
    expect([left, states(activityId, XIN)]).toEqual([0, [5, 5]]);
    // Nobody has to decide what has nothing left to pay.
    expect(tables.refundApplies.has({ activityId, status: 0 })).toBe(false);
    const { orderId } = tables.purchases.get({ activityId, userId: XIN });
    expect((await backEnd.as(XIN, 'getPayResult', { orderId })).data.code).toBe('FAIL');
    // Whoever was still writing hears why it is too late.
    expect((await ask()).msg).toBe('费用已退还');
  });

  it('is offered to nobody once the community that could decide is gone', async () => {
    const { activityId, ask, button, folder } = await giveUpLate();
    const end = activityNamed(tables, PAID).activityFinishTime;
    await backEnd.control('age', { minutes: (end - Date.now()) / MINUTE_MS + 1 });
    expect([await button(), await folder()]).toEqual([2, 1]);
    await backEnd.as(ZHOU, 'dissolutionCommunity', { communityId: Club.HIKE, reason: '' });
    expect([await button(), await folder()]).toEqual([0, 0]);
    const { joinGroupId } = tables.purchases.get({ activityId, userId: XIN });
    const { data } = await backEnd.as(XIN, 'getGroupTicketStatusList', { joinGroupId, tabCode: 5 });
    expect(data.map(({ canApply }) => canApply)).toEqual([false]);
    // Whoever was still writing hears why it is too late.
    expect((await ask()).msg).toBe('主办圈子已解散，请联系客服处理');
  });

  it('comes back when nobody is left to decide about it', async () => {
    const open = () => [
      ...tables.refundApplies.where({ userId: LIN, status: 0 }).flatMap((apply) => apply.ticketRowIds),
      ...tables.depositTasks
        .all()
        .filter(({ step }) => step < 3)
        .flatMap(({ userId, activityId }) => rowIds(activityId, userId)),
    ];
    const tickets = open();
    expect(tickets.length).toBe(4);
    await backEnd.as(ZHOU, 'dissolutionCommunity', { communityId: Club.HIKE, reason: '' });
    expect(open()).toEqual([]);
    for (const ticketRowId of tickets) {
      const { received, paidBack } = moneyOf({ ticketRowId });
      expect([received > 0, paidBack]).toEqual([true, received]);
    }
  });

  it.each([
    ['day', ({ activityMeetTime }: Activity) => ({ activityMeetTime: activityMeetTime + HOUR_MS })],
    ['city', () => ({ city: '广州市' })],
  ])('comes back by itself for a %s that was changed since, not for the new one', async (_what, change) => {
    const target = scene(PAID);
    const { activityId } = target;
    const isFree = async () => (await backEnd.as(XIN, 'canRefund', { activityId })).data;
    await buy(XIN, target);
    const begin = activityNamed(tables, PAID).activityMeetTime;
    await backEnd.control('age', { minutes: (begin - Date.now()) / 60_000 - 120 });
    const session = activityNamed(tables, PAID);
    moveSession(session, { activityMeetPoint: '东门' }, ZHOU);
    expect(await isFree()).toBe(false);
    moveSession(session, change(session), ZHOU);
    expect(await isFree()).toBe(true);
    expect(tables.notices.where({ userId: XIN }).at(-1)?.messageContent).toContain('费用将原路返还');
    await buy(XIN, target);
    expect(await isFree()).toBe(false);
    const giveUp = (expectsMoney?: boolean) =>
      backEnd.as(XIN, 'refundTicket', { activityId, ticketRowIds: rowIds(activityId, XIN), expectsMoney });
    // Asked in time, confirmed too late.
    expect((await giveUp(true)).msg).toBe('退款时间已过，请重新确认');
    await giveUp();
    expect([states(activityId, XIN), money(activityId, XIN)]).toEqual([[5, 5], target.kind.priceCents]);
  });

  it('is promised to nobody who has paid none or has had it back', async () => {
    const target = withPlaces(PAID, 3, true);
    const { activityId, ticketId } = target;
    await backEnd.as(ZHOU, 'addActivityFreeUser', { activityId, ticketId, userIdList: [SU] });
    await backEnd.as(SU, 'handleActivityFreeUserApply', { activityId, ticketId, handleAction: true });
    await buy(XIN, target);
    const { data } = await order(LIN, target);
    await join(LIN, target, data.joinGroupId);
    const isPromised = () =>
      [SU, XIN, LIN].map((userId) =>
        tables.notices
          .where({ userId, roomId: activityId })
          .at(-1)
          ?.messageContent.includes('费用将原路返还'),
      );
    const session = activityNamed(tables, PAID);
    moveSession(session, { activityMeetTime: session.activityMeetTime + HOUR_MS }, ZHOU);
    // The last one may be paying just now.
    expect(isPromised()).toEqual([false, true, true]);
    const why = { communityId: Club.HIKE, reason: '', topFlag: false };
    await backEnd.as(ZHOU, 'dissolutionActivity', { activityId, ...why });
    expect(isPromised().slice(0, 2)).toEqual([false, true]);
  });

  it('comes back by itself to whoever got a place from the queue when it was too late for the others', async () => {
    const target = withPlaces(PAID, 1, true);
    const { activityId } = target;
    await buy(SU, target);
    await buy(XIN, target);
    const begin = activityNamed(tables, PAID).activityMeetTime;
    await backEnd.control('age', { minutes: (begin - Date.now()) / 60_000 - 120 });
    for (const userId of [SU, XIN])
      await backEnd.as(userId, 'refundTicket', { activityId, ticketRowIds: rowIds(activityId, userId) });
    expect([money(activityId, SU), money(activityId, XIN)]).toEqual([target.kind.priceCents, 0]);
    // Nobody pays for what doesn't take place.
    await backEnd.as(ZHOU, 'dissolutionActivity', {
      activityId,
      communityId: Club.HIKE,
      reason: '',
      topFlag: false,
    });
    expect(money(activityId, SU)).toBe(0);
    expect(tables.notices.where({ userId: SU }).at(-1)?.messageContent).toContain('费用将原路返还');
  });

  it('is announced to whoever holds a ticket or waits for one when the whole community ends', async () => {
    const { activityId } = activityNamed(tables, '卡坦岛八人赛');
    const counted = new Set(tables.tickets.where({ activityId }).map(({ userId }) => userId));
    await backEnd.as(Who.AWKWARD, 'dissolutionCommunity', { communityId: Club.GAME, reason: '' });
    const told = tables.notices.all().filter((row) => row.kind === 'activity' && row.roomId === activityId);
    expect(new Set(told.map(({ userId }) => userId))).toEqual(counted);
    // This one is the third in the queue.
    expect(counted).toContain(Who.LIN);
  });
});

it('gives a conditional deposit back after its task, at the second try, and no more than that', async () => {
  const target = scene('羊台山越野训练');
  const { activityId } = target;
  await buy(XIN, target);
  const begin = activityNamed(tables, '羊台山越野训练').activityMeetTime;
  await backEnd.control('age', { minutes: (begin - Date.now()) / 60_000 - 120 });
  // Too late for this one's money.
  await backEnd.as(XIN, 'refundTicket', { activityId, ticketRowIds: rowIds(activityId, XIN) });
  await buy(XIN, target);
  const ticket = tables.tickets.where({ activityId, userId: XIN }).at(-1);
  await backEnd.as(ZHOU, 'checkTicket', { activityId, communityId: 1, qrCode: ticket?.qrCodeStr });
  const hand = (contentWord: string) =>
    backEnd.as(XIN, 'submitReturnCost', { activityId, contentWord, contentImg: [] });
  const step = async () => (await backEnd.as(XIN, 'getInspectTicketStep', { activityId })).data;
  const decide = async (approveResult: boolean) =>
    backEnd.as(ZHOU, 'handleConditionApprove', {
      approveId: (await step()).rowId,
      messageId: 0,
      approveResult,
      approveReason: '看不清',
    });
  expect((await hand('')).errorCode).toBe(50000);
  await hand('走完了');
  expect((await hand('再来一次')).errorCode).toBe(50000);
  await decide(false);
  expect(await step()).toMatchObject({ step: 1, buttonShow: 1, feedReason: '看不清' });
  await hand('换了一张照片');
  await decide(true);
  expect(await step()).toMatchObject({ step: 3, status: 1, committedNum: 2 });
  expect(money(activityId, XIN)).toBe(target.kind.priceCents);
});

describe('a picture that a participant sends has an address at which its reader can load it', () => {
  const path = '/picture/outdoor/boots.png';
  const sent = backEnd.url + path;
  // There the organiser's phone finds this server.
  const elsewhere = new BackEndClient(backEnd.url.replace('127.0.0.1', 'localhost'));
  const read = elsewhere.url + path;

  it('in a sign-up form, where a text stays as it was written', async () => {
    const target = scene(PAID);
    const { activityId } = target;
    const form = (picture: string, content: string) => [
      {
        id: 1,
        type: QuestionType.PICTURES,
        title: '装备',
        option: [{ id: 0, content: picture, selected: false }],
      },
      { id: 2, type: QuestionType.TEXT, title: '备注', option: [{ id: 0, content, selected: false }] },
    ];
    tables.activityGroups.change(groupOf(activityNamed(tables, PAID)), { customQuestions: form('', '') });
    const { joinGroupId } = (await order(XIN, target)).data;
    await join(XIN, target, joinGroupId, -1, form(sent, path));
    const query = { activityId, groupId: joinGroupId, userId: XIN };
    for (const { data } of [
      await elsewhere.as(ZHOU, 'getActivityCustomQuestionByUserId', query),
      await elsewhere.as(XIN, 'getActivityCustomQuestionByMp', query),
    ])
      expect(data).toEqual(form(read, path));
  });

  it('in the answer to a task', async () => {
    const { activityId } = await comeTo('羊台山越野训练', SU);
    await backEnd.as(SU, 'submitReturnCost', { activityId, contentWord: '', contentImg: [sent] });
    const query = { communityId: Club.HIKE, activityId, status: FILTER_TYPE.TO_APPROVE, page: 1, size: 10 };
    const { data } = await elsewhere.as(ZHOU, 'selectActivityConditionApprove', query);
    const { data: task } = await elsewhere.as(SU, 'getInspectTicketStep', { activityId });
    expect([data[0]?.contentImg, task.contentImg]).toEqual([[read], [read]]);
  });
});

it('asks nobody to earn back what they never paid', async () => {
  const { activityId, ticketId } = scene('羊台山越野训练');
  await backEnd.as(ZHOU, 'addActivityFreeUser', { activityId, ticketId, userIdList: [SU] });
  await backEnd.as(SU, 'handleActivityFreeUserApply', { activityId, ticketId, handleAction: true });
  const qrCode = tables.tickets.find({ activityId, userId: SU })?.qrCodeStr;
  const { data } = await backEnd.as(ZHOU, 'checkTicket', { activityId, communityId: Club.HIKE, qrCode });
  expect([data.checkTicketSuccess, tables.depositTasks.has({ activityId, userId: SU })]).toEqual([
    true,
    false,
  ]);
});

/** Lets somebody in who has paid a deposit. */
async function comeTo(name: string, userId: number) {
  const target = scene(name);
  const { activityId } = target;
  await buy(userId, target);
  const qrCode = tables.tickets.find({ activityId, userId })?.qrCodeStr;
  await backEnd.as(ZHOU, 'checkTicket', { activityId, communityId: Club.HIKE, qrCode });
  return target;
}

it('leaves the time for a deposit’s task to whoever was let in before the session was moved', async () => {
  const { activityId } = await comeTo('羊台山越野训练', SU);
  const session = () => activityNamed(tables, '羊台山越野训练');
  const stepAfter = async (hours: number) => {
    const minutes = (session().activityFinishTime - Date.now()) / MINUTE_MS + hours * 60;
    await backEnd.control('age', { minutes });
    return tables.depositTasks.find({ activityId, userId: SU })?.step;
  };
  const { activityMeetTime, activityFinishTime } = session();
  const week = 7 * DAY_MS;
  const times = { activityMeetTime: activityMeetTime + week, activityFinishTime: activityFinishTime + week };
  moveSession(session(), times, ZHOU);
  expect([await stepAfter(71), await stepAfter(73)]).toEqual([TaskStep.ANSWER, TaskStep.FINISHED]);
});

describe('an answer that nobody reviews in time', () => {
  const hand = async (activityId: number) => {
    await backEnd.as(SU, 'submitReturnCost', { activityId, contentWord: '走完了', contentImg: [] });
    return () => tables.depositTasks.get({ activityId, userId: SU });
  };
  const hasPassed = (roomId: number) =>
    tables.notices.where({ userId: SU, kind: 'activity', roomId }).at(-1)?.messageTitle === '任务审核已通过';

  it('counts as good, and is nothing to decide about any more', async () => {
    const { activityId } = await comeTo('羊台山越野训练', SU);
    const task = await hand(activityId);
    await backEnd.control('age', { minutes: 71 * 60 });
    expect([task().step, money(activityId, SU) > 0]).toEqual([TaskStep.REVIEW, true]);
    await backEnd.control('age', { minutes: 60 });
    expect([task().step, money(activityId, SU), hasPassed(activityId)]).toEqual([TaskStep.FINISHED, 0, true]);
    const late = { approveId: task().rowId, messageId: 1, approveResult: false, approveReason: '看不清' };
    expect((await backEnd.as(ZHOU, 'handleConditionApprove', late)).msg).toBe('该任务已处理');
  });

  it('says nothing of money that has long come back', async () => {
    const { activityId } = await comeTo('羊台山越野训练', SU);
    const task = await hand(activityId);
    const why = { communityId: Club.HIKE, reason: '', topFlag: false };
    await backEnd.as(ZHOU, 'dissolutionActivity', { activityId, ...why });
    // A colleague may still have the answer open.
    const late = { approveId: task().rowId, messageId: 1, approveResult: false, approveReason: '看不清' };
    expect((await backEnd.as(ZHOU, 'handleConditionApprove', late)).msg).toBe('该任务已处理');
    await backEnd.control('age', { minutes: 73 * 60 });
    expect([money(activityId, SU), hasPassed(activityId)]).toEqual([0, false]);
    await backEnd.as(ZHOU, 'dissolutionCommunity', { communityId: Club.HIKE, reason: '' });
    const told = tables.notices.where({ userId: SU, kind: 'activity', roomId: activityId });
    expect(told.filter(({ messageTitle }) => messageTitle === '主办圈子已解散')).toEqual([]);
  });
});

it('tells of a deposit that came back as of what was paid, wherever the organiser looks', async () => {
  const { activityId, kind } = await comeTo('马峦山瀑布溯溪', SU);
  expect(money(activityId, SU)).toBe(0);
  const fan = { communityId: Club.HIKE, userId: SU, page: 1, size: 100 };
  const { data: bought } = await backEnd.as(ZHOU, 'getTicketPurchaseRecordList', fan);
  const { data: joined } = await backEnd.as(ZHOU, 'selectJoinActivityRecordList', fan);
  const { data: person } = await backEnd.as(ZHOU, 'getUserTicketInfoList', {
    activityId,
    userId: SU,
    type: 0,
  });
  const { data: sum } = await backEnd.as(ZHOU, 'getCommunityFansInfo', fan);
  const here = (row: { activityId: number }) => row.activityId === activityId;
  expect([bought.find(here)?.totalTicketPrice, joined.find(here)?.orderAmount, person.totalPayment]).toEqual(
    Array(3).fill(kind.priceCents / 100),
  );
  expect(sum.countPayAmount).toBeCloseTo(bought.reduce((all, row) => all + (row.totalTicketPrice ?? 0), 0));
});

it('frees the places of a deleted account, but leaves what is over as it was', async () => {
  const [over, ahead] = [scene('凤凰山亲子自然课'), scene(PAID)];
  for (const target of [over, ahead]) await buy(XIN, target);
  const end = activityNamed(tables, '凤凰山亲子自然课').activityFinishTime;
  await backEnd.control('age', { minutes: (end - Date.now()) / MINUTE_MS + 1 });
  const phoneNum = tables.users.find({ userId: XIN })?.mobilePhone ?? '';
  await backEnd.as(XIN, 'sendPhoneSmsCode', { phoneNumber: phoneNum });
  await backEnd.as(XIN, 'logoffUser', { phoneNum, smsCode: await backEnd.smsCode(phoneNum), userId: XIN });
  expect([over, ahead].map(({ activityId }) => states(activityId, XIN))).toEqual([[2], [5]]);
});

it('counts no kind of ticket as left or as the cheapest whose sale has ended', async () => {
  const { activityId } = activityNamed(tables, '民谣与诗的夜晚');
  const shown = async () => (await backEnd.as(SU, 'getActivityBottomInfo', { activityId })).data;
  tables.ticketKinds.change(scene('民谣与诗的夜晚').kind, { priceCents: 100, saleUntil: Date.now() - 1 });
  expect(await shown()).toMatchObject({ soldOut: false, minPrice: 19.9, maxPrice: 128 });
  for (const kind of tables.ticketKinds.where({ activityId }))
    tables.ticketKinds.change(kind, { ticketNum: 0, ticketNumberLimit: false, saleFrom: undefined });
  expect(await shown()).toMatchObject({ soldOut: true });
});

it('invites nobody to wait for tickets that were all withdrawn', async () => {
  const { activityId } = scene(PAID, {}, true);
  const button = async () => {
    const { data: activityInfo } = await backEnd.as(SU, 'getActivityInfo', { activityId });
    const { data: boughtTicketInfo } = await backEnd.as(SU, 'getActivityBottomInfo', { activityId });
    return [boughtTicketInfo.soldOut, activityInfo.enableWait];
  };
  expect(await button()).toEqual([false, true]);
  for (const kind of tables.ticketKinds.where({ activityId }))
    tables.ticketKinds.change(kind, { isOnShelf: false });
  expect(await button()).toEqual([true, false]);
});

it('sells the last five tickets to five of two hundred buyers', async () => {
  const target = withPlaces(PAID, 5);
  const crowd = Array.from({ length: 200 }, (_, i) => 50_000 + i);
  for (const userId of crowd)
    tables.users.insert(
      newUser({
        userId,
        mobilePhone: '',
        userNick: `买家${userId}`,
        userSex: 'N',
        userBirthday: '2000/01/01',
        userConstellation: '',
      }),
    );
  const replies = await Promise.all(crowd.map((userId) => order(userId, target)));
  expect(replies.filter(({ errorCode }) => errorCode !== OK).every(({ msg }) => /[一-鿿]/.test(msg))).toBe(
    true,
  );
  const held = tables.purchases.where({ ticketId: target.ticketId, state: 0 });
  expect([held.length, placesLeft(target.kind)]).toEqual([5, 0]);

  const [first, second, ...others] = held;
  for (const purchase of [first, second]) {
    const { data } = await join(purchase?.userId ?? 0, target, purchase?.joinGroupId ?? '');
    await backEnd.control('pay', { prepayid: data.prepayid });
  }
  await backEnd.as(first?.userId ?? 0, 'refundTicket', {
    activityId: target.activityId,
    ticketRowIds: rowIds(target.activityId, first?.userId ?? 0),
  });
  await backEnd.control('age', { minutes: 16 });
  const kind = tables.ticketKinds.get({ ticketId: target.ticketId });
  expect([others.length, placesLeft(kind)]).toEqual([3, 4]);
});
