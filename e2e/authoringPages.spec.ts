import type { Page } from '@playwright/test';
import { Club, Who } from '../server/seed/names';
import { type BackEnd, expect, test } from './fixtures';
import { button, buttons, chooseFile, confirmWheels, field, press, search, seen, turnWheels } from './screen';

// An organiser walks through many pages, and two readers follow on phones of their own.
test.setTimeout(120_000);

test.use({ geolocation: { latitude: 22.54, longitude: 114.05 } });

const { ZHOU, SU, HE } = Who;
const NAME = '春日露营';
const DAY_MS = 86_400_000;

async function beginActivity(page: Page, backEnd: BackEnd) {
  await backEnd.signIn(page, ZHOU, Club.HIKE);
  await press(page, '发布活动');
  await press(page, '付费活动');
  await field(page, '活动名').fill(NAME);
  await page.getByRole('radio', { name: '多场次' }).click();
  await press(page, '确定');
}

/** What stands in the details of the sessions, in their order. */
const details = (page: Page) =>
  page
    .getByRole('textbox', { name: /^场次\d+详细地址$/ })
    .evaluateAll((fields) => fields.map((each) => (each as HTMLTextAreaElement).value));

test('sessions that are half written survive the loss of one, a break, and a night in the draft box', async ({
  page,
  backEnd,
}) => {
  await beginActivity(page, backEnd);
  await press(page, '场次管理');
  // A hurried finger taps twice, and means it once.
  await button(page, '添加场次').dblclick();
  await press(page, '添加场次');
  for (const [i, detail] of ['西门', '北门', '南门🏕️', '东门'].entries())
    await field(page, `场次${i + 1}详细地址`).fill(detail);
  await button(page, '删除场次1').dblclick();
  expect(await details(page)).toEqual(['北门', '南门🏕️', '东门']);
  await press(page, '删除场次1');
  await press(page, '保存');
  await expect(seen(page, '请完善场次信息')).toBeVisible();

  await press(page, '返回');
  await expect(seen(page, '是否保存修改的内容？')).toBeVisible();
  await press(page, '保存');
  await press(page, '返回');
  await press(page, '保存并离开');

  await press(page, '草稿箱');
  await press(page, `编辑${NAME}`);
  await press(page, '场次管理');
  expect(await details(page)).toEqual(['南门🏕️', '东门']);
  await press(page, '返回');
  await press(page, '返回');
  await press(page, `删除${NAME}`);
  await expect(buttons(page, `删除${NAME}`)).toHaveCount(0);
});

/** Turns the wheel of days on from where it stands. */
async function setDay(page: Page, label: string, session: number, daysAhead: number) {
  await buttons(page, label).nth(session).click();
  const wanted = new Date(Date.now() + daysAhead * DAY_MS);
  await turnWheels(page, { 年: wanted.getFullYear(), 月: wanted.getMonth() + 1, 日: wanted.getDate() });
}

async function setPlace(page: Page, session: number, name: string) {
  await buttons(page, '活动地点').nth(session).click();
  await expect(seen(page, '我的位置')).toBeVisible();
  await press(page, '搜索地点');
  await page.getByPlaceholder('请输入定位的地点').fill(name);
  await page.getByPlaceholder('请输入定位的地点').press('Enter');
  await press(page, name);
  await press(page, '确定');
}

async function setTicket(page: Page, name: string, fee: string) {
  await press(page, '添加票种');
  await field(page, '票种名称').fill(name);
  await field(page, '费用(元)').fill(fee);
  await field(page, '可售数量').fill('20');
  await press(page, '保存');
}

async function writeForm(page: Page) {
  await press(page, '参与者填写项');
  await page.getByRole('switch', { name: '手机号' }).click();
  for (const [kind, label, title] of [
    ['填写项', '填写项:', '有什么忌口？'],
    ['单选', '单选:', '帐篷'],
    ['多选', '多选:', '想做什么'],
    ['图片', '上传图片:', '装备照'],
  ] as const) {
    await press(page, '添加表单项');
    await press(page, kind);
    await field(page, label).fill(title);
  }
  await press(page, '保存');
  await expect(seen(page, '请完善填写信息')).toBeVisible();
  for (const [i, option] of ['自带', '租一顶', '看星星', '生火'].entries())
    await field(page, `选项${(i % 2) + 1}`)
      .nth(Math.floor(i / 2))
      .fill(option);
  await press(page, '保存');
}

test('what an organiser sets for two cities reaches whom he chose, and nobody else', async ({
  page,
  backEnd,
  anotherPhone,
}) => {
  await beginActivity(page, backEnd);
  await press(page, '活动封面');
  await press(page, '选择推荐图片');
  await press(page, '推荐图片1');
  await press(page, '场次管理');
  for (const [session, place] of ['莲花山公园', '花城广场'].entries()) {
    await setDay(page, '开始时间', session, session + 2);
    await setDay(page, '结束时间', session, session + 3);
    await setPlace(page, session, place);
  }
  await press(page, '保存');
  await press(page, '活动类型');
  await confirmWheels(page);
  await press(page, '下一步');

  await buttons(page, '票种设置').first().click();
  await setTicket(page, '标准票', '88');
  await press(page, '保存');
  for (const session of [1, 2]) {
    await buttons(page, '票种设置').nth(session).click();
    await press(page, '一键添加');
  }
  await buttons(page, '票种设置').nth(2).click();
  await setTicket(page, '家庭票', '168.5');
  await press(page, '保存');
  await press(page, '退款政策');
  await confirmWheels(page);
  await press(page, '下一步');

  await press(page, '可见成员');
  await page.getByRole('radio', { name: '选中成员可见' }).click();
  await page.getByPlaceholder('请输入用户昵称').fill('何一鸣');
  await page.getByRole('checkbox', { name: '何一鸣' }).click();
  await press(page, '完成');
  await expect(seen(page, '何一鸣')).toBeVisible();
  await press(page, '完成');
  await writeForm(page);
  await press(page, '活动联系方式');
  await field(page, '活动主办方请输入手机号').fill('13900000002');
  await press(page, '保存');
  await press(page, '联名圈子');
  await press(page, '添加圈子');
  await page.getByPlaceholder('搜索圈子名').fill('骑行');
  await page.getByRole('checkbox', { name: '老城骑行' }).click();
  await press(page, '确定(1/9)');
  await press(page, '确定');
  await press(page, '预览');
  await page.getByRole('checkbox', { name: /线下活动协议/ }).click();
  await press(page, '发布活动');
  await expect(seen(page, '活动管理')).toBeVisible();

  const su = await anotherPhone(SU);
  await search(su, NAME);
  await expect(seen(su, /搜不到|搜索不到/)).toBeVisible();
  const he = await anotherPhone(HE);
  await search(he, NAME);
  await he.getByRole('link', { name: NAME }).filter({ visible: true }).first().click();
  await he.getByText('广州市').click();
  await press(he, /立即报名/);
  await he.getByRole('radio', { name: /家庭票/ }).click();
  await press(he, '下一步');
  await expect(seen(he, '花城广场')).toBeVisible();

  await field(he, '手机号').fill('13800000001');
  await field(he, '有什么忌口？').fill('不吃香菜');
  await he.getByRole('radio', { name: '租一顶' }).click();
  await he.getByRole('radio', { name: '看星星' }).click();
  await he.getByRole('radio', { name: '生火' }).click();
  await press(he, '添加');
  await chooseFile(he);
  await press(he, /^确定/);
  await press(he, '确认报名');
  await press(he, /168\.5 立即支付/);
  await expect(seen(he, '恭喜你，报名成功')).toBeVisible();
});
