// Prints how fast the app starts and scrolls on a slow phone, and how fast the back end answers, beside the limits.
// It is no test: a busy machine is slow too. `npm run bench -- start lists feed server` measures only what is named.
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { measureActivity } from './bench/activity.mjs';
import { measureAuthoring } from './bench/authoring.mjs';
import { startBackEnd } from './bench/backEnd.mjs';
import { launch } from './bench/browser.mjs';
import { build } from './bench/build.mjs';
import { measureBusiness } from './bench/business.mjs';
import { measureChat } from './bench/chat.mjs';
import { measureCommunity } from './bench/community.mjs';
import { measureDoor } from './bench/door.mjs';
import { measureFans } from './bench/fans.mjs';
import { measureFeed } from './bench/feed.mjs';
import { print } from './bench/figures.mjs';
import { measureLists } from './bench/lists.mjs';
import { measureParticipants } from './bench/participants.mjs';
import { measurePosts } from './bench/posts.mjs';
import { measureServer } from './bench/server.mjs';
import { measureStart } from './bench/start.mjs';

const pageMeasures = {
  start: measureStart,
  lists: measureLists,
  feed: measureFeed,
  posts: measurePosts,
  chat: measureChat,
  community: measureCommunity,
  activity: measureActivity,
  participants: measureParticipants,
  door: measureDoor,
  fans: measureFans,
  business: measureBusiness,
  authoring: measureAuthoring,
};
const CITY = '深圳市';
const CARDS = 1000;
const USER_ID = 1;

const names = [...Object.keys(pageMeasures), 'server'];
const named = process.argv.slice(2).filter((name) => names.includes(name));
const wanted = named.length > 0 ? named : names;
const folder = mkdtempSync(join(tmpdir(), 'fenlo-bench-'));
process.on('exit', () => rmSync(folder, { recursive: true, force: true }));
process.on('SIGINT', () => process.exit(130));

const figures = [];

async function add(name, measure) {
  if (!wanted.includes(name)) return;
  console.log(`Measuring: ${name} …`);
  try {
    figures.push(...(await measure()));
  } catch (error) {
    console.log(`This could not be measured: ${error.message}`);
  }
}

async function addPages() {
  console.log('Building the app and the pages it is compared with …');
  await build(join(folder, 'dist'), ['blank', 'bareFeed', 'lists', 'posts', 'chat', 'activity']);
  const backEnd = await startBackEnd(folder);
  const browser = await launch();

  await backEnd.control('fill', { city: CITY, count: CARDS });
  const { token, tokenActivityTimeout } = await backEnd.control('token', { userId: USER_ID });
  const setting = {
    browser,
    url: backEnd.url,
    control: backEnd.control,
    city: CITY,
    cards: CARDS,
    firstCard: '第1场 ',
    bareFeed: `${backEnd.url}/bench/bareFeed.html#${encodeURIComponent(`${CITY} ${token}`)}`,
    stored: {
      Token: token,
      TokenTimeout: String(tokenActivityTimeout),
      UserId: String(USER_ID),
      UserType: '1',
      PRIVACY_PERMISSION: '1',
    },
  };
  for (const [name, measure] of Object.entries(pageMeasures)) await add(name, () => measure(setting));
  await browser.close();
  backEnd.stop();
}

await add('server', () => measureServer(folder));
if (wanted.some((name) => name in pageMeasures)) await addPages();
if (figures.length > 0) print(figures);
