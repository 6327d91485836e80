/*
 * Plays calls against a seeded back end to check that people get only what their role, ticket or
 * standing allows. The tests work on two levels: calls go through `backEnd.as` with a user's id,
 * while `tables` is read and changed directly to find ids, to set up a bar or a role, and to see
 * what a call left behind. The two broad tests take their endpoint names from `handlers` at run
 * time, so a new handler is covered without being named here. Most of the others pair somebody who
 * is let in with somebody who is not, so a check that lets everybody through, or nobody, fails
 * too.
 */
import { describe, expect, it } from 'vitest';
import { type EndpointName, endpoints } from '../../src/shared/api/endpoints';
import { ActivityVisibilityType, MessageContentType } from '../../src/shared/api/types';
import { handlers } from '../areas';
import { approvals } from '../areas/approvals';
import { authoring } from '../areas/authoring';
import { communityAdmin } from '../areas/communityAdmin';
import { door } from '../areas/door';
import { freeMembers } from '../areas/freeMembers';
import { heldActivities } from '../areas/heldActivities';
import { manager } from '../areas/manager';
import { merchant } from '../areas/merchant';
import { operations } from '../areas/operations';
import { groupOf, tables } from '../base/store';
import { TicketState } from '../base/tables';
import { Club, Who } from '../seed/names';
import { BackEnd } from '../test/backEnd';
import { moneyOf } from './money';

const [OK, REFUSED] = [10000, 50000];
const { LIN, ZHOU, CHEN, XU, XIN, LUO } = Who;

const backEnd = await BackEnd.forTests();

const { ACTIVITY, COMMUNITY } = MessageContentType;
/**
 * Gives the id of the first session whose group bears the name, and undefined when there is none,
 * which is why callers that need a number add `?? 0`.
 */
const activityNamed = (name: string) =>
  tables.activities.all().find((activity) => groupOf(activity).activityName === name)?.activityId;

/** For whoever is about to run a community, or to pay for one. */
const forEverybody: EndpointName[] = [
  'createCommunity',
  'getActivityTypeVOList',
  'getAllBankItem',
  'getAllInsurance',
  'getCommunitySwitchInfoList',
  'getDefaultActivityPosterUrl',
  'getQrCode',
  'getRefundConditionList',
  'queryBankAddressCode',
  'verifyIDCard',
  'verifyActivityIntroduction',
];

/** The staff's part of areas that serve both sides. */
const inSharedAreas: EndpointName[] = [
  'getQueryFansList',
  'getDelFansNotify',
  'getQueryApplyMessage',
  'getFollowedDetail',
  'getJoinDetail',
  'selectCommunityCommentCount',
  'selectCommunityComments',
  'commitCommunityReply',
];

/** What the door needs, and what every page of the business side asks for. */
const forCheckers: EndpointName[] = [
  'getCommunitySwitchInfo',
  'getSwitchInfoByCommunityId',
  'getActivityList',
  'getActivityCount',
  'getQueryApplyMessage',
  'canApply',
  'checkTicket',
  'checkTicketInfoNum',
  'checkTicketInfoList',
];

/**
 * Only the keys matter here: `name in businessAreas` asks whether an endpoint belongs to the
 * business side. A handler added to one of these areas must therefore refuse strangers, unless
 * `forEverybody` lists it.
 */
const businessAreas = {
  ...heldActivities,
  ...authoring,
  ...operations,
  ...door,
  ...approvals,
  ...freeMembers,
  ...communityAdmin,
  ...manager,
  ...merchant,
};

/** Ids of things that exist in a community, by the names under which calls send them. */
function thingsOf(communityId: number) {
  const [group] = tables.activityGroups.where({ communityId });
  const [activity] = tables.activities.where({ groupId: group?.groupId ?? 0 });
  const { subMchid } = tables.communities.find({ communityId }) ?? {};
  const activityId = activity?.activityId;
  return {
    ...{
      communityId,
      activityCommunityId: communityId,
      subMchid,
      groupId: group?.groupId,
      activityId,
      userId: LIN,
    },
    rowId: tables.bulletins.all()[0]?.rowId,
    approveId: tables.depositTasks.all()[0]?.rowId,
    draftId: tables.drafts.where({ communityId })[0]?.draftId,
    commentId: tables.reviews.where({ communityId })[0]?.commentId,
  };
}

