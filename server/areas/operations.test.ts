/*
 * Drives a test back end through its endpoints, as organiser and as participants, and checks that
 * the pages agree with each other and with the tables. Tests find their activities, users and
 * tickets by looking into the tables, act through backEnd.as, and then read replies or rows. The
 * helpers build on one another: buy orders and pays, dice picks repeatable random steps,
 * moneyOnPages gathers the same totals from several endpoints, and unzipped opens a spreadsheet.
 * One back end, made at module level, serves the tests here.
 */
import { inflateRawSync } from 'node:zlib';
import { expect, it, vi } from 'vitest';
import { type EndpointName, NO_REFUND_CONDITION, type RequestOf } from '../../src/shared/api/types';
import { groupOf, tables } from '../base/store';
import { TicketState } from '../base/tables';
import { MINUTE_MS } from '../base/times';
import { exportAddress } from '../pages/exports';
import { activityNamed } from '../seed/activities';
import { Club, Who } from '../seed/names';
import { BackEnd } from '../test/backEnd';

const { LIN, SU, XIN, ZHOU, HE, GAO } = Who;
const OK = 10000;
const PAID = '大梅沙海边露营';
const DEPOSIT = '羊台山越野训练';

const backEnd = await BackEnd.forTests();

/** Signs somebody up and pays. Whoever may not, doesn't. */
async function buy(userId: number, activityId: number, number: number, invitedByCommunityId?: number) {
  // Takes the first kind of ticket found for the activity; 0 stands in when it has none.
  const { ticketId = 0 } = tables.ticketKinds.find({ activityId }) ?? {};
  const wish = { activityId, ticketId, ticketNum: number, isWaitUser: true, invitedByCommunityId };
  const { data: order } = await backEnd.as(userId, 'createTicketOrder', wish);
  // A refused order has no data, so buying simply ends here. The random run relies on this:
  // somebody may be picked who can't buy just then.
  if (!order) return;
  const { data: payment } = await backEnd.as(userId, 'joinActivity', {
    activityId,
    joinGroupId: order.joinGroupId,
    payChannelCode: 1,
    buyTicketNum: number,
    totalMoneyYuan: 0,
    customQuestionParam: [],
  });
  // The order alone moves no money. The payment counts only once the control call reports it, and
  // without a prepayid there is nothing to report.
  if (payment?.prepayid) await backEnd.control('pay', { prepayid: payment.prepayid });
}

it('counts whoever signs up in every chart, and the tickets for the partner who has brought them', async () => {
  const { activityId } = activityNamed(tables, PAID);
  // The order of the four numbers matters, as the caller unpacks them by position: people signed
  // up, the last point of the sign-up chart, the sum over the age groups, and the tickets credited
  // to the partner.
  const charts = async () => {
    const { data } = await backEnd.as(ZHOU, 'getActivityInnerInfo', { activityId });
    const partner = data.unitSaleStatisticsData.find(({ communityName }) => communityName === '夜跑南山');
    return [
      data.summaryInfo.signUpNum,
      data.applyChartData.at(-1)?.value ?? NaN,
      data.ageChartData.reduce((people, { value }) => people + value, 0),
      partner?.saleCount ?? NaN,
    ];
  };
  const [people = 0, today = 0, ofAnyAge = 0, brought = 0] = await charts();
  await buy(HE, activityId, 2, Club.RUN);
  // One person buys two tickets, so the three counts of people rise by 1 while the partner's count
  // of tickets rises by 2.
  expect(await charts()).toEqual([people + 1, today + 1, ofAnyAge + 1, brought + 2]);
});

/** The same numbers at each run. */
function dice(seed: number) {
  let state = seed;
  return (sides: number) => {
    // From seed 7 the first state is 7 * 48271 = 337897, so a first roll(2) gives 1. The product
    // stays far below 2^53 and is therefore exact, and the state can't reach 0 because the modulus
    // is prime.
    state = (state * 48271) % 2147483647;
    return state % sides;
  };
}

/**
 * Yuan are fractions in floating point: 0.29 * 100 gives 28.999999999999996, which has to be
 * rounded to 29 before it can be compared exactly.
 */
const cents = (yuan: number) => Math.round(yuan * 100);
/**
 * Rounds each amount before adding, so that small errors can't pile up over many rows.
 */
const sum = (amounts: number[]) => amounts.reduce((total, amount) => total + cents(amount), 0);

