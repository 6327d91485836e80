import type { WebSocket } from 'ws';
import { atomically, onSuccess } from './atomic';
import type { Caller } from './caller';
import { Refusal } from './refusal';
import { isOnBusinessSide } from './roles';

import { onSignInsEnded } from './sessions';
import { roleOf } from './store';
import { callerOrigin } from './urls';

/** One app that is connected, in the name of its token: a user, or a member of a community's staff. */
export interface Connection {
  userId: number;
  communityId?: number;
  caller: Caller;
  origin: string;
  socket: WebSocket;
  isInForeground: boolean;
  isAnswered: boolean;
  warning?: NodeJS.Timeout;
}

export interface Frame {
  msgType: 'TYPE_CONTENT' | 'TYPE_TEXT';
  msgSubType: string;
  msgId: string | number;
  msgData: unknown;
}

const RENEW_WARNING_MS = 60_000;
/** A timer that is to wait longer fires at once. */
const LONGEST_TIMER_MS = 2 ** 31 - 1;

/** When to ask an app for a new token. One with a short life serves half of it, or each new one would be renewed at once. */
const renewalIn = (leftMs: number) =>
  Math.min(Math.max(0, leftMs / 2, leftMs - RENEW_WARNING_MS), LONGEST_TIMER_MS);

const connections = new Set<Connection>();
const byUser = new Map<number, Set<Connection>>();

/** Everybody's apps, or those of one user. */
const connectionsOf = (userId?: number): Iterable<Connection> =>
  userId === undefined ? connections : (byUser.get(userId) ?? []);

/** Where a frame goes: user-side frames never reach a business connection, nor the other way round. */
export interface Reader {
  userId: number;
  communityId?: number;
}

const belongsTo = (connection: Connection, { userId, communityId }: Reader) =>
  connection.userId === userId && connection.communityId === communityId;

const hears = (connection: Connection, reader: Reader) =>
  belongsTo(connection, reader) &&
  (reader.communityId === undefined || isOnBusinessSide(roleOf(reader.userId, reader.communityId)));

export const isInForeground = (reader: Reader) =>
  [...connectionsOf(reader.userId)].some(
    (connection) => connection.isInForeground && hears(connection, reader),
  );

/** A client that doesn't read would fill the server's memory. What it misses comes when it connects again. */
const MOST_UNREAD_BYTES = 4 * 1024 * 1024;

function send(connection: Connection, { msgType, msgData, ...frame }: Frame) {
  if (connection.socket.bufferedAmount > MOST_UNREAD_BYTES) return connection.socket.terminate();
  const isContent = msgType === 'TYPE_CONTENT';
  connection.socket.send(
    JSON.stringify({ msgType, ...frame, msgData: isContent ? JSON.stringify(msgData) : msgData }),
  );
}

/** Does something outside of calls, where nobody else would catch an error and the server would end. */
function attempt(task: () => void) {
  try {
    task();
  } catch (error) {
    console.error('Somebody could not be told:', error);
  }
}

/** What is still to be told, in the order of the calls that caused it; each step reaches one person or app. */
const leaving: Iterator<() => void>[] = [];
/** Whoever calls meanwhile waits no longer for an answer, however many are told. */
const SLICE_MS = 5;

function tellOn() {
  const end = performance.now() + SLICE_MS;
  while (leaving[0] && performance.now() < end) {
    const { value: step, done } = leaving[0].next();
    if (done) leaving.shift();
    else attempt(step);
  }
  if (leaving.length > 0) setImmediate(tellOn);
}

/** Takes these steps once the running call has succeeded and its reply has left. Others are answered in between. */
export function afterReply(steps: Iterator<() => void>) {
  onSuccess(() => {
    if (leaving.push(steps) === 1) setTimeout(tellOn);
  });
}

/** Sends each of these apps a frame of its own; `userId` names the only one who can be meant. */
function* sendEach(
  isReached: (connection: Connection) => boolean,
  build: (connection: Connection) => Frame,
  userId?: number,
) {
  for (const connection of connectionsOf(userId))
    yield () =>
      callerOrigin.run(connection.origin, () => {
        if (isReached(connection)) send(connection, build(connection));
      });
}