it.each<[string, number, EndpointName[]]>([
  ["strangers out of a community's business side", XIN, []],
  ['ticket checkers at the door', XU, forCheckers],
])('keeps %s', async (_name, userId, allowed) => {
  const data = thingsOf(Club.HIKE);
  // A name gets in by its area, by `inSharedAreas` or by a path with `/business/`, and drops out
  // again if everybody or this user may call it. For example, `getQueryApplyMessage` stands in
  // both `inSharedAreas` and `forCheckers`, so XIN's run calls it and XU's leaves it out.
  const names = (Object.keys(handlers) as EndpointName[]).filter(
    (name) =>
      (name in businessAreas || inSharedAreas.includes(name) || endpoints[name][1].includes('/business/')) &&
      ![...forEverybody, ...allowed].includes(name),
  );
  const [applyment] = tables.applyments.all();
  // `communityId` comes after the spread so that it replaces the one in the record; the role is
  // then asked for in the club under test.
  const application = { ...applyment?.record, communityId: Club.HIKE };
  // Calls whose bodies have a form of their own.
  const bodies: Partial<Record<EndpointName, unknown>> = {
    applyForManualVerifying: application,
    applyments: application,
    editActivity: { activityTimesInfo: [data] },
    querySettlementBySubMchid: [data],
    readApplymentStatus: { rowId: applyment?.rowId },
  };
  // The name in front of the message shows in a failing run which endpoint gave the answer.
  // Endpoints without an entry in `bodies` get the common `data`.
  const answer = async (name: EndpointName) =>
    `${name}: ${(await backEnd.as(userId, name, (bodies[name] ?? data) as never)).msg}`;
  // It has to be the right that is missing, nothing else.
  const answers = await Promise.all(names.map(answer));
  // What remains are answers without one of the three texts for a missing right. A refusal for
  // another reason counts as a failure as well: `活动不存在` would mean that the call stopped at its
  // data and proved nothing about the role.
  expect(
    answers.filter((text) => !/您不是该圈子的管理员|只有圈子主可以操作|您的圈子没有举办该活动/.test(text)),
  ).toEqual([]);
});

/** What belongs to one user alone. */
const ownTables = [
  'users',
  'purchases',
  'tickets',
  'refundApplies',
  'depositTasks',
  'freeInvites',
  'reviews',
  'posts',
  'postComments',
  'articleComments',
  'interests',
  'follows',
  'memberships',
  'customerSettings',
] as const satisfies (keyof typeof tables)[];

it('lets a stranger neither change nor read what is somebody’s own, whatever ids they send', async () => {
  // It makes the reviews that are due.
  await backEnd.as(LIN, 'getPendingNum');
  const user = tables.users.get({ userId: LIN });
  // `includes` finds an empty string in every reply, so each value that is searched for below has
  // to be filled in.
  tables.users.change(user, { realName: '真名林小满', idCard: '440300000000000021' });
  const ticket = tables.tickets.get({ userId: LIN, state: TicketState.TO_USE });
  const { activityId, joinGroupId, ticketId } = ticket;
  const { orderId } = tables.purchases.get({ joinGroupId });
  // One body goes to all handlers, with each id under the field names that calls use. Some names
  // carry an id of another kind here: `rowId` is LIN's user id and `groupId` the `joinGroupId` of
  // the purchase.
  const things: Record<string, unknown> = {
    ...{ userId: LIN, otherUserId: LIN, rowId: LIN, userIds: [LIN], phoneNum: user.mobilePhone },
    ...{ activityId, joinGroupId, groupId: joinGroupId, ticketId, orderId, ticketRowIds: [ticket.rowId] },
    postId: tables.posts.get({ userId: LIN, state: 'shown' }).postId,
    commentId: tables.reviews.get({ userId: LIN }).commentId,
    approveId: tables.depositTasks.get({ userId: LIN }).rowId,
    stateGroupId: tables.refundApplies.get({ userId: LIN }).stateGroupId,
    tweetsCommentId: tables.articleComments.get({ userId: LIN }).rowId,
    ...{ messageStatus: 3, tweetsCommentStatus: 1, reason: '不去了', handleAction: true, type: 1 },
  };
  // Comparing the rows as one JSON text catches an added, removed or altered row alike. Each table
  // in `ownTables` needs a `userId` column for this.
  const ownRows = () =>
    JSON.stringify(ownTables.map((name) => tables[name].all().filter((row) => row.userId === LIN)));
  // Has to come after LIN's own call and the change to the user above, or these would be taken for
  // the stranger's doing.
  const before = ownRows();
  const secrets = [user.mobilePhone, user.realName, user.idCard, ticket.qrCodeStr, orderId];

  const faults: string[] = [];
  // The calls run one after another so that a change can be traced to its call. `before` stays as
  // it was, so after a lasting change by the third handler the fourth and all later ones are
  // reported too: the first such entry names the culprit.
  for (const name of Object.keys(handlers) as EndpointName[]) {
    const reply = JSON.stringify(await backEnd.as(XIN, name, things as never));
    if (secrets.some((secret) => reply.includes(secret))) faults.push(`${name} tells it`);
    if (ownRows() !== before) faults.push(`${name} or one before it changes it`);
  }
  expect(faults).toEqual([]);
});

