import type { Page } from '@playwright/test';
import { Club, Who } from '../server/seed/names';
import { expect, test } from './fixtures';
import { chooseFile, press, search } from './screen';

const { LIN, ZHOU, SU, XIN } = Who;

async function openChats(page: Page) {
  await page.getByRole('tab', { name: '消息' }).click();
  await page.getByRole('tab', { name: /^聊天/ }).click();
}

const openChat = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true }).first().click();

async function write(page: Page, text: string) {
  await page.getByRole('textbox', { name: '输入新消息' }).fill(text);
  await page.getByText('发送', { exact: true }).click();
}

/** What the open chat shows; the list of chats lies below it. */
const shown = (page: Page, text: string) => page.getByRole('log').getByText(text, { exact: true });

const hold = async (page: Page, text: string) => {
  await shown(page, text).click({ delay: 700 });
};

test('two people write to each other, take words back, and lose none when an answer gets lost', async ({
  page,
  backEnd,
  anotherPhone,
}) => {
  await backEnd.signIn(page, LIN);
  await openChats(page);
  await openChat(page, '苏晴');
  const su = await anotherPhone(SU);
  await openChats(su);
  await write(page, '到哪了😋');
  await openChat(su, '林小满');
  await write(su, '刚出地铁');
  await expect(shown(page, '刚出地铁')).toBeVisible();

  await write(page, '我在东门');
  await expect(shown(su, '我在东门')).toBeVisible();
  await hold(page, '我在东门');
  await page.getByRole('menuitem', { name: '撤回' }).click();
  await expect(shown(su, '林小满撤回了一条消息')).toBeVisible();
  await page.getByText('重新编辑').click();
  await expect(page.getByRole('textbox', { name: '输入新消息' })).toHaveValue('我在东门');

  await backEnd.control('fault', { function: 'sendChatMeessage', drop: true, times: 1 });
  await write(page, '我在西门');
  await page.getByRole('button', { name: '重新发送' }).click();
  await expect(page.getByText('发送成功')).toBeVisible();
  await write(page, '快来');
  await expect(shown(su, '快来')).toBeVisible();
  await expect(shown(su, '我在西门')).toHaveCount(1);
});

test('a friend is called by their remark in the chats as soon as there is one', async ({ page, backEnd }) => {
  await backEnd.signIn(page, LIN);
  await search(page, '苏晴');
  await press(page, '苏晴');
  await press(page, '给TA备注');
  await page.getByPlaceholder('请输入备注名').fill('晴晴');
  await press(page, '完成');
  await expect(page.getByRole('heading', { name: '晴晴' })).toBeVisible();
  await press(page, '返回');
  await press(page, '返回');
  await openChats(page);
  const chat = page.getByRole('button', { name: '晴晴' });
  await expect(chat).toBeVisible();
  await backEnd.sendMessage(SU, `room_0_0_${LIN}_C`, '周末见');
  await expect(chat).toContainText('周末见');
  await openChat(page, '晴晴');
  await expect(page.getByRole('heading', { name: '晴晴' })).toBeVisible();
});

test('a phone that has chatted with somebody keeps nothing of them once they have deleted their account', async ({
  page,
  backEnd,
}) => {
  await backEnd.signIn(page, LIN);
  await openChats(page);
  await openChat(page, '苏晴');
  const pictures = page.locator('[style*="/woman/"]').filter({ visible: true });
  await expect(pictures).not.toHaveCount(0);
  await page.getByRole('button', { name: '返回' }).last().click();

  const phoneNum = '13900000005';
  await backEnd.send(undefined, 'sendPhoneSmsCode', { phoneNumber: phoneNum });
  await backEnd.as(SU, 'logoffUser', { phoneNum, smsCode: await backEnd.smsCode(phoneNum), userId: SU });
  await openChat(page, '苏晴');
  await expect(page.getByRole('button', { name: '已注销用户的聊天设置' })).toBeVisible();
  await expect(pictures).toHaveCount(0);
  await page.getByRole('button', { name: '已注销用户的聊天设置' }).click();
  await expect(page.getByText('单聊管理')).toBeVisible();
  await expect(page.getByText('已注销用户').last()).toBeVisible();
  await expect(page.getByText('苏晴')).toHaveCount(0);
  await expect(pictures).toHaveCount(0);
});

test('a picture goes out though its sender leaves, and stands after a restart beside what was half written', async ({
  page,
  backEnd,
  anotherPhone,
}) => {
  await backEnd.signIn(page, LIN);
  await openChats(page);
  await openChat(page, '苏晴');
  let letGo = () => {};
  const held = new Promise<void>((resolve) => {
    letGo = resolve;
  });
  await page.route(/\/bucket\/https\/picture\/$/, (route) => held.then(() => route.continue()));
  await page.getByRole('button', { name: '图片和视频' }).click();
  await chooseFile(page);
  await page.getByRole('button', { name: /确定/ }).click();
  await expect(page.getByRole('img', { name: '图片' })).toBeVisible();
  const written = page.getByRole('textbox', { name: '输入新消息' });
  await written.fill('这是山顶');
  await page.getByRole('button', { name: '返回' }).click();
  const su = await anotherPhone(SU);
  await openChats(su);
  letGo();
  await expect(su.getByText('[图片]')).toBeVisible();

  await expect(page.getByText('[图片]')).toBeVisible();
  await page.reload();
  await openChats(page);
  await openChat(page, '苏晴');
  const picture = page.getByRole('img', { name: '图片' });
  await expect(picture).toHaveCSS('background-image', /bucket/);
  await expect(written).toHaveValue('这是山顶');
});

