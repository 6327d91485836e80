import { expect, it } from 'vitest';
import { tables, userOf } from '../base/store';
import { type Ticket, TicketState } from '../base/tables';
import { activityNamed } from '../seed/activities';
import { Club, Who } from '../seed/names';
import { BackEnd } from '../test/backEnd';

const { XU } = Who;
const REFUSED = 50000;

const backEnd = await BackEnd.forTests();

const idOf = (name: string) => activityNamed(tables, name).activityId;

it("lets nobody in with another community's ticket, however often it is tried", async () => {
  const elsewhere = tables.tickets.get({
    activityId: idOf('卡坦岛八人赛'),
    state: TicketState.TO_USE,
  });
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
  const { qrCodeStr: qrCode } = tables.tickets.get({ activityId, state: TicketState.TO_USE });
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