it.each<[string, number, number, string | number, number]>([
  ['an activity to come', XIN, ACTIVITY, '梧桐山日出徒步', OK],
  ['an activity for fans to its fans', LIN, ACTIVITY, '圈内老友聚会', OK],
  ['no activity for fans to others', XIN, ACTIVITY, '圈内老友聚会', REFUSED],
  ['no activity of a community that has barred the reader', LUO, ACTIVITY, '梧桐山日出徒步', REFUSED],
  ['a community', XIN, COMMUNITY, Club.READ, OK],
  ['no community that has barred the reader from everything', LUO, COMMUNITY, Club.READ, REFUSED],
])('shows on a card %s', async (_name, userId, messageContentType, thing, code) => {
  // A number is a community's id already; a string is an activity's name, looked up once the test
  // runs.
  const shareId = typeof thing === 'number' ? thing : activityNamed(thing);
  expect((await backEnd.as(userId, 'getShareInfo', { messageContentType, shareId })).errorCode).toBe(code);
});

it('neither lists nor counts a community that has barred the reader from everything', async () => {
  const followedAsSeenBy = async (userId: number) => {
    const { data: list } = await backEnd.as(userId, 'getFollowedCommunityList', { otherUserId: Who.SU });
    const { data: profile } = await backEnd.as(userId, 'getOtherUserInfo', { userId: Who.SU });
    // The number on the profile and the list have to leave out the same communities, for either
    // viewer.
    expect(profile.followedTotalNumber).toBe(list.length);
    return list.map(({ communityId }) => communityId);
  };
  // Shows that SU does follow this club; otherwise its absence from LUO's list would prove
  // nothing.
  expect(await followedAsSeenBy(XIN)).toContain(Club.READ);
  expect(await followedAsSeenBy(LUO)).not.toContain(Club.READ);
});

it('leaves the tickets to somebody who is barred after signing up', async () => {
  // The session has to lie ahead, because refund conditions count the hours before it begins.
  const ticket = tables.tickets.all().find(({ userId, activityId, state }) => {
    const activity = tables.activities.find({ activityId });
    return userId === LIN && state === 2 && activity && activity.activityMeetTime > Date.now();
  });
  const { activityId = 0, rowId = 0 } = ticket ?? {};
  const { communityId } = groupOf(tables.activities.find({ activityId }) ?? { groupId: 0 });
  const bar = { blackAuth: 2, blackInfinityTime: true, blackDays: 0, blackStartTime: Date.now() };
  tables.blackEntries.insert({ communityId, userId: LIN, ...bar });
  const ask = async (userId: number) => (await backEnd.as(userId, 'canRefund', { activityId })).errorCode;
  // Asked before the refund below, which gives up the very ticket that LIN's answer depends on.
  expect([await ask(LIN), await ask(XIN)]).toEqual([OK, REFUSED]);
  const giveUp = { activityId, ticketRowIds: [rowId] };
  expect((await backEnd.as(LIN, 'refundTicket', giveUp)).errorCode).toBe(OK);
});

