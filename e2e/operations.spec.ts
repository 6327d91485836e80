import type { Page } from '@playwright/test';
import { Club, Who } from '../server/seed/names';
import { type BackEnd, expect, test } from './fixtures';
import { press, seen, tab } from './screen';

const { HE: BUYER, LIN: PARTICIPANT, ZHOU: ORGANISER } = Who;
const ACTIVITY = '大梅沙海边露营';

/** Buys two tickets as a visitor of the activity does. */
async function buyTwo(page: Page) {
  await page.getByRole('link', { name: ACTIVITY }).filter({ visible: true }).first().click();
  await page.getByRole('button', { name: /立即报名/ }).click();
  await page.getByRole('button', { name: '增加' }).click();
  await page.getByRole('button', { name: '下一步' }).click();
  await page.getByRole('button', { name: '确认报名' }).click();
  await page.getByRole('button', { name: '¥198 立即支付' }).click();
  await expect(page.getByText('报名成功').first()).toBeVisible();
}

async function manage(page: Page, backEnd: BackEnd) {
  await backEnd.signIn(page, ORGANISER, Club.HIKE);
  const card = page.getByText('大梅沙海滨公园');
  await page.getByText('当前活动').waitFor();
  await page.mouse.move(180, 400);
  while (!(await card.isVisible())) await page.mouse.wheel(0, 300);
  await card.click();
  await expect(page.getByRole('heading', { name: '活动管理' })).toBeVisible();
}

/** Somebody finds it among their messages. */
async function expectNews(phone: Page, text: string) {
  await phone.goto('/');
  await phone.getByRole('tab', { name: '消息' }).click();
  await expect(phone.getByText(text)).toBeVisible();
}

test('what is bought on another phone is in the sales, leaves with its buyer, and goes back once', async ({
  page,
  backEnd,
  anotherPhone,
}) => {
  const buyer = await anotherPhone(BUYER);
  await buyTwo(buyer);
  await press(buyer, '查看订单');
  await expect(tab(buyer, '待使用')).toBeVisible();

  await manage(page, backEnd);
  await expect(page.getByText('693', { exact: true })).toBeVisible();
  await tab(page, '收款明细').click();
  await expect(page.getByText('￥693.00').first()).toBeVisible();
  await expect(page.getByText('7张', { exact: true })).toBeVisible();
  await tab(page, '交易流水').click();
  await expect(page.getByText('+ ¥198')).toBeVisible();

  await tab(page, '报名情况').click();
  await page.getByPlaceholder('请输入用户名或票号').fill('何一鸣');
  await page.getByText('2 张票 ￥198').click();
  await page.getByRole('button', { name: '更多' }).click();
  await page.getByRole('button', { name: '请离用户' }).click();
  await expect(tab(page, '参与者 5')).toBeVisible();
  await expect(tab(buyer, '已退出')).toBeVisible();
  await expectNews(buyer, '费用将原路返还');

  const { data: former } = await backEnd.as(ORGANISER, 'getActivityCount', { communityId: Club.HIKE });
  await tab(page, '活动信息').click();
  await page.getByRole('button', { name: '更多' }).click();
  await page.getByRole('button', { name: '解散活动' }).click();
  await page.getByRole('radio', { name: '活动人数不足' }).click();
  await page.getByRole('button', { name: '确定' }).click();
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click();
  await expect(page.getByText(`当前活动 ${former.currentNum - 1}`)).toBeVisible();
  await expectNews(await anotherPhone(PARTICIPANT), '活动人数不足');
});

test('the participants of an activity as a spreadsheet, whose link opens anywhere', async ({
  page,
  backEnd,
}) => {
  await manage(page, backEnd);
  await tab(page, '报名情况').click();
  await page.getByRole('button', { name: '下载表单' }).click();
  const link = await page.getByText('/export/').textContent();
  await page.getByRole('button', { name: '复制链接' }).click();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe(link);
  const file = await fetch(link ?? '');
  expect(file.headers.get('content-type')).toContain('spreadsheet');
});

