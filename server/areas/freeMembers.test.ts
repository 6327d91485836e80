import { describe, expect, it } from 'vitest';
import { roleOf, tables } from '../base/store';
import { PurchaseState, TicketState } from '../base/tables';
import { placesLeft } from '../rules/places';
import { activityNamed } from '../seed/activities';
import { Club, Who } from '../seed/names';
import { otherIds } from '../seed/people';
import { BackEnd } from '../test/backEnd';

const { ZHOU, LIN, XIN } = Who;
const [OK, REFUSED, CHOICE_OUTDATED] = [10000, 50000, 51371];

const backEnd = await BackEnd.forTests();

/** Somebody who follows the organiser and hasn't signed up. */
const followerWithout = (activityId: number) =>
  otherIds.find(
    (userId) => roleOf(userId, Club.HIKE) && !tables.tickets.has({ activityId, userId }),
  ) as number;

it('offers free places to all of the chosen members or to none', async () => {
  const { activityId } = activityNamed(tables, '大梅沙海边露营');
  const { ticketId = 0 } = tables.ticketKinds.find({ activityId }) ?? {};
  const newcomer = followerWithout(activityId);
  const offer = (...userIdList: number[]) =>
    backEnd.as(ZHOU, 'addActivityFreeUser', { activityId, ticketId, userIdList });

  // This one has bought a ticket since the list was loaded.
  expect((await offer(newcomer, LIN)).errorCode).toBe(CHOICE_OUTDATED);
  expect(tables.freeInvites.has({ activityId })).toBe(false);
  const deleted = tables.users.find({ isDelete: true })?.userId as number;
  expect((await offer(newcomer, deleted)).msg).toContain('该用户已注销');
  expect((await offer()).errorCode).toBe(REFUSED);
  expect((await offer(newcomer)).errorCode).toBe(OK);
  // Whoever didn't hear the answer sends the same again.
  expect((await offer(newcomer)).errorCode).toBe(OK);
  expect(tables.freeInvites.count({ activityId })).toBe(1);
  // Whoever has declined is asked anew.
  await backEnd.as(newcomer, 'handleActivityFreeUserApply', { activityId, ticketId, handleAction: false });
  expect((await offer(newcomer)).errorCode).toBe(OK);
  expect(tables.freeInvites.count({ activityId })).toBe(2);

  // This one was barred since.
  const ban = { blackAuth: 1, blackDayNum: '7', blackInfinityTime: false };
  await backEnd.as(ZHOU, 'addBlacklistMember', { communityId: Club.HIKE, userId: newcomer, ...ban });
  const accept = { activityId, ticketId, handleAction: true };
  expect((await backEnd.as(newcomer, 'handleActivityFreeUserApply', accept)).errorCode).toBe(REFUSED);
});

it('offers places to members alone, and an offer counts while its receiver is one', async () => {
  const { activityId } = activityNamed(tables, '大梅沙海边露营');
  const { ticketId } = tables.ticketKinds.get({ activityId });
  const offer = async (userId: number) =>
    (await backEnd.as(ZHOU, 'addActivityFreeUser', { activityId, ticketId, userIdList: [userId] })).msg;
  const stranger = otherIds.find((userId) => !roleOf(userId, Club.HIKE)) as number;
  expect(await offer(stranger)).toContain('不是圈子成员');
  expect(tables.notices.has({ userId: stranger, kind: 'activity', roomId: activityId })).toBe(false);

  const member = followerWithout(activityId);
  expect(await offer(member)).toBe('');
  const follow = (isFollowing: boolean) =>
    backEnd.as(member, 'followingCommunity', { communityId: Club.HIKE, follow: isFollowing });
  const asked = async () =>
    (await backEnd.as(ZHOU, 'getFreeMember', { activityId, ticketId, type: 2 })).data.map(
      (row) => row.userId,
    );
  const accept = async () =>
    (await backEnd.as(member, 'handleActivityFreeUserApply', { activityId, ticketId, handleAction: true }))
      .msg;
  await follow(false);
  expect([await asked(), await accept()]).toEqual([[], '该邀请已失效']);
  await follow(true);
  expect([await asked(), await accept()]).toEqual([[member], '']);
});

it('gives no second place to whoever has signed up since they were invited, until they have left', async () => {
  const { activityId } = activityNamed(tables, '城市角落摄影展');
  const { ticketId } = tables.freeInvites.get({ activityId, userId: LIN });
  const wish = { activityId, ticketId, ticketNum: 1, isWaitUser: false };
  const { joinGroupId } = (await backEnd.as(LIN, 'createTicketOrder', wish)).data;
  const answers = { buyTicketNum: 1, totalMoneyYuan: 0, payChannelCode: 1, customQuestionParam: [] };
  await backEnd.as(LIN, 'joinActivity', { activityId, joinGroupId, ...answers });

  const accept = () =>
    backEnd.as(LIN, 'handleActivityFreeUserApply', { activityId, ticketId, handleAction: true });
  const places = () => tables.tickets.count({ activityId, userId: LIN, state: TicketState.TO_USE });
  expect([(await accept()).msg, places()]).toEqual(['您已报名此活动，退出后才能接受邀请', 1]);
  await backEnd.as(Who.SONG, 'kickOut', { activityId, userId: LIN });
  expect([(await accept()).errorCode, places()]).toEqual([OK, 1]);
});

