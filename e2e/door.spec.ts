import { renameSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Page } from '@playwright/test';
import { Club, Who } from '../server/seed/names';
import { film } from './codes';
import { type BackEnd, test as base, expect } from './fixtures';
import { button, buttons, press, seen, tab } from './screen';

const { LIN, ZHOU, CHEN, XU, SU, HE, XIN } = Who;

/** What lies before every camera of this worker. A camera looks when it is turned on. */
const test = base.extend<object, { show: (code?: string) => void }>({
  show: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright reads the fixture's needs from this pattern.
    async ({}, use, { workerIndex }) => {
      const file = filmOf(workerIndex);
      await use((code) => {
        // Never half a film.
        writeFileSync(`${file}.new`, film(code));
        renameSync(`${file}.new`, file);
      });
    },
    { scope: 'worker' },
  ],
  launchOptions: [
    async ({ launchOptions }, use, { workerIndex }) => {
      const camera = `--use-file-for-fake-video-capture=${filmOf(workerIndex)}`;
      await use({ ...launchOptions, args: [...(launchOptions.args ?? []), camera] });
    },
    { scope: 'worker' },
  ],
});
const filmOf = (worker: number) => join(tmpdir(), `fenlo-camera-${process.pid}-${worker}.y4m`);

const openTab = (page: Page, name: string | RegExp) => tab(page, name).click();
/** Of the sessions on the mountain, the first one. */
const openToday = (page: Page) =>
  buttons(page, /梧桐山风景区/)
    .first()
    .click();

/** The sessions of one of the hikers' activities. */
async function sessionsOf(backEnd: BackEnd, name: string): Promise<number[]> {
  const query = { communityId: Club.HIKE, tabCode: 0, page: 1, size: 50 };
  const { data } = await backEnd.as(ZHOU, 'getActivityList', query);
  const group = data.find(({ activityName }) => activityName === name);
  if (!group) throw new Error(`the hikers don't hold ${name}`);
  return group.activityList.map(({ activityId }) => activityId);
}

/** Somebody signs up and pays; answers the ticket and its code. */
async function signUp(backEnd: BackEnd, userId: number, activityId: number) {
  const { data: kinds } = await backEnd.as(userId, 'getActivitySaleTicketList', { activityId });
  const wish = { activityId, ticketId: kinds[0]?.ticketId ?? 0, ticketNum: 1, isWaitUser: false };
  const { joinGroupId } = (await backEnd.as(userId, 'createTicketOrder', wish)).data;
  const payment = { activityId, joinGroupId, payChannelCode: 1, buyTicketNum: 1, totalMoneyYuan: 0 };
  const { data } = await backEnd.as(userId, 'joinActivity', { ...payment, customQuestionParam: [] });
  if (data.prepayid) await backEnd.control('pay', { prepayid: data.prepayid });
  const order = await backEnd.as(userId, 'ticketOrderInfo', { activityId, joinGroupId, tabCode: 2 });
  const code = order.data.detailList[0]?.ticketList?.[0]?.qrCodeStr ?? '';
  const { data: tickets } = await backEnd.as(userId, 'getGroupTicketStatusList', { joinGroupId, tabCode: 2 });
  return { code, rowId: tickets[0]?.rowId ?? 0 };
}

test('two people at the door let each ticket in once, and see what is wrong with the others', async ({
  page,
  backEnd,
  anotherPhone,
  show,
}) => {
  const [today = 0, nextWeek = 0] = await sessionsOf(backEnd, '梧桐山日出徒步');
  const valid = await signUp(backEnd, XIN, today);
  const ofNextWeek = await signUp(backEnd, XIN, nextWeek);
  const givenBack = await signUp(backEnd, SU, today);
  const latecomer = await signUp(backEnd, HE, today);
  await backEnd.as(SU, 'refundTicket', { activityId: today, ticketRowIds: [givenBack.rowId] });

  // The organiser comes by the activity's page; whoever only checks tickets is at the door with one tap.
  show(valid.code);
  const checker = await anotherPhone(XU, Club.HIKE);
  await backEnd.signIn(page, ZHOU, Club.HIKE);
  await openToday(page);
  await openTab(page, '验票');
  await openToday(checker);
  const verdicts = [page, checker].map((phone) => phone.getByRole('status').filter({ hasText: /^验票/ }));
  for (const verdict of verdicts) await expect(verdict).toBeVisible();
  const texts = await Promise.all(verdicts.map((verdict) => verdict.textContent()));
  expect(texts.sort()).toEqual(['验票失败', '验票成功']);
  await expect(seen(texts[0] === '验票失败' ? page : checker, '新月')).toBeVisible();

  show(ofNextWeek.code);
  await press(page, '继续验票');
  await expect(seen(page, '该票码来自其它活动，是否继续核验？')).toBeVisible();
  await press(page, '确定');
  await expect(seen(page, '验票成功')).toBeVisible();

  show(givenBack.code);
  await press(page, '继续验票');
  await expect(seen(page, '该票已失效')).toBeVisible();

  show('https://example.com/menu');
  await press(page, '继续验票');
  await expect(seen(page, '无效的票码')).toBeVisible();

  await openTab(page, '验票记录');
  await openTab(page, '已验票 1');
  await expect(seen(page, '新月')).toBeVisible();
  // Meanwhile the other one lets somebody in.
  show(latecomer.code);
  await press(checker, '继续验票');
  await expect(tab(page, '已验票 2')).toBeVisible();
  await expect(seen(page, '何一鸣')).toBeVisible();
  await page.getByPlaceholder('请输入用户名或票号').fill('小满');
  await expect(seen(page, '暂无记录')).toBeVisible();
});

