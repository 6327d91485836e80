import { createHmac, randomBytes } from 'node:crypto';
import { once } from 'node:events';
import { setTimeout as pause } from 'node:timers/promises';
import { WebSocket } from 'ws';
import { connect } from './client.mjs';
import { figure } from './figures.mjs';

/** For so long at most may the back end answer nobody. */
const STOP_MS = 50;

/** A free activity that is open to all. */
const ACTIVITY_ID = 1010;
/** Somebody who may call it off. */
const ORGANISER_ID = 3;
const PARTICIPANTS = 2000;
const WATCHERS = 1000;
/** People of the seed. */
const BUYERS = Array.from({ length: 30 }, (_, i) => 101 + i);
const BETWEEN_BUYERS_MS = 100;

const VIDEO_BYTES = 95e6;
const PICTURES = 200;
/** Until what has drawn the pictures has ended. */
const REST_MS = 7000;

/** The longest time without an answer while a task runs. */
async function longestStop({ control }, task) {
  await control('load', {});
  await task();
  return (await control('load', {})).longestStopMs;
}

async function watch({ url }, token) {
  const socket = new WebSocket(`${url.replace('http', 'ws')}/newWebsocket/ws/server/${token}`);
  await once(socket, 'open');
  socket.send(JSON.stringify({ msgSubType: 'TYPE_LEAVING_MESSAGE', msgData: { activityId: ACTIVITY_ID } }));
  return socket;
}

async function signUp(client) {
  const activityId = ACTIVITY_ID;
  const { answer: kinds } = await client(['getActivitySaleTicketList', { activityId }]);
  const wish = { activityId, ticketId: kinds[0].ticketId, ticketNum: 1, isWaitUser: false };
  const { joinGroupId } = (await client(['createTicketOrder', wish])).answer;
  const form = { payChannelCode: 1, buyTicketNum: 1, totalMoneyYuan: 0, customQuestionParam: [] };
  await client(['joinActivity', { activityId, joinGroupId, ...form }]);
}

async function rush(backEnd, tokens) {
  await Promise.all(
    tokens.map(async (token, i) => {
      await pause(i * BETWEEN_BUYERS_MS);
      await signUp(connect(backEnd.url, token));
    }),
  );
}

async function callOff({ url, control }) {
  const client = connect(url, (await control('token', { userId: ORGANISER_ID })).token);
  await client(['addActivityBulletin', { activityId: ACTIVITY_ID, bulletinContent: '雨太大了' }]);
  await client(['dissolutionActivity', { activityId: ACTIVITY_ID, reason: '雨太大了' }]);
}

async function uploadVideo({ url }) {
  const policy = btoa(JSON.stringify({ expiration: new Date(Date.now() + 3_600_000).toISOString() }));
  const signature = createHmac('sha1', 'local').update(policy).digest('base64');
  const form = new FormData();
  for (const [name, value] of Object.entries({
    key: 'bench.mp4',
    policy,
    signature,
    OSSAccessKeyId: 'local',
  }))
    form.set(name, value);
  form.set('file', new Blob([randomBytes(VIDEO_BYTES)]));
  const { status } = await fetch(`${url}/bucket/https/video/`, { method: 'POST', body: form });
  if (status !== 200) throw new Error(`The upload was answered ${status}.`);
}

async function loadPictures({ url }) {
  const load = async (_, i) => (await fetch(`${url}/picture/outdoor/bench${i}.png`)).arrayBuffer();
  await Promise.all(Array.from({ length: PICTURES }, load));
}

/** For how long the back end answers nobody while it has much to do, and what that leaves in its memory. */
export async function* measureStops(backEnd) {
  await backEnd.control('fill', { activityId: ACTIVITY_ID, count: PARTICIPANTS });
  const tokens = [];
  for (const userId of BUYERS) tokens.push((await backEnd.control('token', { userId })).token);
  const watchers = [];
  for (let i = 0; i < WATCHERS; i++) watchers.push(await watch(backEnd, tokens[i % tokens.length]));
  const longest = await longestStop(backEnd, () => rush(backEnd, tokens));
  yield figure(`Sign-ups before ${WATCHERS} watchers: longest stop`, longest, 'ms', STOP_MS);
  const news = await longestStop(backEnd, () => callOff(backEnd));
  yield figure(`Calling off before ${PARTICIPANTS} participants: longest stop`, news, 'ms', STOP_MS);
  for (const watcher of watchers) watcher.terminate();

  const upload = await longestStop(backEnd, () => uploadVideo(backEnd));
  yield figure('Upload of a video: longest stop', upload, 'ms', STOP_MS);

  const before = await backEnd.control('load', {});
  await loadPictures(backEnd);
  await pause(REST_MS);
  const after = await backEnd.control('load', {});
  yield figure(`${PICTURES} pictures drawn: more memory`, (after.bytes - before.bytes) / 1e6, 'MB');
}
