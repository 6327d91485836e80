import { Who } from '../server/seed/names';
import { expect, test } from './fixtures';

const { LIN } = Who;

test('an answer in the help centre, and a person who knows who asks and from where', async ({
  page,
  backEnd,
}) => {
  await backEnd.signIn(page, LIN);
  await page.getByRole('tab', { name: '我的' }).click();
  await backEnd.control('fault', { function: 'getQusetionHomeVOList', drop: true, times: 1 });
  await page.getByRole('button', { name: '客服' }).click();
  await page.getByRole('button', { name: '点击重试' }).click();
  await page.getByRole('button', { name: '如何报名活动？' }).click();
  await expect(page.getByText('名额满了怎么办？')).toBeVisible();

  await page.getByRole('button', { name: '查看图片2' }).click();
  await expect(page.getByText('2 / 3')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.getByText('2 / 3')).toBeHidden();

  await page.getByRole('button', { name: '联系客服' }).filter({ visible: true }).click();
  const talk = page.frameLocator('iframe[title="人工客服"]');
  await expect(talk.getByText('林小满').first()).toBeVisible();
  await expect(talk.getByText('问题详情')).toBeAttached();
});

test('notices are chosen once the phone lets the app show any', async ({ page, context, backEnd }) => {
  const flags = async () => (await backEnd.as(LIN, 'getCustomerSetting', {})).data;
  await backEnd.signIn(page, LIN);
  await page.getByRole('tab', { name: '我的' }).click();
  await page.getByRole('button', { name: '菜单' }).click();
  await page.getByRole('button', { name: '通知设置' }).click();
  const likes = page.getByRole('switch', { name: '点赞' });
  const toSettings = page.getByRole('button', { name: '点赞：去系统设置开启' });
  await toSettings.click();
  await expect(page.getByText('接收消息通知')).toBeVisible();
  expect(await flags()).toMatchObject({ likeNotification: true });

  await context.grantPermissions(['notifications']);
  await toSettings.click();
  await expect(page.getByText('接收消息通知')).toBeHidden();
  await Promise.all([page.waitForResponse(/setCustomerSetting/), likes.click()]);
  await expect(likes).not.toBeChecked();
  expect(await flags()).toMatchObject({ likeNotification: false, commentNotification: true });
});
