import { beforeEach, expect, it, vi } from 'vitest';
import { apiCatalogue } from '@/services/api';
import { chatStorageService } from '@/services/chat/chatStorageService';
import type { ChatRoomData } from '@/services/chat/records';
import { eventBus } from '@/services/eventBus';
import { storageService } from '@/services/storage/storageService';
import { uploadFiles } from '@/services/upload';
import type { ChatMessageInfo, UserCard } from '@/shared/api/types';
import {
  confirmSent,
  renewCommunity,
  renewShares,
  renewWriters,
  sendAgain,
  sendMedia,
  sendText,
} from './conversation';
import { menuItems } from './menuItems';
import { resendBody } from './resendBody';

vi.mock('@/services/upload', async (original) => ({
  ...(await original<object>()),
  uploadFiles: vi.fn(),
}));
vi.mock('@/services/api', async (original) => ({
  ...(await original<object>()),
  apiCatalogue: { sendChatMeessage: vi.fn(), checkSendStatus: vi.fn(), getShareInfo: vi.fn() },
}));

const [SENT, SENDING, FAILED, DIVIDER] = [1, 99, 100, 6];
const ROOM = 'room_0_0_9_C';
const userInfo = { userId: 9, userNick: '周野', userAvatarUrl: 'zhou.png' } as UserCard;
const room = () => chatStorageService.getChatRoom(ROOM) as ChatRoomData;
const newest = () => room().messages[0] as ChatMessageInfo;
const nextTurn = () => new Promise((resolve) => setTimeout(resolve, 5));
const send = vi.mocked(apiCatalogue.sendChatMeessage);

const stored = (uuid: string, rest: Partial<ChatMessageInfo> = {}) =>
  ({
    uuid,
    userId: 7,
    isMe: true,
    messageContentType: 0,
    messageContent: uuid,
    messageId: -1,
    messageStatus: SENDING,
    createTime: Date.now(),
    media: [],
    strangerMessage: 0,
    ...rest,
  }) as unknown as ChatMessageInfo;

beforeEach(() => {
  storageService.clearAll();
  storageService.updateStorage('UserId', 7);
  chatStorageService.creatChatRoom({ roomId: ROOM, chatType: 0, userInfo, communityInfo: null });
  send.mockReset();
});

it.each([
  ['confirmed', { errorCode: 10000, msg: '', data: { uuid: '', messageId: 5, createTime: 9 } }, SENT, 0],
  ['refused', { errorCode: 50000, msg: '对方账号已注销' }, FAILED, 1],
  ['left without an answer', undefined, FAILED, 0],
])('shows a text at once, below a time, and then as %s', async (_name, reply, messageStatus, toasts) => {
  const refused = vi.fn();
  const stop = eventBus.on('messageRefused', refused);
  send.mockResolvedValue(reply as never);
  sendText(room(), '你好');
  sendText(room(), '在吗');
  expect(room().messages.map(({ messageContentType }) => messageContentType)).toEqual([0, 0, DIVIDER]);
  expect(newest().messageStatus).toBe(SENDING);
  await nextTurn();
  expect(newest()).toMatchObject({ messageContent: '在吗', messageStatus });
  expect(refused).toHaveBeenCalledTimes(toasts * 2);
  stop();
});

it('sends the next text only after the one before has had its answer', async () => {
  let answer: (reply: undefined) => void = () => {};
  send.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  sendText(room(), '一');
  sendText(room(), '二');
  await nextTurn();
  expect(send).toHaveBeenCalledTimes(1);
  answer(undefined);
  await nextTurn();
  expect(send.mock.calls.map(([body]) => body?.messageContent)).toEqual(['一', '二']);
});

it('sends a picture once it is stored, and marks one that could not be', async () => {
  const picked = { data: [{ uri: 'blob:1', width: 50, height: 40, filename: 'a.jpg' }], mediaType: 'image' };
  sendMedia(room(), 1, picked);
  await nextTurn();
  const [, succeed, fail] = vi.mocked(uploadFiles).mock.lastCall ?? [];
  fail?.(0);
  expect(newest()).toMatchObject({ messageStatus: SENDING, media: [{ fileStatus: 2, fileUrl: 'blob:1' }] });
  expect(send).not.toHaveBeenCalled();
  succeed?.({ index: 0, url: 'https/a.png', uri: '', uuid: '' }, true, []);
  await nextTurn();
  expect(send.mock.calls[0]?.[0]).toMatchObject({
    fileUrl: 'https/a.png',
    messageContent: '[图片]',
    fileType: 1,
  });
});

