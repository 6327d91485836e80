import { openPage } from './browser.mjs';
import { figure, frameFigures, median } from './figures.mjs';

const COMMUNITY = { id: 1, name: '山野徒步社' };
const ROWS = 300;
const SPEED = 4000;
const SWIPES = 6;
const SEARCHES = 5;
const RESULT_LIMIT_MS = 100;
const FOUND = '  -  圈子';

/** From the reply to a search until what it found is on the screen. */
async function timeResults(view) {
  const { page } = view;
  const field = page.getByPlaceholder('搜索关键字');
  const times = [];
  for (let i = 0; i < SEARCHES; i++) {
    await field.fill(COMMUNITY.name);
    await view.watch(FOUND);
    await field.press('Enter');
    times.push(await view.timeAfterReply('searchAll', FOUND));
    if (i < SEARCHES - 1) await page.getByRole('button', { name: '清除' }).click();
  }
  return median(times);
}

/** A search, and the page of a community in which much happens. */
export async function* measureCommunity({ browser, url, stored, firstCard, control }) {
  await control('fill', { communityId: COMMUNITY.id, count: ROWS });
  const view = await openPage(browser, url, { text: firstCard, stored });
  const { page } = view;
  await view.timeOf();
  await view.settle();
  await page.getByLabel('搜索').click();
  const results = await timeResults(view);
  yield figure('Search: results after their reply', results, 'ms', RESULT_LIMIT_MS);

  await page.getByRole('tab', { name: '圈子' }).click();
  const found = page.getByRole('link', { name: COMMUNITY.name, exact: true }).filter({ visible: true });
  await found.first().click();
  const posts = page.getByRole('tab', { name: /^动态 / });
  await posts.waitFor();
  // The sheet rises by itself.
  await view.settle();
  await view.settle();
  const moving = await view.record(async () => {
    for (let i = 0; i < SWIPES; i++) await view.drag(i % 2 ? -400 : 400, SPEED / 4);
  }, false);
  yield* frameFigures('Community page while its sheet moves', moving.frames);
  await view.drag(400, SPEED);
  const swipe = () => view.swipe(SWIPES, 8000, SPEED);
  const activities = await view.record(swipe, false);
  yield* frameFigures(`Community page: ${ROWS} activities`, activities.frames);
  await posts.click();
  await view.settle();
  const written = await view.record(swipe, false);
  yield* frameFigures(`Community page: ${ROWS} posts`, written.frames);
  await view.close();
}
