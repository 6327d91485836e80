import { expect, test } from './fixtures';

test('the keyboard chooses a tab and finds that page alone', async ({ page, backEnd }) => {
  await backEnd.signIn(page, 1);
  const searchBox = page.getByLabel('搜索');
  await expect(searchBox).toBeVisible();
  await page.getByRole('tab', { name: '我的' }).focus();
  await page.keyboard.press('Space');
  await expect(page.getByRole('tab', { name: '我的', selected: true })).toBeFocused();
  await expect(page.getByRole('button', { name: '客服' })).toBeVisible();
  await expect(searchBox).toBeHidden();
});
