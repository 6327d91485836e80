import type { Page, WebSocketRoute } from '@playwright/test';
import { Who } from '../server/seed/names';
import { type ActivityParamModel, QuestionType, SUCCESS } from '../src/shared/api/types';
import { codeIn } from './codes';
import { type BackEnd, expect, test } from './fixtures';
import { answered, button, chooseFile, field, press, seen } from './screen';

const { LIN, HE, SU, GAO, ZHOU: ORGANISER } = Who;
const CLASS = '拉坯入门：做一只自己的碗';

// As sharp as a phone's screen, or no scanner could read the codes.
test.use({ deviceScaleFactor: 3 });

/** What a scanner reads of a ticket on the screen. */
async function scan(page: Page, ticket: number) {
  const code = page.getByRole('img', { name: '二维码' }).nth(ticket);
  // The page's header must not cover it.
  await code.evaluate((element) => element.scrollIntoView({ block: 'center' }));
  let text: string | undefined;
  const read = async () => {
    text = await codeIn(await code.screenshot());
    return text;
  };
  await expect.poll(read).toBeTruthy();
  return text;
}

/** Chooses a kind of ticket that asks for an invite code. */
async function chooseInvited(page: Page) {
  await page.getByRole('link', { name: CLASS }).filter({ visible: true }).first().click();
  await page.getByRole('button', { name: /立即报名/ }).click();
  await page.getByRole('radio', { name: /老学员票/ }).click();
  await page.getByRole('button', { name: '请输入邀请码' }).click();
  await page.getByRole('textbox', { name: '邀请码' }).fill('2024');
  await page.getByRole('button', { name: '确认', exact: true }).click();
}

/** Orders two invited tickets for an activity with a form. */
async function orderTwo(page: Page) {
  await chooseInvited(page);
  await page.getByRole('button', { name: '增加' }).click();
  await page.getByRole('button', { name: '下一步' }).click();
  await expect(page.getByText('x2')).toBeVisible();
}

async function addPicture(page: Page) {
  await page.getByRole('button', { name: '添加' }).click();
  await chooseFile(page);
  await page.getByRole('button', { name: '确定' }).click();
}

async function fillForm(page: Page) {
  await page.getByLabel('称呼').fill('何 一帆');
  await page.getByLabel('手机号').fill('13800000001');
  await page.getByLabel('微信号').fill('heyifan_01');
  await page.getByLabel('QQ').fill('10000123');
  await page.getByLabel('邮箱').fill('he@example.com');
  await page.getByLabel('想做一件什么样的器物？').fill('一只 大碗');
  await page.getByRole('radio', { name: '第一次' }).click();
  await page.getByRole('radio', { name: '上釉' }).click();
  await addPicture(page);
}

const pay = async (page: Page, button: string) => {
  await page.getByRole('button', { name: button }).click();
  await page.getByRole('button', { name: '¥116 立即支付' }).click();
};

const balance = async (backEnd: BackEnd, userId: number) =>
  (await backEnd.as(userId, 'myTicketFolder', { page: 1, size: 50, ticketFolderTab: 0 })).data.filter(
    ({ activityName }) => activityName === CLASS,
  );

/** The organiser changes an activity on another phone. */
async function edit(backEnd: BackEnd, name: string, change: (record: ActivityParamModel) => void) {
  const { data } = await backEnd.as(ORGANISER, 'getActivityPostList', { name, page: 1, size: 1 });
  const { activityId = 0, communityId = 0 } = data[0] ?? {};
  const query = { activityId, communityId, isCreateAgain: false };
  const { data: record } = await backEnd.as(ORGANISER, 'getActivityParamModel', query);
  change(record);
  const { msg, errorCode } = await backEnd.as(ORGANISER, 'editActivity', record);
  if (errorCode !== SUCCESS) throw new Error(`the edit was refused: ${msg}`);
}

