import { openPage } from './browser.mjs';
import { figure, frameFigures, median } from './figures.mjs';

const ROUNDS = 5;
/** Somebody looks at the feed for a while, and the app gets ready for what may be opened next. */
const READING_MS = 4000;
const OPENING_MS = 1500;
const SLOWER = 1.4;
const SPEED = 3000;
/** Enough that one slow frame more or less makes no difference. */
const DRAGS = 24;
const MESSAGE_EVERY_MS = 100;
/** Stands before the price, and nowhere on the page from which the activity is opened. */
const PRICE = '￥';
const BARE_LINK = '打开活动';

/** The first activity of the feed. */
async function firstActivity({ url, stored, city }) {
  const query = new URLSearchParams({ page: '1', size: '10', type: 'ALL', city });
  const reply = await fetch(`${url}/app/homepage/getHomepageActivityList?${query}`, {
    headers: { 'fenlo-token': stored.Token },
  });
  return (await reply.json()).data[0].activityList[0];
}

/** From a tap on a link until the price is there, in milliseconds. */
async function timeTap({ page, timeOf }, name) {
  await page.evaluate((text) => {
    const begin = () => {
      globalThis.bench.tappedAt = performance.now();
      globalThis.bench.watch(text);
    };
    document.addEventListener('click', begin, { capture: true, once: true });
  }, PRICE);
  const link = page.getByRole('link', { name }).first();
  await link.scrollIntoViewIfNeeded();
  const { x, y } = await link.boundingBox();
  await page.touchscreen.tap(x + 60, y + 40);
  // Asking the page for the time would take some of it.
  await page.waitForTimeout(OPENING_MS);
  const shownAt = await timeOf(PRICE);
  return shownAt - (await page.evaluate(() => globalThis.bench.tappedAt));
}

async function timeOpening({ browser, stored }, address, text, link) {
  const view = await openPage(browser, address, { text, stored });
  await view.timeOf();
  await view.page.locator('#splash').waitFor({ state: 'hidden' });
  await view.page.waitForTimeout(READING_MS);
  const time = await timeTap(view, link);
  return { view, time };
}

/** Scrolls through an activity's page while others talk about it. */
async function measureTalk(setting, { activityId, activityName }) {
  const { view } = await timeOpening(setting, setting.url, setting.firstCard, activityName);
  await view.settle();
  const other = await setting.control('token', { userId: 3 });
  let said = 0;
  const talk = setInterval(() => {
    const query = new URLSearchParams({ activityId, messageContent: `第${++said}句` });
    void fetch(`${setting.url}/app/activity/activityChat/sendActivityChatMessage?${query}`, {
      method: 'POST',
      headers: { 'fenlo-token': other.token },
    });
  }, MESSAGE_EVERY_MS);
  const { frames } = await view.record(async () => {
    for (let i = 0; i < DRAGS; i++) await view.drag(i % 2 ? -1500 : 1500, SPEED);
  }, false);
  clearInterval(talk);
  await view.close();
  return frameFigures('Activity page during a discussion', frames, { share: 2 });
}

/** The page on which somebody decides to come must be there at once. */
export async function* measureActivity(setting) {
  const activity = await firstActivity(setting);
  const bareAddress = `${setting.url}/bench/activity.html#${encodeURIComponent(`${activity.activityId} ${setting.stored.Token}`)}`;
  const times = { bare: [], page: [] };
  for (let i = 0; i < ROUNDS; i++) {
    const bare = await timeOpening(setting, bareAddress, BARE_LINK, '活动');
    times.bare.push(bare.time);
    await bare.view.close();
    const page = await timeOpening(setting, setting.url, setting.firstCard, activity.activityName);
    times.page.push(page.time);
    await page.view.close();
  }
  const bare = median(times.bare);
  yield figure('Bare activity: name and price after the tap', bare, 'ms');
  yield figure('Activity page: name and price after the tap', median(times.page), 'ms', bare * SLOWER);
  yield* await measureTalk(setting, activity);
}
