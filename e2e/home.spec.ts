import type { Page } from '@playwright/test';
import { Club, Who } from '../server/seed/names';
import { type BackEnd, expect, test } from './fixtures';
import { answered, press, seen, tab } from './screen';

const USER = 1;

interface FeedQuery {
  type?: string;
  city: string;
  cityArea?: string;
  dateStr?: string;
}

/** What the back end has to show, in the feed's order. */
async function activitiesFor(backEnd: BackEnd, query: FeedQuery) {
  const { token } = await backEnd.control<{ token: string }>('token', { userId: USER });
  const fields = new URLSearchParams({ type: 'ALL', page: '1', size: '10', ...query });
  const reply = await fetch(`${backEnd.url}/app/homepage/getHomepageActivityList?${fields}`, {
    headers: { 'fenlo-token': token },
  });
  const { data } = (await reply.json()) as { data: { activityList: { activityName: string }[] }[] };
  return data.map(({ activityList }) => activityList[0]?.activityName);
}

/** The cards of the tab in view, from the top. */
const shownActivities = (page: Page) =>
  page
    .getByRole('link', { name: /./ })
    .filter({ hasText: /人参加|人浏览|999\+浏览/ })
    .evaluateAll((cards) =>
      cards
        .map((card) => ({ box: card.getBoundingClientRect(), name: card.getAttribute('aria-label') }))
        .filter(({ box }) => box.left >= 0 && box.left < innerWidth)
        .sort((a, b) => a.box.top - b.box.top)
        .map(({ name }) => name),
    );

async function expectFeed(page: Page, backEnd: BackEnd, query: FeedQuery) {
  const names = await activitiesFor(backEnd, query);
  expect(names.length).toBeGreaterThan(0);
  await expect.poll(async () => (await shownActivities(page)).slice(0, 2)).toEqual(names.slice(0, 2));
}

const district = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

test('the list shows what city, districts and days say, however slow the answers come', async ({
  page,
  backEnd,
}) => {
  await backEnd.signIn(page, USER);
  await expectFeed(page, backEnd, { city: '成都市' });

  await page.getByRole('button', { name: /选择城市，当前成都市/ }).click();
  await page.getByPlaceholder('搜索').fill('深圳');
  await page.getByRole('button', { name: '深圳市' }).last().click();
  await expectFeed(page, backEnd, { city: '深圳市' });

  await page.getByRole('button', { name: /区域：/ }).click();
  await backEnd.control('fault', { function: 'getHomepageActivityList', delayMs: 1200, times: 1 });
  const slowAnswer = answered(page, 'getHomepageActivityList', 'cityArea=南山区');
  await district(page, '南山区').click();
  await district(page, '福田区').click();
  await district(page, '南山区').click();
  await expect(page.getByRole('button', { name: '区域：福田区' })).toBeVisible();
  await expectFeed(page, backEnd, { city: '深圳市', cityArea: '福田区' });
  // The slow answer to the first choice arrives, and changes nothing.
  await slowAnswer;
  await expectFeed(page, backEnd, { city: '深圳市', cityArea: '福田区' });

  await page.getByRole('button', { name: /日期：/ }).click();
  const tomorrow = new Date(Date.now() + 24 * 3_600_000);
  const dateStr = tomorrow.toLocaleDateString('sv', { timeZone: 'Asia/Shanghai' });
  const [, month, day] = dateStr.split('-').map(Number);
  await page.getByRole('button', { name: `${month}月${day}日`, exact: true }).click();
  await page.getByRole('button', { name: '确定' }).click();
  await expect(page.getByRole('button', { name: `日期：${dateStr}` })).toBeVisible();
  await expect
    .poll(() => shownActivities(page))
    .toEqual((await activitiesFor(backEnd, { city: '深圳市', cityArea: '福田区', dateStr })).slice(0, 10));
});

test('a choice that the server refuses to answer counts once it answers again', async ({ page, backEnd }) => {
  const chosen = await activitiesFor(backEnd, { city: '成都市', cityArea: '锦江区' });
  await backEnd.signIn(page, USER);
  await expectFeed(page, backEnd, { city: '成都市' });
  await page.getByRole('button', { name: /区域：/ }).click();
  await backEnd.control('fault', { function: 'getHomepageActivityList', errorCode: 500, times: 1 });
  await district(page, '锦江区').click();
  await expect.poll(() => shownActivities(page), { timeout: 8000 }).toEqual(chosen);
});

