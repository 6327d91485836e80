import { Who } from '../server/seed/names';
import { expect, test } from './fixtures';
import { answered } from './screen';

const { CHEN, XIN } = Who;

test('the menu leads to the account, where hiding a list closes it on the own profile too', async ({
  page,
  backEnd,
}) => {
  await backEnd.signIn(page, CHEN);
  await page.getByRole('tab', { name: '我的' }).click();
  await page.getByRole('button', { name: '菜单' }).click();
  await page.getByRole('button', { name: '账号安全' }).click();
  await expect(page.getByText('13900000003')).toBeVisible();
  await expect(page.getByRole('dialog')).toBeHidden();
  await page.getByRole('switch', { name: '对外展示我的关注' }).click();
  const profile = page.waitForResponse(/getUserMineVO/);
  await page.getByRole('button', { name: '返回' }).click();
  await (await profile).finished();

  await page.getByRole('button', { name: /^关注/ }).click();
  await expect(page.getByText('该用户已设置隐藏列表')).toBeVisible();
});

test('the first post opens the track, where it can be deleted again', async ({ page, backEnd }) => {
  await backEnd.signIn(page, XIN);
  await page.getByRole('tab', { name: '我的' }).click();
  await page.getByRole('button', { name: '发动态' }).click();
  await page.getByRole('textbox').filter({ visible: true }).fill('第一次去爬山');
  await page.getByRole('button', { name: '发布' }).click();
  await expect(page.getByText('发布成功')).toBeVisible();

  await page.getByRole('tab', { name: '我的' }).click();
  await expect(page.getByText('我的轨迹')).toBeVisible();
  await page.getByText('第一次去爬山').filter({ visible: true }).click();
  await page.getByText('删除', { exact: true }).click();
  await page.getByRole('button', { name: '确定' }).click();
  await expect(page.getByText('开启美好精彩瞬间记录')).toBeVisible();
});

test('signing out leads to the sign-in page and leaves nothing of the user, however late an answer comes', async ({
  page,
  backEnd,
}) => {
  const profile = page.waitForResponse(/getUserMineVO/);
  await backEnd.signIn(page, CHEN);
  await profile;
  await backEnd.control('fault', { function: 'getUserMineVO', delayMs: 2000 });
  const lateAnswer = answered(page, 'getUserMineVO');
  await page.getByRole('tab', { name: '我的' }).click();
  await page.getByRole('button', { name: '菜单' }).click();
  await page.getByRole('button', { name: '退出账号' }).click();
  await page.getByRole('button', { name: '确定' }).click();

  await expect(page.getByText('发送验证码')).toBeVisible();
  await expect(page.getByRole('dialog')).toBeHidden();
  await lateAnswer;
  const stored = await page.evaluate(() => JSON.stringify(localStorage));
  expect(stored).toContain('_UserId":"-1"');
  expect(stored).not.toMatch(/_Token|_UserInfo|陈果/);
});