/** What each page says came in and went back for a session. */
async function moneyOnPages(activityId: number) {
  const ask = async <Name extends EndpointName>(name: Name, data: RequestOf<Name>) =>
    (await backEnd.as(ZHOU, name, data)).data;
  // One page has to hold all the transfers, or their sum would fall short of the totals.
  const all = { activityId, lastRowId: 0, page: 1, size: 10_000 };
  // The sale list shows either the kinds on the shelf or the withdrawn ones, so both are asked
  // for. Tickets sold before a kind was withdrawn still brought in money.
  const [inner, sales, onSale, withdrawn, flow, transfers, bill, groups] = [
    await ask('getActivityInnerInfo', { activityId }),
    await ask('getActivityTicketSaleInfo', { activityId }),
    await ask('getActivityTicketSaleList', { activityId, isOnlineTicket: true }),
    await ask('getActivityTicketSaleList', { activityId, isOnlineTicket: false }),
    await ask('getActivityTransactionOverview', { activityId }),
    await ask('getActivityTransactionList', all),
    await ask('queryActivityBillDetail', { activityId }),
    await ask('getActivityList', { communityId: Club.HIKE, tabCode: 1, page: 1, size: 100 }),
  ];
  // If the activity is missing from the list, its income counts as 0 below and the comparison
  // fails, since the test demands receipts above zero.
  const card = groups.flatMap((group) => group.activityList).find((row) => row.activityId === activityId);
  return {
    received: [
      cents(inner.summaryInfo.totalAmount),
      cents(sales.totalReceipts),
      sum([...onSale, ...withdrawn].map(({ receipts = 0 }) => receipts)),
      cents(flow.receiptAmount),
      sum(transfers.filter(({ isRefund }) => !isRefund).map(({ amount }) => amount)),
      cents(bill.activityFlow),
      cents(card?.incomeAmount ?? 0),
    ],
    paidBack: [
      cents(flow.refundAmount),
      sum(transfers.filter(({ isRefund }) => isRefund).map(({ amount }) => amount)),
      cents(bill.refund),
    ],
  };
}

it('shows the same money on every page after a hundred sales, refunds, removals and decided tasks', async () => {
  // With a fixed seed a failure comes back at each run. Adding a deed, a person or another roll
  // shifts all later picks, and some deed may then no longer succeed within the hundred steps.
  const roll = dice(7);
  const activities = [PAID, DEPOSIT].map((name) => activityNamed(tables, name));
  const activityIds = activities.map(({ activityId }) => activityId);
  // What is given up is kept, so that it has to be asked for.
  for (const activity of activities)
    tables.activityGroups.change(groupOf(activity), { activityRefundConditionType: NO_REFUND_CONDITION });
  const people = [LIN, SU, XIN, HE, GAO];
  const done = new Set<string>();

  for (let step = 0; step < 100; step++) {
    const activityId = activityIds[roll(2)] as number;
    const userId = people[roll(people.length)] as number;
    // These rows are looked up afresh in each step, because the step before may have changed them.
    // Any of them may be missing; the deed is then tried anyway with an empty list, 0 or
    // undefined.
    const own = tables.tickets.where({ userId, activityId });
    const ticketRowIds = own.map(({ rowId }) => rowId);
    const apply = tables.refundApplies.find({ activityId, status: 0 });
    const task = tables.depositTasks.find({ activityId, step: 2 });
    // The deeds are functions, so only the chosen one runs, and only its own rolls are drawn from
    // the dice.
    const deeds = {
      buy: () => buy(userId, activityId, 1 + roll(2)),
      giveUp: () => backEnd.as(userId, 'refundTicket', { activityId, ticketRowIds }),
      remove: () => backEnd.as(ZHOU, 'kickOut', { activityId, userId }),
      askBack: () => backEnd.as(userId, 'applyRefund', { activityId, ticketRowIds, reason: '临时有事' }),
      decideRefund: () =>
        backEnd.as(ZHOU, 'approveRefund', {
          activityId,
          stateGroupId: apply?.stateGroupId,
          agree: roll(2),
          reason: '',
        }),
      checkIn: () =>
        backEnd.as(ZHOU, 'checkTicket', {
          activityId,
          communityId: Club.HIKE,
          qrCode: own.find(({ state }) => state === TicketState.TO_USE)?.qrCodeStr,
          isForceCheck: false,
        }),
      answer: () =>
        backEnd.as(userId, 'submitReturnCost', { activityId, contentWord: '完成了', contentImg: [] }),
      decideTask: () =>
        backEnd.as(ZHOU, 'handleConditionApprove', {
          approveId: task?.rowId ?? 0,
          messageId: 0,
          approveResult: roll(2) === 1,
        }),
    };
    const names = Object.keys(deeds) as (keyof typeof deeds)[];
    const name = names[roll(names.length)] as keyof typeof deeds;
    const reply = await deeds[name]();
    // A deed other than buy counts once it was answered with OK. buy returns nothing and so counts
    // as soon as it is picked.
    if (!reply || reply.errorCode === OK) done.add(name);
  }

  // Otherwise less was tried than the name of this test says.
  expect(done.size).toBe(8);
  for (const activityId of activityIds) {
    const { received, paidBack } = await moneyOnPages(activityId);
    // Comparing with the first amount shows in one failure message which page differs, by its
    // position in the list.
    expect(received).toEqual(received.map(() => received[0]));
    expect(paidBack).toEqual(paidBack.map(() => paidBack[0]));
    // Without this, pages that all say 0 would pass as agreeing.
    expect(Math.min(received[0] as number, paidBack[0] as number)).toBeGreaterThan(0);

    // Whatever hasn't gone back yet does so once the activity is called off, and nothing goes back twice.
    const end = { activityId, communityId: Club.HIKE, reason: '活动人数不足', topFlag: false };
    // The second call meets an activity that is already dissolved. It must still succeed, and must
    // not pay anything back again.
    for (let i = 0; i < 2; i++)
      expect(await backEnd.as(ZHOU, 'dissolutionActivity', end)).toMatchObject({ errorCode: OK });
    const { data: flow } = await backEnd.as(ZHOU, 'getActivityTransactionOverview', { activityId });
    // A second payback would push the refunds above the receipts, a forgotten one would leave them
    // below.
    expect(flow.refundAmount).toBe(flow.receiptAmount);
  }
});

