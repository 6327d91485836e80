import { readFileSync } from 'node:fs';
import { Who } from '../server/seed/names';
import { codeIn } from './codes';
import { expect, test } from './fixtures';
import { button, press, seen } from './screen';

const { LIN, CHEN } = Who;
const PICTURE = 'assets/fenlo-logo.png';

test('a post survives a lost network: its pictures, mentions and new topic arrive once, and others can answer', async ({
  page,
  backEnd,
}) => {
  await backEnd.signIn(page, LIN);
  await page.getByRole('tab', { name: '发现' }).click();
  await page.getByRole('button', { name: '发布动态' }).click();
  const text = page.getByPlaceholder(/输入文字内容/);
  await text.fill('今晚和');
  await page.getByRole('button', { name: '提到好友' }).click();
  await page.getByRole('checkbox', { name: '小明', exact: true }).click();
  await page.getByRole('checkbox', { name: '小明明', exact: true }).click();
  await page.getByRole('button', { name: '完成(2/5)' }).click();
  await page.getByRole('button', { name: '添加话题' }).click();
  await page.getByLabel('话题', { exact: true }).fill('夜爬新路线');
  await page.getByText('添加新话题').click();
  await expect(text).toBeFocused();
  await page.keyboard.type('，出发');
  await expect(text).toHaveValue('今晚和@小明@小明明#夜爬新路线，出发');

  const uploads = /\/bucket\/https\/picture\/$/;
  await page.route(uploads, (route) => route.abort());
  await page.getByRole('button', { name: '添加', exact: true }).click();
  const [files] = await Promise.all([
    page.waitForEvent('filechooser'),
    page.getByRole('button', { name: '选择文件' }).click(),
  ]);
  await files.setFiles([PICTURE, 'assets/app-icon.png']);
  await page.getByRole('button', { name: '确定(2)' }).click();
  await expect(page.getByText('正在上传').first()).toBeVisible();
  await page.unroute(uploads);
  const publish = page.getByRole('button', { name: '发布', exact: true });
  await backEnd.control('fault', { function: 'publishPost', drop: true });
  // Until the pictures have been stored, the button only tries that again.
  await expect(async () => {
    await publish.click();
    await expect(page.getByText('网络异常，请稍后重试')).toBeVisible({ timeout: 1000 });
  }).toPass();
  await backEnd.control('fault', { function: 'publishPost', times: 0 });
  await publish.click();
  await expect(page.getByText('正在发布...')).toBeVisible();
  await expect(page.getByText('动态发布成功')).toBeVisible();

  const { data } = await backEnd.as(CHEN, 'findInFollowedAndRecommend', {
    page: 1,
    size: 50,
    isFriend: false,
  });
  const own = data.filter(({ topics }) => topics.some(({ topic }) => topic === '夜爬新路线'));
  expect(own).toHaveLength(1);
  expect(own[0]).toMatchObject({ postMention: [{ userNick: '小明' }, { userNick: '小明明' }] });
  expect(own[0]?.postFiles.map(({ fileWidth }) => fileWidth)).toEqual([234, 1024]);
  const [red = 0] = await page.evaluate(async (url = '') => {
    const picture = await createImageBitmap(await (await fetch(url)).blob());
    const canvas = new OffscreenCanvas(1, 1).getContext('2d');
    canvas?.drawImage(picture, 0, 0);
    return [...(canvas?.getImageData(0, 0, 1, 1).data ?? [])];
  }, own[0]?.postFiles[0]?.fileUrl);
  expect(red, 'the transparent corner of a picture').toBeGreaterThan(250);
});

