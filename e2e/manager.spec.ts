import type { Page } from '@playwright/test';
import { Club, Who } from '../server/seed/names';
import { type BackEnd, expect, test } from './fixtures';
import { button, chooseFile, press, search, seen, tab } from './screen';

const { LIN, ZHOU, CHEN, XIN } = Who;
const DAY_MINUTES = 24 * 60;

async function openManagement(page: Page, backEnd: BackEnd, userId: number, communityId: number) {
  await backEnd.signIn(page, userId, communityId);
  await tab(page, '管理').click();
}

async function choosePicture(page: Page, name: string) {
  await press(page, name);
  await page.getByText('从相册选取').click();
  await chooseFile(page);
  const stored = page.waitForResponse((reply) => reply.url().includes('/bucket/') && reply.ok());
  await press(page, /^确定/);
  await stored;
}

/** Uncovers what lies behind the first row of a list, and presses it. */
async function swipeFirst(page: Page, text: string, action: string) {
  // A list that has just come may still settle, which closes the row again.
  await expect(async () => {
    const box = await seen(page, text).boundingBox();
    if (!box) throw new Error(`There is no row ${text}.`);
    await page.mouse.move(280, box.y);
    await page.mouse.down();
    await page.mouse.move(80, box.y, { steps: 8 });
    await page.mouse.up();
    await page.getByRole('button', { name: action }).first().click({ timeout: 3000 });
  }).toPass();
}

const findCommunity = async (page: Page, name: string) => {
  await search(page, name);
  return page.getByRole('link', { name }).filter({ visible: true }).first();
};

test('somebody without a community makes one, and others find it at once', async ({
  page,
  backEnd,
  anotherPhone,
}) => {
  await backEnd.signIn(page, XIN);
  await tab(page, '我的').click();
  await press(page, '菜单');
  await press(page, '切换身份');
  await press(page, '确定');
  await press(page, '创建圈子');

  await press(page, '创建');
  await expect(seen(page, '圈子头像不能为空')).toBeVisible();
  await choosePicture(page, '上传圈子头像');
  await page.getByPlaceholder('请输入圈子名').pressSequentially('Run Club');
  await press(page, '所属城市');
  await press(page, '确认');
  await choosePicture(page, '圈子背景');
  await press(page, '主页背景色');
  await page.getByRole('radio', { name: '翠绿' }).click();
  await press(page, '设定');
  await press(page, '关注权限');
  await page.getByRole('radio', { name: '正确回答问题后自动加入' }).click();
  await page.getByPlaceholder('请输入关注时需要回答的问题').fill('几点集合？');
  await press(page, '完成');
  await expect(seen(page, '请输入答案')).toBeVisible();
  await page.getByPlaceholder('请输入标准答案，回答正确才可关注').fill('八点');
  await press(page, '完成');
  // The first answer gets lost on its way: the community is there, and must not be made twice.
  await backEnd.control('fault', { function: 'createCommunity', drop: true, times: 1 });
  await press(page, '创建');
  await press(page, '创建');

  await expect(seen(page, '完善圈子资料')).toBeVisible();
  await press(page, 'Slogan');
  await page.getByPlaceholder('请输入Slogan').fill('跑完一起吃早饭');
  await press(page, '完成');
  await press(page, '态度');
  await page.getByRole('checkbox', { name: '早睡早起' }).click();
  await press(page, '完成');
  await expect(seen(page, '早睡早起')).toBeVisible();
  // A step back too many doesn't skip what is written already.
  await expect(seen(page, '完善圈子资料')).toBeVisible();
  await page.goBack();
  await expect(seen(page, '是否保留刚刚修改的内容？')).toBeVisible();
  await page.goBack();
  await press(page, '完成');
  await tab(page, '管理').click();
  await expect(button(page, '编辑Run Club')).toBeVisible();
  expect((await backEnd.as(XIN, 'getCommunitySwitchInfoList', { page: 1, size: 20 })).data).toHaveLength(1);

  const lin = await anotherPhone(LIN);
  await (await findCommunity(lin, 'Run Club')).click();
  await expect(seen(lin, '跑完一起吃早饭')).toBeVisible();
  await press(lin, '关注');
  await expect(seen(lin, '几点集合？')).toBeVisible();

  await press(page, '编辑Run Club');
  await page.getByPlaceholder('请输入圈子名').fill('晨跑俱乐部');
  // What a colleague changes meanwhile isn't taken back.
  const [{ communityId } = { communityId: 0 }] = (
    await backEnd.as(XIN, 'getCommunitySwitchInfoList', { page: 1, size: 20 })
  ).data;
  const ask = async () => (await backEnd.as(XIN, 'getCommunityDetailB', { communityId })).data;
  await backEnd.as(XIN, 'updateCommunity', { ...(await ask()), communityAnnouncement: '风雨无阻' });
  await page.goBack();
  await expect(seen(page, '是否保留修改的内容？')).toBeVisible();
  await press(page, '确定');
  await expect(button(page, '编辑晨跑俱乐部')).toBeVisible();
  expect((await ask()).communityAnnouncement).toBe('风雨无阻');
  await lin.reload();
  await expect(await findCommunity(lin, '晨跑俱乐部')).toBeVisible();
});