/** The texts of one file within a zip. */
function unzipped(zip: Buffer, wanted: string): string {
  // A zip lists its entries in a central directory after the packed data. The search takes the
  // first place where the signature of such an entry occurs.
  const directory = zip.indexOf(Buffer.from([0x50, 0x4b, 1, 2]));
  // This is the same signature read as a little-endian number. The loop ends at the first record
  // that isn't a directory entry.
  for (let at = directory; zip.readUInt32LE(at) === 0x02014b50; ) {
    // The packed size takes four bytes, the three lengths take two each, hence the two ways of
    // reading.
    const [size, nameSize, extra, comment] = [20, 28, 30, 32].map((offset, i) =>
      i === 0 ? zip.readUInt32LE(at + offset) : zip.readUInt16LE(at + offset),
    ) as [number, number, number, number];
    if (zip.toString('utf8', at + 46, at + 46 + nameSize) === wanted) {
      const head = zip.readUInt32LE(at + 42);
      // The local header has 30 fixed bytes and then its own name and extra field. Their lengths
      // are read again here, because the extra field may differ in length from the one in the
      // directory.
      const from = head + 30 + zip.readUInt16LE(head + 26) + zip.readUInt16LE(head + 28);
      // Entries hold bare deflate data without a zlib header, so the plain inflate would reject
      // them.
      return inflateRawSync(zip.subarray(from, from + size)).toString();
    }
    // An entry is 46 fixed bytes followed by name, extra field and comment; skipping all four
    // lands on the next one.
    at += 46 + nameSize + extra + comment;
  }
  throw new Error(`${wanted} is not in the file`);
}

it('writes every text into the spreadsheet as a text, and keeps it for those who were told its address', async () => {
  const activity = activityNamed(tables, PAID);
  const ticket = tables.tickets.where({ activityId: activity.activityId }).at(-1);
  const [user, purchase] = [
    tables.users.find({ userId: ticket?.userId }),
    tables.purchases.find({ joinGroupId: ticket?.joinGroupId }),
  ];
  if (!user || !purchase) throw new Error('nobody has signed up');
  const mobile = { id: 1, type: 1, title: '手机号', option: [{ id: 1, content: '', selected: false }] };
  tables.activityGroups.change(groupOf(activity), { customQuestions: [mobile] });
  // The answer has id 7 while the question has id 1, so matching by id would miss it. As a number
  // 007552 would lose its zeros, and the control character isn't allowed in XML.
  tables.purchases.change(purchase, {
    answers: [{ ...mobile, id: 7, option: [{ id: 1, content: '007552\u0001', selected: false }] }],
  });
  // A spreadsheet would calculate this nickname if it were written as a formula, and its angle
  // brackets would break the XML if left unescaped.
  tables.users.change(user, { userNick: '=1+1<小雨>' });

  const link = backEnd.url + exportAddress(activity);
  const file = await fetch(link);
  expect(file.headers.get('content-disposition')).toContain(encodeURIComponent(PAID));
  const zip = Buffer.from(await file.arrayBuffer());
  const [sheet, texts] = [unzipped(zip, 'xl/worksheets/sheet1.xml'), unzipped(zip, 'xl/sharedStrings.xml')];
  expect(texts).toContain('=1+1&lt;小雨&gt;');
  // The brackets on both sides prove that the cell holds exactly these digits, with the zeros kept
  // and the control character gone.
  expect(texts).toMatch(/>007552</);
  expect(sheet).not.toContain('<f>');

  // Changes the last character before the extension, 0 to 1 and anything else to 0, so the result
  // differs from the real address in every case.
  const forged = link.replace(/.(?=\.xlsx$)/, (last) => (last === '0' ? '1' : '0'));
  expect((await fetch(forged)).status).toBe(404);
  const later = Date.now() + 11 * MINUTE_MS;
  // Moves the clock eleven minutes ahead instead of waiting; by then the address must have run
  // out.
  vi.spyOn(Date, 'now').mockReturnValue(later);
  expect((await fetch(link)).status).toBe(404);
  // The tests after this one would otherwise run with the clock still standing at the later time.
  vi.restoreAllMocks();
});

