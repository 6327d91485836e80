import { Provider } from 'jotai';
import { act } from 'react';
import { createRoot, type Root } from 'react-dom/client';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Toast } from '@/fe-design/toast/Toast';
import { appState } from '@/platform/appState';
import { store } from '@/platform/store';
import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';
import { chatStorageService } from '@/services/chat/chatStorageService';
import { eventBus } from '@/services/eventBus';
import { Line } from '@/services/socket/fakeLine';
import { appGlobals } from '@/services/storage/appGlobals';
import { storageService } from '@/services/storage/storageService';
import type { ChatMessageInfo, UserCard } from '@/shared/api/types';
import { socketListener as useSocketListener } from './socketListener';

const { get, set } = appStore;
const ROOM = 'room_0_0_9_C';
const MINUTE = 60_000;

const card = { userId: 9, userNick: '周野', userAvatarUrl: 'old.png' } as UserCard;
const message = (uuid: string, rest: Partial<ChatMessageInfo> = {}) =>
  ({
    uuid,
    userId: 9,
    userNick: '周野',
    userAvatarUrl: 'old.png',
    messageId: Number(uuid),
    messageStatus: 1,
    messageContentType: 0,
    chatType: 0,
    strangerMessage: 0,
    createTime: Date.now(),
    ...rest,
  }) as ChatMessageInfo;

const frame = (msgSubType: string, msgData: unknown, msgId: string | number = ROOM) =>
  act(async () => eventBus.emit('scoketMessage', { msgType: 'TYPE_CONTENT', msgSubType, msgId, msgData }));
const chat = (uuid: string, rest?: Partial<ChatMessageInfo>, cards: object = { userInfo: card }) =>
  frame('TYPE_CHAT', { message: message(uuid, rest), ...cards });

const stored = () => chatStorageService.getChatRoom(ROOM);
/** The room's messages, newest first; a divider is a line. */
const uuids = () => stored().messages?.map((item) => (item.messageContentType === 6 ? '—' : item.uuid));
const entry = () => get(globalAtoms.chatRoomLists)[0];

/** What a page that was there before the listeners finds stored when it hears a frame. */
let found: ReturnType<typeof uuids>;
eventBus.on('scoketMessage', () => {
  found = uuids();
});

let sent: { msgSubType: string; msgData?: { messageId: number } }[];
let root: Root;
const toasts: string[] = [];

function signIn(userId: number) {
  set(globalAtoms.Token, `t${userId}`);
  set(globalAtoms.UserId, userId);
  set(globalAtoms.TokenTimeout, Date.now() + 3_600_000);
  sent = [];
  appGlobals.socket?.disconnectWS();
  appGlobals.socket = {
    send: (text: string) => sent.push(JSON.parse(text)),
    disconnectWS() {},
    updateSocket() {},
  } as never;
}

function Listeners() {
  useSocketListener();
  return null;
}

