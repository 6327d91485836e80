import type { Page } from '@playwright/test';
import { Who } from '../server/seed/names';
import { type BackEnd, expect, test } from './fixtures';
import { button, press, search, seen } from './screen';

const { HE, CHEN, XIN } = Who;
const CLASS = '拉坯入门：做一只自己的碗';

/** The session that the feed shows to somebody who is in this city. */
async function sessionIn(backEnd: BackEnd, place: string) {
  const { data } = await backEnd.as(CHEN, 'getActivityPostList', { name: CLASS, page: 1, size: 20 });
  const [session] = data.filter(({ activityMeetLocation }) => activityMeetLocation.includes(place));
  if (!session) throw new Error(`no session at ${place}`);
  return session.activityId;
}

const openClass = (page: Page) =>
  page.getByRole('link', { name: CLASS }).filter({ visible: true }).first().click();

test('a discussion misses and doubles nothing while the connection comes and goes', async ({
  page,
  context,
  backEnd,
}) => {
  await backEnd.signIn(page, HE);
  const activityId = await sessionIn(backEnd, '玉林');
  const say = (messageContent: string) =>
    backEnd.as(CHEN, 'sendActivityChatMessage', { activityId, messageContent });
  await openClass(page);
  await page.getByText('点击展开').click();
  await page.getByRole('button', { name: '参与讨论' }).click();
  const talk = page.getByRole('dialog', { name: '讨论' });
  await say('第一句');
  await expect(talk.getByText('第一句')).toBeVisible();

  await context.setOffline(true);
  for (const text of ['第二句', '第三句']) await say(text);
  await context.setOffline(false);
  await expect(talk.getByText('第三句')).toBeVisible({ timeout: 25_000 });
  await say('第四句');
  await expect(talk.getByText('第四句')).toBeVisible();
  // The list begins with the newest, at its foot.
  const said = (await talk.getByText(/^第.句$/).allTextContents()).toReversed();
  expect(said).toEqual(['第一句', '第二句', '第三句', '第四句']);

  await backEnd.control('fault', { function: 'sendActivityChatMessage', errorCode: 20001, times: 1 });
  await talk.getByText('不想一个人去？来找小伙伴吧~').click();
  // The refusal opens a new field while the first one fades out; a keyboard writes into the one that has the focus.
  const field = page.getByRole('textbox', { name: '讨论' }).and(page.locator(':focus'));
  await field.fill('第五句');
  await field.press('Enter');
  await expect(page.getByText('发送失败')).toBeVisible();
  await expect(field).toHaveValue('第五句');
  await field.press('Enter');
  await expect(talk.getByText('第五句')).toBeVisible();
});

test('every section shows the session that was chosen last, however late the answers come', async ({
  page,
  backEnd,
}) => {
  await backEnd.signIn(page, HE);
  await openClass(page);
  await expect(page.getByText('玉林西路8号')).toBeVisible();
  await backEnd.control('fault', { function: 'getActivityInfo', delayMs: 600, times: 1 });
  await page.getByText('深圳市').click();
  await page.getByText('坪山美术馆').first().waitFor();
  await page.getByText('成都市').last().click();
  await expect(page.getByText('玉林西路8号')).toBeVisible();
});

test('a session that could not be loaded is never shown with the facts of another', async ({
  page,
  backEnd,
}) => {
  await backEnd.signIn(page, HE);
  await openClass(page);
  await expect(page.getByText('玉林西路8号')).toBeVisible();
  await backEnd.control('fault', { function: 'getActivityInfo', drop: true, times: 1 });
  await page.getByText('深圳市').click();
  await expect(page.getByText('加载失败')).toBeVisible();
  await expect(page.getByText('玉林西路8号')).toBeHidden();
  await page.getByText('点击重试').click();
  await expect(page.getByText('坪山美术馆').first()).toBeVisible();
});

test('an activity recommends others also where the window shows almost the whole page', async ({
  page,
  backEnd,
}) => {
  await page.setViewportSize({ width: 375, height: 1300 });
  await backEnd.signIn(page, HE);
  await openClass(page);
  await page.getByText('换一换').waitFor();
  await page.getByText('玉林西路8号').hover();
  await page.mouse.wheel(0, 5000);
  await expect(page.getByText('东门码头夜间手作市集').filter({ visible: true })).toBeVisible();
});

test('whoever follows its community, by an answer or on its own page, sees that on the activity at once', async ({
  page,
  backEnd,
}) => {
  await backEnd.signIn(page, XIN);
  await search(page, '深圳湾五公里夜跑');
  await page.getByRole('link', { name: '深圳湾五公里夜跑' }).filter({ visible: true }).first().click();
  await press(page, '关注');
  await page.getByPlaceholder(/请在这里输入回答/).fill('8');
  await press(page, '确定');
  await expect(seen(page, '已关注')).toBeVisible();

  await seen(page, '夜跑南山').click();
  await press(page, '已关注');
  await expect(seen(page, '取消关注成功')).toBeVisible();
  await page.goBack();
  await expect(button(page, '关注')).toBeVisible();
});
