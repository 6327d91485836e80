import { openPage } from './browser.mjs';
import { figure, frameFigures, median } from './figures.mjs';

const SPEED = 4000;
const CARD_HEIGHT = 246;
/** So many are scrolled through. */
const CARDS = 300;
const HEAP_GROWTH_MB = 12;
const FILTER_MS = 100;
const FILTER_ROUNDS = 4;
/** The first card of all takes place elsewhere than in this district. */
const FILTERS = [
  ['南山区', false],
  ['全部区域', true],
];

async function openFeed({ browser, url, stored, firstCard }) {
  const view = await openPage(browser, url, { text: firstCard, stored });
  await view.timeOf();
  // The splash lies over the page for a while.
  await view.page.locator('#splash').waitFor({ state: 'detached' });
  await view.settle();
  return view;
}

async function measureSwiping(setting) {
  const view = await openFeed(setting);
  const cardsAtFirst = CARDS / 10;
  const first = await view.record(() => view.drag(cardsAtFirst * CARD_HEIGHT, SPEED));
  const heapAtFirst = await view.heap();
  const last = `第${CARDS}场`;
  await view.watch(last);
  const isThere = () => view.page.evaluate((text) => text in globalThis.bench.at, last);
  const rest = await view.record(async () => {
    // A finger that waits for the next page of the list has further to go.
    for (let tenth = 0; tenth < 20 && !(await isThere()); tenth++)
      await view.drag(cardsAtFirst * CARD_HEIGHT, SPEED);
  }, false);
  if (!(await isThere())) console.log(`The feed ended before its card ${CARDS}.`);
  const heap = await view.heap();
  await view.close();
  return [
    ...frameFigures('Home feed', rest.frames),
    figure('Home feed: gaps seen', first.gaps, '', 0),
    figure('Home feed: heap growth while scrolling on', heap - heapAtFirst, 'MB', HEAP_GROWTH_MB, 1),
  ];
}

/** From the answer to a filter until its activities are on the screen. */
async function measureFilter(setting) {
  const { firstCard } = setting;
  const view = await openFeed(setting);
  const { page } = view;
  await page.getByRole('button', { name: /^区域/ }).tap();
  const delays = [];
  for (let i = 0; i < FILTER_ROUNDS; i++)
    for (const [choice, hasFirstCard] of FILTERS) {
      await view.watch(firstCard, hasFirstCard);
      await page.getByRole('button', { name: choice, exact: true }).tap();
      delays.push(await view.timeAfterReply('getHomepageActivityList'));
    }
  await view.close();
  return [figure('Home feed: a filter’s result after its reply', median(delays), 'ms', FILTER_MS)];
}

export async function* measureFeed(setting) {
  yield* await measureSwiping(setting);
  yield* await measureFilter(setting);
}