test('what an organiser announces reaches the participants, until it is taken back', async ({
  page,
  backEnd,
  anotherPhone,
}) => {
  await manage(page, backEnd);
  await page.getByRole('button', { name: '活动公告' }).click();
  await page.getByRole('button', { name: '发布公告' }).click();
  await page.getByPlaceholder('输入活动的重要通知').fill('改在东门集合');
  await page.getByRole('button', { name: '发布', exact: true }).click();
  await expect(page.getByText('改在东门集合')).toBeVisible();
  await expectNews(await anotherPhone(PARTICIPANT), '改在东门集合');

  // Also when the answer gets lost.
  await backEnd.control('fault', { function: 'delActivityBulletin', drop: true, times: 1 });
  await page.getByRole('button', { name: '删除' }).click();
  await page.getByRole('button', { name: '确认' }).click();
  await expect(page.getByText('暂无公告')).toBeVisible();
});

test('whoever asks about an activity hears what its organiser answers', async ({
  page,
  backEnd,
  anotherPhone,
}) => {
  const query = { communityId: Club.HIKE, tabCode: 0, page: 1, size: 50 };
  const { data: groups } = await backEnd.as(ORGANISER, 'getActivityList', query);
  const group = groups.find(({ activityName }) => activityName === ACTIVITY);
  const { activityId = 0 } = group?.activityList[0] ?? {};
  const about = { activityId, communityId: Club.HIKE, userId: BUYER };
  const question = { ...about, questionContent: '可以带狗吗？', questionImage: '' };
  await backEnd.as(BUYER, 'getActivityQuestionAddQuestion', question);

  await manage(page, backEnd);
  await press(page, '问大家');
  await press(page, '写回答');
  await page.getByPlaceholder('回答问题').fill('营地不让带宠物');
  await press(page, '发送');
  await expect(seen(page, '圈子主')).toBeVisible();
  await expectNews(await anotherPhone(BUYER), '营地不让带宠物');
});

test('a kind of ticket changes once the server has it, and is withdrawn', async ({ page, backEnd }) => {
  await manage(page, backEnd);
  await tab(page, '收款明细').click();
  const addOne = async () => {
    await page.getByRole('button', { name: '编辑' }).click();
    await page.getByRole('button', { name: '增加' }).first().click();
    await page.getByRole('button', { name: '保存' }).click();
  };
  await backEnd.control('fault', { function: 'editActivityTicket', errorCode: 50000, times: 1 });
  await addOne();
  await expect(page.getByText('服务繁忙，请稍后再试')).toBeVisible();
  await expect(page.getByText('60张', { exact: true })).toBeVisible();
  await addOne();
  await expect(page.getByText('保存成功')).toBeVisible();
  await expect(page.getByText('61张', { exact: true })).toBeVisible();
  // The totals above it follow.
  await expect(page.getByText('61', { exact: true })).toBeVisible();

  await page.getByRole('checkbox', { name: '上架票种' }).click();
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click();
  await expect(page.getByText('已下架票种')).toBeVisible();
  await expect(page.getByText('已停售')).toBeVisible();
});

test('on a weak network one more try brings what is missing, and nobody stays listed who has gone', async ({
  page,
  backEnd,
}) => {
  const lose = (...functions: string[]) =>
    Promise.all(functions.map((name) => backEnd.control('fault', { function: name, drop: true, times: 1 })));
  await manage(page, backEnd);
  await lose('getActivityTicketSaleInfo', 'getActivityTicketSaleList');
  await tab(page, '收款明细').click();
  await expect(seen(page, '￥-')).toBeVisible();
  await press(page, '点击重试');
  await expect(page.getByText('￥495.00')).toHaveCount(2);

  await lose('getActivityUserTicketCount', 'getRegistrationList');
  await tab(page, '报名情况').click();
  await press(page, '点击重试');
  await expect(tab(page, '参与者 5')).toBeVisible();

  await press(page, /林小满/);
  await lose('kickOut');
  await press(page, '更多');
  await press(page, '请离用户');
  await expect(seen(page, '网络异常，请稍后重试')).toBeVisible();
  await press(page, '返回');
  await expect(tab(page, '参与者 4')).toBeVisible();
  await expect(seen(page, '林小满')).toHaveCount(0);
});
