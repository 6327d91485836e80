import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { chooseFile } from './screen';
import { bindPhone, enterCode, openAndAgree, phoneField, sendCode, solveCaptcha, tick } from './signInSteps';

const FREE = '13800998877';
const TAKEN = '13900000001';

const another = (code: string) => (code === '1234' ? '4321' : '1234');
const isSignedIn = (page: Page) => expect(page.getByText('我的', { exact: true })).toBeVisible();

/** The names of the calls that the app makes before anybody is signed in. */
function signInCalls(page: Page) {
  const calls: string[] = [];
  page.on('request', (request) => {
    const { pathname } = new URL(request.url());
    if (pathname.startsWith('/auth/')) calls.push(pathname.slice('/auth/'.length));
  });
  return calls;
}

/** Registers, and tells what the back end knows of the new member. */
async function register(page: Page) {
  const [reply] = await Promise.all([
    page.waitForResponse(/getUserMineVO/),
    page.getByText('开启你的旅程吧').click(),
  ]);
  await isSignedIn(page);
  return (await reply.json()).data;
}

test('a new number becomes a member after consent, captcha, code and profile', async ({ page, backEnd }) => {
  const calls = signInCalls(page);
  await page.goto('/');
  await page.getByRole('dialog').getByText('《隐私协议》').click();
  await page.getByRole('button', { name: '返回' }).click();
  await page.getByText('同意', { exact: true }).click();

  await phoneField(page).fill(FREE);
  await page.getByRole('button', { name: '发送验证码' }).click();
  await expect(page.getByText('请先阅读并同意协议')).toBeVisible();
  expect(calls).toEqual([]);
  await tick(page);
  // The button takes a second press only after a pause.
  await expect(page.getByText('请先阅读并同意协议')).toBeHidden();
  await sendCode(page, FREE);
  const code = await backEnd.smsCode(FREE);
  await enterCode(page, another(code));
  await expect(page.getByText('验证码错误')).toBeVisible();
  await enterCode(page, code);

  const nickname = page.getByRole('textbox', { name: '昵称' });
  await page.getByText('老用户').click();
  await expect(nickname).toHaveValue('微信用户一');
  await page.goBack();
  await page.getByText('新用户').click();
  await expect(nickname).toHaveValue('');
  await page.getByRole('button', { name: '选择头像' }).click();
  await page.getByText('从相册选取').click();
  await chooseFile(page);
  await page.getByText('确认', { exact: true }).click();
  await nickname.fill('一二三四五六七八九十一二三四五六');
  await page.getByRole('button', { name: '下一步' }).click();

  await page.getByText('女生').click();
  await page.getByText('1994', { exact: true }).click();
  await expect(page.getByText('金牛座的女孩子')).toBeVisible();
  const profile = await register(page);
  expect(profile).toMatchObject({ userNick: '一二三四五六七八九十一二三四五', userSex: 'F' });
  expect(profile.userAvatarUrl).toContain('/bucket/');
});

test('WeChat brings its profile along, needs a free number once, and signs in by itself from then on', async ({
  page,
  backEnd,
}) => {
  await openAndAgree(page);
  await bindPhone(page, '微信登录');
  await phoneField(page).fill(TAKEN);
  await page.getByRole('button', { name: '发送验证码' }).click();
  await expect(page.getByText('该手机号已被绑定')).toBeVisible();
  await expect(page.getByText('该手机号已被绑定')).toBeHidden();
  await sendCode(page, FREE);
  await enterCode(page, await backEnd.smsCode(FREE));
  await page.getByRole('button', { name: '下一步' }).click();
  await page.getByText('男生').click();
  expect(await register(page)).toMatchObject({ userNick: '微信用户一', userSex: 'M' });

  await page.evaluate(() => localStorage.clear());
  await openAndAgree(page);
  await page.getByRole('button', { name: '微信登录' }).click();
  await isSignedIn(page);
});

