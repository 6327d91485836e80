/*
 * Drives the socket on fake timers, with `Line` in place of the global WebSocket. Tests accept,
 * drop or feed the newest line, then look at what it was sent and at what reached the event bus,
 * collected in `heard`. The stub and a token have to be in place before `initSocket` runs, and
 * each test starts without a socket.
 */
import { afterAll, afterEach, beforeEach, expect, it, vi } from 'vitest';
import { baseUrl } from '@/services/config';
import { eventBus } from '@/services/eventBus';
import { appGlobals } from '@/services/storage/appGlobals';
import { StorageUser, signInState } from '@/services/storage/signInState';
import { Line } from './fakeLine';
import { initSocket } from './SocketTool';

const heard: unknown[] = [];
const stops = [
  eventBus.on('scoketMessage', (frame) => heard.push(frame)),
  eventBus.on('scoketReconnection', () => heard.push(appGlobals.socket?.socketType)),
];

afterAll(() => {
  for (const stop of stops) stop();
});

/**
 * Looked up at each call, because every reconnection adds another line.
 */
const line = () => Line.all.at(-1) as Line;
const passed = (ms: number) => vi.advanceTimersByTimeAsync(ms);
const signIn = (token: string) => signInState.updateStorage(StorageUser.Token, token);

async function connect() {
  initSocket();
  // The transport opens its line asynchronously, so there is nothing to accept until pending work
  // has run.
  await passed(0);
  line().accept();
}

/** The line fails, and comes back at the next try. */
async function breakLine() {
  const tries = Line.all.length;
  line().drop();
  // The library waits a random time before it retries, so time moves in small steps until a new
  // line appears.
  while (Line.all.length === tries) await passed(100);
  line().accept();
}

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('WebSocket', Line);
  Line.all = [];
  heard.length = 0;
  appGlobals.socket = null;
  signIn('t1');
});
afterEach(() => {
  // Comes before the real timers return, so that the heartbeat is cleared on the clock that set
  // it.
  appGlobals.socket?.disconnectWS();
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

it('opens one connection, however often it is asked for', async () => {
  initSocket();
  // Does nothing: a socket exists, and its `socketType` is still unset rather than `CLOSE`.
  initSocket();
  await passed(0);
  expect(Line.all.map(({ url }) => url)).toEqual([
    `${baseUrl.replace('http', 'ws')}/newWebsocket/ws/server/t1`,
  ]);
});

it('pings three seconds after the opening and after each answer, and never while the line is down', async () => {
  await connect();
  await passed(2999);
  expect(line().sent).toEqual([]);
  await passed(1);
  expect(line().sent).toEqual(['ping']);
  // Without a pong no further ping is scheduled, however long the wait.
  await passed(60_000);
  expect(line().sent).toEqual(['ping']);
  line().say('pong');
  await passed(2000);
  // Restarts the countdown: the next ping is due 5000 ms after the first pong, not 3000.
  line().say('pong');
  await passed(2999);
  expect(line().sent).toHaveLength(1);
  await passed(1);
  expect(line().sent).toHaveLength(2);
  expect(heard).toEqual([]);

  line().say('pong');
  await breakLine();
  // A ping sent while the line was down would have been queued by the library and would show up
  // here on the new line.
  expect(line().sent).toEqual([]);
});

it.each([
  [
    'a content frame, with its payload read',
    '{"msgType":"TYPE_CONTENT","msgSubType":"A","msgData":"{\\"x\\":1}"}',
    { x: 1 },
  ],
  ['another frame, with its payload as it came', '{"msgType":"T","msgSubType":"A","msgData":"{}"}', '{}'],
  ['nothing of a text that is no frame', 'hello', undefined],
  [
    'nothing of a content frame without readable payload',
    '{"msgType":"TYPE_CONTENT","msgData":"x"}',
    undefined,
  ],
])('hands on %s', async (_name, text, msgData) => {
  await connect();
  line().say(text);
  // An undefined `msgData` in the table means that no frame at all may be heard.
  expect(heard).toEqual(msgData === undefined ? [] : [expect.objectContaining({ msgData })]);
});

it('reports a reconnection once the line is back, but not the first opening', async () => {
  await connect();
  expect(heard).toEqual([]);
  await breakLine();
  // The event goes out before `socketType` changes, so listeners still see the closed state during
  // a reconnection.
  expect(heard).toEqual(['CLOSE']);
  expect(appGlobals.socket?.socketType).toBe('OPOEN');
});

it('delivers nothing more after it was ended, and opens again when asked', async () => {
  await connect();
  const former = line();
  appGlobals.socket?.disconnectWS();
  // The handlers were removed on ending, so neither this frame nor the drop gets through.
  former.say('{"msgType":"T","msgSubType":"A"}');
  former.drop();
  await passed(60_000);
  expect(Line.all).toHaveLength(1);
  expect(heard).toEqual([]);
  signIn('t2');
  // The ended socket object is kept and reopened with a new transport, whose address takes the
  // token stored by now.
  initSocket();
  await passed(0);
  expect(line().url).toMatch(/t2$/);
});

it('comes back after it was ended while waiting for its next try', async () => {
  await connect();
  line().drop();
  appGlobals.socket?.disconnectWS();
  await passed(60_000);
  initSocket();
  await passed(0);
  // The first line and the one just asked for: the retry that was pending when the connection
  // ended must not add a third.
  expect(Line.all).toHaveLength(2);
});

it.each([
  ['comes back with the renewed token', () => {}, 't2', /t2$/],
  [
    'follows a call that renewed the same token',
    () => {
      // The stored token already equals the one in the answer, so the connection still has to
      // reopen under it.
      signIn('t2');
    },
    't2',
    /t2$/,
  ],
  [
    'leaves a sign-in alone that began meanwhile',
    () => {
      // The stored token differs from the renewed one, so the socket isn't reopened here and the
      // line keeps its old address.
      signIn('other');
    },
    'other',
    /t1$/,
  ],
  ['stays down when a switch has ended it meanwhile', () => appGlobals.socket?.disconnectWS(), 't2', /t1$/],
])('asked to renew its token, it %s', async (_name, meanwhile, token, address) => {
  // `meanwhile` runs after the renewal was requested but before its answer, the moment at which
  // the sign-in or the connection may change.
  vi.stubGlobal('fetch', async () => {
    meanwhile();
    return new Response(
      JSON.stringify({ errorCode: 10000, msg: '', data: { token: 't2', tokenActivityTimeout: 5 } }),
    );
  });
  await connect();
  line().say('[RefreshToken]');
  await passed(10);
  expect(signInState.token).toBe(token);
  expect(line().url).toMatch(address);
});