describe('an activity stays open', () => {
  const activityId = () => activityNamed('梧桐山日出徒步') ?? 0;
  // Takes the two steps of opening a page: a barred user is turned away by the status alone, and
  // the activity is asked for only after that.
  const open = async (userId: number, id = activityId()) => {
    const { data: barred } = await backEnd.as(userId, 'getActivityBlackStatus', { activityId: id });
    return (
      !barred.status && (await backEnd.as(userId, 'getActivityInfo', { activityId: id })).errorCode === OK
    );
  };
  const bar = (userId: number) =>
    tables.blackEntries.insert({
      ...{ communityId: Club.HIKE, userId, blackAuth: 2 },
      ...{ blackInfinityTime: true, blackDays: 0, blackStartTime: Date.now() },
    });
  const holder = () =>
    tables.tickets.find({ activityId: activityId(), state: TicketState.TO_USE })?.userId ?? 0;

  it.each<[string, () => unknown]>([
    ['is barred', () => [holder(), XIN].map(bar)],
    [
      'is no longer among those who may see it',
      () => {
        const group = tables.activityGroups.find({ groupId: activityId() });
        if (group)
          tables.activityGroups.change(group, { activityVisibilityType: ActivityVisibilityType.ONLY_FANS });
      },
    ],
    [
      'reads that it was called off with its whole community',
      () => backEnd.as(ZHOU, 'dissolutionCommunity', { communityId: Club.HIKE, reason: '' }),
    ],
  ])('to somebody with a ticket who %s', async (_name, happen) => {
    // Read before `happen`, which may change the tickets that `holder` searches; afterwards it
    // could find somebody else or 0.
    const userId = holder();
    await happen();
    expect([await open(userId), await open(XIN)]).toEqual([true, false]);
  });

  it('to the staff of a partner, but not to strangers', async () => {
    const id = activityNamed('高山湖泊两日行') ?? 0;
    const partner = tables.memberships.find({ communityId: Club.RUN, membershipStatusId: 1 })?.userId ?? 0;
    expect([await open(partner, id), await open(XIN, id)]).toEqual([true, false]);
  });

  it('for signing up to nobody who was barred since, also once the payment is open', async () => {
    const id = activityNamed('大梅沙海边露营') ?? 0;
    const ticketId = tables.ticketKinds.find({ activityId: id })?.ticketId ?? 0;
    const { data: order } = await backEnd.as(XIN, 'createTicketOrder', {
      activityId: id,
      ticketId,
      ticketNum: 1,
      isWaitUser: false,
    });
    const body = {
      activityId: id,
      joinGroupId: order.joinGroupId,
      payChannelCode: 1,
      customQuestionParam: [],
    };
    // Called twice with the same body: first to open the payment, then to be refused once XIN is
    // barred.
    const pay = () => backEnd.as(XIN, 'joinActivity', { ...body, buyTicketNum: 1, totalMoneyYuan: 0 });
    const { data: payment } = await pay();
    bar(XIN);
    expect((await pay()).msg).toBe('您无法报名该活动');
    // The payment opened before the bar can still be completed, so the money arrives and has to go
    // back.
    await backEnd.control('pay', { prepayid: payment.prepayid });
    const { received, paidBack } = moneyOf({ joinGroupId: order.joinGroupId });
    // `received > 0` keeps the comparison from passing with 0 received and 0 paid back. The body
    // said `totalMoneyYuan: 0`, so the sum doesn't come from there.
    expect([received > 0, paidBack, tables.tickets.has({ userId: XIN, activityId: id })]).toEqual([
      true,
      received,
      false,
    ]);
  });
});

it("lets nobody write in a community's name once their role there has ended", async () => {
  // Both messages use this one token, issued while CHEN was still staff, so the role has to be
  // looked up at the time of writing.
  const token = await backEnd.tokenOf(CHEN, Club.HIKE);
  const write = async (uuid: string) => {
    const roomId = `room_0_${Club.HIKE}_${CHEN}_B`;
    const message = { uuid, roomId, messageContent: uuid, messageContentType: 0 };
    await backEnd.send(token, 'sendChatMeessage', {
      ...message,
      chatType: 0,
      isCommunityMsg: 0,
      strangerMessage: 0,
    });
    return tables.messages.find({ uuid })?.communityId;
  };
  expect(await write('as staff')).toBe(Club.HIKE);
  await backEnd.as(ZHOU, 'delCommunityAdmin', { communityId: Club.HIKE, adminId: CHEN });
  // `toBeNull` doesn't accept undefined, so the message must have been stored, only without a
  // community.
  expect(await write('as a follower')).toBeNull();
});
