import { afterEach, expect, it, vi } from 'vitest';
import { WebSocket } from 'ws';
import { type ChatMessageInfo, ErrorCode, type SendMessageBody, TaskStep } from '../../src/shared/api/types';
import { noticesOf, tell } from '../rules/notify';
import { activityNamed } from '../seed/activities';
import { Club, Who } from '../seed/names';
import { otherIds } from '../seed/people';
import { BackEnd } from '../test/backEnd';
import { afterReply, type Frame, onFrame, pushToAll } from './socket';
import { activityOf, groupOf, newId, tables } from './store';
import { type StoredMessage, type Ticket, TicketState } from './tables';
import { schedule } from './timers';

const { LIN, SU, ZHOU, CHEN, XU, HE } = Who;

const phones: Phone[] = [];
const backEnd = await BackEnd.forTests();
afterEach(() => {
  for (const phone of phones.splice(0)) phone.socket.close();
});

interface Heard {
  msgSubType: string;
  msgId: string | number;
  msgData: { message?: ChatMessageInfo | ChatMessageInfo[]; [field: string]: unknown };
}

const messagesOf = ({ msgData: { message = [] } }: Heard) => [message].flat();

/** An app that is connected, and all that it has heard. */
class Phone {
  readonly texts: string[] = [];

  private constructor(readonly socket: WebSocket) {
    socket.on('message', (text) => this.texts.push(String(text)));
    phones.push(this);
  }

  static async open(token: string): Promise<Phone> {
    const address = `${backEnd.url.replace('http', 'ws')}/newWebsocket/ws/server/${token}`;
    const phone = new Phone(new WebSocket(address));
    await new Promise((resolve, reject) => phone.socket.on('open', resolve).on('error', reject));
    return phone;
  }

  static of = async (userId: number, communityId?: number) =>
    Phone.open(await backEnd.tokenOf(userId, communityId));

  /** The frames of one kind so far. What was on its way, or comes with the first "ping", has come before the last one. */
  async heard(kind: string): Promise<Heard[]> {
    const hears = (text: string) => {
      const count = () => this.texts.filter((heard) => heard === text).length;
      const before = count();
      return () => expect.poll(count).toBe(before + 1);
    };
    const pong = hears('pong');
    this.socket.send('ping');
    await pong();
    const last: Frame = { msgType: 'TYPE_TEXT', msgSubType: 'last', msgId: newId(), msgData: '{}' };
    const end = hears(JSON.stringify(last));
    pushToAll(
      () => true,
      () => last,
    );
    await end();
    return this.texts
      .filter((text) => text.startsWith('{'))
      .map((text) => JSON.parse(text))
      .filter(({ msgSubType }) => msgSubType === kind)
      .map((frame) => ({ ...frame, msgData: JSON.parse(frame.msgData) }));
  }

  send = (frame: object) => this.socket.send(JSON.stringify(frame));
}

const text = (uuid: string, roomId: string, messageContent = uuid): SendMessageBody => ({
  uuid,
  roomId,
  messageContent,
  messageContentType: 0,
  chatType: 0,
  isCommunityMsg: 0,
  strangerMessage: 0,
});
const roomWith = (userId: number) => `room_0_0_${userId}_C`;
const contents = (frames: Heard[]) => frames.flatMap(messagesOf).map((message) => message.messageContent);

it('has an app whose sign-in has ended ask the API, and tells it nothing else', async () => {
  const phone = await Phone.open('unknown');
  await expect.poll(() => phone.socket.readyState).toBe(WebSocket.CLOSED);
  expect(phone.texts).toEqual(['[RefreshToken]']);
});

it('asks an app whose token has run out to renew it, and stays open', async () => {
  const { token } = await backEnd.control<{ token: string }>('token', { userId: LIN, lifeMs: -1000 });
  const phone = await Phone.open(token);
  await expect.poll(() => phone.texts).toContain('[RefreshToken]');
  await phone.heard('TYPE_CHAT');
});

