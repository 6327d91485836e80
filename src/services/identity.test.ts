/*
 * Checks how the token, the chosen side and the chosen community change together, and what the
 * socket and the stored chats do meanwhile. Side 1 is the user side and side 0 the business side,
 * where a token belongs to one community. The stubbed `fetch` keeps each token request open in
 * `switches` until the test answers it, so a test decides when and in which order answers arrive.
 * Every test starts signed in as user 7 with emptied storage; the modules and their atoms are
 * shared, which is why signing out between tests matters.
 */
import { afterAll, afterEach, beforeEach, expect, it, vi } from 'vitest';
import { appStore } from './appStore';
import { globalAtoms } from './atoms';
import { chatStorageService } from './chat/chatStorageService';
import { connectAtStart } from './connection';
import { eventBus } from './eventBus';
import { Line } from './socket/fakeLine';
import { initSocket } from './socket/SocketTool';
import { appGlobals } from './storage/appGlobals';
import { StorageUser, signInState } from './storage/signInState';
import { storageService } from './storage/storageService';

const { get, set } = appStore;
const { Token, UserId, UserType, CommunityToB, UserInfo, chatRoomLists, notifyLists, refundAtom_B } =
  globalAtoms;

/** Requests for another token, in their order; each waits for its answer. */
let switches: { side: string; answer: (token?: string) => Promise<void> }[];
/**
 * Holds the token of each finished switch, and undefined for one that failed. The listener keeps
 * this very array, so it is emptied in place and never replaced.
 */
const raised: unknown[] = [];
const stop = eventBus.on('switchingIdentitiesUpdateToken', ({ token }) => raised.push(token));

beforeEach(() => {
  switches = [];
  vi.stubGlobal('fetch', (url: string) => {
    const query = new URL(url).searchParams;
    return new Promise((resolve, reject) => {
      // Recorded as the client type and the community id, such as "APP_BUSINESS 3"; without a
      // community the trimmed text is just "APP".
      switches.push({
        side: `${query.get('clientType')} ${query.get('communityId') ?? ''}`.trim(),
        // With a token it answers as the server does on success; without one it fails the way
        // `fetch` does when there is no network.
        answer: async (token) => {
          const data = { token, tokenActivityTimeout: Date.now() + 3_600_000 };
          if (token) resolve(new Response(JSON.stringify({ errorCode: 10000, msg: '', data })));
          else reject(new TypeError('Failed to fetch'));
          // Lets one round of timers pass, so that the code waiting for the answer has run before
          // the test looks.
          await new Promise((done) => setTimeout(done));
        },
      });
    });
  });
  vi.stubGlobal('WebSocket', Line);
  storageService.clearAll();
  set(Token, '');
  signIn(7);
  // Comes last, so that nothing raised during the set-up counts in the test.
  raised.length = 0;
});
// Signs out while the stubs still stand, and only then gives back the real globals.
afterEach(() => {
  set(Token, '');
  vi.unstubAllGlobals();
});

afterAll(() => {
  stop();
});

/**
 * Sets the token's end one hour ahead, so it counts as valid for the whole test.
 */
function signIn(userId: number) {
  set(Token, `token of ${userId}`);
  set(UserId, userId);
  set(globalAtoms.TokenTimeout, Date.now() + 3_600_000);
}
/**
 * Waits for the total number of requests since the test began, not for that many new ones.
 */
const switchRequested = (count: number) => vi.waitFor(() => expect(switches).toHaveLength(count));

// Choosing the business side alone asks for nothing, since no community is known yet. The
// community shows only once its token has come, so nobody works in it with the token of another
// side.
it('asks for the token of a community, and for the one of the user side', async () => {
  await set(UserType, 0);
  expect(switches).toEqual([]);
  const chosen = set(CommunityToB, { communityId: 3 });
  await switchRequested(1);
  expect(get(CommunityToB)).toBeNull();
  await switches[0]?.answer('b3');
  await chosen;
  expect([signInState.token, get(CommunityToB)]).toEqual(['b3', { communityId: 3 }]);

  const back = set(UserType, 1);
  await switchRequested(2);
  await switches[1]?.answer('c');
  await back;
  expect([signInState.token, get(UserType), signInState.currentCommunityInfoToB]).toEqual(['c', 1, null]);
  expect(get(CommunityToB)).toBeNull();
  expect(switches.map(({ side }) => side)).toEqual(['APP_BUSINESS 3', 'APP']);
  expect(raised).toEqual(['b3', 'c']);
});

