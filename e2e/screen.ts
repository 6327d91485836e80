import type { Page } from '@playwright/test';

// Things as a person finds them: pages that lie below the open one are out of sight. Of several alike the last one is
// meant, which lies on top.

type Name = string | RegExp;

export const seen = (page: Page, text: Name) => page.getByText(text).filter({ visible: true }).last();
export const tab = (page: Page, name: Name) => page.getByRole('tab', { name }).filter({ visible: true });
export const field = (page: Page, name: string) =>
  page.getByRole('textbox', { name, exact: true }).filter({ visible: true });

/** All buttons of a name, in their order. */
export const buttons = (page: Page, name: Name) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true });
export const button = (page: Page, name: Name) => buttons(page, name).last();
export const press = (page: Page, name: Name) => button(page, name).click();

/** The user turns to another window or app, or comes back. */
export const look = (page: Page, visibilityState: 'hidden' | 'visible') =>
  page.evaluate((state) => {
    Object.defineProperty(document, 'hidden', { value: state === 'hidden', configurable: true });
    Object.defineProperty(document, 'visibilityState', { value: state, configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
  }, visibilityState);

/** Looks for something on the home page, up to its results. */
export async function search(page: Page, word: string) {
  await page.getByLabel('搜索').click();
  await page.getByPlaceholder('搜索关键字').fill(word);
  await page.getByPlaceholder('搜索关键字').press('Enter');
}

/** Hands over a picture where the album's place is taken by the browser's files. */
export async function chooseFile(page: Page) {
  const [files] = await Promise.all([page.waitForEvent('filechooser'), press(page, '选择文件')]);
  await files.setFiles('assets/fenlo-logo.png');
}

export const confirmWheels = (page: Page, text = '确定') =>
  page.getByRole('dialog').getByRole('button', { name: text }).click();

/** Turns each wheel to its number, as with the arrow keys, and closes them. */
export async function turnWheels(page: Page, wanted: Record<string, number>) {
  for (const [name, value] of Object.entries(wanted)) {
    const wheel = page.getByRole('spinbutton', { name, exact: true });
    const shown = async () => Number.parseInt((await wheel.getAttribute('aria-valuetext')) ?? '', 10);
    while ((await shown()) !== value) await wheel.press((await shown()) < value ? 'ArrowDown' : 'ArrowUp');
  }
  await confirmWheels(page);
}

/** Resolves once the answer to a call that is still to be sent has come and its page was drawn since. */
export async function answered(page: Page, path: string, text = '') {
  const isMeant = (url: string) => url.includes(path) && decodeURIComponent(url).includes(text);
  const reply = await page.waitForResponse((response) => isMeant(response.url()));
  await reply.finished();
  await page.evaluate(() => new Promise((drawn) => requestAnimationFrame(() => setTimeout(drawn))));
}