it.each([
  ['half a minute', 30_000],
  ['a month', 30 * 24 * 3_600_000],
])('leaves a new token alone that lives for %s', async (_name, lifeMs) => {
  const { token } = await backEnd.control<{ token: string }>('token', { userId: LIN, lifeMs });
  const phone = await Phone.open(token);
  await phone.heard('TYPE_CHAT');
  expect(phone.texts).not.toContain('[RefreshToken]');
});

it("brings a message to the other one's phone, under the room's name there", async () => {
  const [lin, su] = [await Phone.of(LIN), await Phone.of(SU)];
  const first = await backEnd.as(LIN, 'sendChatMeessage', text('a1', roomWith(SU), '你好'));
  // The answer got lost and the phone sends again.
  expect(await backEnd.as(LIN, 'sendChatMeessage', text('a1', roomWith(SU), '你好'))).toEqual(first);
  const [frame, ...more] = await su.heard('TYPE_CHAT');
  expect(more).toEqual([]);
  expect(frame).toMatchObject({
    msgId: roomWith(LIN),
    msgData: { message: { messageContent: '你好', isMe: false }, userInfo: { userNick: '林小满' } },
  });
  expect(await lin.heard('TYPE_CHAT')).toEqual([]);
});

it('goes on for a phone whose missed messages include one that can no longer be shown', async () => {
  const log = vi.spyOn(console, 'error').mockReturnValue();
  const [message] = tables.messages.all() as [StoredMessage];
  const messageId = newId();
  tables.messages.insert({ ...message, messageId, roomKey: `users_${HE}_0` });
  tables.undelivered.insert({ userId: HE, roomId: roomWith(0), messageId });
  const phone = await Phone.of(HE);
  expect(await phone.heard('TYPE_HISTORY_CHAT')).toEqual([]);
  expect(log).toHaveBeenCalled();
  log.mockRestore();
});

it('brings what was missed when a phone connects, and again until it is confirmed', async () => {
  for (const uuid of ['b1', 'b2']) await backEnd.as(SU, 'sendChatMeessage', text(uuid, roomWith(HE)));
  const first = await Phone.of(HE);
  // Once on opening and once at the first "ping", the newest message first.
  const histories = await first.heard('TYPE_HISTORY_CHAT');
  expect(histories.map((frame) => contents([frame]))).toEqual([
    ['b2', 'b1'],
    ['b2', 'b1'],
  ]);
  const messageId = histories.flatMap(messagesOf)[0]?.messageId;
  first.send({
    msgType: 'TYPE_CONTENT',
    msgSubType: 'TYPE_CHAT',
    msgId: roomWith(SU),
    msgData: { messageId },
  });
  await first.heard('TYPE_HISTORY_CHAT');
  expect(await (await Phone.of(HE)).heard('TYPE_HISTORY_CHAT')).toEqual([]);
});

it('brings 1,000 messages over a breaking line once each and in order', async () => {
  const token = await backEnd.tokenOf(HE);
  const inbox: string[] = [];
  const take = (phone: Phone, text: string) => {
    if (!text.startsWith('{')) return;
    const frame = JSON.parse(text);
    const messages = messagesOf({ ...frame, msgData: JSON.parse(frame.msgData) });
    for (const { uuid } of messages.toReversed()) if (!inbox.includes(uuid)) inbox.push(uuid);
    const receipt = { msgType: 'TYPE_CONTENT', msgSubType: 'TYPE_CHAT', msgId: roomWith(SU) };
    // Some receipts get lost, and what they tell of comes again.
    if (inbox.length % 3 > 0) phone.send({ ...receipt, msgData: { messageId: messages[0]?.messageId } });
  };
  const connect = async () => {
    const phone = await Phone.open(token);
    phone.socket.on('message', (text) => take(phone, String(text)));
    for (const text of phone.texts) take(phone, text);
    return phone;
  };

  await backEnd.as(HE, 'sendChatMeessage', text('hello', roomWith(SU)));
  let phone: Phone | undefined = await connect();
  const uuids = Array.from({ length: 1000 }, (_, i) => `m${i}`);
  for (const [i, uuid] of uuids.entries()) {
    const send = () => backEnd.as(SU, 'sendChatMeessage', text(uuid, roomWith(HE)));
    await send();
    if (i % 7 === 0) await send();
    if (i % 53 === 0) {
      phone?.socket.terminate();
      phone = i % 2 === 0 ? undefined : await connect();
    }
  }
  phone?.socket.terminate();
  await (await connect()).heard('TYPE_HISTORY_CHAT');
  expect(inbox.filter((uuid) => uuid.startsWith('m'))).toEqual(uuids);
}, 60_000);

