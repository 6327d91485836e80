import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { measureText } from '@/platform/textSize';
import { render } from '@/testing/render';
import { Portal } from '../Portal';
import { DURATION, Toast } from './Toast';

vi.mock('@/platform/textSize', () => ({ measureText: vi.fn() }));

const FADED_MS = 400;
const shown = () => [...document.querySelectorAll('[role="alert"]')].map((toast) => toast.textContent);
const wait = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
const show = (content: string, duration?: number) => act(() => Toast.middle({ content, duration }));

let page: Awaited<ReturnType<typeof render>>;
beforeEach(async () => {
  vi.useFakeTimers({
    toFake: ['setTimeout', 'clearTimeout', 'requestAnimationFrame', 'performance', 'Date'],
  });
  vi.mocked(measureText).mockResolvedValue({ height: 20, numberofLine: 1 });
  page = await render(<Portal.Host />);
});
afterEach(async () => {
  await wait(DURATION.LONG);
  await page.unmount();
  vi.useRealTimers();
});

it('goes away by itself after two seconds', async () => {
  await show('已保存');
  await wait(DURATION.DEFAULT - 10);
  expect(shown()).toEqual(['已保存']);
  await wait(FADED_MS);
  expect(shown()).toEqual([]);
});

it('gives a toast that comes during the fade of another its own full time', async () => {
  await show('第一条');
  await wait(DURATION.DEFAULT + 100);
  await show('第二条');
  expect(shown()).toEqual(['第二条']);
  await wait(DURATION.DEFAULT - 10);
  expect(shown()).toEqual(['第二条']);
  await wait(FADED_MS);
  expect(shown()).toEqual([]);
});

it('shows the one whose text is measured last, whatever was asked first', async () => {
  let finishFirst = () => {};
  vi.mocked(measureText).mockReturnValueOnce(
    new Promise((resolve) => {
      finishFirst = () => resolve({ height: 20, numberofLine: 1 });
    }),
  );
  const first = Toast.middle({ content: '先问的' });
  await show('后问的');
  await act(async () => {
    finishFirst();
    await first;
  });
  expect(shown()).toEqual(['先问的']);
});

it('keeps an endless toast until the next one, and the present one when a text cannot be measured', async () => {
  await show('常驻', DURATION.INFINITY);
  await wait(DURATION.LONG * 3);
  vi.mocked(measureText).mockRejectedValueOnce(new Error('no font'));
  await expect(Toast.middle({ content: '量不出' })).rejects.toThrow();
  expect(shown()).toEqual(['常驻']);
  await show('下一条');
  expect(shown()).toEqual(['下一条']);
});
