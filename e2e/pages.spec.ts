import type { Locator, Page } from '@playwright/test';
import { Who } from '../server/seed/names';
import { expect, test } from './fixtures';

const { LIN } = Who;

/** With a person's pause: by the second tap the screen has changed. */
async function doubleTap(page: Page, button: Locator) {
  await button.scrollIntoViewIfNeeded();
  const { x, y, width, height } = (await button.boundingBox())!;
  for (const pause of [120, 0]) {
    await page.touchscreen.tap(x + width / 2, y + height / 2);
    await page.waitForTimeout(pause);
  }
}

test('one step back is one page, by the browser as by the arrow, however often it is tapped', async ({
  page,
  backEnd,
}) => {
  const back = () => page.goBack({ waitUntil: 'commit' });
  const chosenTab = (name: string) => page.getByRole('tab', { name, selected: true });
  await backEnd.signIn(page, LIN);
  await page.getByRole('tab', { name: '我的' }).click();
  const about = page.getByRole('button', { name: '关于芬洛' });
  await page.getByRole('button', { name: '菜单' }).click();
  await expect(about).toBeVisible();
  await back();
  await expect(about).toBeHidden();

  // The menu's button counts once a second.
  await page.waitForTimeout(1000);
  await page.getByRole('button', { name: '菜单' }).click();
  await about.click();
  const privacy = page.getByRole('button', { name: '隐私条例' });
  for (const goBack of [back, () => doubleTap(page, page.getByRole('button', { name: '返回' }))]) {
    await privacy.click();
    await expect(privacy).toBeHidden();
    await goBack();
    await expect(privacy).toBeVisible();
  }
  await privacy.click();
  await expect(privacy).toBeHidden();
  // Somebody impatient presses again before the app has heard of the first time.
  await page.evaluate(() => [history.back(), history.back()]);
  await expect(chosenTab('我的')).toBeVisible();
  await back();
  await expect(chosenTab('首页')).toBeVisible();
  // Nothing of the app lies ahead of its first page, nor behind it.
  await page.goForward({ waitUntil: 'commit' });
  await expect(chosenTab('首页')).toBeVisible();
  await back();
  await expect(page).toHaveURL('about:blank');
});

test('a double tap leaves open what it opens, and the own name leads from a post back to the tabs', async ({
  page,
  backEnd,
}) => {
  await backEnd.signIn(page, LIN);
  await page.getByRole('tab', { name: '发现' }).click();
  await doubleTap(page, page.getByRole('button', { name: '分享' }).first());
  const friends = page.getByRole('button', { name: '芬洛好友' });
  await expect(friends).toBeVisible();
  await page.waitForTimeout(500);
  await expect(friends).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(friends).toBeHidden();

  await page.getByRole('button', { name: '评论' }).nth(2).click();
  await page.getByRole('link', { name: '林小满' }).click();
  await expect(page.getByRole('tab', { name: '我的', selected: true })).toBeVisible();
  await page.getByRole('tab', { name: '发现' }).click();
  await expect(page.getByRole('tab', { name: '推荐', selected: true })).toBeVisible();
});