it("tells the end of a post's review also to whoever was away then, or had to send the post again", async () => {
  const post = {
    ...{ activityId: null, communityId: null, atFriendsIds: [], topicIds: [], topicName: [] },
    ...{ postContent: '', postLocation: '', postLatitude: 0, postLongitude: 0 },
    picOrVideoFile: [{ fileUrl: '/bucket/a.png', fileType: 0, fileWidth: 3, fileHeight: 4, fileOrder: 0 }],
  };
  const { data: postId } = await backEnd.as(LIN, 'publishPost', post);
  const aMoment = { minutes: 0.1 };
  await backEnd.control('age', aMoment);
  const phone = await Phone.of(LIN);
  const result = { msgId: postId, msgData: 'SUCCESS' };
  expect((await phone.heard('TYPE_REFRESH_POST'))[0]).toMatchObject(result);

  phone.texts.length = 0;
  expect((await backEnd.as(LIN, 'publishPost', post)).data).toBe(postId);
  expect(await phone.heard('TYPE_REFRESH_POST')).toEqual([]);
  await backEnd.control('age', aMoment);
  expect(await phone.heard('TYPE_REFRESH_POST')).toMatchObject([result]);
});

it("shows a community's chat to its staff in its name, and never on their own side", async () => {
  const room = `room_0_${Club.HIKE}_${LIN}_B`;
  const [lin, zhou, zhouInClub, chenInClub] = [
    await Phone.of(LIN),
    await Phone.of(ZHOU),
    await Phone.of(ZHOU, Club.HIKE),
    await Phone.of(CHEN, Club.HIKE),
  ];
  await backEnd.as(LIN, 'sendChatMeessage', text('c1', room, '几点集合？'));
  await backEnd.send(await backEnd.tokenOf(ZHOU, Club.HIKE), 'sendChatMeessage', text('c2', room, '四点半'));
  expect(contents(await zhou.heard('TYPE_CHAT'))).toEqual([]);
  expect(contents(await zhouInClub.heard('TYPE_CHAT'))).toEqual(['几点集合？']);
  expect((await chenInClub.heard('TYPE_CHAT'))[1]).toMatchObject({
    msgId: room,
    msgData: { message: { isMe: true, userNick: '周野｜圈子主' }, userInfo: { userNick: '林小满' } },
  });
  expect(await lin.heard('TYPE_CHAT')).toMatchObject([
    {
      msgData: {
        message: { isMe: false, userNick: '山野徒步社' },
        communityInfo: { communityId: Club.HIKE },
      },
    },
  ]);
});

it.each([
  ["somebody else's room with a community", `room_0_${Club.HIKE}_${SU}_B`],
  ['a dissolved community', `room_0_${Club.MARKET}_${LIN}_B`],
  ['nobody', roomWith(999)],
])('lets no one write to %s', async (_name, roomId) => {
  expect((await backEnd.as(LIN, 'sendChatMeessage', text('d1', roomId))).errorCode).toBe(50000);
});