test('without a position the page asks for the permission and still shows activities', async ({
  page,
  context,
  backEnd,
}) => {
  await context.clearPermissions();
  await backEnd.signIn(page, USER);
  await expect(page.getByText('开启定位权限，找到附近更多精彩活动。')).toBeVisible();
  await expect(page.getByRole('button', { name: /当前定位中/ })).toBeVisible();
  await expectFeed(page, backEnd, { city: '' });
  // The hint leaves the calendar less room.
  await page.getByRole('button', { name: /日期：/ }).click();
  await page.getByRole('button', { name: '确定' }).click();
  await page.getByRole('button', { name: '全部类型' }).click();
  await page.getByRole('button', { name: '读书', exact: true }).last().click();
  await expectFeed(page, backEnd, { city: '', type: '3' });
});

/** Moves a finger over the screen from point to point. */
async function swipe(page: Page, ...[start, ...points]: [x: number, y: number][]) {
  const devTools = await page.context().newCDPSession(page);
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    devTools.send('Input.dispatchTouchEvent', { type, touchPoints });
  let [x, y] = start!;
  await send('touchStart', { x, y });
  for (const [toX, toY] of points) {
    const [stepX, stepY] = [(toX - x) / 10, (toY - y) / 10];
    for (let step = 0; step < 10; step++) {
      x += stepX;
      y += stepY;
      await send('touchMove', { x, y });
      await page.waitForTimeout(15);
    }
  }
  await send('touchEnd');
}

async function openInShenzhen(page: Page, backEnd: BackEnd) {
  await page.context().setGeolocation({ latitude: 22.54, longitude: 114.05 });
  await backEnd.signIn(page, USER);
  await expectFeed(page, backEnd, { city: '深圳市' });
  await expect(page.locator('#splash')).toHaveCount(0);
  // A finger on what stands in for them loses the page as soon as the carousels come.
  for (const text of ['慢下来的午后', '第一次徒步要带什么？领队的清单'])
    await expect(page.getByText(text).first()).toBeAttached();
}

test('a feed that is pulled down goes back, also after a pull that lasts', async ({ page, backEnd }) => {
  await openInShenzhen(page, backEnd);
  const pulled = page.getByText('正在刷新');
  const rocking = Array.from({ length: 16 }, (_, i): [number, number] => [180, i % 2 ? 220 : 240]);
  await swipe(page, [180, 120], ...rocking);
  await expect(pulled).toBeInViewport();
  await expect(pulled).not.toBeInViewport();
});

test('the list goes as far as the wheel turns the header', async ({ page, backEnd }) => {
  await openInShenzhen(page, backEnd);
  const top = async () => (await page.getByRole('button', { name: '全部类型' }).boundingBox())!.y;
  const before = await top();
  await page.mouse.move(180, 150);
  for (const [distance, whole] of [
    [100, 100],
    [60, 160],
  ] as const) {
    await page.mouse.wheel(0, distance);
    await expect.poll(async () => Math.round(before - (await top()))).toBe(whole);
  }
});

test('a finger finds the first of the filtered activities, and all of one community', async ({
  page,
  backEnd,
}) => {
  await openInShenzhen(page, backEnd);
  await swipe(page, [180, 560], [180, 60]);
  await swipe(page, [180, 560], [180, 60]);
  await page.getByRole('button', { name: /区域：/ }).click();
  await district(page, '南山区').click();
  await page.keyboard.press('Escape');
  const [first] = await activitiesFor(backEnd, { city: '深圳市', cityArea: '南山区' });
  await expect(page.getByRole('link', { name: first, exact: true }).last()).toBeInViewport();

  await page.getByRole('button', { name: /区域：/ }).click();
  await district(page, '全部区域').click();
  await page.getByRole('tab', { name: '关注' }).click();
  const [community, later] = [
    page.getByRole('link', { name: '夜跑南山' }).first(),
    page.getByRole('link', { name: '大运公园半马拉练' }).first(),
  ];
  await expect(community).toBeInViewport();
  // The row is drawn while its tab still slides in.
  await (await later.elementHandle())!.waitForElementState('stable');
  const { x, y } = (await later.boundingBox())!;
  await swipe(page, [x - 20, y + 60], [x - 240, y + 60]);
  await expect(later).toBeInViewport({ ratio: 1 });
  await expect(community).toBeInViewport();
});

test('the bar of types and filters scrolls the feed, also when the header has gone', async ({
  page,
  backEnd,
}) => {
  await openInShenzhen(page, backEnd);
  const menu = page.getByRole('button', { name: '全部类型' });
  const [first = ''] = await activitiesFor(backEnd, { city: '深圳市' });
  const card = page.getByRole('link', { name: first, exact: true }).last();
  const top = async () => (await card.boundingBox())?.y ?? -1000;
  const before = await top();
  const barTop = (await menu.boundingBox())!.y;
  await swipe(page, [120, barTop + 10], [120, barTop - 190]);
  await expect.poll(top).toBeLessThan(before - 150);
  // The wheel goes on where the header ends.
  await page.mouse.move(120, 70);
  await page.mouse.wheel(0, 400);
  await expect(menu).toBeInViewport();
  await page.mouse.wheel(0, 400);
  await expect(card).not.toBeInViewport();
  await expect(menu).toBeInViewport();
  await expect(page.getByRole('tab', { name: '全部', selected: true })).toBeInViewport();
});

