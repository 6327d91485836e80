import { loadPage } from './browser.mjs';
import { figure, median } from './figures.mjs';

const LOADS = 5;
const MOST_SCRIPT_KB = 500;
const FIRST_PAINT_MS = 200;
/** How many times as long as its bare counterpart a page may take: a little more than it does. */
const SLOWER = { signIn: 1.65, home: 1.85, feed: 1.5 };

/** Runs in the page: what it has loaded and shown until it was ready. */
function readLoad(until) {
  const scripts = performance
    .getEntriesByType('resource')
    .filter(({ initiatorType, responseEnd }) => initiatorType === 'script' && responseEnd <= until);
  return {
    scriptKb: scripts.reduce((sum, { encodedBodySize }) => sum + encodedBodySize, 0) / 1000,
    firstPaint: performance.getEntriesByName('first-contentful-paint')[0]?.startTime ?? until,
  };
}

/** How soon the first page stands behind the splash, beside pages that the same libraries draw with nothing of ours. */
export async function measureStart({ browser, url, stored, bareFeed, firstCard }) {
  const pages = {
    blank: [`${url}/bench/blank.html`, { text: 'ready' }],
    signIn: [url, { text: '探索，城市多元新体验' }],
    home: [url, { text: '搜索', stored }],
    bareFeed: [bareFeed, { text: firstCard }],
    feed: [url, { text: firstCard, stored }],
  };
  const loads = Object.fromEntries(Object.keys(pages).map((name) => [name, []]));
  // In turns, so that a busy moment of the machine meets them all.
  for (let i = 0; i < LOADS; i++)
    for (const [name, page] of Object.entries(pages))
      loads[name].push(await loadPage(browser, ...page, readLoad));

  const of = (name, value) => median(loads[name].map((load) => load[value]));
  const [blank, bareFeedAt] = [of('blank', 'readyAt'), of('bareFeed', 'readyAt')];
  return [
    figure('Blank page: JavaScript', of('blank', 'scriptKb'), 'kB'),
    figure('Sign-in page: JavaScript', of('signIn', 'scriptKb'), 'kB', MOST_SCRIPT_KB),
    figure('Home: JavaScript', of('home', 'scriptKb'), 'kB', MOST_SCRIPT_KB),
    figure('Splash on the screen', of('signIn', 'firstPaint'), 'ms', FIRST_PAINT_MS),
    figure('Blank page ready', blank, 'ms'),
    figure('Sign-in page ready', of('signIn', 'readyAt'), 'ms', blank * SLOWER.signIn),
    figure('Home ready', of('home', 'readyAt'), 'ms', blank * SLOWER.home),
    figure('Bare feed: first card', bareFeedAt, 'ms'),
    figure('Home feed: first card', of('feed', 'readyAt'), 'ms', bareFeedAt * SLOWER.feed),
  ];
}