it('lets a stranger send three messages before an answer, whatever kind they are said to be', async () => {
  const he = await Phone.of(HE);
  const codes: number[] = [];
  const say = async (userId: number, uuid: string, to: number, claims: Partial<SendMessageBody> = {}) => {
    const message = { ...text(uuid, roomWith(to)), ...claims };
    codes.push((await backEnd.as(userId, 'sendChatMeessage', message)).errorCode);
  };
  await say(HE, 'e1', SU);
  // The server's own notes don't count; nobody else may write one.
  await say(HE, 'e2', SU, { messageContentType: 21 });
  await say(HE, 'e3', SU, { messageContentType: 1, fileUrl: '/picture/sunrise/top.png' });
  await say(HE, 'e4', SU, { isCommunityMsg: 1, strangerMessage: 0 });
  await say(HE, 'e5', SU, { messageContentType: 4, shareId: 1 });
  await say(SU, 'e6', HE);
  await say(HE, 'e7', SU);
  expect(codes).toEqual([10000, 50000, 10000, 10000, 50000, 10000, 10000]);
  // The first one brought the writer a note of that rule.
  expect(await he.heard('TYPE_CHAT')).toMatchObject([
    { msgId: roomWith(SU), msgData: { message: { messageContentType: 21 } } },
    { msgData: { message: { uuid: 'e6' } } },
  ]);
});

it('takes a message back from whoever has it, but only for its writer', async () => {
  const su = await Phone.of(SU);
  const { data } = await backEnd.as(LIN, 'sendChatMeessage', text('f1', roomWith(SU)));
  const recall = { messageId: data.messageId, messageStatus: 2 };
  expect((await backEnd.as(SU, 'updateMessageStatus', recall)).errorCode).toBe(50000);
  await backEnd.as(LIN, 'updateMessageStatus', recall);
  expect(await su.heard('TYPE_WITHDRAW')).toMatchObject([{ msgId: roomWith(LIN), msgData: { uuid: 'f1' } }]);
});

it("shows the end of a video's review to both sides, each in its own light", async () => {
  const [lin, su] = [await Phone.of(LIN), await Phone.of(SU)];
  const video = { ...text('v1', roomWith(SU)), messageContentType: 2, fileUrl: '/video/sunrise.mp4' };
  const { data } = await backEnd.as(LIN, 'sendChatMeessage', video);
  await backEnd.control('review', { kind: 'video', id: data.messageId, pass: false });
  const seen = async (phone: Phone) =>
    (await phone.heard('TYPE_VIDEO_AUDIT'))
      .flatMap(messagesOf)
      .map(({ isMe, media }) => [isMe, media[0]?.fileStatus]);
  expect([await seen(lin), await seen(su)]).toEqual([[[true, 2]], [[false, 2]]]);
});

it('tells an administrator last of all that the role has ended', async () => {
  const chen = await Phone.of(CHEN, Club.HIKE);
  await backEnd.as(ZHOU, 'delCommunityAdmin', { communityId: Club.HIKE, adminId: CHEN });
  await backEnd.as(LIN, 'sendChatMeessage', text('g1', `room_0_${Club.HIKE}_${LIN}_B`));
  expect(await chen.heard('TYPE_KICK_OUT_ADMIN')).toMatchObject([{ msgData: { communityId: Club.HIKE } }]);
  expect(await chen.heard('TYPE_CHAT')).toEqual([]);
});

it('brings nothing that waited to an administrator whose role has ended meanwhile', async () => {
  const token = await backEnd.tokenOf(CHEN, Club.HIKE);
  await backEnd.as(LIN, 'sendChatMeessage', text('g2', `room_0_${Club.HIKE}_${LIN}_B`));
  expect(await (await Phone.open(token)).heard('TYPE_HISTORY_CHAT')).not.toEqual([]);
  await backEnd.as(ZHOU, 'delCommunityAdmin', { communityId: Club.HIKE, adminId: CHEN });
  expect(await (await Phone.open(token)).heard('TYPE_HISTORY_CHAT')).toEqual([]);
});