it('leaves the review of a post behind with the community in whose name it was written', async () => {
  const use = async (communityId: number) => {
    // The position of the next request, so that `use` can be called repeatedly within one test.
    const before = switches.length;
    const chosen = set(CommunityToB, { communityId });
    await switchRequested(before + 1);
    await switches[before]?.answer(`b${communityId}`);
    await chosen;
  };
  await set(UserType, 0);
  await use(3);
  const isInReview = () => get(globalAtoms.dynamicReviewAtomB).inReview;
  set(globalAtoms.dynamicReviewAtomB, { inReview: true, result: 1, postId: 5 });
  // The same id with a new name is no change of community: no token is asked for, and the review
  // stays. Only the move from 3 to 4 ends it.
  await set(CommunityToB, { communityId: 3, communityName: '新名字' });
  expect(isInReview()).toBe(true);
  await use(4);
  expect(isInReview()).toBe(false);
});

it('switches nothing for the community in use or for none', async () => {
  await set(UserType, 0);
  const first = set(CommunityToB, { communityId: 3 });
  await switchRequested(1);
  let isSecondDone = false;
  const second = set(CommunityToB, { communityId: 3 }).then(() => {
    isSecondDone = true;
  });
  // Gives the second choice time to finish, which it would do here if it did not wait for the
  // request of the first.
  await new Promise((done) => setTimeout(done));
  // Whoever taps twice must not go on with the former token either.
  expect(isSecondDone).toBe(false);
  await switches[0]?.answer('b3');
  await Promise.all([first, second]);
  // A community without an id asks for no token, so the count stays at one.
  await set(CommunityToB, {});
  expect(switches).toHaveLength(1);
});

it('keeps the former token when a switch fails, says so, and tries again when asked', async () => {
  await set(UserType, 0);
  const chosen = set(CommunityToB, { communityId: 3 });
  await switchRequested(1);
  await switches[0]?.answer();
  await chosen;
  // The community is set although its token did not come; the undefined in `raised` is how
  // listeners learn of the failure.
  expect([signInState.token, get(CommunityToB), raised]).toEqual([
    'token of 7',
    { communityId: 3 },
    [undefined],
  ]);

  // The same id asks again here because its token is still owed. Once "b3" has come, choosing it a
  // third time sends nothing, so the count stays at 2.
  const again = set(CommunityToB, { communityId: 3 });
  await switchRequested(2);
  await switches[1]?.answer('b3');
  await again;
  await set(CommunityToB, { communityId: 3 });
  expect([signInState.token, switches.length]).toEqual(['b3', 2]);
});

// The answer arrives after the user has gone back to the business side. It is dropped without an
// event, and with no community chosen the socket stays closed.
it('takes no user token on the business side', async () => {
  const toUser = set(UserType, 1);
  await switchRequested(1);
  await set(UserType, 0);
  await switches[0]?.answer('c');
  await toUser;
  expect([get(UserType), signInState.token, raised]).toEqual([0, 'token of 7', []]);
  expect(appGlobals.socket?.socketType).toBe('CLOSE');
});

it('ends in the community chosen last, whichever answer comes last', async () => {
  await set(UserType, 0);
  const a = set(CommunityToB, { communityId: 1 });
  const b = set(CommunityToB, { communityId: 2 });
  await switchRequested(2);
  // Answers in reverse: "b2" for the later choice first, then "b1", which must no longer replace
  // it.
  await switches[1]?.answer('b2');
  await switches[0]?.answer('b1');
  await Promise.all([a, b]);
  expect([signInState.token, get(CommunityToB)?.communityId]).toEqual(['b2', 2]);
  expect(signInState.currentCommunityInfoToB?.communityId).toBe(2);
});

it('connects with no token of another side, and asks for the right one until it comes', async () => {
  // Only the two timer functions are faked, and they also move on with real time; otherwise the
  // waiting in `answer` would never end.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'], shouldAdvanceTime: true });
  await set(UserType, 0);
  const chosen = set(CommunityToB, { communityId: 3 });
  await switchRequested(1);
  await switches[0]?.answer();
  await chosen;
  initSocket();
  // The token at hand is still that of the user side, so no connection may be opened for community
  // 3.
  expect(appGlobals.socket?.socketType).toBe('CLOSE');
  // The failed request is repeated by itself within these ten seconds.
  await vi.advanceTimersByTimeAsync(10_000);
  await switchRequested(2);
  await switches[1]?.answer('b3');
  initSocket();
  // The address of the connection ends with the token, which shows that the new one is in use.
  await vi.waitFor(() => expect(Line.all.at(-1)?.url).toMatch(/b3$/));
  vi.useRealTimers();
});

// Choosing 0 after community 3 must send no second request, and connecting afterwards must leave
// the socket closed.
it('takes the id 0 for no community', async () => {
  await set(UserType, 0);
  const chosen = set(CommunityToB, { communityId: 3 });
  await switchRequested(1);
  await switches[0]?.answer('b3');
  await chosen;
  initSocket();
  await set(CommunityToB, { communityId: 0 });
  initSocket();
  expect([switches.length, appGlobals.socket?.socketType]).toEqual([1, 'CLOSE']);
  expect(chatStorageService.currentCommunityIdToB).toBe('');
});

