import type { Page } from '@playwright/test';
import { Club, Who } from '../server/seed/names';
import { PermissionType } from '../src/shared/api/types';
import { expect, test } from './fixtures';
import { answered, button, press, seen, tab } from './screen';

const { LIN, ZHOU, CHEN, XU, SU, HE, XIN, GAO, TANG } = Who;

/** Through the side menu, which both sides have. */
async function changeSides(page: Page, profileTab: string) {
  await tab(page, profileTab).click();
  await press(page, '菜单');
  await press(page, '切换身份');
  await press(page, '确定');
}

async function choose(page: Page, community: string, button: string) {
  await page.getByRole('radio', { name: community }).click();
  await press(page, button);
}

test('whoever runs two communities changes sides and communities, also without a network', async ({
  page,
  context,
  backEnd,
}) => {
  await backEnd.signIn(page, ZHOU);
  await changeSides(page, '我的');
  await expect(seen(page, '选择圈子')).toBeVisible();
  await page.goBack();
  await changeSides(page, '我的');
  // The token comes late, and the user is in a hurry.
  await backEnd.control('fault', { function: 'switchToken', delayMs: 1500, times: 1 });
  await choose(page, '山野徒步社', '确定');
  await page.mouse.click(180, 300);
  await page.goBack();
  await expect(seen(page, '梧桐山日出徒步')).toBeVisible();
  await expect(tab(page, '消息')).toContainText(/\d/);

  // That there are other communities is known late: nothing in the menu may move under the finger.
  await backEnd.control('fault', { function: 'getCommunitySwitchInfoList', delayMs: 1500, times: 1 });
  const communities = page.waitForResponse(/getCommunitySwitchInfoList/);
  await tab(page, '管理').click();
  await press(page, '菜单');
  const placeOf = async (name: string) => (await button(page, name).boundingBox())?.y;
  const place = await placeOf('通知设置');
  await communities;
  expect(await placeOf('通知设置')).toBe(place);
  await press(page, '当前圈子');
  await expect(page.getByRole('radio')).toHaveCount(2);
  await context.setOffline(true);
  await choose(page, '夜跑南山', '切换圈子');
  // Nothing of the former community is left, though nothing of the new one has come yet.
  await expect(seen(page, '加载失败')).toBeVisible();
  await expect(tab(page, '消息')).not.toContainText(/\d/);
  await context.setOffline(false);
  await press(page, '点击重试');
  await expect(seen(page, '香蜜公园下班慢跑')).toBeVisible();
  await expect(seen(page, '梧桐山日出徒步')).toBeHidden();

  await changeSides(page, '管理');
  await expect(tab(page, '首页')).toBeVisible();
  await page.reload();
  await expect(tab(page, '首页')).toBeVisible();
});

test('a user without a community is invited to make one, and finds the way back', async ({
  page,
  backEnd,
}) => {
  await backEnd.signIn(page, XIN);
  await changeSides(page, '我的');
  await expect(seen(page, '你还没有自己的圈子')).toBeVisible();
  await press(page, '菜单');
  await press(page, '切换身份');
  await press(page, '确定');
  await expect(tab(page, '首页')).toBeVisible();
});

test('a ticket checker sees what can be checked, until the role is gone', async ({ page, backEnd }) => {
  await backEnd.signIn(page, XU, Club.HIKE);
  await expect(seen(page, '梧桐山日出徒步')).toBeVisible();
  await expect(page.getByRole('button', { name: /发布活动|草稿箱|编辑活动/ })).toHaveCount(0);
  await tab(page, '消息').click();
  await expect(seen(page, '暂无权限')).toBeVisible();
  await tab(page, '管理').click();
  await expect(seen(page, '这不是你的圈子')).toBeVisible();
  await page.goBack();
  await expect(tab(page, /^活动$/)).toHaveAttribute('aria-selected', 'true');

  await backEnd.as(ZHOU, 'delChecker', { communityId: Club.HIKE, userId: XU });
  await expect(seen(page, '当前权限不足，不能继续使用')).toBeVisible();
  await press(page, '好的');
  await expect(seen(page, '你还没有自己的圈子')).toBeVisible();
});