test('Apple proves who somebody is, and WeChat can be added on the way', async ({ page, backEnd }) => {
  await openAndAgree(page);
  await bindPhone(page, '通过 Apple 登录');
  await sendCode(page, FREE);
  await enterCode(page, await backEnd.smsCode(FREE));
  await page.getByText('老用户').click();
  await page.getByRole('button', { name: '下一步' }).click();
  await page.getByText('女生').click();
  expect(await register(page)).toMatchObject({ userNick: '微信用户一', userSex: 'F' });

  await page.evaluate(() => localStorage.clear());
  await openAndAgree(page);
  await page.getByRole('button', { name: '通过 Apple 登录' }).click();
  await isSignedIn(page);
});

test('lost replies, double taps and an expired code lose nothing and send nothing twice', async ({
  page,
  backEnd,
}) => {
  const calls = signInCalls(page);
  await page.clock.install();
  await openAndAgree(page);
  await backEnd.control('fault', { function: 'verifyPictureAndSendSms', drop: true, times: 1 });
  await phoneField(page).fill(TAKEN);
  await page.getByRole('button', { name: '发送验证码' }).dblclick();
  await Promise.all([page.waitForResponse(/verifyPictureAndSendSms/), solveCaptcha(page)]);
  await expect(page.getByText('网络异常，请稍后重试')).toBeVisible();
  await page.reload();
  await expect(phoneField(page)).toHaveValue(TAKEN);
  await tick(page);
  await sendCode(page, TAKEN);

  await backEnd.control('age', { minutes: 31 });
  await enterCode(page, await backEnd.smsCode(TAKEN));
  await expect(page.getByText('验证码已失效，请重新获取')).toBeVisible();
  await page.clock.runFor(60_000);
  await page.getByRole('button', { name: '重新发送' }).dblclick();
  await expect(page.getByText('发送成功')).toBeVisible();
  await enterCode(page, await backEnd.smsCode(TAKEN));
  await isSignedIn(page);
  const sending = ['verifyPictureAndSendSms', 'verifyPictureAndSendSms'];
  expect(calls).toEqual([...sending, 'loginV2', 'sendPhoneSmsCode', 'loginV2']);
});

test('a captcha that did not load, a code that ran out and a lost answer keep nobody from becoming a member', async ({
  page,
  backEnd,
}) => {
  let isCaptchaDown = true;
  await page.route(/vaptcha\.html/, (route) => (isCaptchaDown ? route.abort() : route.continue()));
  await openAndAgree(page);
  await bindPhone(page, '微信登录');
  // As it stands in somebody's address book.
  await phoneField(page).fill('138 0099 8877');
  await page.getByRole('button', { name: '发送验证码' }).click();
  const again = page.getByRole('button', { name: '点击重试' });
  await expect(again).toBeVisible();
  isCaptchaDown = false;
  await again.click();
  await solveCaptcha(page);
  await expect(page.getByText('请输入验证码')).toBeVisible();
  await enterCode(page, await backEnd.smsCode(FREE));

  await page.getByRole('button', { name: '下一步' }).click();
  await page.getByText('男生').click();
  await backEnd.control('age', { minutes: 31 });
  await page.getByText('开启你的旅程吧').click();
  await expect(page.getByText('验证码已失效，请重新获取')).toBeVisible();
  // Back on the first page, whose buttons take a second press only after a pause.
  await expect(page.getByText('验证码已失效，请重新获取')).toBeHidden();

  await bindPhone(page, '微信登录');
  await sendCode(page, FREE);
  await enterCode(page, await backEnd.smsCode(FREE));
  await page.getByRole('button', { name: '下一步' }).click();
  await page.getByText('男生').click();
  await backEnd.control('fault', { function: 'userRegister', drop: true, times: 1 });
  await page.getByText('开启你的旅程吧').click();
  await expect(page.getByText('网络异常，请稍后重试')).toBeVisible();
  await expect(page.getByText('网络异常，请稍后重试')).toBeHidden();
  expect(await register(page)).toMatchObject({ userNick: '微信用户一' });
});
