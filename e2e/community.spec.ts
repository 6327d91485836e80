import type { Page } from '@playwright/test';
import { Club, Who } from '../server/seed/names';
import { PermissionType } from '../src/shared/api/types';
import { expect, test } from './fixtures';
import { answered, chooseFile } from './screen';

const { LIN, SU, XIN, ZHOU } = Who;

const back = (page: Page) =>
  page.getByRole('button', { name: '返回' }).filter({ visible: true }).last().click();

async function search(page: Page, word: string) {
  await page.getByPlaceholder('搜索关键字').fill(word);
  await page.getByPlaceholder('搜索关键字').press('Enter');
}

/** Moves the mouse with its button down. */
async function drag(page: Page, from: number, to: number) {
  await page.mouse.move(180, from);
  await page.mouse.down();
  await page.mouse.move(180, (from + to) / 2, { steps: 4 });
  await page.mouse.move(180, to, { steps: 4 });
  await page.mouse.up();
}

test('a newcomer searches for runners, looks through their page and joins with the right answer', async ({
  page,
  backEnd,
}) => {
  await backEnd.signIn(page, XIN);
  await page.getByLabel('搜索').click();
  // The answer to the first word comes after that to the second.
  await backEnd.control('fault', { function: 'searchAll', delayMs: 1500, times: 1 });
  const firstAnswer = answered(page, 'searchAll', '陶艺');
  await search(page, '陶艺');
  await search(page, '夜跑');
  const club = page.getByRole('link', { name: '夜跑南山' }).filter({ visible: true });
  await expect(club).toBeVisible();
  await firstAnswer;
  await expect(page.getByRole('heading', { name: /^陶艺/ })).toHaveCount(0);
  await page.getByRole('tab', { name: '圈子' }).click();
  await club.first().click();

  // Once its picture was seen, the sheet rises by itself.
  const posts = page.getByRole('tab', { name: /^动态 / });
  const height = async () => (await posts.boundingBox())?.y ?? 0;
  await expect.poll(height).toBeLessThan(300);
  await drag(page, 400, 250);
  await expect.poll(height).toBeLessThan(80);
  await posts.click();
  await expect(page.getByText('今晚八点，深圳湾，配速六分半')).toBeVisible();
  await drag(page, 250, 450);
  await expect.poll(height).toBeGreaterThan(550);
  await page.mouse.move(180, 630);
  await page.mouse.wheel(0, 120);
  await expect.poll(height).toBeLessThan(80);
  await page.getByRole('button', { name: '收起' }).click();
  await expect.poll(height).toBeGreaterThan(550);

  await page.getByRole('button', { name: '关注', exact: true }).click();
  const answer = page.getByPlaceholder(/请在这里输入回答/);
  await answer.fill('9');
  await page.getByRole('button', { name: '确定' }).click();
  await expect(page.getByText('回答错误，请重新输入')).toBeVisible();
  await answer.fill('８');
  await page.getByRole('button', { name: '确定' }).click();
  await expect(page.getByRole('button', { name: '聊天' })).toBeVisible();
  expect((await backEnd.as(XIN, 'isFollowed', { communityId: Club.RUN })).data).toBe(true);

  await back(page);
  await expect(club.getByText('已关注')).toBeVisible();
  await page.getByRole('button', { name: '清除' }).click();
  await page.getByRole('button', { name: '夜跑', exact: true }).first().click();
  await expect(page.getByText('已关注').filter({ visible: true }).first()).toBeVisible();
});

test('a review with a picture counts in the rating until it is taken back', async ({ page, backEnd }) => {
  const rating = async () =>
    (await backEnd.as(SU, 'getCommunityCommentInfo', { communityId: Club.HIKE })).data.commentsNumber;
  const before = await rating();
  await backEnd.signIn(page, LIN);
  await page.getByRole('tab', { name: '我的' }).click();
  await page.getByRole('button', { name: '菜单' }).click();
  await page.getByRole('button', { name: '我的票夹' }).click();
  const due = page.getByRole('button', { name: '评价', exact: true }).filter({ visible: true });
  await expect
    .poll(async () => {
      if (await due.first().isVisible()) return true;
      await page.mouse.move(180, 400);
      await page.mouse.wheel(0, 600);
      return false;
    })
    .toBe(true);
  await due.first().click();
  await page.getByPlaceholder('活动体验如何，分享一下吧~').fill('风很大，队友很好笑😂');
  await page.getByRole('button', { name: '提交' }).click();
  await expect(page.getByText('请打星～')).toBeVisible();
  await page.getByRole('radio', { name: '4星' }).click();
  await page.getByRole('button', { name: '添加' }).click();
  await chooseFile(page);
  const uploaded = page.waitForResponse((reply) => reply.url().includes('/bucket/') && reply.ok());
  await page.getByRole('button', { name: '确定' }).click();
  await uploaded;
  await page.getByRole('button', { name: '提交' }).dblclick();
  await expect(page.getByText('提交成功')).toBeVisible();
  expect(await rating()).toBe(before + 1);

  const [{ commentId = 0 } = {}] = (
    await backEnd.as(LIN, 'getCommentListVO', { page: 1, size: 50 })
  ).data.filter(({ commentStatus }) => commentStatus);
  expect((await backEnd.as(LIN, 'commentInfo', { commentId })).data.commentPics).toHaveLength(1);
  await backEnd.as(LIN, 'delComment', { commentId });
  expect(await rating()).toBe(before);
});