it('counts a given place among those sold, and lets nobody offer fewer than that', async () => {
  const { activityId } = activityNamed(tables, '大梅沙海边露营');
  const sales = async () =>
    (await backEnd.as(ZHOU, 'getActivityTicketSaleList', { activityId, isOnlineTicket: true })).data[0]!;
  const { ticketId, soldTicketNum: before = 0 } = await sales();
  const guest = followerWithout(activityId);
  await backEnd.as(ZHOU, 'addActivityFreeUser', { activityId, ticketId, userIdList: [guest] });
  await backEnd.as(guest, 'handleActivityFreeUserApply', { activityId, ticketId, handleAction: true });

  const sale = await sales();
  const { soldTicketNum: sold = 0 } = sale;
  expect(sold).toBe(before + 1);
  const { data: all } = await backEnd.as(ZHOU, 'getActivityTicketSaleInfo', { activityId });
  const { data: groups } = await backEnd.as(ZHOU, 'getActivityList', { communityId: Club.HIKE, tabCode: 1 });
  const card = groups
    .flatMap(({ activityList }) => activityList)
    .find((row) => row.activityId === activityId);
  expect([all.soldTicketNum, all.allTicketNum - all.inventoryNum]).toEqual([card?.soldTicketNumber, sold]);
  const limitTo = async (ticketNum: number) => {
    const times = { ticketStartDate: '', ticketDeadDate: '', ticketStartTime: 0, ticketDeadTime: 0 };
    const kind = { ...sale, ...times, ticketNum, ticketBuyLimit: 1 };
    return (await backEnd.as(ZHOU, 'editActivityTicket', kind)).msg;
  };
  expect([await limitTo(sold - 1), await limitTo(sold)]).toEqual([expect.stringContaining('已售数量'), '']);
});

describe('accepting an offered place', () => {
  const answers = { buyTicketNum: 1, totalMoneyYuan: 0, payChannelCode: 1, customQuestionParam: [] };

  /** A guest of an activity with so many places left. */
  async function invite(places: number) {
    const { activityId, groupId } = activityNamed(tables, '大梅沙海边露营');
    const { ticketId } = tables.ticketKinds.get({ activityId });
    const leave = (left: number) => {
      const kind = tables.ticketKinds.get({ ticketId });
      tables.ticketKinds.change(kind, { ticketNum: kind.ticketNum - placesLeft(kind) + left });
    };
    tables.activityGroups.change(tables.activityGroups.get({ groupId }), { enableWait: true });
    const guest = followerWithout(activityId);
    await backEnd.as(ZHOU, 'addActivityFreeUser', { activityId, ticketId, userIdList: [guest] });
    leave(places);
    const order = async (userId: number, ticketNum: number) => {
      const wish = { activityId, ticketId, ticketNum, isWaitUser: true };
      return (await backEnd.as(userId, 'createTicketOrder', wish)).data.joinGroupId;
    };
    const openPayment = async (userId: number, joinGroupId: string) =>
      (await backEnd.as(userId, 'joinActivity', { activityId, joinGroupId, ...answers })).data.prepayid;
    const accept = async () =>
      (await backEnd.as(guest, 'handleActivityFreeUserApply', { activityId, ticketId, handleAction: true }))
        .msg;
    const tickets = (userId: number) =>
      tables.tickets.where({ activityId, userId }).map(({ state }) => state);
    return { guest, leave, order, openPayment, accept, tickets };
  }

  it('takes no place that came free for those who wait', async () => {
    const { guest, leave, order, openPayment, accept, tickets } = await invite(0);
    const prepayid = await openPayment(XIN, await order(XIN, 2));
    await backEnd.control('pay', { prepayid });
    // Too few for the first who waits, and still theirs.
    leave(1);
    expect([await accept(), tickets(guest)]).toEqual(['该票种已没有名额', []]);
  });

  it('takes what the guest has ordered and not begun to pay', async () => {
    const { guest, order, openPayment, accept, tickets } = await invite(2);
    const joinGroupId = await order(guest, 2);
    const prepayid = await openPayment(XIN, await order(XIN, 1));
    await backEnd.control('pay', { prepayid });
    expect([await accept(), tickets(guest)]).toEqual(['', [TicketState.TO_USE]]);
    // The other place goes to whoever waits for one.
    expect(tickets(XIN)).toEqual([TicketState.TO_USE]);
    expect(tables.purchases.get({ joinGroupId }).state).toBe(PurchaseState.CANCELLED);
  });

  it('waits until a payment that may be under way has ended', async () => {
    const { guest, order, openPayment, accept, tickets } = await invite(2);
    const joinGroupId = await order(guest, 1);
    await openPayment(guest, joinGroupId);
    expect([await accept(), tickets(guest)]).toEqual([expect.stringContaining('待支付的订单'), []]);
    await backEnd.as(guest, 'cancelOrder', { joinGroupId });
    expect([await accept(), tickets(guest)]).toEqual(['', [TicketState.TO_USE]]);
  });
});
