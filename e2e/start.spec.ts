import type { Page } from '@playwright/test';
import { Club, Who } from '../server/seed/names';
import { expect, test } from './fixtures';

/** Nobody has ever written to the newcomer. */
const { LIN: USER, ZHOU: OWNER, XIN: NEWCOMER } = Who;

test.describe('the app opens', () => {
  test('on the sign-in page for somebody new', async ({ page }) => {
    await page.goto('/');
    await expect(page.getByText('发送验证码')).toBeVisible();
  });

  const signedIn: [who: string, userId: number, communityId: number | undefined, first: RegExp][] = [
    ['on the tabs for a user', USER, undefined, /首页/],
    ['on the community for who runs one', OWNER, Club.HIKE, /当前活动/],
    ['on the choice of a community for who has none yet', OWNER, 0, /选择圈子/],
  ];
  for (const [who, userId, communityId, first] of signedIn) {
    test(who, async ({ page, backEnd }) => {
      await backEnd.signIn(page, userId, communityId);
      await expect(page.getByText(first)).toBeVisible();
    });
  }

  test('and shows activities as soon as the back end answers', async ({ page, backEnd }) => {
    await backEnd.control('fault', { function: 'getActivityTypeList', drop: true, times: 2 });
    await backEnd.signIn(page, USER);
    await expect(page.getByRole('tab', { name: '户外' })).toBeVisible({ timeout: 20_000 });
  });

  test('and lets somebody without a network try again', async ({ page, backEnd }) => {
    await backEnd.control('fault', { function: 'getActivityTypeList', drop: true });
    await backEnd.signIn(page, USER);
    const retry = page.getByRole('button', { name: '点击重试' });
    await expect(retry).toBeVisible();
    await backEnd.control('fault', { function: 'getActivityTypeList', times: 0 });
    await retry.click();
    await expect(page.getByRole('tab', { name: '户外' })).toBeVisible();
  });
});

test('a page that fails while it is drawn leads to a fresh start', async ({ page, backEnd }) => {
  await page.route(/getHotSearchList/, async (route) => {
    const reply = await (await route.fetch()).json();
    await route.fulfill({ json: { ...reply, data: [{}] } });
  });
  await backEnd.signIn(page, USER);
  await page.getByLabel('搜索').click();
  await expect(page.getByRole('dialog')).toContainText(
    /^未知异常\n\s*Error: Fatal: Error .*\n\s*APP需要被重启\n/,
  );
  await page.getByRole('button', { name: '重启' }).click();
  await expect(page.getByRole('tab', { name: '首页', selected: true })).toBeVisible();
});

/** How often a text stands in the messages that the phone keeps. */
const storedTimes = (page: Page, roomId: string, text: string) =>
  page.evaluate(
    ([room = '', wanted = '']) =>
      Object.entries(localStorage)
        .filter(([name]) => name.includes(room))
        .reduce((times, [, value]) => times + value.split(wanted).length - 1, 0),
    [`${NEWCOMER}_${roomId}_C`, text],
  );

test('a message is stored and counted once, and the app finds a back end that was restarted', async ({
  page,
  backEnd,
}) => {
  const [sentTo, shownIn] = [`room_0_0_${NEWCOMER}_C`, `room_0_0_${OWNER}_C`];
  await backEnd.signIn(page, NEWCOMER);
  const messages = page.getByRole('tab', { name: '消息' });
  await expect(messages).toHaveText('消息');

  await backEnd.sendMessage(OWNER, sentTo, '周六一起去徒步吗？');
  await expect(messages).toHaveText('1消息');
  await page.reload();
  await expect(messages).toHaveText('1消息');
  expect(await storedTimes(page, shownIn, '周六一起去徒步吗？')).toBe(1);

  await backEnd.stop();
  await backEnd.start();
  await backEnd.sendMessage(OWNER, sentTo, '我们八点出发');
  // The app tries again after up to 5, 6.5 and 8.5 seconds.
  await expect.poll(() => storedTimes(page, shownIn, '我们八点出发'), { timeout: 25_000 }).toBe(1);
});