test('a community that somebody follows stands among the followed ones at once', async ({
  page,
  backEnd,
}) => {
  await page.context().setGeolocation({ latitude: 22.54, longitude: 114.05 });
  await backEnd.signIn(page, Who.XIN);
  const community = page.getByRole('link', { name: '山野徒步社' }).filter({ visible: true }).last();
  await tab(page, '关注').click();
  await expect(seen(page, '还没有活动')).toBeVisible();
  await tab(page, '全部').click();
  await community.click();
  await press(page, '关注');
  await expect(seen(page, '关注成功')).toBeVisible();
  await press(page, '返回');
  await expect(community).toContainText('已关注');
  await tab(page, '关注').click();
  await expect(community).toBeInViewport();
});

test('the districts of one city are forgotten in the next', async ({ page, backEnd }) => {
  await openInShenzhen(page, backEnd);
  await page.getByRole('button', { name: /区域：/ }).click();
  await district(page, '盐田区').click();
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: /选择城市/ }).click();
  await page.getByPlaceholder('搜索').fill('成都');
  await page.getByRole('button', { name: '成都市' }).last().click();
  await expectFeed(page, backEnd, { city: '成都市' });
  await expect(page.getByRole('button', { name: '区域：选择区域' })).toBeVisible();
});

test('an activity that was called off leaves Home at once, or after the tap that says so', async ({
  page,
  backEnd,
  anotherPhone,
}) => {
  await backEnd.signIn(page, Who.XIN);
  const follower = await anotherPhone(Who.LIN);
  const collected = (phone: Page) => phone.getByRole('link', { name: /^马峦山瀑布溯溪/ });
  await expect(collected(page)).toBeVisible();
  await expect(collected(follower)).toBeVisible();
  const body = { communityId: Club.HIKE, reason: '台风', topFlag: false };
  await backEnd.as(Who.ZHOU, 'dissolutionActivity', { activityId: 1002, ...body });
  await expect(collected(follower)).toHaveCount(0);
  await collected(page).click();
  await expect(seen(page, '活动已解散')).toBeVisible();
  await press(page, '返回');
  await expect(page.getByRole('link', { name: '民谣与诗的夜晚' })).toBeVisible();
  await expect(collected(page)).toHaveCount(0);
});

test('the cards in sight stay where they are when one above them is called off', async ({
  page,
  backEnd,
}) => {
  await openInShenzhen(page, backEnd);
  const card = (name: string | RegExp) => page.getByRole('link', { name }).last();
  const [gone, next] = [card(/^马峦山瀑布溯溪/), card('大运公园半马拉练')];
  const top = async () => ((await next.isVisible()) ? (await next.boundingBox())!.y : 1000);
  await page.mouse.move(180, 550);
  while ((await top()) > 350) await page.mouse.wheel(0, 100);
  await expect(gone).not.toBeInViewport();
  await next.click({ trial: true });
  const before = await top();
  const body = { communityId: Club.HIKE, reason: '台风', topFlag: false };
  await backEnd.as(Who.ZHOU, 'dissolutionActivity', { activityId: 1002, ...body });
  await expect(gone).toHaveCount(0);
  expect(await top()).toBe(before);
});

test('an activity whose next session is called off stays on Home with the one after it', async ({
  page,
  backEnd,
}) => {
  await openInShenzhen(page, backEnd);
  // Among all kinds the next session would stand further down than the rows that are loaded.
  await tab(page, '户外').click();
  const card = page.getByRole('link', { name: '梧桐山日出徒步', exact: true }).last();
  await page.mouse.move(180, 550);
  // A list that is still loading takes no turn of the wheel.
  await expect(async () => {
    await page.mouse.wheel(0, 250);
    await expect(card).toBeInViewport({ timeout: 1000 });
  }).toPass();
  const renewed = answered(page, 'getHomepageActivityList');
  const body = { communityId: Club.HIKE, reason: '台风', topFlag: false };
  await backEnd.as(Who.ZHOU, 'dissolutionActivity', { activityId: 1001, ...body });
  await renewed;
  await expect(card).toBeInViewport();
  await card.click();
  await expect(seen(page, '梧桐山日出徒步')).toBeVisible();
  await expect(page.getByText('活动已解散')).toHaveCount(0);
});
