// @vitest-environment node

import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest';
import { FILTER_TYPE } from '../src/services/api/types';
import { activityNamed } from './seed/activities';
import { Club, Who } from './seed/names';
import { otherIds } from './seed/people';
import { tables, userOf } from './store';
import { type Ticket, TicketState } from './tables';
import { BackEnd } from './test/backEnd';

const { ZHOU, CHEN, SU, LIN, XU } = Who;
const [OK, REFUSED, CHOICE_OUTDATED] = [10000, 50000, 51371];

let backEnd: BackEnd;
beforeAll(async () => {
  backEnd = await BackEnd.start();
});
beforeEach(() => backEnd.reset());
afterAll(() => backEnd.stop());

const idOf = (name: string) => activityNamed(tables, name).activityId;

it("lets nobody in with another community's ticket, however often it is tried", async () => {
  const elsewhere = tables.tickets.find({
    activityId: idOf('卡坦岛八人赛'),
    state: TicketState.TO_USE,
  }) as Ticket;
  const scan = { activityId: idOf('梧桐山日出徒步'), communityId: Club.HIKE, qrCode: elsewhere.qrCodeStr };
  for (const isForceCheck of [false, true])
    expect(await backEnd.as(XU, 'checkTicket', { ...scan, isForceCheck })).toMatchObject({
      errorCode: REFUSED,
      msg: '该票不属于本圈子的活动',
    });
  expect(elsewhere.state).toBe(TicketState.TO_USE);
});

it('lets somebody in once, also when the answer got lost and the same attempt is repeated', async () => {
  const activityId = idOf('梧桐山日出徒步');
  const { qrCodeStr: qrCode } = tables.tickets.find({ activityId, state: TicketState.TO_USE }) as Ticket;
  const scan = async (attemptId?: string) => {
    const { data } = await backEnd.as(XU, 'checkTicket', { activityId, qrCode, attemptId });
    return data.checkTicketSuccess;
  };
  expect([await scan('a'), await scan('a'), await scan('b'), await scan()]).toEqual([
    true,
    true,
    false,
    false,
  ]);
});

it('lists everybody who is expected at the door once, page by page, and finds them by name and number', async () => {
  const activityId = idOf('莲花山定向寻宝');
  const search = async (keyword: string, page = 1) => {
    const query = { activityId, statusTabCode: 0, keyword, page };
    return (await backEnd.as(XU, 'checkTicketInfoList', query)).data;
  };
  const pages = await Promise.all([1, 2].map((page) => search('', page)));
  const expected = tables.tickets.where({ activityId, state: TicketState.TO_USE });
  const numbers = pages.flat().flatMap(({ ticketList }) => ticketList.map((ticket) => ticket.ticketNumber));
  expect(numbers.sort()).toEqual(expected.map(({ ticketNumber }) => ticketNumber).sort());

  const [someone] = expected as [Ticket];
  const { userNick } = userOf(someone.userId) ?? {};
  for (const keyword of [userNick ?? '', ` ${someone.ticketNumber}`])
    expect((await search(keyword))[0]).toMatchObject({ userNick });
});

it("doesn't take a decision about one answer for the next one", async () => {
  const activityId = idOf('连续五天早起走山');
  const query = { communityId: Club.HIKE, activityId, status: FILTER_TYPE.TO_APPROVE, page: 1, size: 10 };
  const waiting = async () => (await backEnd.as(CHEN, 'selectActivityConditionApprove', query)).data[0];
  const { approveId = 0, messageId = 0 } = (await waiting()) ?? {};
  const decide = (userId: number, approveResult: boolean) =>
    backEnd.as(userId, 'handleConditionApprove', {
      approveId,
      messageId,
      approveResult,
      approveReason: '看不清',
    });

  expect((await decide(ZHOU, false)).errorCode).toBe(OK);
  await backEnd.as(SU, 'submitReturnCost', { activityId, contentWord: '换了照片', contentImg: [] });
  // This colleague still has the first answer on the screen.
  expect((await decide(CHEN, true)).msg).toBe('该任务已处理');
  expect(await waiting()).toMatchObject({ committedNum: 2, contentWord: '换了照片', surplusNum: 0 });
});

it('names among those who owe an answer also who has yet to come, until it is too late', async () => {
  const activityId = idOf('羊台山越野训练');
  const query = { communityId: Club.HIKE, activityId, status: FILTER_TYPE.TO_SUBMIT, page: 1, size: 50 };
  const triesLeft = async () => {
    const { data } = await backEnd.as(ZHOU, 'selectActivityConditionApprove', query);
    return data.find(({ userNick }) => userNick === '林小满')?.surplusNum;
  };
  expect(await triesLeft()).toBe(2);
  await backEnd.control('age', { minutes: 30 * 24 * 60 });
  expect(await triesLeft()).toBe(0);
});

it('offers free places to all of the chosen members or to none', async () => {
  const { activityId } = activityNamed(tables, '大梅沙海边露营');
  const { ticketId = 0 } = tables.ticketKinds.find({ activityId }) ?? {};
  const newcomer = otherIds.find((userId) => !tables.tickets.has({ activityId, userId })) as number;
  const offer = (...userIdList: number[]) =>
    backEnd.as(ZHOU, 'addActivityFreeUser', { activityId, ticketId, userIdList });

  // This one has bought a ticket since the list was loaded.
  expect((await offer(newcomer, LIN)).errorCode).toBe(CHOICE_OUTDATED);
  expect(tables.freeInvites.has({ activityId })).toBe(false);
  expect((await offer()).errorCode).toBe(REFUSED);
  expect((await offer(newcomer)).errorCode).toBe(OK);
});