test('fans, applications and notices count up live, and each number goes where its reason was seen', async ({
  page,
  backEnd,
  anotherPhone,
}) => {
  await backEnd.signIn(page, ZHOU, Club.HIKE);
  await tab(page, '消息').click();
  const tile = (name: string) => page.getByRole('button', { name, exact: true });
  const countOn = async (name: string) => Number((await tile(name).innerText()).match(/\d+/)?.[0] ?? 0);
  await expect.poll(() => countOn('新增粉丝')).toBeGreaterThan(0);
  const [fans, applications] = [await countOn('新增粉丝'), await countOn('审批')];

  await backEnd.as(XIN, 'followingCommunity', { communityId: Club.HIKE, follow: true });
  await expect.poll(() => countOn('新增粉丝')).toBe(fans + 1);
  await tile('新增粉丝').click();
  await expect(seen(page, '新月')).toBeVisible();
  await press(page, '返回');
  await expect.poll(() => countOn('新增粉丝')).toBe(0);
  expect(await countOn('审批')).toBe(applications);

  // What one of the staff has seen is still new to the others, and stays seen here.
  const chen = await anotherPhone(CHEN, Club.HIKE);
  await tab(chen, '消息').click();
  await expect(chen.getByRole('button', { name: '新增粉丝' })).toContainText(/\d/);
  await chen.close();
  await page.reload();
  await tab(page, '消息').click();
  await expect.poll(() => countOn('审批')).toBe(applications);
  expect(await countOn('新增粉丝')).toBe(0);

  // A colleague has followers ask from now on.
  const { data: record } = await backEnd.as(CHEN, 'getCommunityDetailB', { communityId: Club.HIKE });
  const rule = { communityApprovalTypeId: PermissionType.AUDIT, communityApprovalQuestion: '爬过哪座山？' };
  await backEnd.as(CHEN, 'updateCommunity', { ...record, ...rule });
  await backEnd.as(GAO, 'followingCommunity', { communityId: Club.HIKE, follow: true, answer: '凤凰山' });
  await expect.poll(() => countOn('审批')).toBe(applications + 1);
  await tile('审批').click();
  await tab(page, /^关注申请/).click();
  await expect(seen(page, '申请关注您的圈子')).toBeVisible();
  await backEnd.as(CHEN, 'updateCommunity', record);
  await press(page, '返回');
  await expect.poll(() => countOn('审批')).toBe(applications);
  // He was let in by that; another one comes while the list is open.
  await tile('新增粉丝').click();
  await expect(seen(page, '高远')).toBeVisible();
  await backEnd.as(HE, 'followingCommunity', { communityId: Club.HIKE, follow: true });
  await expect(seen(page, '何一鸣')).toBeVisible();
});

test('a question comes in at the top of the open notices, and waits there for whoever reads further down', async ({
  page,
  backEnd,
}) => {
  const about = { activityId: 1002, communityId: Club.HIKE, userId: XIN, questionImage: '' };
  const ask = (questionContent: string) =>
    backEnd.as(XIN, 'getActivityQuestionAddQuestion', { ...about, questionContent });
  for (const gear of ['雨衣', '头灯', '手套', '护膝', '冰爪', '帐篷']) await ask(`要带${gear}吗？`);
  await backEnd.signIn(page, ZHOU, Club.HIKE);
  await tab(page, '消息').click();
  await press(page, '系统通知');
  const last = seen(page, '要带帐篷吗？');
  await expect(last).toBeInViewport();
  await ask('可以带狗吗？');
  await expect(seen(page, '可以带狗吗？')).toBeInViewport();

  await last.hover();
  await page.mouse.wheel(0, 150);
  await expect(seen(page, '可以带狗吗？')).not.toBeInViewport();
  const answer = answered(page, 'querySysNotify');
  await ask('几点回来？');
  await answer;
  await expect(page.getByText('几点回来？')).toHaveCount(0);
  // Back at the top, the list lets in what has waited there.
  await page.mouse.wheel(0, -1000);
  await expect(seen(page, '几点回来？')).toBeInViewport();
});