const endAtMinute =
  (minute: string) =>
  ({ activityTimesInfo }: ActivityParamModel) => {
    for (const session of activityTimesInfo)
      session.activityFinishTimeStr = session.activityFinishTimeStr.replace(/..$/, minute);
  };

test('two invited tickets: a form, a cancelled payment, a second try, and codes that a scanner reads', async ({
  page,
  backEnd,
}) => {
  await backEnd.signIn(page, HE);
  await orderTwo(page);

  await page.getByRole('button', { name: '确认报名' }).click();
  await expect(page.getByText('需要完整填写报名信息才可报名哦')).toBeVisible();
  await fillForm(page);

  await backEnd.control('next', { kind: 'pay', answer: 'cancel' });
  await pay(page, '确认报名');
  await expect(page.getByText('取消支付')).toBeVisible();
  await expect(page.getByText(/剩余时间 14:/)).toBeVisible();
  await expect(page.getByRole('textbox', { name: '称呼' })).toHaveValue('何 一帆');

  await backEnd.control('next', { kind: 'pay', answer: 'success' });
  await backEnd.control('fault', { function: 'joinActivity', drop: true, times: 1 });
  await pay(page, '立即支付');
  await expect(page.getByText('网络异常，请稍后重试')).toBeVisible();
  await pay(page, '立即支付');
  await expect(page.getByText('恭喜你，报名成功')).toBeVisible();
  await page.getByRole('button', { name: '查看订单' }).click();

  await expect(page.getByText('第1张')).toBeVisible();
  const first = await scan(page, 0);
  await page.getByRole('button', { name: '下一张' }).click();
  await expect(page.getByText('第2张')).toBeVisible();
  const second = await scan(page, 1);
  expect(second).not.toBe(first);
  expect(await balance(backEnd, HE)).toHaveLength(1);
});

test('a form that took longer than its order waits is filled in again, also after a reload', async ({
  page,
  backEnd,
}) => {
  await backEnd.signIn(page, HE);
  await orderTwo(page);
  await fillForm(page);
  await backEnd.control('age', { minutes: 15 });
  await pay(page, '确认报名');
  await expect(page.getByText('订单已取消，请重新报名')).toBeVisible();
  await expect(button(page, /立即报名/)).toBeVisible();

  await page.reload();
  await orderTwo(page);
  await expect(field(page, '想做一件什么样的器物？')).toHaveValue('一只 大碗');
  await expect(page.getByRole('radio', { name: '上釉' })).toBeChecked();
  await pay(page, '确认报名');
  await expect(page.getByText('恭喜你，报名成功')).toBeVisible();
});

test('a sign-up that is open follows its organiser: another time, and a question more', async ({
  page,
  backEnd,
}) => {
  await backEnd.signIn(page, HE);
  await page.getByRole('link', { name: '大梅沙海边露营' }).filter({ visible: true }).first().click();
  await press(page, /立即报名/);
  await press(page, '下一步');
  const pay = async () => {
    await press(page, '确认报名');
    await press(page, '¥99 立即支付');
  };
  await expect(seen(page, '订单信息')).toBeVisible();

  await edit(backEnd, '大梅沙海边露营', (record) => {
    endAtMinute('59')(record);
    record.customQuestion = [
      { type: QuestionType.TEXT, title: '紧急联系人', option: [{ id: 0, content: '', selected: false }] },
    ];
  });
  await pay();
  const told = await seen(page, /^活动时间已改为/).textContent();
  const [, newTime = ''] = told?.match(/改为(.+)，/) ?? [];
  await expect(seen(page, newTime)).toBeVisible();
  await field(page, '紧急联系人').fill('何妈妈 13800000000');
  await pay();
  await expect(page.getByText('恭喜你，报名成功')).toBeVisible();
});

