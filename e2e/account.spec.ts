import type { Page } from '@playwright/test';
import { Who } from '../server/seed/names';
import { type BackEnd, expect, test } from './fixtures';
import { enterCode, sendCode, solveCaptcha, tick } from './signInSteps';

const { LIN } = Who;
const PHONE = '13900000001';
const ANOTHERS_PHONE = '13900000002';
const FREE = '13700001111';

async function openAccount(page: Page) {
  await page.getByRole('tab', { name: '我的' }).click();
  await page.getByRole('button', { name: '菜单' }).click();
  await page.getByRole('button', { name: '账号安全' }).click();
  await expect(page.getByText(PHONE)).toBeVisible();
}

const agreeToBindWeChat = async (page: Page) => {
  await page.getByText('微信号绑定').click();
  await page.getByRole('button', { name: '确定' }).click();
};

const isSignedOut = (page: Page) => expect(page.getByText('探索，城市多元新体验')).toBeVisible();

test('a privacy switch goes back when the change is refused, and stays when it is kept', async ({
  page,
  backEnd,
}) => {
  await backEnd.signIn(page, LIN);
  await openAccount(page);
  const collection = page.getByRole('switch', { name: '对外展示我的收藏' });
  await expect(collection).toBeChecked();
  await backEnd.control('fault', { function: 'updateJurisdiction', errorCode: 10001, times: 1 });
  await collection.click();
  await expect(page.getByText('服务繁忙，请稍后再试')).toBeVisible();
  await expect(collection).toBeChecked();
  await Promise.all([page.waitForResponse(/updateJurisdiction/), collection.click()]);

  await page.reload();
  await openAccount(page);
  await expect(collection).not.toBeChecked();
});

test('what this phone has stored, with the sign-in, is deleted only after a question', async ({
  page,
  backEnd,
}) => {
  const askToDelete = async () => {
    await page.getByRole('tab', { name: /^消息/ }).click();
    await page.getByRole('tab', { name: '测试' }).click();
    await page.getByRole('button', { name: '删除缓存' }).click();
  };
  await backEnd.signIn(page, LIN);
  await askToDelete();
  await page.getByRole('button', { name: '取消' }).click();
  await page.reload();
  await askToDelete();
  await page.getByRole('button', { name: '确定' }).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await page.reload();
  await isSignedOut(page);
});

test('the menu makes way for the page that it has opened, also where animations lag behind', async ({
  page,
  backEnd,
}) => {
  await backEnd.signIn(page, LIN);
  const devTools = await page.context().newCDPSession(page);
  await devTools.send('Animation.enable');
  await devTools.send('Animation.setPlaybackRate', { playbackRate: 0.1 });
  await openAccount(page);
  await expect(page.getByRole('dialog', { name: '菜单' })).toHaveCount(0);
});

test('a new number must be free, and signs in from then on', async ({ page, backEnd }) => {
  await backEnd.signIn(page, LIN);
  await openAccount(page);
  await page.getByText('手机号码').click();
  await page.getByRole('button', { name: '更换手机号' }).click();
  await page.getByRole('button', { name: '确定' }).click();
  const number = page.getByPlaceholder('请填写新的手机号');
  const getCode = page.getByRole('button', { name: '获取验证码' });
  await number.fill(PHONE);
  await getCode.click();
  await expect(page.getByText('请输入非当前绑定手机号码')).toBeVisible();

  await number.fill(ANOTHERS_PHONE);
  await getCode.click();
  await solveCaptcha(page);
  await enterCode(page, await codeOf(page, backEnd, ANOTHERS_PHONE));
  await expect(page.getByText('该手机号已被其他账号使用')).toBeVisible();
  await page.getByRole('button', { name: '返回' }).click();

  await number.fill(FREE);
  await getCode.click();
  await solveCaptcha(page);
  await enterCode(page, await codeOf(page, backEnd, FREE));
  await isSignedOut(page);

  await tick(page);
  await sendCode(page, FREE);
  await enterCode(page, await backEnd.smsCode(FREE));
  await expect(page.getByRole('tab', { name: '我的' })).toBeVisible();
});

async function codeOf(page: Page, backEnd: BackEnd, phone: string) {
  await expect(page.getByText(`已发送至+86 ${phone.slice(0, 3)}****${phone.slice(7)}`)).toBeVisible();
  return backEnd.smsCode(phone);
}

/** Binds a WeChat identity that another account uses, and chooses which of the two stays. */
async function merge(page: Page, backEnd: BackEnd, kept: string) {
  await backEnd.control('next', { kind: 'wechat', answer: 'union-w2' });
  await backEnd.signIn(page, LIN);
  await openAccount(page);
  await agreeToBindWeChat(page);
  const confirm = page.getByRole('button', { name: '确认', exact: true });
  await expect(confirm).toBeDisabled();
  for (const point of ['帐户中芬洛钱包费用结清', '帐户中活动收款费用结清', '当前正在进行的活动处理'])
    await page.getByRole('checkbox', { name: point }).click();
  await confirm.click();
  await page.getByRole('radio', { name: kept }).click();
  return confirm;
}

test('a WeChat identity that two accounts use stays with the one that is chosen', async ({
  page,
  backEnd,
}) => {
  const confirm = await merge(page, backEnd, '林小满');
  await confirm.click();
  await expect(page.getByText('已绑定')).toBeVisible();
});

test('who keeps the other account is told so, and signs in to it, even if the answer got lost', async ({
  page,
  backEnd,
}) => {
  const confirm = await merge(page, backEnd, '苏晴');
  await backEnd.control('fault', { function: 'weChatBinding', drop: true, times: 1 });
  await confirm.click();
  await expect(page.getByText('网络异常，请稍后重试')).toBeVisible();
  await confirm.click();
  await expect(page.getByText('已保留苏晴，请重新登录')).toBeVisible();
  await isSignedOut(page);
});

test('deleting the account takes every tick and a code, and frees the number', async ({ page, backEnd }) => {
  await backEnd.signIn(page, LIN);
  await openAccount(page);
  await page.getByText('注销账号').click();
  const confirm = page.getByRole('button', { name: '确认注销' });
  await page.getByRole('checkbox', { name: '帐户中芬洛钱包费用结清' }).click();
  await page.getByRole('checkbox', { name: '帐户中活动收款费用结清' }).click();
  await page.getByRole('link', { name: '芬洛账号注销协议' }).click();
  await page.getByRole('button', { name: '返回' }).click();
  await expect(confirm).toBeDisabled();
  await page.getByRole('checkbox', { name: /芬洛账号注销协议/ }).click({ position: { x: 5, y: 5 } });
  await confirm.click();
  await solveCaptcha(page);
  await enterCode(page, await codeOf(page, backEnd, PHONE));
  await isSignedOut(page);

  const reply = await fetch(`${backEnd.url}/auth/fieldIsRegistered?phoneNumber=${PHONE}`, { method: 'POST' });
  expect(await reply.json()).toMatchObject({ data: false });
});