test('the pinned activity stands first, and past ones can only be held again', async ({ page, backEnd }) => {
  await backEnd.signIn(page, ZHOU, Club.HIKE);
  const cards = page.getByTestId('activity').filter({ visible: true });
  await expect(cards.first()).toContainText('梧桐山日出徒步');
  // What plays on out of sight, such as the sign of a refresh, would slow every scroll.
  await expect.poll(() => page.evaluate(() => document.getAnimations().length)).toBe(0);
  await press(page, '展开');
  await expect(cards.first()).toContainText('凤凰山森林公园');
  const next = (await cards.nth(1).innerText()).split('\n')[0] ?? '';
  await cards.nth(1).getByRole('button', { name: '置顶活动' }).click();
  await expect(page.getByRole('dialog')).toContainText('替换掉已置顶的活动');
  await press(page, '确认');
  await expect(cards.first()).toContainText(next);
  await expect(page.getByRole('button', { name: '取消置顶' })).toHaveCount(1);
  // What somebody has unfolded stays so, wherever it stands now.
  await expect(cards.filter({ hasText: '梧桐山日出徒步' })).toContainText('凤凰山森林公园');

  await tab(page, /历史活动/).click();
  await expect(cards.first()).toContainText('再次创办');
  await expect(page.getByRole('button', { name: '编辑活动' }).filter({ visible: true })).toHaveCount(0);

  // A colleague calls off what is looked at.
  await tab(page, /当前活动/).click();
  await seen(page, '莲花山定向寻宝').click();
  await expect(seen(page, '总收款')).toBeVisible();
  const { data } = await backEnd.as(CHEN, 'getActivityList', { communityId: Club.HIKE, tabCode: 1 });
  const [session] = data.find(({ activityName }) => activityName === '莲花山定向寻宝')?.activityList ?? [];
  const why = { communityId: Club.HIKE, reason: '台风', topFlag: false };
  await backEnd.as(CHEN, 'dissolutionActivity', { ...why, activityId: session?.activityId ?? 0 });
  await expect(seen(page, '已解散')).toBeVisible();
  await press(page, '编辑活动');
  await expect(seen(page, '活动已解散')).toBeVisible();
});

test('a switch that the back end refuses goes back, and says why', async ({ page, context, backEnd }) => {
  await context.grantPermissions(['notifications']);
  await backEnd.signIn(page, ZHOU, Club.HIKE);
  await tab(page, '管理').click();
  await press(page, '菜单');
  // What isn't known shows no switch.
  await backEnd.control('fault', { function: 'getBusinessSetting', drop: true, times: 1 });
  await press(page, '通知设置');
  await expect(seen(page, '加载失败')).toBeVisible();
  const newFans = page.getByRole('switch', { name: '新增粉丝' });
  await expect(newFans).toBeHidden();
  await press(page, '点击重试');
  await expect(newFans).toBeChecked();
  await backEnd.control('fault', { function: 'setBusinessSetting', errorCode: 50000, times: 1 });
  await newFans.click();
  await expect(newFans).toBeChecked();
  await newFans.click();
  await expect(seen(page, '设置成功')).toBeVisible();
  await page.reload();
  await tab(page, '管理').click();
  await press(page, '菜单');
  await press(page, '通知设置');
  await expect(newFans).not.toBeChecked();
});

test('the staff answer a community together, and take none of it to the user side', async ({
  page,
  backEnd,
  anotherPhone,
}) => {
  await backEnd.signIn(page, ZHOU, Club.HIKE);
  await expect(seen(page, /当前活动/)).toBeVisible();
  const chen = await anotherPhone(CHEN, Club.HIKE);
  await backEnd.sendMessage(LIN, `room_0_${Club.HIKE}_${LIN}_B`, '周六还有名额吗');
  await tab(page, '消息').click();
  await press(page, '林小满');
  await page.getByRole('textbox', { name: '输入新消息' }).fill('还有三个');
  await page.getByText('发送', { exact: true }).click();

  await tab(chen, '消息').click();
  await press(chen, '林小满');
  const talk = chen.getByRole('log');
  await expect(talk).toContainText('周野｜圈子主');
  await expect(talk).toContainText('还有三个');
  await chen.close();

  await press(page, '返回');
  await changeSides(page, '管理');
  await tab(page, '消息').click();
  await tab(page, /^聊天/).click();
  await expect(seen(page, '还没有聊天')).toBeVisible();
});

test('a partner leaves the page of an activity that its organiser goes on with alone', async ({
  page,
  backEnd,
}) => {
  await backEnd.signIn(page, SU, Club.READ);
  await expect(tab(page, /当前活动 6/)).toBeVisible();
  const { data: groups } = await backEnd.as(SU, 'getActivityList', { communityId: Club.READ, tabCode: 1 });
  const joint = groups.find(({ isSponsor }) => !isSponsor);
  const card = seen(page, joint?.activityName ?? '');
  await page.mouse.move(180, 400);
  while (!(await card.isVisible())) await page.mouse.wheel(0, 300);
  await card.click();
  await expect(seen(page, '总收款')).toBeVisible();

  const query = {
    activityId: joint?.activityList[0]?.activityId,
    communityId: Club.CLAY,
    isCreateAgain: false,
  };
  const { data: record } = await backEnd.as(TANG, 'getActivityParamModel', query);
  await backEnd.as(TANG, 'editActivity', { ...record, uniteCommunityInfo: [] });
  await expect(seen(page, '您的圈子没有举办该活动')).toBeVisible();
  await expect(tab(page, /当前活动 5/)).toBeVisible();
});