it('lets nobody go on hearing a discussion who was barred from it, unless they take part', async () => {
  const { activityId } = activityNamed(tables, '梧桐山日出徒步');
  const [reader] = otherIds.filter((userId) => !tables.tickets.has({ activityId, userId }));
  const [holder] = tables.tickets.where({ activityId, state: TicketState.TO_USE });
  const barred = [reader as number, (holder as Ticket).userId];
  const phones = await Promise.all(barred.map((userId) => Phone.of(userId)));
  for (const [i, phone] of phones.entries()) {
    phone.send({ msgSubType: 'TYPE_LEAVING_MESSAGE', msgData: { activityId } });
    await expect.poll(() => phone.heard('TYPE_HISTORY_LEAVING_MESSAGE')).toHaveLength(1);
    const entry = { blackAuth: 1, blackInfinityTime: true, blackDays: 0, blackStartTime: Date.now() };
    tables.blackEntries.insert({ communityId: Club.HIKE, userId: barred[i] as number, ...entry });
  }
  await backEnd.as(ZHOU, 'sendActivityChatMessage', { activityId, messageContent: '集合点改了' });
  const lines = phones.map(async (phone) => (await phone.heard('TYPE_LEAVING_MESSAGE')).length);
  expect(await Promise.all(lines)).toEqual([0, 1]);
});

it('names on a phone that rings who writes, or what the news is about', async () => {
  await backEnd.as(LIN, 'sendChatMeessage', text('p1', roomWith(SU), '在吗'));
  await backEnd.send(
    await backEnd.tokenOf(ZHOU, Club.HIKE),
    'sendChatMeessage',
    text('p2', `room_0_${Club.HIKE}_${SU}_B`, '您好'),
  );
  tell({ userId: SU }, { kind: 'activity', roomId: 1001, messageTitle: '活动公告', messageContent: '带伞' });
  const pushes = async () =>
    (await backEnd.control<{ pushes: object[] }>('outbox', undefined, `?userId=${SU}`)).pushes;
  await expect.poll(pushes).toMatchObject([
    { title: groupOf(activityOf(1001)!).activityName, content: '活动公告：带伞' },
    { title: '山野徒步社', content: '您好' },
    { title: '林小满', content: '在吗' },
  ]);
});

it('has open pages follow what a colleague decides, how a community is called now, and whom others have sent away', async () => {
  const [zhou, chen] = [await Phone.of(ZHOU, Club.HIKE), await Phone.of(CHEN, Club.HIKE)];
  const [lin, su] = [await Phone.of(LIN), await Phone.of(SU)];
  tables.followApplies.insert({
    msgId: newId(),
    communityId: Club.HIKE,
    userId: HE,
    question: '',
    answer: '',
    sentAt: Date.now(),
    applyStatus: 0,
  });
  const decision = { isB: true, userId: HE, communityId: Club.HIKE, agreeFlag: true, content: '' };
  await backEnd.as(CHEN, 'agreeFriendShipApply', decision);
  const changes = () =>
    Promise.all([zhou, chen, lin, su].map(async (phone) => (await phone.heard('TYPE_CHANGE')).length));
  expect(await changes()).toEqual([1, 0, 0, 0]);

  await backEnd.as(LIN, 'sendChatMeessage', text('r1', `room_0_${Club.HIKE}_${LIN}_B`));
  const { data } = await backEnd.as(ZHOU, 'getCommunityDetailB', { communityId: Club.HIKE });
  await backEnd.as(ZHOU, 'updateCommunity', { ...data, communityId: Club.HIKE, communityName: '山海' });
  expect(await changes()).toEqual([1, 1, 1, 0]);

  await backEnd.as(CHEN, 'addActivityBulletin', { activityId: 1001, bulletinContent: '集合点改到北门' });
  expect(await changes()).toEqual([2, 1, 1, 0]);

  await backEnd.as(ZHOU, 'kickOutFans', { communityId: Club.HIKE, userId: SU });
  await backEnd.as(LIN, 'delFriend', { userId: SU, followedFlag: true });
  expect((await changes())[3]).toBe(2);
});

it('has whoever may have a post open follow its comments, but nobody for long who has left it', async () => {
  const [post, other] = tables.posts.where({ userId: ZHOU });
  const lin = await Phone.of(LIN);
  const read = (postId = 0) => backEnd.as(LIN, 'getPostComments', { postId, page: 1, size: 10 });
  const comment = async () => {
    await backEnd.as(SU, 'addPostComment', {
      postId: post?.postId ?? 0,
      commentContent: '好看',
      atUserList: [],
      commentParentId: null,
      commentTopParentId: null,
      repliedUserId: null,
    });
    return (await lin.heard('TYPE_CHANGE')).length;
  };
  await read(post?.postId);
  // Opened above the first one, to which the way back leads.
  await read(other?.postId);
  expect([await comment(), await comment()]).toEqual([1, 1]);
  await read(post?.postId);
  expect(await comment()).toBe(2);
});

