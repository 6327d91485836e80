import type { FrameLocator, Page } from '@playwright/test';
import { expect } from './fixtures';

/** Opens the app for the first time on a phone, and agrees to everything. */
export async function openAndAgree(page: Page) {
  await page.goto('/');
  await page.getByText('同意', { exact: true }).click();
  await tick(page);
}

export const tick = (page: Page) => page.getByRole('checkbox', { name: /我已阅读并同意/ }).click();

const captchaIn = (page: Page) => page.getByRole('dialog', { name: '安全验证' }).frameLocator('iframe');

/** Drags the piece into its place, as a person would. */
export async function solveCaptcha(page: Page, frame: Page | FrameLocator = captchaIn(page)) {
  const knob = frame.getByRole('button');
  await knob.click({ trial: true });
  const box = await knob.boundingBox();
  if (!box) throw new Error('the captcha is not shown');
  const distance = Number(await frame.locator('[data-target]').getAttribute('data-target'));
  const [x, y] = [box.x + box.width / 2, box.y + box.height / 2];
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.mouse.move(x + distance, y);
  await page.mouse.up();
}

export const phoneField = (page: Page) => page.getByRole('textbox', { name: '手机号' });

/** Goes on with WeChat or Apple to the page that asks for a number. */
export async function bindPhone(page: Page, way: '微信登录' | '通过 Apple 登录') {
  await page.getByRole('button', { name: way }).click();
  await expect(page.getByText('绑定手机号', { exact: true })).toBeVisible();
}

/** Has a code sent to a number, up to the page that takes it. */
export async function sendCode(page: Page, phone: string) {
  await phoneField(page).fill(phone);
  await page.getByRole('button', { name: '发送验证码' }).click();
  await solveCaptcha(page);
  await expect(page.getByText('请输入验证码')).toBeVisible();
}

export async function enterCode(page: Page, code: string) {
  const field = page.getByRole('textbox', { name: '验证码' });
  // A second code takes a person more than a second; anything faster counts as a double tap.
  const delay = (await field.inputValue()) === '' ? 0 : 350;
  await field.fill('');
  await field.pressSequentially(code, { delay });
}
