/*
 * Checks the chat helpers and the chat storage together: room names, time labels, picture sizes,
 * the make-up of a message, and what is stored for whom. The cases share one storage service,
 * which is emptied and given user 7 before each of them. Whoever is signed in, the side and the
 * community are read from that storage, so a case sets them first and calls the chat code
 * afterwards. The last case runs the whole path of a share, from the card through a stubbed
 * `fetch` to the stored messages.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { storageService } from '@/services/storage/storageService';
import type { ChatMedia, ChatMessageInfo, UserCard } from '@/shared/api/types';
import { assembleSendMessage, getImageAdapterSize, upsateChatRoomMessageByUUID } from './chatMessages';
import { createRoomId, parsingRoomId } from './chatRooms';
import { chatStorageService } from './chatStorageService';
import { isTomorrow, timeIntervalParsing } from './chatTime';
import { shareToFriend } from './sendToFriend';
import { shareCards } from './shareCards';

// The test's window has no size.
vi.mock('@/platform/px', () => ({ px: (size: number) => size }));

const ROOM = 'room_0_0_9_C';
const head = { roomId: ROOM, chatType: 0, userInfo: { userId: 9 } as UserCard, communityInfo: null };
/**
 * Contents come newest first. The result is undefined for a room without messages, such as a
 * deleted one.
 */
const texts = (room = ROOM) =>
  chatStorageService.getChatRoom(room).messages?.map(({ messageContent }) => messageContent);

beforeEach(() => {
  storageService.clearAll();
  storageService.updateStorage('UserId', 7);
  storageService.updateStorage('UserInfo', { userNick: '林小满', userAvatarUrl: 'me.png' });
});
// The clock and `fetch` are replaced only inside single cases, and would otherwise stay replaced
// for the cases after them.
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/**
 * `UserType` 0 is the side of a community, 1 that of the user. Status 1 makes the writer the owner
 * and 10 an administrator.
 */
function onBusinessSide(membershipStatusId = 1) {
  storageService.updateStorage('UserType', 0);
  storageService.updateStorage('CurrentCommunityInfoB', {
    communityId: 3,
    membershipStatusId,
    communityProfilePictureUrl: 'club.png',
  });
}

// A missing community and community 0 both put 0 in the name; only the ending, C or B, tells them
// apart. Parsing gives strings and leaves the ending out.
it.each([
  [null, 34, 'room_0_0_34_C', '0'],
  [12, 34, 'room_0_12_34_B', '12'],
  [0, 34, 'room_0_0_34_B', '0'],
])('names the room of community %o and user %i', (communityId, userId, roomId, parsedCommunity) => {
  expect(createRoomId(0, communityId, userId)).toBe(roomId);
  expect(parsingRoomId(roomId)).toEqual({ chatType: '0', communityId: parsedCommunity, userId: '34' });
});

// Weeks begin on Monday, and the week is checked before the day: on Monday 2026-03-02 the Sunday
// before gets its date, not 昨天. The year counts too, since 2024-01-02 and 2024-12-31 both lie in a
// week numbered 1.
it.each([
  ['last year', '2025-12-30 08:05', '2025-12-30 08:05'],
  ['an earlier week', '2026-03-01 08:05', '03-01 08:05'],
  ['the first week, which has the same number as the last', '2024-01-02 08:05', '01-02 08:05', '2024-12-31'],
  ['this week', '2026-03-02 08:05', '周一 08:05'],
  ['yesterday', '2026-03-04 23:59', '昨天 23:59'],
  ['today', '2026-03-05 00:00', '今天 00:00'],
  ['yesterday, when today is a Monday', '2026-03-01 08:05', '03-01 08:05', '2026-03-02'],
])('labels a time of %s', (_name, time, label, today = '2026-03-05') => {
  vi.useFakeTimers({ now: new Date(`${today} 12:00`) });
  expect(timeIntervalParsing(new Date(time).getTime())).toBe(label);
  expect(isTomorrow(Date.now() + 24 * 3_600_000)).toBe(true);
});

// Width is limited to 111 and height follows: 400 × 100 is scaled by 0.2775 to 111 × 27.75. For
// 1000 × 100 that would give 11.1, so the height is raised to 20. A tall picture isn't reduced.
it.each([
  [400, 100, 111, 27.75],
  [1000, 100, 111, 20],
  [100, 4000, 100, 4000],
])('draws a picture of %i × %i as %d × %d', (width, height, fileWidth, fileHeight) => {
  expect(getImageAdapterSize(width, height)).toEqual({ fileWidth, fileHeight });
});

it.each([
  ['the user', () => {}, '林小满', 'me.png'],
  ['the owner', onBusinessSide, '林小满｜圈子主', 'club.png'],
  ['an administrator', () => onBusinessSide(10), '林小满｜管理员', 'club.png'],
])('writes as %s', (_name, arrange, userNick, userAvatarUrl) => {
  arrange();
  const media = [{ fileUrl: 'a.png', fileWidth: 10, fileHeight: 10 } as ChatMedia];
  // With media the given text is dropped, and each file starts at status 0. Status 99 stands until
  // an answer turns it into 1 or 100.
  const message = assembleSendMessage({ messageContentType: 1, messageContent: 'x', media });
  expect(message).toMatchObject({
    userNick,
    userAvatarUrl,
    messageContent: '',
    messageStatus: 99,
    isMe: true,
  });
  expect(message.media).toEqual([{ ...media[0], fileStatus: 0 }]);
});

