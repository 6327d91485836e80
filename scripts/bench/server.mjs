import { randomUUID } from 'node:crypto';
import { startBackEnd } from './backEnd.mjs';
import { connect } from './client.mjs';
import { figure, median } from './figures.mjs';
import { measureStops } from './stops.mjs';

const CITY = '深圳市';
const USER_ID = 1;
const FRIEND_ID = 5;
/** One that is open to all. */
const COMMUNITY_ID = 4;

const SIZES = [1000, 50_000];
const ROUNDS = 31;
const CALL_MS = 50;

const CLIENTS = 200;
const LOAD_MS = 10_000;
const MOST_CALLS = 100_000;

/** What people do all the time; `i` numbers the calls. */
const calls = {
  Feed: () => ['getHomepageActivityList', { type: 'ALL', city: CITY, page: 1 }],
  'Feed of followed communities': () => ['getHomepageActivityList', { type: 'FOLLOW', page: 1 }],
  Search: () => ['searchAll', { keyword: '徒步', cityName: CITY }],
  'Search in vain': () => ['searchAll', { keyword: '没有这个词', cityName: CITY }],
  Message: () => [
    'sendChatMeessage',
    {
      uuid: randomUUID(),
      roomId: `room_0_0_${FRIEND_ID}_C`,
      messageContent: '周末见',
      messageContentType: 0,
    },
  ],
  'Following a community': (i) => ['followingCommunity', { communityId: COMMUNITY_ID, follow: i % 2 === 0 }],
  Notices: () => ['queryAllTypeNotify', {}],
};

async function* measureCalls(client, size) {
  for (const [name, call] of Object.entries(calls)) {
    const times = [];
    for (let i = 0; i < ROUNDS; i++) times.push((await client(call(i))).time);
    yield figure(`${name}, ${size.toLocaleString('en')} activities`, median(times), 'ms', CALL_MS, 1);
  }
}

/** Each client calls again as soon as it was answered. */
async function measureCrowd(clients) {
  const kinds = Object.values(calls);
  // While it is busy, a server takes in new clients so slowly that the last would wait for the end.
  await Promise.all(clients.map((client) => client(calls.Notices())));
  const times = [];
  let started = 0;
  const begin = performance.now();
  const callOnAndOn = async (client) => {
    while (performance.now() - begin < LOAD_MS && started < MOST_CALLS) {
      const i = started++;
      times.push((await client(kinds[i % kinds.length](i))).time);
    }
  };
  await Promise.all(clients.map(callOnAndOn));
  const seconds = (performance.now() - begin) / 1000;
  times.sort((a, b) => a - b);
  return [
    figure(`${clients.length} clients: calls a second`, times.length / seconds, ''),
    figure(`${clients.length} clients: 99 % answered within`, times[Math.floor(times.length * 0.99)], 'ms'),
  ];
}

/** What the back end's calls cost in a small world and in a large one, and how it bears a crowd. */
export async function* measureServer(folder) {
  const backEnd = await startBackEnd(folder);
  try {
    for (const size of SIZES) {
      await backEnd.control('reset', {});
      await backEnd.control('fill', { city: CITY, count: size, messages: 2 * size });
      const { token } = await backEnd.control('token', { userId: USER_ID });
      const clients = Array.from({ length: CLIENTS }, () => connect(backEnd.url, token));
      // The crowd comes first: a server that has just started is slow.
      if (size === SIZES[0]) {
        yield* await measureCrowd(clients);
        const { bytes } = await backEnd.control('load', {});
        yield figure(`${CLIENTS} clients: memory`, bytes / 1e6, 'MB');
        yield* measureStops(backEnd);
      }
      yield* measureCalls(clients[0], size);
    }
  } finally {
    backEnd.stop();
  }
}
