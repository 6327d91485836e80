import { expect, test } from './fixtures';

test('one step back is one page, by the browser as by the arrow, however often it is tapped', async ({
  page,
  backEnd,
}) => {
  await backEnd.signIn(page, 4);
  await page.getByRole('tab', { name: '我的' }).click();
  await page.getByRole('button', { name: '菜单' }).click();
  await page.getByRole('button', { name: '账号安全' }).click();
  const account = page.getByText('13900000004');
  const phonePage = page.getByRole('button', { name: /更换/ });
  for (const goBack of [
    () => page.goBack({ waitUntil: 'commit' }),
    () => page.getByRole('button', { name: '返回' }).dblclick(),
  ]) {
    await account.click();
    await expect(phonePage).toBeVisible();
    await goBack();
    await expect(phonePage).toBeHidden();
    await expect(account).toBeVisible();
  }
  await page.goBack({ waitUntil: 'commit' });
  await expect(page.getByRole('button', { name: '客服' })).toBeVisible();
});