test('a reader answers a comment below an article, takes that back, and sends the article to a friend', async ({
  page,
  backEnd,
}) => {
  await backEnd.signIn(page, LIN);
  await page.getByRole('link', { name: /第一次徒步要带什么/ }).click();
  await page.getByRole('button', { name: '播放视频' }).click();
  await expect(page.locator('video').first()).toBeVisible();
  await page.keyboard.press('Escape');
  const question = page.getByText('带爸妈一起走，路线有推荐吗？');
  await question.click({ position: { x: 20, y: 8 } });
  await page.getByPlaceholder('回复@苏晴：').fill('海滨栈道也不错🌊');
  await page.getByRole('button', { name: '发送' }).click();
  await expect(page.getByText('海滨栈道也不错🌊')).toBeVisible();
  await page.getByText('展开3条回复').click();
  await expect(page.getByText('莲花山环线，平缓，有厕所')).toBeVisible();
  await page.getByText('海滨栈道也不错🌊').click({ delay: 700 });
  await page.getByText('删除评论').click();
  await expect(page.getByText('海滨栈道也不错🌊')).toBeHidden();

  // An answer at the end of a long list comes into sight with its comment, and a new comment above them all.
  await expect(async () => {
    await page.mouse.wheel(0, 2500);
    await expect(page.getByText('- 没有更多了 -')).toBeInViewport({ timeout: 300 });
  }).toPass();
  await page.getByText('收藏了，周六就照着装包').click({ position: { x: 20, y: 8 } });
  await page.getByPlaceholder('回复@小明：').fill('周六见');
  await page.getByRole('button', { name: '发送' }).click();
  await expect(page.getByText('周六见')).toBeInViewport();
  await page.getByPlaceholder('爱评论的人儿最可爱~').fill('清单很实用');
  await page.getByRole('button', { name: '发送' }).click();
  await expect(page.getByText('清单很实用')).toBeInViewport();

  await page.getByRole('button', { name: '分享' }).click();
  await page.getByRole('radio', { name: '苏晴' }).click();
  await page.getByRole('textbox', { name: '留言' }).fill('周末照着装包');
  await page.getByRole('button', { name: '确定' }).click();
  await expect(page.getByRole('log').getByText('第一次徒步要带什么？领队的清单')).toBeVisible();
});

test('whoever looks at a community sees at once how it has decided about them', async ({ page, backEnd }) => {
  const communityId = Club.READ;
  const apply = () =>
    backEnd.as(XIN, 'followingCommunity', { communityId, follow: true, answer: '《活着》', question: '' });
  const decide = (agreeFlag: boolean) =>
    backEnd.as(SU, 'agreeFriendShipApply', { isB: true, userId: XIN, communityId, agreeFlag, content: '' });
  await apply();
  await backEnd.signIn(page, XIN);
  await page.getByLabel('搜索').click();
  await search(page, '读书会');
  await page.getByRole('link', { name: '周末读书会' }).filter({ visible: true }).first().click();
  await expect(page.getByRole('button', { name: '申请中' })).toBeVisible();
  await decide(false);
  await expect(page.getByRole('button', { name: '关注', exact: true })).toBeVisible();
  await apply();
  await decide(true);
  await expect(page.getByRole('button', { name: '聊天' })).toBeVisible();
  const ban = { userId: XIN, communityId, blackAuth: 2, blackInfinityTime: true, blackDayNum: 1 };
  await backEnd.as(SU, 'addBlacklistMember', ban);
  await expect(page.getByText('您已被该圈子设置了访问权限')).toBeVisible();
  await expect(page.getByPlaceholder('搜索关键字')).toBeVisible();
  await expect(page.getByRole('link', { name: '周末读书会' })).toHaveCount(0);
});

test('whoever becomes a fan finds at once what is for fans alone, counted and listed', async ({
  page,
  backEnd,
}) => {
  const communityId = Club.HIKE;
  const { data: held } = await backEnd.as(ZHOU, 'getActivityList', { communityId, tabCode: 1, size: 50 });
  const groupId = held.find(({ activityName }) => activityName === '圈内老友聚会')?.groupId ?? 0;
  await backEnd.as(ZHOU, 'toppingActivity', { communityId, groupId, topFlag: true });
  const { data: known } = await backEnd.as(ZHOU, 'getCommunityDetailB', { communityId });
  const review = { communityApprovalTypeId: PermissionType.AUDIT, communityApprovalQuestion: '走过哪里？' };
  await backEnd.as(ZHOU, 'updateCommunity', { ...known, ...review });
  await backEnd.as(XIN, 'followingCommunity', { communityId, follow: true, answer: '梧桐山' });

  await backEnd.signIn(page, XIN);
  await page.getByLabel('搜索').click();
  await search(page, '山野徒步社');
  await page.getByRole('link', { name: '山野徒步社' }).filter({ visible: true }).first().click();
  const tab = page.getByRole('tab', { name: '活动' });
  const count = async () => Number((await tab.innerText()).replace(/\D/g, ''));
  const forFans = page.getByText('圈内老友聚会');
  await expect(page.getByText('莲花山定向寻宝')).toBeVisible();
  const before = await count();
  await expect(forFans).toBeHidden();

  // Everybody may follow now.
  await backEnd.as(ZHOU, 'updateCommunity', known);
  await expect(forFans).toBeVisible();
  await expect.poll(count).toBe(before + 1);

  await page.getByRole('button', { name: '已关注' }).click();
  await expect(forFans).toBeHidden();
  await expect.poll(count).toBe(before);
  await page.getByRole('button', { name: '关注', exact: true }).click();
  await expect(forFans).toBeVisible();
  await expect.poll(count).toBe(before + 1);
});