it('has the records at the door follow whoever a colleague lets in', async () => {
  const { activityId } = activityNamed(tables, '莲花山定向寻宝');
  const { qrCodeStr } = tables.tickets.find({ activityId, state: TicketState.TO_USE })!;
  const checker = await Phone.of(XU, Club.HIKE);
  await backEnd.as(ZHOU, 'checkTicket', { activityId, qrCode: qrCodeStr, isForceCheck: false });
  await expect.poll(() => checker.heard('TYPE_CHANGE')).toHaveLength(1);
});

it.each([
  [
    'the staff follow that an answer to a task counts as good',
    () => Phone.of(ZHOU, Club.HIKE),
    SU,
    TaskStep.REVIEW,
  ],
  ['whoever still answers a task follow that it is over', () => Phone.of(LIN), LIN, TaskStep.ANSWER],
])('has %s after its time', async (_name, turnOn, userId, step) => {
  const phone = await turnOn();
  const task = tables.depositTasks.find({ userId, step })!;
  schedule('depositTask', task.rowId, 0);
  await expect.poll(() => phone.heard('TYPE_CHANGE')).toHaveLength(1);
});

it('has the staff follow who turns a free place down, and which joint activity a colleague leaves', async () => {
  const { activityId } = activityNamed(tables, '大梅沙海边露营');
  const { ticketId } = tables.ticketKinds.get({ activityId });
  const [organiser, partner] = [await Phone.of(ZHOU, Club.HIKE), await Phone.of(CHEN, Club.RUN)];
  const changes = () =>
    Promise.all([organiser, partner].map(async (phone) => (await phone.heard('TYPE_CHANGE')).length));
  await backEnd.as(ZHOU, 'addActivityFreeUser', { activityId, ticketId, userIdList: [SU] });
  expect(await changes()).toEqual([0, 0]);
  await backEnd.as(SU, 'handleActivityFreeUserApply', { activityId, ticketId, handleAction: false });
  expect(await changes()).toEqual([1, 0]);
  await backEnd.as(ZHOU, 'cancelActivityUnit', { activityId, communityId: Club.RUN });
  expect(await changes()).toEqual([2, 1]);
});

it('has the staff follow that nobody waits to be let in who has deleted their account', async () => {
  const phone = await Phone.of(SU, Club.READ);
  await backEnd.as(Who.XIN, 'followingCommunity', { communityId: Club.READ, follow: true, answer: '看' });
  expect(await phone.heard('APPLY_TYPE')).toHaveLength(1);
  const phoneNum = '13900000007';
  await backEnd.as(Who.XIN, 'sendPhoneSmsCode', { phoneNumber: phoneNum });
  await backEnd.as(Who.XIN, 'logoffUser', { phoneNum, smsCode: await backEnd.smsCode(phoneNum) });
  expect(await phone.heard('TYPE_CHANGE')).toHaveLength(1);
  const decision = { isB: true, communityId: Club.READ, userId: Who.XIN, agreeFlag: true };
  const { errorCode } = await backEnd.as(SU, 'agreeFriendShipApply', decision);
  expect(errorCode).toBe(ErrorCode.DECIDED_BEFORE);
});

it('closes when the account signs in elsewhere', async () => {
  const phone = await Phone.of(LIN);
  await backEnd.send(undefined, 'sendPhoneSmsCode', { phoneNumber: '13900000001' });
  const smsCode = await backEnd.smsCode('13900000001');
  await backEnd.send(undefined, 'login', { loginType: 'APP_SMS_CODE_LOGIN', phone: '13900000001', smsCode });
  await expect.poll(() => phone.socket.readyState).toBe(WebSocket.CLOSED);
});