test('a stranger may say three things until there is an answer, and then they become friends', async ({
  page,
  backEnd,
  anotherPhone,
}) => {
  await backEnd.signIn(page, XIN);
  await openChats(page);
  await page.getByRole('textbox', { name: '搜索用户名/昵称' }).fill('苏晴');
  await openChat(page, '苏晴');
  for (const text of ['你好', '在读书会见过你', '想问问书单']) await write(page, text);
  await expect(page.getByRole('log').getByText('你只能发送3条信息')).toBeVisible();
  await write(page, '在吗');
  await expect(page.getByRole('button', { name: '重新发送' })).toBeVisible();

  const su = await anotherPhone(SU);
  await openChats(su);
  await openChat(su, '新月');
  await expect(shown(su, '在吗')).toHaveCount(0);
  await write(su, '当然可以');
  await expect(shown(page, '当然可以')).toBeVisible();
  await page.getByRole('button', { name: '重新发送' }).click();
  await expect(shown(su, '在吗')).toBeVisible();

  await su.getByRole('button', { name: '加好友' }).click();
  await expect(su.getByText('申请中')).toBeVisible();
  await page.getByRole('button', { name: '返回' }).click();
  await page.getByRole('tab', { name: /^通知/ }).click();
  await page.getByRole('button', { name: '好友申请' }).click();
  await page.getByText('同意', { exact: true }).click();
  await expect(page.getByText('已添加')).toBeVisible();
  await expect(su.getByText('申请中')).toHaveCount(0);
  await page.getByRole('button', { name: '返回' }).click();
  await page.getByRole('tab', { name: /^聊天/ }).click();
  await expect(page.getByRole('button', { name: '苏晴' })).not.toContainText('陌生人');
  expect((await backEnd.as(SU, 'refUserFriend', { userId: XIN })).data).toBe(2);
});

test('a fan is answered in the name of the community, and every red number is right after a restart', async ({
  page,
  backEnd,
}) => {
  await backEnd.signIn(page, LIN);
  await openChats(page);
  await openChat(page, '山野徒步社');
  await write(page, '还有名额吗');
  await page.getByRole('button', { name: '返回' }).click();
  const room = `room_0_${Club.HIKE}_${LIN}_B`;
  const body = { roomId: room, chatType: 0, isCommunityMsg: 0, messageContentType: 0, strangerMessage: 0 };
  for (const [i, messageContent] of ['还有两个', '欢迎您来'].entries())
    await backEnd.send(await backEnd.tokenOf(ZHOU, Club.HIKE), 'sendChatMeessage', {
      ...body,
      uuid: `club-${i}`,
      messageContent,
    });

  const row = page.getByRole('button', { name: '山野徒步社' });
  await expect(row).toContainText('欢迎您来');
  await expect(row.getByLabel('2条未读')).toBeVisible();
  await page.reload();
  await openChats(page);
  await expect(row.getByLabel('2条未读')).toBeVisible();
  await row.click();
  await expect(shown(page, '还有两个')).toBeVisible();
  await page.getByRole('button', { name: '返回' }).click();
  await expect(row.getByLabel(/未读/)).toHaveCount(0);
});

test('messages stand evenly below each other, however far back one reads', async ({ page, backEnd }) => {
  // The points look longer than they are, so that a row is lower than the list expects.
  for (let i = 1; i <= 60; i++)
    await backEnd.sendMessage(SU, `room_0_0_${LIN}_C`, `第${i}条${'.'.repeat(20 * (i % 2))}`);
  await backEnd.signIn(page, LIN);
  await openChats(page);
  await openChat(page, '苏晴');
  const bubbles = page.getByRole('log').getByText(/^第\d+条/);
  await expect(bubbles.last()).toBeVisible();

  /** The distances between one message and the next. */
  const distances = () =>
    bubbles.evaluateAll((texts) => {
      const boxes = texts.map((text) => text.getBoundingClientRect()).sort((a, b) => a.top - b.top);
      const onScreen = boxes.filter(({ top }) => top > 0 && top < innerHeight);
      return [...new Set(onScreen.slice(1).map(({ top }, i) => Math.round(top - onScreen[i]!.bottom)))];
    });
  for (let i = 0; i < 4; i++) {
    await page.getByRole('log').hover();
    await page.mouse.wheel(0, -600);
    await expect.poll(distances).toEqual([15]);
  }
});

test('what comes while the chat is covered stands there on the way back, and so does the next message', async ({
  page,
  backEnd,
}) => {
  await backEnd.signIn(page, LIN);
  await openChats(page);
  await openChat(page, '苏晴');
  await page.getByRole('button', { name: '苏晴的聊天设置' }).click();
  await expect(page.getByRole('log')).toBeHidden();
  for (const text of ['第一句', '第二句']) await backEnd.sendMessage(SU, `room_0_0_${LIN}_C`, text);
  await page.waitForFunction(() => Object.values(localStorage).some((kept) => kept.includes('第二句')));
  await page.getByRole('button', { name: '返回' }).filter({ visible: true }).click();
  await backEnd.sendMessage(SU, `room_0_0_${LIN}_C`, '第三句');
  for (const text of ['第一句', '第二句', '第三句']) await expect(shown(page, text)).toBeInViewport();
});
