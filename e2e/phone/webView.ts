import type { Page } from '@playwright/test';

/** Opens a page as it stands inside the app on Android, where it may hand over one text at a time and nothing else. */
export async function openInWebView(page: Page, address: string, hear: (text: string) => unknown) {
  await page.exposeFunction('hear', hear);
  await page.addInitScript(() => {
    const postMessage = (...data: unknown[]) => {
      if (data.length !== 1) throw new Error(`ReactNativeWebView.postMessage got ${data.length} arguments`);
      (window as unknown as { hear(text: string): void }).hear(String(data[0]));
    };
    Object.assign(window, { ReactNativeWebView: { postMessage } });
  });
  page.on('pageerror', (error) => {
    throw error;
  });
  await page.goto(address);
}