test('whoever comes too late for the last tickets sees it at once, and takes others', async ({
  page,
  backEnd,
}) => {
  await backEnd.signIn(page, HE);
  await chooseInvited(page);
  const { data } = await backEnd.as(SU, 'getActivityPostList', { name: CLASS, page: 1, size: 1 });
  const { activityId = 0 } = data[0] ?? {};
  const { data: kinds } = await backEnd.as(SU, 'getActivitySaleTicketList', { activityId });
  const { ticketId = 0 } = kinds.find(({ ticketName }) => ticketName === '老学员票') ?? {};
  const wish = { activityId, ticketId, ticketNum: 4, ticketCode: '2024', isWaitUser: false };
  await backEnd.as(SU, 'createTicketOrder', wish);
  await backEnd.as(GAO, 'createTicketOrder', wish);

  await press(page, '下一步');
  await expect(page.getByText('票已售罄')).toBeVisible();
  await expect(page.getByRole('button', { name: '已售罄' })).toBeVisible();
  await page.getByRole('radio', { name: /标准票/ }).click();
  await press(page, '下一步');
  await expect(page.getByText('x1')).toBeVisible();
});

async function openFolder(page: Page) {
  await page.getByRole('tab', { name: '我的' }).click();
  await page.getByRole('button', { name: '菜单' }).click();
  await page.getByRole('button', { name: '我的票夹' }).click();
}

async function openOrder(page: Page, name: string) {
  await openFolder(page);
  const order = page.getByRole('link', { name }).filter({ hasText: '张' });
  await expect(
    page
      .getByRole('link')
      .filter({ hasText: /共\d+张/ })
      .first(),
  ).toBeVisible();
  // The list draws what is near the screen.
  await expect
    .poll(async () => {
      if (await order.isVisible()) return true;
      await page.mouse.move(180, 400);
      await page.mouse.wheel(0, 600);
      return false;
    })
    .toBe(true);
  await order.click();
}

/** The organiser scans the ticket on the screen. */
async function checkIn(page: Page, backEnd: BackEnd, name: string) {
  const qrCode = await scan(page, 0);
  const { data } = await backEnd.as(LIN, 'myTicketFolder', { page: 1, size: 50, ticketFolderTab: 0 });
  const activityId = data.find(({ activityName }) => activityName === name)?.activityId ?? 0;
  await backEnd.as(ORGANISER, 'checkTicket', { activityId, communityId: 0, qrCode, isForceCheck: false });
  return activityId;
}

test('a moved session shows at once in the ticket folder, in the order and on the page of the activity', async ({
  page,
  backEnd,
}) => {
  const RUN = '羊台山越野训练';
  await backEnd.signIn(page, LIN);
  await openFolder(page);
  await expect(seen(page, /07:00-12:00/)).toBeVisible();
  await edit(backEnd, RUN, endAtMinute('10'));
  await expect(seen(page, /07:00-12:10/)).toBeVisible();
  await seen(page, /07:00-12:10/).click();
  await expect(seen(page, '活动主页')).toBeVisible();
  await edit(backEnd, RUN, endAtMinute('20'));
  await expect(seen(page, /07:00-12:20/)).toBeVisible();
  await seen(page, '活动主页').click();
  await expect(button(page, '查看地图')).toBeVisible();
  await edit(backEnd, RUN, endAtMinute('30'));
  await expect(seen(page, /07:00-12:30/)).toBeVisible();
});

test('whoever reads further down in the ticket folder stays there when an organiser changes something', async ({
  page,
  backEnd,
}) => {
  await backEnd.signIn(page, LIN);
  await openFolder(page);
  const last = page.getByRole('link', { name: '深圳湾五公里夜跑' }).first();
  await page.mouse.move(180, 400);
  await expect(async () => {
    await page.mouse.wheel(0, 600);
    await expect(last).toBeInViewport({ timeout: 500 });
  }).toPass();
  const renewed = answered(page, '/myTicketFolder');
  await edit(backEnd, '羊台山越野训练', endAtMinute('10'));
  await renewed;
  await expect(last).toBeInViewport();
});