test('a comment, an answer and a like show the same numbers on the page and in every list', async ({
  page,
  backEnd,
}) => {
  await backEnd.signIn(page, LIN);
  await page.getByRole('tab', { name: '发现' }).click();
  const tab = (name: string) => page.getByRole('tab', { name }).filter({ visible: true }).last();
  const posts = page.getByText('雨停了，出门走走。');
  await tab('关注').click();
  await expect(posts).toHaveCount(2);
  await posts.first().click();
  const bar = page.getByPlaceholder('爱评论的人儿最可爱~');
  await bar.click();
  await page.getByPlaceholder('爱评论的人儿最可爱~').fill('等我一起');
  await page.getByRole('button', { name: '发送' }).click();
  await expect(page.getByText('共4条评论')).toBeVisible();
  await page.getByText('等我一起').click();
  await page.getByPlaceholder('回复@林小满：').fill('楼下见');
  await page.getByRole('button', { name: '发送' }).click();
  await expect(page.getByText('共5条评论')).toBeVisible();
  await expect(page.getByText('楼下见')).toBeVisible();
  await page.getByRole('button', { name: '返回' }).click();
  for (const [list, name] of ['关注', '推荐'].entries()) {
    await tab(name).click();
    const card = posts.nth(list).locator('xpath=ancestor::*[contains(., "分享")][1]');
    await expect(card.getByText('5', { exact: true })).toBeInViewport();
  }
});

test('a half-written answer waits for its writer, while others comment and nothing moves that is being read', async ({
  page,
  backEnd,
}) => {
  await page.setViewportSize({ width: 375, height: 667 });
  await backEnd.signIn(page, LIN);
  await page.getByRole('tab', { name: '发现' }).click();
  const bar = page.getByRole('textbox').filter({ visible: true }).last();
  await seen(page, /脚酸，但是值得/).click();
  await seen(page, '全程大概多久？想带爸妈一起去').click();
  await bar.fill('上次');
  await page.goBack();
  await expect(button(page, '发布动态')).toBeVisible();
  await page.reload();
  await page.getByRole('tab', { name: '发现' }).click();
  await seen(page, /脚酸，但是值得/).click();
  // The same post once more, above.
  await seen(page, '#徒步日记').click();
  await page.getByRole('link', { name: /塘朗山，脚酸/ }).click();
  await expect(bar).toHaveValue('上次');
  await bar.press('End');
  await bar.pressSequentially('四个半小时');
  await press(page, '发送');
  await expect(seen(page, '发布成功')).toBeVisible();
  await press(page, '返回');
  await press(page, '返回');
  await expect(bar).toHaveValue('');

  await seen(page, '展开更多评论').click();
  const answer = seen(page, '上次四个半小时');
  await answer.scrollIntoViewIfNeeded();
  const place = await answer.boundingBox();
  const { data } = await backEnd.as(CHEN, 'findInFollowedAndRecommend', {
    page: 1,
    size: 50,
    isFriend: false,
  });
  await backEnd.as(CHEN, 'addPostComment', {
    postId: data.find(({ postContent }) => postContent.includes('脚酸，但是值得'))?.postId ?? 0,
    commentContent: '下周我也去',
    atUserList: [],
    commentParentId: null,
    commentTopParentId: null,
    repliedUserId: null,
  });
  await expect(seen(page, '下周我也去')).toBeAttached();
  expect(await answer.boundingBox()).toEqual(place);
  await expect(seen(page, '共42条评论')).toBeAttached();
});

test('a like stays what it is on every way back to the post, beside the likes of others', async ({
  page,
  backEnd,
}) => {
  await backEnd.signIn(page, LIN);
  const visible = { visible: true };
  const likes = (name: string) => page.getByRole('button', { name, exact: true }).filter(visible).last();
  const back = () => page.getByRole('button', { name: '返回' }).filter(visible).last().click();
  await page.getByRole('tab', { name: '首页' }).click();
  await page.getByRole('button', { name: '搜索' }).click();
  await page.getByRole('textbox').filter(visible).fill('塘朗山，脚酸');
  await page.keyboard.press('Enter');
  const found = page.getByText('一起走完了').filter(visible).last();
  await expect(found).toBeVisible();
  const { data } = await backEnd.as(CHEN, 'findInFollowedAndRecommend', {
    page: 1,
    size: 50,
    isFriend: false,
  });
  const { postId = 0, likedNum = 0 } =
    data.find(({ postContent }) => postContent.includes('塘朗山，脚酸')) ?? {};
  await backEnd.as(CHEN, 'dynamicLike', { postId, likeStatus: true });

  await found.click();
  await expect(likes('点赞')).toHaveText(String(likedNum + 1));
  await page.getByText('#徒步日记').filter(visible).last().click();
  await backEnd.control('fault', { function: 'dynamicLike', delayMs: 1000 });
  await page
    .getByRole('link', { name: /塘朗山，脚酸/ })
    .getByRole('button', { name: '赞' })
    .click();
  await back();
  await expect(likes('取消点赞')).toHaveText(String(likedNum + 2));
  await back();
  await found.click();
  await expect(likes('取消点赞')).toHaveText(String(likedNum + 2));
});