beforeEach(async () => {
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);
  vi.useFakeTimers();
  vi.spyOn(Toast, 'middle').mockImplementation(async ({ content }) => toasts.push(String(content)));
  vi.stubGlobal('WebSocket', Line);
  toasts.length = 0;
  storageService.clearAll();
  set(globalAtoms.Token, '');
  signIn(7);
  root = createRoot(document.createElement('div'));
  await act(async () =>
    root.render(
      <Provider store={appStore}>
        <Listeners />
      </Provider>,
    ),
  );
});
afterEach(async () => {
  await act(async () => root.unmount());
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

it('stores a first message under one time line, counts it and tells the server', async () => {
  await chat('1');
  await vi.advanceTimersByTimeAsync(10_000);
  await chat('2');
  expect(uuids()).toEqual(['2', '1', '—']);
  expect(found).toEqual(uuids());
  expect(entry()).toMatchObject({ roomId: ROOM, readNum: 2, userInfo: card, message: { uuid: '2' } });
  expect(sent.map(({ msgData }) => msgData?.messageId)).toEqual([1, 2]);

  await vi.advanceTimersByTimeAsync(5 * MINUTE);
  await chat('3');
  await vi.advanceTimersByTimeAsync(5 * MINUTE + 1);
  await chat('4');
  expect(uuids()).toEqual(['4', '—', '3', '2', '1', '—']);
});

it('takes a history as a whole, and its repetition as the same', async () => {
  const createTime = Date.now() - 60 * MINUTE;
  const history = {
    message: ['3', '2', '1'].map((uuid) => message(uuid, { createTime })),
    chatType: 0,
    userInfo: card,
  };
  await chat('1');
  await frame('TYPE_HISTORY_CHAT', history);
  await frame('TYPE_HISTORY_CHAT', history);
  await frame('TYPE_HISTORY_CHAT', { ...history, message: [] });
  expect(uuids()).toEqual(['3', '2', '1', '—']);
  expect(entry()).toMatchObject({ readNum: 3, message: { uuid: '3' } });
  expect(sent.map(({ msgData }) => msgData?.messageId)).toEqual([1, 3, 3]);
});

it('takes 1,000 messages over a breaking line once each and in order', async () => {
  // The server keeps what has no receipt, and sends it again when the line is back.
  let waiting: ChatMessageInfo[] = [];
  const deliver = (msgSubType: string, msgData: object) => {
    eventBus.emit('scoketMessage', { msgType: 'TYPE_CONTENT', msgSubType, msgId: ROOM, msgData });
    const receipt = sent.at(-1)?.msgData?.messageId ?? 0;
    return () => {
      waiting = waiting.filter(({ messageId }) => messageId > receipt);
    };
  };
  await act(async () => {
    for (let i = 1; i <= 1000; i++) {
      waiting.unshift(message(String(i), { createTime: Date.now() + Math.floor(i / 3) }));
      const isFrameLost = i % 7 === 0 || i % 11 < 3;
      const isReceiptLost = i % 5 < 2;
      if (isFrameLost) continue;
      const isBack = waiting.length > 1;
      const settle = isBack
        ? deliver('TYPE_HISTORY_CHAT', { message: waiting, chatType: 0, userInfo: card })
        : deliver('TYPE_CHAT', { message: waiting[0], userInfo: card });
      if (!isReceiptLost) settle();
    }
  });
  expect(uuids()).toEqual([...Array.from({ length: 1000 }, (_, i) => String(1000 - i)), '—']);
});

it('counts a repeated message once, what came before a history too, and no colleague’s answer', async () => {
  await chat('1');
  await chat('1');
  expect(entry()).toMatchObject({ readNum: 1 });
  const missed = [message('4', { isMe: true }), message('3'), message('2')];
  await frame('TYPE_HISTORY_CHAT', { message: missed, chatType: 0, userInfo: card });
  expect(entry()).toMatchObject({ readNum: 3 });
});

it('lists chats whose room was left empty', async () => {
  await act(async () => eventBus.emit('createChatRoooList', { roomId: ROOM, chatType: 0, userInfo: card }));
  await act(async () => eventBus.emit('updateNewMessage', { roomId: ROOM }));
  expect([entry()?.message, chatStorageService.getChatLists[0]?.message]).toEqual([{}, {}]);
  await frame('TYPE_WITHDRAW', { uuid: '1' });
  await chat('1');
  expect(entry()?.message.uuid).toBe('1');
});

it('goes on without storage left, and lets the server send again what was not stored', async () => {
  await chat('1');
  const full = vi.spyOn(store, 'set').mockReturnValue(false);
  await chat('2');
  full.mockRestore();
  expect(entry()?.message.uuid).toBe('2');
  expect(sent.map(({ msgData }) => msgData?.messageId)).toEqual([1]);
});

it('says after a reconnection that the app is still away', async () => {
  const current = vi.spyOn(appState, 'current').mockReturnValue('background');
  await act(async () => eventBus.emit('scoketReconnection'));
  current.mockReturnValue('active');
  await act(async () => eventBus.emit('scoketReconnection'));
  expect(sent.map(({ msgSubType }) => msgSubType)).toEqual(['TYPE_SWITCH_OUT_APP']);
});

it('marks a recalled message in the room and in the list', async () => {
  await chat('1');
  await frame('TYPE_WITHDRAW', { uuid: '1' });
  expect([stored().messages?.[0]?.messageStatus, entry()?.message.messageStatus]).toEqual([2, 2]);
});

it.each([
  ['with a new card', { userInfo: { ...card, userNick: '野' } }, '野'],
  ['without one', {}, '周野'],
  ['with an empty one', { userInfo: null }, '周野'],
])('draws older messages under a changed name; a frame %s', async (_name, cards, partner) => {
  await chat('1');
  await chat('2', { userNick: '野' }, cards);
  expect(stored().messages?.map(({ userNick, uuid }) => uuid !== '' && userNick)).toContain('野');
  expect(stored().messages?.find(({ uuid }) => uuid === '1')?.userNick).toBe('野');
  expect(stored().userInfo?.userNick).toBe(partner);
  expect(entry()?.userInfo?.userNick).toBe(partner);
});

it('replaces a reviewed video where it stands', async () => {
  await chat('1');
  await chat('2');
  await frame('TYPE_VIDEO_AUDIT', { message: message('1', { messageContent: '[视频]' }), userInfo: card });
  expect(uuids()).toEqual(['2', '1', '—']);
  expect(stored().messages?.[1]?.messageContent).toBe('[视频]');
  expect(entry()).toMatchObject({ readNum: 2, message: { uuid: '2' } });
});

it('keeps a chat in the list when the app ended while it was open', async () => {
  await chat('1');
  await act(async () => eventBus.emit('createChatRoooList', { roomId: ROOM, chatType: 0, userInfo: card }));
  expect(entry()?.message.uuid).toBeUndefined();
  expect(chatStorageService.getChatLists[0]?.message.uuid).toBe('1');

  await act(async () => eventBus.emit('clearChatListRedNum', ROOM));
  await act(async () => eventBus.emit('updateNewMessage', { roomId: ROOM, message: message('1') }));
  expect(entry()).toMatchObject({ readNum: 0, message: { uuid: '1' } });
});

it('shows each person only their own chats, also after a forced sign-out', async () => {
  await chat('1');
  await act(async () => set(globalAtoms.Token, ''));
  await act(async () => signIn(8));
  expect(get(globalAtoms.chatRoomLists)).toEqual([]);
  await frame('TYPE_ADVICE', { messageType: 5, roomName: '', messageTitle: '', createTime: 1 }, 'ask');
  await act(async () => set(globalAtoms.Token, ''));
  await act(async () => signIn(7));
  expect([entry()?.message.uuid, get(globalAtoms.notifyLists)]).toEqual(['1', []]);
});

it('counts three notices in a row as three, and each kind for itself', async () => {
  await act(async () => {
    for (const messageType of [0, 0, 0, 1, 2, 6, 7, 8, 12, 99])
      eventBus.emit('scoketMessage', {
        msgType: 'TYPE_CONTENT',
        msgSubType: 'TYPE_ADVICE',
        msgData: { messageType },
      });
  });
  for (const applicationType of [0, 1, 2, 3, 4, 5]) await frame('APPLY_TYPE', { applicationType });
  await frame('TYPE_CUT_NUM', {});
  await frame('TYPE_CUT_NUM', {});
  const { systemNoticeAtom, commentNoticeAtom, likeNoticeAtom, friendNoticeAtom, ...b } = globalAtoms;
  expect([systemNoticeAtom, commentNoticeAtom, likeNoticeAtom, friendNoticeAtom].map(get)).toEqual([
    3, 1, 1, 2,
  ]);
  const business = [b.addFollowersAtom_B, b.systemAtom_B, b.followAtom_B, b.jointAtom_B, b.refundAtom_B];
  expect([...business, b.antiPigeonAtom_B].map(get)).toEqual([1, 2, 1, 0, 1, 1]);
});

it('has pages ask anew once somebody applies, or time alone has changed what they show', async () => {
  const asked = vi.fn();
  const stop = eventBus.on('changedByOthers', asked);
  await frame('APPLY_TYPE', { applicationType: 4 });
  expect(asked).toHaveBeenCalledTimes(1);
  // A hundred at once make them ask once more, not a hundred times.
  for (let i = 0; i < 100; i++) await frame('TYPE_ADVICE', { messageType: 2 }, `like_${i}`);
  await vi.advanceTimersByTimeAsync(MINUTE);
  expect(asked).toHaveBeenCalledTimes(2);

  const look = (state: DocumentVisibilityState) => {
    vi.spyOn(document, 'visibilityState', 'get').mockReturnValue(state);
    document.dispatchEvent(new Event('visibilitychange'));
  };
  for (const minutes of [0.5, 60]) {
    await act(async () => look('hidden'));
    await vi.advanceTimersByTimeAsync(minutes * MINUTE);
    await act(async () => look('visible'));
  }
  expect(asked).toHaveBeenCalledTimes(3);
  stop();
});

it('takes the notices of one activity together, the latest first', async () => {
  const notice = (messageTitle: string, activityId: number) =>
    frame('TYPE_ADVICE', { messageType: 3, activityId, messageTitle }, `activity_${activityId}`);
  await notice('集合时间', 1);
  await notice('新活动', 2);
  await notice('改期', 1);
  expect(get(globalAtoms.notifyLists)).toMatchObject([
    { messageId: 'activity_1', messageType: 'ACTIVITY', roomId: 1, messageTitle: '改期', messageNum: 2 },
    { messageId: 'activity_2', messageNum: 1 },
  ]);
});

it.each([
  ['passed', '"SUCCESS"', 0, ['动态发布成功']],
  ['was refused', '"FAIL"', 2, ['动态发布失败']],
  ['ended in words nobody can read', 'SUCCESS', 0, []],
])('ends the review of a post that %s', async (_name, msgData, result, shown) => {
  await act(async () => set(globalAtoms.dynamicReviewAtom, { inReview: true, result: 1, postId: 5 }));
  await frame('TYPE_REFRESH_POST', msgData, 6);
  expect(get(globalAtoms.dynamicReviewAtom).inReview).toBe(true);
  await frame('TYPE_REFRESH_POST', msgData, '5');
  expect(get(globalAtoms.dynamicReviewAtom)).toEqual({ inReview: false, result });
  expect(toasts).toEqual(shown);
});

it('takes a post for published when its review says nothing for three minutes', async () => {
  await act(async () => set(globalAtoms.dynamicReviewAtomB, { inReview: true, result: 1, postId: 5 }));
  await act(async () => vi.advanceTimersByTimeAsync(180_000));
  expect(get(globalAtoms.dynamicReviewAtomB)).toEqual({ inReview: false, result: 0 });
});

const replyOf = (errorCode: number, data?: boolean) =>
  new Response(JSON.stringify({ errorCode, msg: '', data }));

it.each([
  ['one check for a burst, and the sign-out after it', [10041, 10041, 10041], 7, ['t7', 't7', ''], 1],
  ['the sign-out at once, and the check afterwards', [10042], 7, ['', '', ''], 1],
  ['nothing for an unknown user', [10041], -1, ['t7', 't7', 't7'], 0],
])('a refused sign-in brings %s', async (_name, codes, userId, tokens, checks) => {
  const calls: string[] = [];
  vi.stubGlobal('fetch', async (url: string) => {
    calls.push(url);
    return replyOf(10000, true);
  });
  const seen: string[] = [];
  const look = () => seen.push(storageService.token);
  for (const errorCode of codes) {
    await act(async () => eventBus.emit('signOutEvent', { userId, errorCode }));
    await act(async () => vi.advanceTimersByTimeAsync(500));
  }
  look();
  await act(async () => vi.advanceTimersByTimeAsync(1499));
  look();
  await act(async () => vi.advanceTimersByTimeAsync(10));
  look();
  expect([seen, calls.length]).toEqual([tokens, checks]);
  expect(toasts).toHaveLength(checks);
});

it.each<[string, number, (answer: (reply: Response) => void, fail: () => void) => void]>([
  ['is confirmed', 1, (answer) => answer(replyOf(10000, true))],
  ['was a false alarm', 0, (answer) => answer(replyOf(10000, false))],
  ['can’t be checked', 0, (_answer, fail) => fail()],
])(
  'connects no more after a takeover that %s, until its user signs in again',
  async (_name, warnings, end) => {
    let endCheck = () => {};
    vi.stubGlobal('fetch', async (url: string) =>
      url.includes('isBeReplaced')
        ? new Promise((answer, fail) => {
            endCheck = () => end(answer, fail);
          })
        : replyOf(10041),
    );
    const connect = (token: string) =>
      act(async () => {
        set(globalAtoms.Token, token);
        await vi.advanceTimersByTimeAsync(0);
      });
    const tokens = () => Line.all.map(({ url }) => url.split('/').at(-1));
    appGlobals.socket = null;
    Line.all = [];
    await connect('old');
    const [line] = Line.all;
    line?.accept();
    // So the server turns away a token that counts no more.
    line?.say('[RefreshToken]');
    line?.drop();
    await act(async () => vi.advanceTimersByTimeAsync(20_000));
    expect(tokens()).toEqual(['old']);

    await act(async () => endCheck());
    expect([storageService.token, toasts.length]).toEqual(['', warnings]);
    await connect('new');
    expect(tokens()).toEqual(['old', 'new']);
  },
);

it('leaves a sign-in alone that began during the check', async () => {
  let answer: (reply: Response) => void = () => {};
  vi.stubGlobal('fetch', () => new Promise((resolve) => (answer = resolve)));
  await act(async () => eventBus.emit('signOutEvent', { userId: 7, errorCode: 10041 }));
  await act(async () => vi.advanceTimersByTimeAsync(2000));
  await act(async () => set(globalAtoms.Token, ''));
  await act(async () => signIn(8));
  await act(async () => answer(replyOf(10000, false)));
  expect(storageService.token).toBe('t8');
});