it('keeps the name of whoever has closed their account out of what an organiser sees', async () => {
  const gone = tables.users.find({ isDelete: true });
  const ticket = tables.tickets.find({ userId: gone?.userId, state: TicketState.TO_USE });
  if (!gone || !ticket) throw new Error('nobody who signed up has closed their account');
  const { activityId } = ticket;
  const page = { page: 1, size: 100 };
  const list = { ...page, activityId, communityId: Club.HIKE, searchKey: '', type: 0, ticketId: 0 };
  const replies = [
    await backEnd.as(ZHOU, 'getRegistrationList', list),
    await backEnd.as(ZHOU, 'checkTicketInfoList', { activityId, statusTabCode: 0, keyword: '', page: 1 }),
    await backEnd.as(ZHOU, 'getActivityTransactionList', { ...page, activityId, lastRowId: 0 }),
  ].map((reply) => JSON.stringify(reply));
  // Searching the whole reply as text works whatever field the name stands in.
  for (const reply of replies) expect(reply).toContain('已注销用户');
});

it('takes what is sent again because its answer got lost as the same thing', async () => {
  const { activityId } = activityNamed(tables, PAID);
  // Sends the same request twice in a row. Both answers must be OK and carry equal data, so that a
  // client can't tell the repeat from the first.
  const twice = async <Name extends EndpointName>(name: Name, data: RequestOf<Name>) => {
    const replies = [await backEnd.as(ZHOU, name, data), await backEnd.as(ZHOU, name, data)];
    expect(replies.map(({ errorCode }) => errorCode)).toEqual([OK, OK]);
    expect(replies[1]?.data).toEqual(replies[0]?.data);
  };
  await twice('addActivityBulletin', { activityId, bulletinContent: '改在东门集合' });
  const bulletins = tables.bulletins.where({ activityId });
  // Two identical requests may leave only one bulletin behind.
  expect(bulletins.map((bulletin) => bulletin.activityBulletinContent)).toEqual(['改在东门集合']);
  await twice('delActivityBulletin', { rowId: bulletins[0]?.rowId ?? 0 });
  // There must be somebody to remove, or the first kickOut would already be the case of the
  // second.
  await buy(HE, activityId, 1);
  await twice('kickOut', { activityId, userId: HE });

  const review = tables.reviews
    .where({ communityId: Club.HIKE, commentStatus: true })
    .find(({ replies }) => replies.every(({ replyType }) => replyType !== 2));
  // Stops with a clear message when the seed offers no fitting review, instead of failing later
  // for another reason.
  if (!review) throw new Error('every review has been replied to');
  const { commentId } = review;
  await twice('commitCommunityReply', { commentId, communityId: Club.HIKE, replyContent: '下次见' });
  await twice('delReply', { replyId: review.replies.at(-1)?.replyId ?? 0 });
});

it('takes no announcement that would reach nobody', async () => {
  const { activityId } = activityNamed(tables, PAID);
  await backEnd.as(ZHOU, 'dissolutionActivity', {
    activityId,
    communityId: Club.HIKE,
    reason: '',
    topFlag: false,
  });
  // The text itself is acceptable, so the refusal can only come from the activity being dissolved.
  const { msg } = await backEnd.as(ZHOU, 'addActivityBulletin', {
    activityId,
    bulletinContent: '改在东门集合',
  });
  expect(msg).toBe('活动已解散');
});