test('an administrator is named, and loses the role in the middle of the work', async ({
  page,
  backEnd,
  anotherPhone,
}) => {
  const chen = await anotherPhone(CHEN, Club.HIKE);
  await tab(chen, '管理').click();
  // Whoever has no community can open these pages as well: they must not outlive the role.
  await press(chen, '编辑山野徒步社');
  await press(chen, '关注权限');
  await chen.getByRole('radio', { name: '回答问题后需审核' }).click();

  await openManagement(page, backEnd, ZHOU, Club.HIKE);
  await press(page, '管理员设置');
  await press(page, '添加管理员');
  await page.getByPlaceholder('请输入用户昵称或ID').fill('小鹿');
  await expect(seen(page, '晚晚')).toBeHidden();
  await seen(page, 'ID：FL100117').click();
  await press(page, '确定');
  await expect(seen(page, /当前管理员\s*2\/5/)).toBeVisible();

  await swipeFirst(page, '陈果', '取消管理员');
  await expect(seen(page, '确认取消TA的管理员权限？')).toBeVisible();
  await press(page, '确定');
  await expect(seen(page, /当前管理员\s*1\/5/)).toBeVisible();
  await expect(seen(chen, '当前权限不足，不能继续使用')).toBeVisible();
  await press(chen, '好的');
  // What remains is her other community.
  await expect(seen(chen, '选择圈子')).toBeVisible();
  await expect(seen(chen, '夜跑南山')).toBeVisible();
  await expect(seen(chen, '山野徒步社')).toBeHidden();
});

test('what members see can be looked at, and not be used', async ({ page, backEnd }) => {
  await backEnd.as(ZHOU, 'followingCommunity', { communityId: Club.HIKE, follow: true });
  await openManagement(page, backEnd, ZHOU, Club.HIKE);
  await press(page, '用户视角');
  const following = button(page, '已关注');
  for (const part of [button(page, '聊天'), following, seen(page, '梧桐山日出徒步')]) {
    const { x, y, width, height } = (await part.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 };
    await page.mouse.click(x + width / 2, y + height / 2);
    await page.touchscreen.tap(x + width / 2, y + height / 2);
    await part.press('Enter');
  }
  await page.mouse.move(180, 200);
  await page.mouse.wheel(0, 400);
  await expect(following).not.toBeInViewport();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await press(page, '返回');
  await expect(button(page, '用户视角')).toBeVisible();

  const { data } = await backEnd.as(CHEN, 'getCommunityDetailB', { communityId: Club.HIKE });
  await backEnd.as(CHEN, 'updateCommunity', { ...data, communityName: '山海徒步社' });
  await expect(button(page, '编辑山海徒步社')).toBeVisible();
});

