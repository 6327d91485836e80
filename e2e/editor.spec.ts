import type { Page } from '@playwright/test';
import { Club, Who } from '../server/seed/names';
import { expect, test } from './fixtures';
import { chooseFile, press, seen } from './screen';

type Sent = { event: string; data: string };
declare global {
  interface Window {
    sent: Sent[];
  }
}

/** Opens the page that edits introductions as its own host: what it reports is kept in `sent`. */
async function openEditor(page: Page) {
  await page.addInitScript(() => {
    window.sent = [];
    addEventListener('message', ({ data }) => {
      const message = JSON.parse(data);
      if (message.event) window.sent.push(message);
    });
  });
  await page.goto('/fleditor/');
  const post = (type: string, value: unknown, data?: unknown) =>
    page.evaluate(
      (text) => void dispatchEvent(new MessageEvent('message', { data: text })),
      JSON.stringify({ type, value, data }),
    );
  const content = async () => {
    const told = await page.evaluate(() => window.sent.length);
    await post('dispatchAction', 'getContent');
    await page.waitForFunction(
      (from) => window.sent.slice(from).some(({ event }) => event === 'onGetContent'),
      told,
    );
    return page.evaluate(() => window.sent.findLast(({ event }) => event === 'onGetContent')?.data);
  };
  return { post, content, text: page.locator('.ProseMirror') };
}

const written =
  '<h3>行程</h3><ul><li>04:30 集合</li><li>看日出</li></ul><p style="color: #ff8d1a">带走垃圾&nbsp;</p><p><img src="/picture/sunrise/a.png" width="75" height="50"></p>';

for (const [what, given, expected] of [
  ['a text as it came', written, written],
  ['no picture that runs something', '<p>你好<img src="x" onerror="alert(1)"></p>', '<p>你好</p>'],
  ['no script', '<p>你好</p><script>alert(1)</script>', '<p>你好</p>'],
] as const)
  test(`the text editor hands back ${what}`, async ({ page }) => {
    const { post, content } = await openEditor(page);
    await post('InsertHtml', given);
    expect(await content()).toBe(expected);
  });

test('a text that was changed and changed back counts as untouched', async ({ page }) => {
  const { post, content, text } = await openEditor(page);
  await post('InsertHtml', written);
  await text.click();
  await page.keyboard.type('更多😀');
  expect(await content()).toContain('更多😀');
  await page.keyboard.press('Control+z');
  await expect(text).not.toContainText('更多');
  expect(await content()).toBe(written);
});

test('bold goes on in the next line, and a line moves to the middle', async ({ page }) => {
  const { post, content, text } = await openEditor(page);
  await text.click();
  await post('ToggleBlock', 'bold');
  await page.keyboard.type('第一行');
  await page.keyboard.press('Enter');
  await page.keyboard.type('第二行');
  await post('ToggleStyle', { format: 'justify', toValue: 'center' });
  expect(await content()).toBe(
    '<p><strong>第一行</strong></p><p style="text-align: center"><strong>第二行</strong></p>',
  );
});

for (const [what, type, pasted, expected] of [
  [
    'list keeps all of its points',
    'text/html',
    '<ul><li>水<ul><li>热水</li></ul></li><li>头灯</li></ul>',
    '<p>带上：</p><ul><li>水</li><li>热水</li><li>头灯</li></ul>',
  ],
  [
    'table keeps its rows, and their cells apart',
    'text/html',
    '<table><tr><td><p>09:00</p></td><td>集合</td></tr><tr><td>10:00</td><td>出发</td></tr></table>',
    '<p>带上：09:00 集合</p><p>10:00 出发</p>',
  ],
  [
    'plain text keeps its blank lines',
    'text/plain',
    '水\n\n头灯\r\n雨衣',
    '<p>带上：水</p><p><br></p><p>头灯</p><p>雨衣</p>',
  ],
] as const)
  test(`a pasted ${what}`, async ({ page }) => {
    const { content, text } = await openEditor(page);
    await text.click();
    await page.keyboard.type('带上：');
    await page.evaluate((item) => navigator.clipboard.write([new ClipboardItem(item)]), { [type]: pasted });
    await page.keyboard.press('Control+v');
    await expect(text).toContainText(/头灯|出发/);
    expect(await content()).toBe(expected);
  });

/** Keeps the answers of an address back until the returned function is called. */
async function holdBack(page: Page, url: RegExp) {
  let letGo = () => {};
  const held = new Promise<void>((resolve) => {
    letGo = resolve;
  });
  await page.route(url, (route) => held.then(() => route.continue()));
  return letGo;
}

test('an introduction gets a picture, and says what takes so long on a slow network', async ({
  page,
  backEnd,
}) => {
  const letEditorCome = await holdBack(page, /\/fleditor\//);
  const letPictureGo = await holdBack(page, /\/bucket\/https\/picture\/$/);
  await backEnd.signIn(page, Who.ZHOU, Club.HIKE);
  await press(page, '发布活动');
  await press(page, '免费活动');
  await press(page, '活动介绍');
  await expect(seen(page, '正在加载...')).toBeVisible();
  letEditorCome();
  await press(page, '插入图片');
  await expect(page.getByText('正在加载...')).toHaveCount(0);
  await chooseFile(page);
  await press(page, '确定(1)');
  await expect(seen(page, '正在上传')).toBeVisible();
  letPictureGo();
  await expect(page.frameLocator('iframe').locator('img[src*=bucket]')).toBeVisible();
  await expect(page.getByText('正在上传')).toHaveCount(0);
});