test('two people decide about one refund: the first decision counts, and the second one learns of it', async ({
  page,
  backEnd,
  anotherPhone,
}) => {
  const second = await anotherPhone(CHEN, Club.HIKE);
  await backEnd.signIn(page, ZHOU, Club.HIKE);
  for (const phone of [page, second]) {
    await openTab(phone, '消息');
    await press(phone, /审批/);
    await press(phone, '七娘山海岸线穿越');
    await expect(seen(phone, '¥ 99')).toBeVisible();
  }
  await press(second, '拒绝');
  await second.getByPlaceholder('请具体描述拒绝退款的原因').fill('名额已为您保留');

  await press(page, '同意');
  await expect(seen(page, '已同意')).toBeVisible();
  await press(second, '确定');
  await expect(seen(second, '该申请已处理')).toBeVisible();
  await expect(seen(second, '已同意')).toBeVisible();
  await press(second, '返回');
  await expect(seen(second, '处理完成')).toBeVisible();

  const { data } = await backEnd.as(LIN, 'myTicketFolder', { page: 1, size: 50, ticketFolderTab: 0 });
  const order = data.find(({ activityName }) => activityName === '七娘山海岸线穿越');
  // The money is back.
  expect(order?.appealStatus).toBe(4);
});

test('a member who is offered a free place takes it, and nobody is offered two', async ({
  page,
  backEnd,
}) => {
  await backEnd.signIn(page, ZHOU, Club.HIKE);
  await seen(page, '莲花山定向寻宝').click();
  await press(page, '免费成员');
  await press(page, '标准票');
  await page.getByPlaceholder('请输入用户名或昵称').fill('苏晴');
  const candidate = page.getByRole('checkbox', { name: '苏晴' });
  await expect(page.getByRole('checkbox')).toHaveCount(1);
  await candidate.click();
  await press(page, '完成');
  await expect(seen(page, '已发送邀请')).toBeVisible();

  await press(page, '标准票');
  await page.getByPlaceholder('请输入用户名或昵称').fill('苏晴');
  await expect(page.getByRole('checkbox')).toHaveCount(1);
  await candidate.click();
  await expect(seen(page, '已邀请该用户，待对方确认')).toBeVisible();

  const [activityId = 0] = await sessionsOf(backEnd, '莲花山定向寻宝');
  const { data: notices } = await backEnd.as(SU, 'getQuerySysNotify', {
    type: 3,
    isB: false,
    activityId: String(activityId),
    page: 1,
    size: 10,
  } as never);
  const ticketId = Number(notices[0]?.questionAnswerId);
  await backEnd.as(SU, 'handleActivityFreeUserApply', { activityId, ticketId, handleAction: true });
  await press(page, '已邀请成员');
  await expect(seen(page, '苏晴')).toBeVisible();
});

test('an activity comes into the open list of refunds once somebody asks for one there', async ({
  page,
  backEnd,
}) => {
  await backEnd.signIn(page, ZHOU, Club.HIKE);
  await openTab(page, '消息');
  await press(page, /审批/);
  await expect(button(page, '七娘山海岸线穿越')).toBeVisible();

  const [activityId = 0] = await sessionsOf(backEnd, '莲花山定向寻宝');
  const { rowId } = await signUp(backEnd, XIN, activityId);
  await backEnd.as(XIN, 'applyRefund', { activityId, ticketRowIds: [rowId], reason: '扭伤了脚' });
  await expect(button(page, '莲花山定向寻宝')).toContainText('用户退款申请待处理');
});

test('a community turns an applicant down with a reason, and becomes the partner of another one', async ({
  page,
  backEnd,
}) => {
  await backEnd.signIn(page, SU, Club.READ);
  await openTab(page, '消息');
  await press(page, /审批/);
  await openTab(page, '关注申请');
  await press(page, '何一鸣');
  await expect(seen(page, '《人间草木》')).toBeVisible();
  await press(page, '拒绝');
  await page.getByPlaceholder('请填写拒绝原因').fill('名额已满，下个月再来');
  await press(page, '完成');
  await expect(page.getByRole('button', { name: '何一鸣' })).toContainText('已拒绝');

  await openTab(page, '联名申请');
  await press(page, '大梅沙海边露营');
  await press(page, '同意');
  await expect(page.getByRole('button', { name: '大梅沙海边露营' })).toContainText('已同意');
  await press(page, '返回');
  await openTab(page, '活动');
  await expect(seen(page, '当前活动 7')).toBeVisible();
});