it.each([
  ['sent, with the time of the server', { uuid: 'a', messageId: 5, createTime: 9 }, 1, 5, 9],
  ['failed without an answer', undefined, 100, -1, 1],
])('marks a message as %s', (_name, reply, messageStatus, messageId, createTime) => {
  const list = [{ uuid: 'a', messageId: -1, createTime: 1, messageStatus: 99 }] as ChatMessageInfo[];
  const [message] = upsateChatRoomMessageByUUID(list, 'a', reply);
  expect(message).toMatchObject({ messageStatus, messageId, createTime });
  // The former record must stay as it was: `RoomMessages` skips a record it already knows, so a
  // change made in place would never be stored.
  expect(list[0]?.messageStatus).toBe(99);
});

it('keeps chats apart by user, side and community', () => {
  const { setChatLists } = chatStorageService;
  const keep = (text: string) =>
    setChatLists.call(chatStorageService, [{ ...head, readNum: 0, message: { uuid: text } }]);
  // Read anew at each call, because the steps below change whose list it is.
  const found = () => chatStorageService.getChatLists[0]?.message.uuid;
  keep('user side');
  onBusinessSide();
  expect(found()).toBeUndefined();
  keep('community 3');
  storageService.updateStorage('CurrentCommunityInfoB', { communityId: 4 });
  expect(found()).toBeUndefined();
  storageService.updateStorage('UserType', 1);
  expect(found()).toBe('user side');
  // With user -1 nobody is signed in, and the list written next can't be read back.
  storageService.updateStorage('UserId', -1);
  keep('nobody');
  expect(found()).toBeUndefined();
});

it('keeps what is half written for its writer alone, and as long as the chat', () => {
  chatStorageService.creatChatRoom(head);
  chatStorageService.keepUnsentText(ROOM, '我们在东门');
  storageService.updateStorage('UserId', 8);
  expect(chatStorageService.unsentText(ROOM)).toBe('');
  storageService.updateStorage('UserId', 7);
  expect(chatStorageService.unsentText(ROOM)).toBe('我们在东门');
  chatStorageService.deleteChatRoom(ROOM);
  expect(chatStorageService.unsentText(ROOM)).toBe('');
});

it('deletes a room at once, so that its messages stay gone though the app is closed', () => {
  chatStorageService.creatChatRoom(head);
  // A second creation gives nothing while the room exists.
  expect(chatStorageService.creatChatRoom(head)).toBeUndefined();
  chatStorageService.addChatRoomMessage(ROOM, assembleSendMessage({ messageContent: 'old' }));
  chatStorageService.deleteChatRoom(ROOM);
  expect(chatStorageService.getChatRoom(ROOM)).toEqual({});

  // The same room name is used again, so leftovers of the deleted room would show up here.
  chatStorageService.creatChatRoom(head);
  chatStorageService.addChatRoomMessage(ROOM, assembleSendMessage({ messageContent: 'new' }));
  expect(texts()).toEqual(['new']);
  expect(chatStorageService.getChatLists).toHaveLength(1);
});

it('shares a card and a text at once, each marked by its own answer', async () => {
  const bodies: { messageContent: string; shareId?: number; uuid: string; roomId: string }[] = [];
  vi.stubGlobal('fetch', async (_url: string, { body }: { body: string }) => {
    const sent = JSON.parse(body);
    bodies.push(sent);
    const { uuid } = sent;
    // The card's answer comes later than the text's, so marking by order of arrival would mix them
    // up.
    if (sent.shareId) await new Promise((resolve) => setTimeout(resolve, 5));
    // The text gets an answer without a message id, which counts as failed: status 100, id -1.
    const data = sent.shareId ? { uuid, messageId: 8, createTime: 1 } : {};
    return new Response(JSON.stringify({ errorCode: 10000, msg: '', data }));
  });
  storageService.updateStorage('Token', 't');
  storageService.updateStorage('TokenTimeout', Date.now() + 3_600_000);
  onBusinessSide();
  const card = shareCards.community({
    communityId: 3,
    communityName: '山野徒步社',
    communityProfilePictureUrl: '',
    activityNum: 1,
  });
  const userInfo = { userId: 9, strangerMessage: 0 } as UserCard;
  const roomId = await shareToFriend(card, { userInfo, chatType: 0, messageContent: '来看看' });
  expect(roomId).toBe(ROOM);
  const TIME_LINE = '';
  expect(texts()).toEqual(['来看看', '[活动]山野徒步社', TIME_LINE]);
  // The card goes out under the user's own name and picture even on the community's side, while
  // the text carries the owner's.
  expect(chatStorageService.getChatRoom(ROOM).messages).toMatchObject([
    { messageStatus: 100, messageId: -1, userNick: '林小满｜圈子主', userAvatarUrl: 'club.png' },
    { messageStatus: 1, messageId: 8, userNick: '林小满', userAvatarUrl: 'me.png', share: card.share },
    { messageContentType: 6 },
  ]);
  // Sorting puts undefined last, so the order of the two requests doesn't matter.
  expect(bodies.map(({ shareId }) => shareId).sort()).toEqual([3, undefined]);

  await shareToFriend(card, { userInfo, chatType: 0, messageContent: '' });
  // An empty text isn't sent: two requests from the first share and one from the second.
  expect(bodies).toHaveLength(3);
});