it.each([
  ['sends a picture to a friend', ROOM, SENT],
  ['keeps a picture for a community, to be sent again,', 'room_0_3_7_B', FAILED],
])('%s though the user has changed sides', async (_name, roomId, messageStatus) => {
  send.mockResolvedValue({ errorCode: 10000, msg: '', data: { uuid: '', messageId: 5, createTime: 9 } });
  chatStorageService.creatChatRoom({ roomId, chatType: 0, userInfo: null, communityInfo: null });
  const picked = { data: [{ uri: 'blob:1', width: 50, height: 40, filename: 'a.jpg' }], mediaType: 'image' };
  sendMedia(chatStorageService.getChatRoom(roomId) as ChatRoomData, 1, picked);
  await nextTurn();
  storageService.set('UserType', 0);
  vi.mocked(uploadFiles).mock.lastCall?.[1]?.({ index: 0, url: 'https/a.png', uri: '', uuid: '' }, true, []);
  await nextTurn();
  storageService.set('UserType', 1);
  const media = [{ fileStatus: 1, fileUrl: 'https/a.png' }];
  expect(chatStorageService.getChatRoom(roomId).messages?.[0]).toMatchObject({ messageStatus, media });
});

it('asks after a restart what became of messages, and offers to send again what never left', async () => {
  const upload = [{ fileStatus: 0, fileUrl: 'blob:1' }] as ChatMessageInfo['media'];
  chatStorageService.putMessages(ROOM, [
    stored('lost'),
    stored('picture', { messageContentType: 1, media: upload }),
    stored('arrived'),
    stored('old', { messageId: 3, messageStatus: SENT }),
    stored('time', { messageContentType: DIVIDER }),
  ]);
  const data = [{ uuid: 'arrived', messageId: 8, createTime: 5 }];
  vi.mocked(apiCatalogue.checkSendStatus).mockResolvedValue({ errorCode: 10000, msg: '', data });
  await confirmSent(room());
  expect(apiCatalogue.checkSendStatus).toHaveBeenCalledWith({ uuids: ['lost', 'picture', 'arrived'] });
  const state = (uuid: string) => chatStorageService.findMessage(ROOM, uuid);
  expect(state('arrived')).toMatchObject({ messageStatus: SENT, messageId: 8, createTime: 5 });
  expect(state('lost')?.messageStatus).toBe(FAILED);
  expect(state('picture')).toMatchObject({ messageStatus: SENDING, media: [{ fileStatus: 2 }] });

  send.mockResolvedValue({ errorCode: 10000, msg: '', data: data[0] as never });
  expect(await Promise.all([sendAgain(room(), 'lost'), sendAgain(room(), 'lost')])).toEqual([
    true,
    undefined,
  ]);
  expect(send).toHaveBeenCalledTimes(1);
});

it('shows the present name and picture of everybody, but never none', () => {
  chatStorageService.putMessages(ROOM, [
    stored('theirs', { isMe: false, userId: 9, userNick: '旧名', userAvatarUrl: 'old.png' }),
    stored('mine', { userNick: '我', userAvatarUrl: 'me.png' }),
  ]);
  renewWriters(room());
  expect(room().messages).toMatchObject([
    { userNick: '周野', userAvatarUrl: 'zhou.png' },
    { userNick: '我', userAvatarUrl: 'me.png' },
  ]);
});

it('shows a community its fan as they are now, and its staff under their own names', () => {
  storageService.set('UserType', 0);
  const roomId = 'room_0_3_9_B';
  const gone = { ...userInfo, userNick: '已注销用户', userAvatarUrl: 'nobody.png' };
  const chat = () => chatStorageService.getChatRoom(roomId) as ChatRoomData;
  chatStorageService.creatChatRoom({ roomId, chatType: 0, userInfo: gone, communityInfo: null });
  const colleague = { userId: 8, userNick: '陈屿｜管理员', userAvatarUrl: 'club.png' };
  chatStorageService.putMessages(roomId, [
    stored('theirs', { isMe: false, userId: 9, userNick: '周野', userAvatarUrl: 'zhou.png' }),
    stored('colleague', colleague),
  ]);
  renewWriters(chat());
  expect(chat().messages).toMatchObject([{ userNick: '已注销用户', userAvatarUrl: 'nobody.png' }, colleague]);
});