test('a fan is barred for a week and then comes back; another one is asked to leave', async ({
  page,
  backEnd,
  anotherPhone,
}) => {
  // More than one page brings: the letters must be right all the same.
  await backEnd.control('fill', { fansOf: Club.HIKE, count: 300 });
  await openManagement(page, backEnd, ZHOU, Club.HIKE);
  await backEnd.control('fault', { function: 'selectCommunityFansList', delayMs: 1000, times: 1 });
  await press(page, '粉丝管理');
  // Before the list is there.
  await press(page, '跳到X');
  await expect(seen(page, '小雨点')).toBeVisible();
  const search = page.getByPlaceholder('请输入用户昵称或ID').filter({ visible: true });
  await search.fill('林小满');
  await press(page, '林小满');
  await expect(seen(page, '深圳市')).toBeVisible();
  await press(page, '加入黑名单');
  await page.getByRole('radio', { name: '圈子不可见' }).click();
  await press(page, '确认拉黑');
  await press(page, '确定');
  await expect(seen(page, '请输入1~365的整数')).toBeVisible();
  await press(page, '7天');
  await press(page, '确认拉黑');
  await press(page, '确定');
  await expect(seen(page, '已加入黑名单')).toBeVisible();

  const lin = await anotherPhone(LIN);
  await expect(await findCommunity(lin, '山野徒步社')).toBeHidden();
  await backEnd.control('age', { minutes: 7 * DAY_MINUTES });
  await lin.reload();
  await expect(await findCommunity(lin, '山野徒步社')).toBeVisible();

  await press(page, '返回');
  await press(page, '清除');
  await expect(seen(page, '阿茶')).toBeVisible();
  await swipeFirst(page, '阿茶', '请离');
  await press(page, '确定');
  await expect(seen(page, '阿茶')).toBeHidden();
  await expect(seen(page, '阿澈')).toBeVisible();
});

test('a post leaves the community, and stays with whoever wrote it', async ({ page, backEnd }) => {
  await openManagement(page, backEnd, ZHOU, Club.HIKE);
  await press(page, '动态管理');
  const post = seen(page, /一起走完了塘朗山/);
  await expect(post).toBeVisible();
  await page.getByText('解绑').filter({ visible: true }).first().click();
  await press(page, '确定');
  await expect(seen(page, '解绑成功')).toBeVisible();
  await expect(post).toBeHidden();
  const { data } = await backEnd.as(LIN, 'getTrack', { page: 1, size: 20, lastPostId: 0 });
  expect(JSON.stringify(data)).toContain('一起走完了塘朗山');
});

test('a community is dissolved: its people are told, and its owner goes on with another one', async ({
  page,
  backEnd,
}) => {
  const refunds = async () =>
    (await backEnd.as(LIN, 'myTicketFolder', { page: 1, size: 50, ticketFolderTab: 1 })).data.length;
  const before = await refunds();
  await openManagement(page, backEnd, ZHOU, Club.HIKE);
  await press(page, '编辑山野徒步社');
  await press(page, '解散圈子');
  await press(page, '确认解散');
  await expect(seen(page, '请填写解散原因')).toBeVisible();
  await page.getByPlaceholder('请具体描述解散圈子的原因').fill('大家都搬走了');
  await press(page, '确认解散');
  await press(page, '确定');

  await expect(seen(page, '选择圈子')).toBeVisible();
  await expect(page.getByRole('radio')).toHaveCount(1);
  await page.getByRole('radio', { name: '夜跑南山' }).click();
  await press(page, '确定');
  await expect(seen(page, '香蜜公园下班慢跑')).toBeVisible();
  expect((await backEnd.as(LIN, 'isFollowed', { communityId: Club.HIKE })).data).toBe(false);
  expect((await backEnd.as(LIN, 'isFollowed', { communityId: Club.RUN })).data).toBe(true);
  expect(await refunds()).toBeLessThan(before);
  const { data: notices } = await backEnd.as(LIN, 'queryAllTypeNotify');
  expect(JSON.stringify(notices)).toContain('大家都搬走了');
});
