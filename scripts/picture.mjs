// Draws the README's picture of the built app anew: Home, an activity, a ticket and an organiser's day, as the seed has them.
import { statSync } from 'node:fs';
import { startBackEnd } from './bench/backEnd.mjs';
import { launch } from './bench/browser.mjs';
import { COMMUNITY_ID, OWNER_ID, signIn } from './bench/signIn.mjs';
import { root, stop } from './setup.mjs';

const FILE = `${root}assets/app.jpg`;
const MOST_BYTES = 200_000;
const QUIET_MS = 4000;
const USER_ID = 1;
const ACTIVITY = '梧桐山日出徒步';
const phone = {
  viewport: { width: 375, height: 667 },
  isMobile: true,
  hasTouch: true,
  locale: 'zh-CN',
  timezoneId: 'Asia/Shanghai',
  permissions: ['geolocation'],
  geolocation: { latitude: 22.54, longitude: 114.06 },
};

const browser = await launch();
const backEnd = await startBackEnd(root);

/** When a page asked for something, or got it, the last time. */
const lastNews = new WeakMap();

async function open(userId, communityId) {
  const page = await browser.newPage(phone);
  const note = () => lastNews.set(page, Date.now());
  for (const event of ['request', 'requestfinished', 'requestfailed']) page.on(event, note);
  const stored = {
    ...(await signIn(backEnd.control, userId, communityId)),
    HomeNoticePermission: String(Date.now()),
  };
  await page.addInitScript((values) => {
    const prefix = location.host.split('.')[0];
    for (const [key, value] of Object.entries(values)) localStorage.setItem(`${prefix}_${key}`, value);
  }, stored);
  await page.goto(backEnd.url);
  return page;
}

/** A page as it is once all its pictures are there. */
async function shot(page) {
  while (Date.now() < lastNews.get(page) + QUIET_MS) await page.waitForTimeout(QUIET_MS / 4);
  return `data:image/png;base64,${(await page.screenshot()).toString('base64')}`;
}

const user = await open(USER_ID);
await user.getByText('选择区域').waitFor();
const shots = [await shot(user)];
await user.getByRole('tab', { name: '我的' }).click();
await user.getByText(ACTIVITY).filter({ visible: true }).first().click();
await user.getByText('订单信息').waitFor();
const ticket = await shot(user);
await user.getByText('活动主页').click();
await user.getByText('再次购买').waitFor();
shots.push(await shot(user), ticket);
const organiser = await open(OWNER_ID, COMMUNITY_ID);
await organiser.getByText('发布活动').waitFor();
shots.push(await shot(organiser));

const frame = await browser.newPage({ viewport: { width: 1280, height: 571 } });
await frame.setContent(`<style>
  body { margin: 0; padding: 16px; display: flex; gap: 16px; background: #eee }
  img { width: 300px; border-radius: 18px }
</style>${shots.map((source) => `<img src="${source}">`).join('')}`);
await frame.screenshot({ path: FILE, type: 'jpeg', quality: 82 });
await browser.close();
backEnd.stop();
const { size } = statSync(FILE);
if (size > MOST_BYTES) stop(`The picture has ${size} bytes, more than ${MOST_BYTES}.`);
