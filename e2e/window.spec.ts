import type { Locator } from '@playwright/test';
import { expect, test } from './fixtures';

const USER = 1;

test.use({ viewport: { width: 1280, height: 900 }, isMobile: false, hasTouch: false });

async function centreOf(element: Locator) {
  const { x, y, width, height } = (await element.boundingBox())!;
  return { x: x + width / 2, y: y + height / 2, width };
}

test('in a wide window the app stands in the middle, as wide as a phone, and follows each change', async ({
  page,
  backEnd,
}) => {
  await backEnd.signIn(page, USER);
  await page.getByRole('tab', { name: '我的' }).click();
  await page.getByRole('button', { name: '菜单' }).click();
  await page.getByRole('button', { name: '退出账号' }).click();
  const dialog = page.getByRole('dialog', { name: '是否确认退出账号？' });
  const tabs = page.getByRole('tablist').last();

  for (const [width, height] of [
    [1280, 900],
    [700, 600],
    [375, 667],
  ] as const) {
    await page.setViewportSize({ width, height });
    const bar = await centreOf(tabs);
    expect(bar.x).toBeCloseTo(width / 2, 0);
    expect(bar.width).toBeLessThan(375);
    expect(height - bar.y).toBeLessThan(60);
    const box = await centreOf(dialog);
    expect([box.x, box.y].map(Math.round)).toEqual([width / 2, height / 2].map(Math.round));
  }
});
