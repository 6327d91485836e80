/*
 * Runs the real call functions and the catalogue against a stubbed `fetch`, and checks what goes
 * out, what comes back and what becomes of the stored sign-in. Before each test a token close to
 * its end is stored, so that a call first asks for a new one; tests about something else store one
 * that lasts an hour or skip the renewal. The sign-in state, the event bus and the change counter
 * are shared by all tests, while the stubs and fake timers are undone after each.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { baseUrl } from '@/services/config';
import { eventBus } from '@/services/eventBus';
import { StorageUser, signInState } from '@/services/storage/signInState';
import { $get, $post, $postJson, DEFAULT_TIMEOUT_MS, getRequestid } from './http';
import { apiCatalogue, sentChanges } from './index';

const RENEWAL = '/auth/getRefreshTokenV2';
const inMs = (time: number) => Date.now() + time;

interface Sent {
  path: string;
  token: string | undefined;
  init: RequestInit;
}

/** A back end that answers each request by `reply`; a text is no JSON, nothing is a lost connection. */
function backEnd(reply: (sent: Sent) => object | string | undefined) {
  // Handed out at once and filled as calls leave, so a test can look at it after each call.
  const sent: Sent[] = [];
  vi.stubGlobal('fetch', async (url: string, init: RequestInit) => {
    const headers = init.headers as Record<string, string>;
    const request = { path: url.slice(baseUrl.length), token: headers['fenlo-token'], init };
    sent.push(request);
    // Puts the answer off by a microtask, so `reply` runs once the caller already holds its
    // promise and can change the sign-in in mid-call.
    await Promise.resolve();
    const answer = reply(request);
    if (answer === undefined) throw new TypeError('Failed to fetch');
    return new Response(typeof answer === 'string' ? answer : JSON.stringify(answer));
  });
  return sent;
}

const ok = (data?: unknown) => ({ errorCode: 10000, msg: '', data });
const signIn = (token: string, expiry: number) => {
  signInState.updateStorage(StorageUser.Token, token);
  signInState.updateStorage(StorageUser.TokenTimeout, expiry);
  signInState.updateStorage(StorageUser.UserId, 7);
};

