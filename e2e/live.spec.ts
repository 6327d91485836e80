import type { Page } from '@playwright/test';
import { Club, Who } from '../server/seed/names';
import { expect, storedText, test } from './fixtures';
import { look } from './screen';

// Without it the home page asks for it first.
test.use({ permissions: ['notifications'] });

const { ZHOU: OWNER, LIN: MEMBER } = Who;
const COMMUNITY = Club.HIKE;

test('signing in on another phone ends the sign-in here, and says why', async ({ page, backEnd }) => {
  const phone = '13900000001';
  await backEnd.signIn(page, MEMBER);
  await expect(page.getByText('我的', { exact: true })).toBeVisible();
  const call = (path: string) => fetch(`${backEnd.url}${path}`, { method: 'POST' });
  await call(`/auth/sendPhoneSmsCode?phoneNumber=${phone}`);
  await call(`/auth/loginV2?phone=${phone}&smsCode=${await backEnd.smsCode(phone)}&clientType=APP`);

  await page.reload();
  await expect(page.getByText('您的账户已在另一台设备上登录')).toBeVisible();
  await expect(page.getByText('发送验证码')).toBeVisible();
});

/** The browser's notifications, with the latest one to be tapped. */
async function tapNotification(page: Page) {
  await page.waitForFunction(() => 'shown' in window);
  await page.evaluate(() => (window as unknown as { shown: { onclick(): void } }).shown.onclick());
}

test('a notification leads its reader to the chats, and one for a community to the chats of that side', async ({
  page,
  backEnd,
}) => {
  await page.clock.install();
  await page.addInitScript(() => {
    class Shown {
      static readonly permission = 'granted';
      constructor() {
        Object.assign(window, { shown: this });
      }
      close() {}
    }
    Object.assign(window, { Notification: Shown });
  });
  await backEnd.signIn(page, OWNER);
  await expect(page.getByText('我的', { exact: true })).toBeVisible();
  // The push service hears of the user a while after its code has come.
  await page.waitForLoadState('networkidle');
  await page.clock.runFor(21_000);
  const openNotification = async (room: string, text: string) => {
    await page.evaluate(() => Reflect.deleteProperty(window, 'shown'));
    await Promise.all([page.waitForResponse(/_dev\/outbox/), look(page, 'hidden')]);
    await backEnd.sendMessage(MEMBER, room, text);
    await page.clock.runFor(5000);
    await tapNotification(page);
    await look(page, 'visible');
    await page.clock.runFor(1000);
  };

  await openNotification(`room_0_0_${OWNER}_C`, '下次去哪座山');
  await expect(page.getByText('下次去哪座山')).toBeVisible();
  await openNotification(`room_0_${COMMUNITY}_${MEMBER}_B`, '周六还有名额吗');
  await page.getByText('确定', { exact: true }).click();

  const chats = () => storedText(page, `${OWNER}_ChatLists_${COMMUNITY}_B`);
  await expect.poll(chats).toContain('周六还有名额吗');
});
