// Prints how fast the app starts and scrolls on a slow phone, and how fast the back end answers, beside the limits.
// It is no test: a busy machine is slow too. `npm run bench -- start lists feed server` measures only what is named.
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { measureActivity } from './bench/activity.mjs';
import { measureAuthoring } from './bench/authoring.mjs';
import { startBackEnd } from './bench/backEnd.mjs';
import { launch, slowToPhone } from './bench/browser.mjs';
import { build } from './bench/build.mjs';
import { measureBusiness } from './bench/business.mjs';
import { measureChat } from './bench/chat.mjs';
import { measureCommunity } from './bench/community.mjs';
import { measureDoor } from './bench/door.mjs';
import { measureFans } from './bench/fans.mjs';
import { measureFeed } from './bench/feed.mjs';
import { print, printHead } from './bench/figures.mjs';
import { measureLists } from './bench/lists.mjs';
import { measureParticipants } from './bench/participants.mjs';
import { measurePosts } from './bench/posts.mjs';
import { measureServer } from './bench/server.mjs';
import { signIn } from './bench/signIn.mjs';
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

/** So many measures run at once at most, or all of them would take too long. One that is named alone has the machine to itself. */
const SIDE_BY_SIDE = 3;
/** Pages with nothing of ours, and the measure that each is for. */
const comparisons = {
  blank: 'start',
  bareFeed: 'start',
  lists: 'lists',
  posts: 'posts',
  chat: 'chat',
  activity: 'activity',
};

const names = [...Object.keys(pageMeasures), 'server'];
const named = process.argv.slice(2).filter((name) => names.includes(name));
const wanted = named.length > 0 ? named : names;
const folder = mkdtempSync(join(tmpdir(), 'fenlo-bench-'));
process.on('exit', () => rmSync(folder, { recursive: true, force: true }));
process.on('SIGINT', () => process.exit(130));

/** Each figure is printed as soon as it is there. */
async function add(name, measure) {
  if (!wanted.includes(name)) return;
  try {
    for await (const line of await measure()) print(line);
  } catch (error) {
    console.log(`${name}: this could not be measured: ${error.message}`);
  }
}

/** Takes one measure after the other from those that wait, in a browser of its own. */
async function measureInTurns(waiting, setting) {
  const browser = await launch();
  for (let next = waiting.shift(); next; next = waiting.shift()) {
    const [name, measure] = next;
    await add(name, () => measure({ ...setting, browser }));
  }
  await browser.close();
}

async function addPages() {
  console.log('Building the app and the pages it is compared with …');
  const pages = Object.keys(comparisons).filter((name) => wanted.includes(comparisons[name]));
  await build(join(folder, 'dist'), pages);
  const slowdown = await slowToPhone();
  console.log(`This machine is slowed ${slowdown.toFixed(1)} times, to a slow phone.`);
  const backEnd = await startBackEnd(folder);
  await backEnd.control('fill', { city: CITY, count: CARDS });
  const stored = await signIn(backEnd.control, USER_ID);
  const setting = {
    url: backEnd.url,
    control: backEnd.control,
    city: CITY,
    firstCard: '第1场 ',
    bareFeed: `${backEnd.url}/bench/bareFeed.html#${encodeURIComponent(`${CITY} ${stored.Token}`)}`,
    stored,
  };
  // Rows of icons keep every core painting.
  const { start, lists, ...others } = pageMeasures;
  await measureInTurns(Object.entries({ start, lists }), setting);
  // The more a machine has to be slowed, the more room it has for others.
  const atOnce = Math.min(SIDE_BY_SIDE, Math.max(1, Math.round(slowdown)));
  const waiting = Object.entries(others);
  await Promise.all(Array.from({ length: atOnce }, () => measureInTurns(waiting, setting)));
  backEnd.stop();
}

printHead();
await add('server', () => measureServer(folder));
if (wanted.some((name) => name in pageMeasures)) await addPages();