// Ten seconds are less than the 15 that `http.ts` wants left, which is what sets off a renewal.
beforeEach(() => signIn('old', inMs(10_000)));
afterEach(() => {
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

it('renews a token once for ten calls that start together', async () => {
  const expiry = inMs(3_600_000);
  // Each call gets its own path back as data, so a reply handed to the wrong caller would show.
  const sent = backEnd(({ path }) =>
    path === RENEWAL ? ok({ token: 'new', tokenActivityTimeout: expiry }) : ok(path),
  );
  const replies = await Promise.all(Array.from({ length: 10 }, (_, i) => $get(`${baseUrl}/call${i}`)));
  expect(replies.map((reply) => reply?.data)).toEqual(Array.from({ length: 10 }, (_, i) => `/call${i}`));
  expect(sent.filter(({ path }) => path === RENEWAL)).toHaveLength(1);
  // The first request is the renewal itself, which still carries the old token.
  expect(sent.slice(1).every(({ token }) => token === 'new')).toBe(true);
  expect([signInState.token, signInState.tokenTimeout]).toEqual(['new', expiry]);
});

it('goes on with the old token after five refused renewals', async () => {
  // Any code but `SUCCESS` makes `askForToken` try again, up to its five tries; the call then
  // falls back on the token it had read.
  const sent = backEnd(({ path }) => (path === RENEWAL ? { errorCode: 50000, msg: '' } : ok(1)));
  expect(await $get(`${baseUrl}/call`)).toEqual(ok(1));
  expect(sent.map(({ path }) => path)).toEqual([...Array(5).fill(RENEWAL), '/call']);
  expect(sent.at(-1)?.token).toBe('old');
});

it('holds no call up for longer than another one may take when a renewal gets no answer', async () => {
  vi.useFakeTimers();
  const paths: string[] = [];
  vi.stubGlobal('fetch', (url: string, { signal }: RequestInit) => {
    paths.push(url.slice(baseUrl.length));
    if (paths.at(-1) === '/call') return Promise.resolve(Response.json(ok(1)));
    // Settles only when the timeout aborts it, as a server that stays silent would.
    return new Promise((_resolve, reject) => signal?.addEventListener('abort', () => reject(signal.reason)));
  });
  const reply = $get(`${baseUrl}/call`);
  // The first try may use all of the 30 s. Its abort comes just as the time for all tries is up,
  // so no second try follows and the call leaves.
  await vi.advanceTimersByTimeAsync(DEFAULT_TIMEOUT_MS);
  expect(paths).toEqual([RENEWAL, '/call']);
  expect(await reply).toEqual(ok(1));
});

it('does not bring back a sign-in that ended during the renewal', async () => {
  backEnd(({ path }) => {
    // Changes the token while the renewal is under way; `renew` compares it with the 'old' it
    // began with and stores nothing.
    if (path === RENEWAL) signInState.updateStorage(StorageUser.Token, 'other');
    return ok({ token: 'new', tokenActivityTimeout: inMs(3_600_000) });
  });
  await $get(`${baseUrl}/call`);
  expect(signInState.token).toBe('other');
});

it.each([
  ['a lost connection', undefined],
  ['a page in place of JSON', '<html>'],
  ['JSON that is no envelope', 'null'],
])('resolves to nothing after %s', async (_name, answer) => {
  // With an hour left no renewal goes out, so the answer under test meets the call itself.
  signIn('old', inMs(3_600_000));
  backEnd(() => answer);
  expect(await $post(`${baseUrl}/call`)).toBeUndefined();
});

it('resolves to nothing when the answer takes too long', async () => {
  vi.stubGlobal(
    'fetch',
    (_url: string, { signal }: RequestInit) =>
      new Promise((_resolve, reject) => signal?.addEventListener('abort', () => reject(signal.reason))),
  );
  // `isRToken` skips the renewal that the nearly ended token would cause; that one would wait 30 s
  // instead of these 10 ms.
  expect(await $postJson(`${baseUrl}/call`, { custom: { isRToken: true } }, 10)).toBeUndefined();
});

it('reports an ended sign-in, but not one that was replaced meanwhile', async () => {
  signIn('old', inMs(3_600_000));
  const ended = vi.fn();
  const off = eventBus.on('signOutEvent', ended);
  backEnd(() => ({ errorCode: 10042, msg: '' }));
  expect((await $get(`${baseUrl}/call`))?.errorCode).toBe(10042);
  expect(ended.mock.calls).toEqual([[{ userId: 7, errorCode: 10042 }]]);
  backEnd(() => {
    // The call left with 'old', but 'fresh' is stored by the time its answer is read, so the
    // sign-out code counts for nothing.
    signIn('fresh', inMs(3_600_000));
    return { errorCode: 10042, msg: '' };
  });
  await $get(`${baseUrl}/call`);
  expect(ended).toHaveBeenCalledTimes(1);
  // The bus outlives the test, and so would the listener.
  off();
});

it('identifies a call by exactly the data it sends', async () => {
  signIn('old', inMs(3_600_000));
  const sent = backEnd(() => ok());
  await apiCatalogue.querySettlementBySubMchid({ communityId: 1, subMchid: '2' });
  // The catalogue wraps the one object in a list, and the id must be the hash of that list, not of
  // the object passed in.
  const { body, headers } = (sent[0] as Sent).init;
  expect(body).toBe('[{"communityId":1,"subMchid":"2"}]');
  expect(headers).toMatchObject({ requestid: getRequestid(JSON.parse(String(body))) });
  // Without data there is no id, while an empty object is hashed as the text `{}`.
  expect([getRequestid(), getRequestid({})]).toEqual(['', '99914b932bd37a50b983c5e7c90ae93b']);
});

it('fills in what the catalogue knows better than its caller', async () => {
  const sent = backEnd(() => ok());
  // Looks at the last request, because a renewal may go out ahead of the call.
  const lastPath = () => sent.at(-1)?.path;
  await apiCatalogue.login({ phone: '13900000001', clientType: 'OTHER' });
  expect(lastPath()).toBe('/auth/loginV2?phone=13900000001&clientType=APP');
  signIn('stored', inMs(3_600_000));
  await apiCatalogue.switchToken({ clientType: 'APP', token: 'given' });
  expect(lastPath()).toBe('/auth/switchToken?clientType=APP&token=stored');
  // The cast lets data through to a function that takes none; it must not end up in the query.
  await (apiCatalogue.getCity as (data: object) => Promise<unknown>)({ page: 1 });
  expect(lastPath()).toBe('/app/amap/getCity');
});

// Where an endpoint's `changes` names a key, the key's presence in the data decides and not its
// value, so a `false` counts too.
it.each([
  ['a list', () => apiCatalogue.getQueryApplyMessage({ page: 1 }), false],
  ['an entry taken off the list', () => apiCatalogue.getQueryApplyMessage({ delFlag: true }), true],
  ['a refusal', () => apiCatalogue.getJoinDetail({ agreeFlag: false }), true],
  ['a like', () => apiCatalogue.dynamicLike({ postId: 1, likeStatus: true }), true],
])('knows whether %s changes what pages show', async (_what, call, isChange) => {
  signIn('old', inMs(3_600_000));
  backEnd(() => ok());
  // The count runs on from test to test and rises twice for one change, so only growth is checked.
  const before = sentChanges.count;
  await call();
  expect(sentChanges.count > before).toBe(isChange);
});