const file = (fileUrl: string) => ({ media: [{ fileUrl }] }) as Partial<ChatMessageInfo>;
it.each<[string, Partial<ChatMessageInfo>, object | undefined]>([
  ['a text', {}, { isCommunityMsg: 0, messageContent: 'a' }],
  ['a stored picture', { messageContentType: 1, ...file('https/a.png') }, { fileType: 0, fileStatus: 1 }],
  ['a stored video', { messageContentType: 2, ...file('https/a.mp4') }, { fileType: 1 }],
  ['a picture that never left', { messageContentType: 1, ...file('blob:1') }, undefined],
  ['a post', { messageContentType: 3, share: { postId: 4 } }, { shareId: 4 }],
  ['a community', { messageContentType: 4, share: { communityId: 5 } }, { shareId: 5 }],
  ['an activity', { messageContentType: 5, share: { activityId: 6, communityId: 5 } }, { shareId: 6 }],
  ['an article', { messageContentType: 7, share: { id: 7 } }, { shareId: 7 }],
])('sends %s again', (_name, fields, body) => {
  const result = resendBody(room(), stored('a', fields));
  if (body) expect(result).toMatchObject({ uuid: 'a', roomId: ROOM, ...body });
  else expect(result).toBeUndefined();
});

it.each<[string, Partial<ChatMessageInfo>, string[]]>([
  ['an own text of four minutes', { createTime: Date.now() - 240_000 }, ['复制', '撤回']],
  ['an own text of five', { createTime: Date.now() - 300_000 }, ['复制']],
  ['an own picture', { messageContentType: 1 }, ['撤回']],
  ['a text of somebody else', { userId: 9 }, ['复制']],
  ['a picture of somebody else', { userId: 9, messageContentType: 1 }, []],
])('offers for %s what can be done with it', (_name, fields, texts) => {
  expect(menuItems(stored('a', fields)).map(({ text }) => text)).toEqual(texts);
});

it('shows a shared activity where it takes place now, and keeps what can no longer be had', async () => {
  const ask = vi.mocked(apiCatalogue.getShareInfo);
  const ACTIVITY = 5;
  const card = (activityId: number) => ({
    messageContentType: ACTIVITY,
    share: { activityId, activityMeetLocation: '梧桐山' },
  });
  chatStorageService.putMessages(ROOM, [stored('moved', card(1)), stored('gone', card(2)), stored('text')]);
  ask.mockImplementation(async (query) =>
    query?.shareId === 1
      ? { errorCode: 10000, msg: '', data: { activityId: 1, activityMeetLocation: '深圳湾' } }
      : { errorCode: 50000, msg: '内容已不存在', data: undefined as never },
  );
  await renewShares(room());
  const placeIn = (uuid: string) => chatStorageService.findMessage(ROOM, uuid)?.share?.activityMeetLocation;
  expect([placeIn('moved'), placeIn('gone')]).toEqual(['深圳湾', '梧桐山']);
  expect(ask).toHaveBeenCalledTimes(2);
});

it('shows the author of a shared post under the name that they have now', async () => {
  const post = { postId: 4, userNick: '旧名' };
  chatStorageService.putMessages(ROOM, [stored('post', { messageContentType: 3, share: post })]);
  const data = { ...post, userNick: '周野' };
  vi.mocked(apiCatalogue.getShareInfo).mockResolvedValue({ errorCode: 10000, msg: '', data });
  await renewShares(room());
  expect(chatStorageService.findMessage(ROOM, 'post')?.share).toEqual(data);
});

it('shows a community in its chat under the name that it has now', async () => {
  const roomId = 'room_0_3_7_B';
  const communityInfo = {
    communityId: 3,
    communityName: '山野',
    communityProfilePictureUrl: 'a.png',
    officalCommunityFlag: true,
  };
  const chat = () => chatStorageService.getChatRoom(roomId) as ChatRoomData;
  chatStorageService.creatChatRoom({ roomId, chatType: 0, userInfo: null, communityInfo });
  const now = { ...communityInfo, communityName: '山海', activityNum: 4 };
  vi.mocked(apiCatalogue.getShareInfo).mockResolvedValue({ errorCode: 10000, msg: '', data: now });
  await renewCommunity(chat());
  expect(chat().communityInfo).toEqual({ ...communityInfo, communityName: '山海' });
});