test('an activity goes to WeChat with its picture, and to the album as a poster that a scanner reads', async ({
  page,
  backEnd,
}) => {
  await backEnd.signIn(page, LIN);
  await page
    .getByRole('link', { name: '拉坯入门：做一只自己的碗' })
    .filter({ visible: true })
    .first()
    .click();
  await page.getByRole('button', { name: '分享' }).filter({ visible: true }).last().click();
  await page.getByRole('button', { name: '微信' }).click();
  const sizeOfPicture = async () => {
    const { shares } = await backEnd.control<{ shares: { thumbImageUrl: string }[] }>('outbox');
    return shares[0] && (await (await fetch(shares[0].thumbImageUrl)).arrayBuffer()).byteLength;
  };
  // An empty picture of its size takes less than half of that.
  await expect.poll(sizeOfPicture, { timeout: 15_000 }).toBeGreaterThan(40_000);

  await page.getByRole('button', { name: '生成海报' }).click();
  const save = page.getByRole('button', { name: '存到手机' });
  const saved = page.waitForEvent('download');
  // The poster is shown before it has been stored.
  await expect(async () => {
    await save.click();
    await expect(page.getByText('已保存至相册')).toBeVisible({ timeout: 1000 });
  }).toPass();
  expect(await codeIn(readFileSync(await (await saved).path()))).toMatch(/^fenlo:\/\/activity\/\d+$/);
});

test('topics and short posts that fill no page load on, and the way back closes the search for topics first', async ({
  page,
  backEnd,
}) => {
  const none = { activityId: null, communityId: null, atFriendsIds: [], picOrVideoFile: [], topicIds: [] };
  for (let i = 1; i <= 12; i++)
    await backEnd.as(CHEN, 'publishPost', {
      ...none,
      ...{ postLocation: '', postLatitude: 0, postLongitude: 0 },
      postContent: `第${i}句 #短句`,
      topicName: ['短句', `短句${i}号`],
    });
  await page.setViewportSize({ width: 375, height: 812 });
  await backEnd.signIn(page, LIN);
  await page.getByRole('tab', { name: '发现' }).click();
  await press(page, '发布动态');
  await press(page, '添加话题');
  const search = page.getByLabel('话题', { exact: true });
  await search.fill('短句');
  await seen(page, '# 短句1号').hover();
  await expect(async () => {
    await page.mouse.wheel(0, 300);
    await expect(seen(page, '# 短句12号')).toBeAttached({ timeout: 500 });
  }).toPass();
  await page.goBack();
  await expect(search).toBeHidden();
  await press(page, '关闭');
  await seen(page, '#短句').click();
  await expect(seen(page, '第1句 #短句')).toBeAttached();
});

test('posts that are left while they scroll are there on the way back', async ({ page, backEnd }) => {
  await backEnd.signIn(page, LIN);
  await page.getByRole('tab', { name: '发现' }).click();
  const onScreen = page.getByRole('button', { name: /^分享/ }).filter({ visible: true });
  const write = page.getByRole('button', { name: '发布动态' });
  await expect(onScreen.first()).toBeInViewport();
  const scroller = await onScreen.first().evaluateHandle((element) => {
    let around: Element = element;
    while (!/auto|scroll/.test(getComputedStyle(around).overflowY)) around = around.parentElement!;
    return around;
  });
  for (const distance of [1500, 1500, -2500]) {
    await write.evaluate(
      (button, [list, by]) => {
        (list as Element).scrollTop += by as number;
        (button as HTMLElement).click();
      },
      [scroller, distance],
    );
    await page.getByRole('button', { name: '关闭' }).click();
    await expect(write).toBeVisible();
    await expect
      .poll(() =>
        onScreen.evaluateAll((all) =>
          all.some((one) => {
            const { top } = one.getBoundingClientRect();
            return top > 0 && top < innerHeight;
          }),
        ),
      )
      .toBe(true);
  }
});