test('the open ticket folder shows what becomes of an order: the money comes late, or never', async ({
  page,
  backEnd,
}) => {
  const { data } = await backEnd.as(HE, 'getActivityPostList', { name: '大梅沙海边露营', page: 1, size: 1 });
  const { activityId = 0 } = data[0] ?? {};
  const { data: kinds } = await backEnd.as(HE, 'getActivitySaleTicketList', { activityId });
  const { ticketId = 0 } = kinds[0] ?? {};
  const order = async () => {
    const wish = { activityId, ticketId, ticketNum: 1, isWaitUser: false };
    const { joinGroupId } = (await backEnd.as(HE, 'createTicketOrder', wish)).data;
    const answers = { buyTicketNum: 1, totalMoneyYuan: 99, payChannelCode: 1, customQuestionParam: [] };
    return (await backEnd.as(HE, 'joinActivity', { activityId, joinGroupId, ...answers })).data;
  };
  const { prepayid } = await order();
  await backEnd.signIn(page, HE);
  await openFolder(page);
  const newest = page
    .getByRole('link')
    .filter({ hasText: /共\d+张/, visible: true })
    .first();
  await expect(newest).toContainText('待支付');
  await backEnd.control('pay', { prepayid });
  await expect(newest).toContainText('待使用');

  await order();
  await page.reload();
  await openFolder(page);
  await expect(newest).toContainText('待支付');
  await backEnd.control('age', { minutes: 15 });
  await expect(newest).toContainText('已取消');
});

test('one of two tickets shows at once that it was checked in, and the other one is given up', async ({
  page,
  backEnd,
}) => {
  await backEnd.signIn(page, LIN);
  await openOrder(page, '大运公园半马拉练');
  await checkIn(page, backEnd, '大运公园半马拉练');
  await expect(page.getByRole('img', { name: '已使用' })).toBeVisible();
  await expect(page.getByText('第1张')).toBeVisible();

  await page.getByRole('button', { name: '退票' }).click();
  await page.getByRole('checkbox', { name: /票号/ }).click();
  await page.getByRole('button', { name: '确定（1）' }).click();
  await expect(page.getByText('确定放弃该张票吗？')).toBeVisible();
  await page.getByRole('button', { name: '确定', exact: true }).click();
  await expect(page.getByText('退票成功')).toBeVisible();
  await expect(page.getByRole('tab', { name: '已退出' })).toBeVisible();
  await expect(page.getByText('/共1张').filter({ visible: true })).toHaveCount(1);
});

test('tickets whose record got lost on its way can be asked for again', async ({ page, backEnd }) => {
  await backEnd.signIn(page, LIN);
  await backEnd.control('fault', { function: 'getActivityInfo', drop: true, times: 1 });
  await openOrder(page, '凤凰山亲子自然课');
  await press(page, '点击重试');
  await expect(seen(page, '报名费用')).toBeVisible();
  await page.reload();

  await backEnd.control('fault', { function: 'ticketOrderInfo', drop: true, times: 1 });
  await openOrder(page, '大运公园半马拉练');
  await press(page, '点击重试');
  await expect(page.getByRole('img', { name: '二维码' }).first()).toBeVisible();

  await backEnd.control('fault', { function: 'getGroupTicketStatusList', drop: true, times: 1 });
  await press(page, '退票');
  await press(page, '点击重试');
  await expect(page.getByRole('checkbox', { name: /票号/ }).first()).toBeVisible();
});