it('takes no community any more once the user side was chosen', async () => {
  await set(UserType, 0);
  const toUser = set(UserType, 1);
  // Comes while the switch to the user side still waits. It is ignored, so the single request is
  // the one for the user side.
  const tap = set(CommunityToB, { communityId: 3 });
  await switchRequested(1);
  await switches[0]?.answer('c');
  await Promise.all([toUser, tap]);
  expect([signInState.token, get(UserType), get(CommunityToB), switches.length]).toEqual(['c', 1, null, 1]);
});

it('files the chats of the side that still shows under that side', async () => {
  const chat = (roomId: string) => ({ roomId, chatType: 0, readNum: 2, message: { uuid: roomId } });
  set(chatRoomLists, [chat('user side')]);
  await set(UserType, 0);
  expect(get(chatRoomLists)).toEqual([]);
  const chosen = set(CommunityToB, { communityId: 3 });
  await switchRequested(1);
  await switches[0]?.answer('b3');
  await chosen;
  set(chatRoomLists, [chat('community')]);

  const toUser = set(UserType, 1);
  // Until the token of the user side arrives, the community still shows, so this change belongs to
  // the community's chats. The user side must come back with its own chat and its two unread
  // messages.
  set(chatRoomLists, [{ ...chat('community'), readNum: 0 }]);
  await switchRequested(2);
  await switches[1]?.answer('c');
  await toUser;
  expect(get(chatRoomLists)).toEqual([chat('user side')]);
});

it('shows a renewed token at once', () => {
  // Writes past the atom, straight into the stored sign-in state; the atom has to follow.
  signInState.updateStorage(StorageUser.Token, 'renewed');
  expect(get(Token)).toBe('renewed');
});

it('stays signed out when a token arrives late, and leaves the next person alone', async () => {
  await set(UserType, 0);
  const chosen = set(CommunityToB, { communityId: 1 });
  await switchRequested(1);
  // User 7 leaves and user 8 signs in while the request is open. The answer was meant for 7, so it
  // changes neither the token nor the community and raises no event.
  set(Token, '');
  signIn(8);
  await switches[0]?.answer('b1');
  await chosen;
  expect([signInState.token, get(CommunityToB), raised]).toEqual(['token of 8', null, []]);
});

it('shows the next person nothing of the one before', async () => {
  const chat = { roomId: 'room_0_0_9_C', chatType: 0, readNum: 2, message: { uuid: 'u' } };
  await set(UserType, 0);
  set(UserInfo, { userNick: '周野' });
  set(chatRoomLists, [chat]);
  set(refundAtom_B, 4);
  set(Token, '');
  // Signing out ends the connection but leaves the side as it was; the next person's sign-in is
  // what sets it back to 1.
  expect([get(globalAtoms.signedInAtom), get(UserType), appGlobals.socket]).toEqual([false, 0, null]);

  signIn(8);
  expect([get(UserType), get(UserInfo), get(chatRoomLists), get(notifyLists), get(refundAtom_B)]).toEqual([
    1,
    {},
    [],
    [],
    0,
  ]);
  // The chats of user 7 were hidden from user 8, not deleted: they are there again when 7 returns
  // to the business side.
  set(Token, '');
  signIn(7);
  await set(UserType, 0);
  expect(chatStorageService.getChatLists).toEqual([chat]);
});

it.each([
  ['the user side', { Token: 't' }, true],
  ['a community', { Token: 't', UserType: 0, CurrentCommunityInfoB: { communityId: 3 } }, true],
  ['a business side that has no community yet', { Token: 't', UserType: 0 }, false],
  ['one with the id 0', { Token: 't', UserType: 0, CurrentCommunityInfoB: { communityId: 0 } }, false],
  ['nobody', {}, false],
])('connects %s or not as soon as the app starts', async (_name, stored, isConnected) => {
  storageService.clearAll();
  // Fills the storage directly, as an earlier run would have left it, without the switches that
  // the atoms set off.
  for (const [key, value] of Object.entries(stored)) storageService.updateStorage(key, value);
  // Emptied so that a socket found afterwards can only come from `connectAtStart`.
  appGlobals.socket = null;
  connectAtStart();
  expect(appGlobals.socket !== null).toBe(isConnected);
});

it('asks after a restart for the token that a switch did not get, before it connects', async () => {
  await set(UserType, 0);
  // Not awaited, because its answer never comes: the app ends in the middle of the switch.
  void set(CommunityToB, { communityId: 3 });
  await switchRequested(1);
  // Makes the imports below load fresh modules, as a restart does, so what they know of the open
  // switch comes from storage.
  vi.resetModules();
  const restarted = await import('./connection');
  restarted.connectAtStart();
  const { appGlobals: started } = await import('./storage/appGlobals');
  await switchRequested(2);
  // No socket may exist yet, since the stored token still belongs to the former side.
  expect([switches[1]?.side, started.socket]).toEqual(['APP_BUSINESS 3', null]);
  await switches[1]?.answer('b3');
  expect(signInState.token).toBe('b3');
});