export const pushToAll = (
  isReached: (connection: Connection) => boolean,
  build: (connection: Connection) => Frame,
) => afterReply(sendEach(isReached, build));

/** The steps that send a frame to somebody; `build` runs for each connected app. */
export const sendTo = (reader: Reader, build: () => Frame) =>
  sendEach((connection) => hears(connection, reader), build, reader.userId);

export const push = (reader: Reader, build: () => Frame) => afterReply(sendTo(reader, build));

/** Tells somebody that their role has ended, the last thing they hear of that community. */
export const pushLast = (reader: Reader, build: () => Frame) =>
  afterReply(sendEach((connection) => belongsTo(connection, reader), build, reader.userId));

export function closeConnections(userId?: number) {
  for (const { socket } of connectionsOf(userId)) socket.close();
}

onSignInsEnded(closeConnections);

type FrameHandler = (
  connection: Connection,
  frame: { msgId?: string; msgData?: Record<string, unknown> },
  answer: (frame: Frame) => void,
) => void;

const handlers = new Map<string, FrameHandler>();
const openers: ((connection: Connection, send: (frame: Frame) => void) => void)[] = [];

/** Hears a kind of frame that apps send. */
export const onFrame = (msgSubType: string, handler: FrameHandler) => handlers.set(msgSubType, handler);

/** Tells a connection what it has missed: when it opens, and once more at its first "ping". */
export const onMissed = (opener: (connection: Connection, send: (frame: Frame) => void) => void) =>
  openers.push(opener);

const catchUp = (connection: Connection) =>
  attempt(() =>
    callerOrigin.run(connection.origin, () => {
      // A token for a community can outlive its user's role there.
      if (!hears(connection, connection)) return;
      for (const open of openers) open(connection, (frame) => send(connection, frame));
    }),
  );

function receive(connection: Connection, text: string) {
  if (text === 'ping') {
    // Nothing more is heard from an app until it takes this answer, so asking without reading fills no memory.
    connection.socket.pause();
    connection.socket.send('pong', () => connection.socket.resume());
    // The connection can open before the app listens, so what has no receipt by now comes again.
    if (!connection.isAnswered) catchUp(connection);
    connection.isAnswered = true;
    return;
  }
  try {
    const frame = JSON.parse(text);
    callerOrigin.run(connection.origin, () =>
      atomically(() =>
        handlers.get(frame?.msgSubType)?.(connection, frame, (answer) => send(connection, answer)),
      ),
    );
  } catch (error) {
    // A frame that can't be read or is refused is the sender's affair; the connection goes on either way.
    if (!(error instanceof SyntaxError || error instanceof Refusal)) console.error('A frame failed:', error);
  }
}

/**
 * Ends a connection whose token counts no more. An app can't tell a refused connection from a bad network, but when it
 * then asks for a new token, the API tells it what has become of its sign-in.
 */
export function turnAway(socket: WebSocket) {
  socket.on('error', () => socket.terminate());
  socket.send('[RefreshToken]');
  socket.close();
}

/** Takes a new connection, in the name of its token. */
export function connect(socket: WebSocket, caller: Caller, origin: string) {
  const connection: Connection = {
    userId: caller.user.userId,
    communityId: caller.token.communityId,
    caller,
    origin,
    socket,
    isInForeground: true,
    isAnswered: false,
  };
  connections.add(connection);
  const own = byUser.get(connection.userId) ?? new Set();
  byUser.set(connection.userId, own.add(connection));
  const leftMs = caller.token.tokenActivityTimeout - Date.now();
  connection.warning = setTimeout(() => socket.send('[RefreshToken]'), renewalIn(leftMs));
  // A frame that breaks the protocol ends its connection, not the server.
  socket.on('error', () => socket.terminate());
  socket.on('message', (data) => receive(connection, String(data)));
  socket.on('close', () => {
    clearTimeout(connection.warning);
    connections.delete(connection);
    own.delete(connection);
    if (own.size === 0) byUser.delete(connection.userId);
  });
  catchUp(connection);
}

onFrame('TYPE_SWITCH_IN_APP', (connection) => {
  connection.isInForeground = true;
});
onFrame('TYPE_SWITCH_OUT_APP', (connection) => {
  connection.isInForeground = false;
});