test('a payment and a check-in that a phone without connection missed show once it is back', async ({
  page,
  backEnd,
}) => {
  let isCutOff = false;
  let line: WebSocketRoute | undefined;
  await page.routeWebSocket(/\/ws\/server/, (opened) => {
    line = opened;
    if (!isCutOff) opened.connectToServer();
  });
  const cutOff = async (next: boolean) => {
    isCutOff = next;
    await line?.close();
  };
  await backEnd.signIn(page, HE);
  await page.getByRole('link', { name: '大梅沙海边露营' }).filter({ visible: true }).first().click();
  await page.getByRole('button', { name: /立即报名/ }).click();
  await page.getByRole('button', { name: '下一步' }).click();
  await page.getByRole('button', { name: '确认报名' }).click();
  await cutOff(true);
  await page.getByRole('button', { name: '¥99 立即支付' }).click();
  await expect(page.getByText('支付中，请稍候')).toBeVisible();
  await cutOff(false);
  // The phone waits up to five seconds before it connects again.
  await expect(page.getByText('恭喜你，报名成功')).toBeVisible({ timeout: 25_000 });

  await page.getByRole('button', { name: '查看订单' }).click();
  const qrCode = (await scan(page, 0)) ?? '';
  await cutOff(true);
  const { data } = await backEnd.as(HE, 'myTicketFolder', { page: 1, size: 1, ticketFolderTab: 0 });
  const { activityId = 0 } = data[0] ?? {};
  await backEnd.as(ORGANISER, 'checkTicket', { activityId, communityId: 0, qrCode, isForceCheck: false });
  await cutOff(false);
  await expect(page.getByRole('img', { name: '已使用' })).toBeVisible({ timeout: 25_000 });

  await page.getByRole('button', { name: '返回' }).filter({ visible: true }).click();
  await expect(page.getByRole('button', { name: '再次购买' })).toBeVisible();
});

test('an unpaid order says that its time is over, and no sooner on a phone whose clock is ahead', async ({
  page,
  backEnd,
}) => {
  await page.clock.install({ time: Date.now() + 20 * 60_000 });
  await backEnd.signIn(page, LIN);
  await openOrder(page, '凤凰山亲子自然课');
  await expect(page.getByText(/剩余时间 1\d:/)).toBeVisible();
  await page.clock.fastForward(15 * 60_000);
  await expect(page.getByText('该订单待支付超时已取消')).toBeVisible();
  await expect(page.getByText('我的票夹')).toBeVisible();
});

test('the task of a deposit is handed in with a picture, refused, and paid back', async ({
  page,
  backEnd,
}) => {
  await backEnd.signIn(page, LIN);
  await openOrder(page, '羊台山越野训练');
  const activityId = await checkIn(page, backEnd, '羊台山越野训练');
  const answer = page.getByRole('textbox');
  const decide = async (approveResult: boolean) => {
    const { data } = await backEnd.as(LIN, 'getInspectTicketStep', { activityId });
    await backEnd.as(ORGANISER, 'handleConditionApprove', {
      approveId: data.rowId,
      messageId: 0,
      approveResult,
      approveReason: '照片里看不出日期',
    });
    await page.getByRole('button', { name: '返回' }).filter({ visible: true }).click();
    await page.getByRole('link', { name: '羊台山越野训练' }).filter({ visible: true }).first().click();
  };

  await answer.fill('五天都走完了');
  await addPicture(page);
  await press(page, '返回');
  await page.getByRole('link', { name: '羊台山越野训练' }).filter({ visible: true }).first().click();
  await expect(answer).toHaveValue('五天都走完了');
  await page.getByRole('button', { name: '提交', exact: true }).dblclick();
  await expect(page.getByText(/活动发起人会在72小时内完成审核/)).toBeVisible();

  await decide(false);
  await expect(page.getByText('照片里看不出日期')).toBeVisible();
  await expect(answer).toHaveValue('五天都走完了');
  await answer.fill('补上了日期');
  await page.getByRole('button', { name: '提交', exact: true }).click();
  await expect(page.getByText(/活动发起人会在72小时内完成审核/)).toBeVisible();

  await decide(true);
  await expect(page.getByText('费用已退还')).toBeVisible();
});