it('shows a rush of sign-ups in a few steps, and the last one right', async () => {
  const { activityId } = activityNamed(tables, '海山公园台阶训练');
  const { ticketId = 0 } = tables.ticketKinds.find({ activityId }) ?? {};
  const [phone, organiser] = [await Phone.of(SU), await Phone.of(ZHOU, Club.RUN)];
  phone.send({
    msgType: 'TYPE_SWITCH_ACTIVITY',
    msgSubType: 'TYPE_LEAVING_MESSAGE',
    msgData: { activityId },
  });
  await expect.poll(() => phone.heard('TYPE_HISTORY_LEAVING_MESSAGE')).toHaveLength(1);
  const people = otherIds.slice(0, 30);
  const join = async (userId: number) => {
    const wish = { activityId, ticketId, ticketNum: 1, isWaitUser: false };
    const { data } = await backEnd.as(userId, 'createTicketOrder', wish);
    const { joinGroupId } = data;
    const form = { payChannelCode: 1, buyTicketNum: 1, totalMoneyYuan: 0, customQuestionParam: [] };
    await backEnd.as(userId, 'joinActivity', { activityId, joinGroupId, ...form });
  };
  await Promise.all(people.map(join));
  await join(LIN);
  const steps = () => phone.heard('TYPE_ACTIVITY_MEMBER');
  const count = people.length + 1;
  await expect
    .poll(async () => (await steps()).at(-1)?.msgData.participantCount, { timeout: 5000 })
    .toBe(count);
  expect((await steps()).length).toBeLessThan(count);
  expect((await organiser.heard('TYPE_CHANGE')).length).toBe((await steps()).length);
  // As when the page opens: a friend who came last stands before the others.
  const { data } = await backEnd.as(SU, 'getActivityParticipantList', { activityId, page: 1, size: 9 });
  expect(data.userInfo.map(({ userId }) => userId)).toContain(LIN);
  const last = (await steps()).at(-1)?.msgData;
  expect(last).toMatchObject({
    friendCount: data.friendCount,
    userInfo: [...data.userInfo, { type: 'more' }],
  });
});

it('lets others have their turn between the frames of one app', async () => {
  const phone = await Phone.of(LIN);
  const turns: string[] = [];
  onFrame('TYPE_FLOOD', () => {
    if (turns.push('flood') === 1) setImmediate(() => turns.push('others'));
  });
  for (let i = 0; i < 50; i++) phone.send({ msgSubType: 'TYPE_FLOOD' });
  await expect.poll(() => turns).toHaveLength(51);
  expect(turns.indexOf('others')).toBe(1);
});

it('lets others have their turn while many are told', async () => {
  const turns: string[] = [];
  const tellSlowly = () => {
    if (turns.push('told') === 1) setImmediate(() => turns.push('others'));
    const end = performance.now() + 20;
    while (performance.now() < end);
  };
  afterReply([tellSlowly, tellSlowly].values());
  await expect.poll(() => turns).toEqual(['told', 'others', 'told']);
});

it('tells each of a crowd everything once and in order, however fast it follows', async () => {
  const { activityId } = activityNamed(tables, '海山公园台阶训练');
  await backEnd.control('fill', { activityId, count: 2000 });
  const holders = tables.tickets.where({ activityId, state: TicketState.TO_USE });
  const ids = [holders[0], holders.at(-1)].map((ticket) => ticket?.userId as number);
  const phones = await Promise.all(ids.map((userId) => Phone.of(userId)));
  for (const bulletinContent of ['带伞', '雨大了'])
    await backEnd.as(ZHOU, 'addActivityBulletin', { activityId, bulletinContent });
  const end = { communityId: Club.RUN, activityId, reason: '雨', topFlag: false };
  await backEnd.as(ZHOU, 'dissolutionActivity', end);
  const news = ['带伞', '雨大了', '主办方取消了本次活动。原因：雨'];
  for (const phone of phones) {
    const heard = await phone.heard('TYPE_ADVICE');
    expect(heard.map(({ msgData }) => msgData.messageContent)).toEqual(news);
  }
  for (const { userId } of holders)
    expect(noticesOf(userId, 'activity').map((row) => row.messageContent)).toEqual(news.toReversed());
});
