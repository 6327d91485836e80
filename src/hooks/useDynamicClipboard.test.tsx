import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { mount } from '@/testing/render';
import { useDynamicClipboard } from './useDynamicClipboard';

const phone = vi.hoisted(() => ({ copied: '', showKeyboard: (_isOpen: boolean) => {} }));
vi.mock('@/platform/clipboard', () => ({
  clipboard: {
    read: async () => phone.copied,
    write: async (text: string) => {
      phone.copied = text;
    },
  },
}));
vi.mock('@/platform/keyboard', () => ({
  keyboard: {
    watch: (listener: (state: { isOpen: boolean }) => void) => {
      phone.showKeyboard = (isOpen) => listener({ isOpen });
      return () => {};
    },
  },
}));

const twelve = '一二三四五六七八九十百千';

it.each([
  ['cuts a text that is too long, and gives it back', twelve, undefined, twelve.slice(0, 10), twelve],
  ['leaves a text that fits', '你好', undefined, '你好', '你好'],
  ['keeps what was copied while typing', twelve, '新的', twelve.slice(0, 10), '新的'],
])('%s', async (_name, copied, copiedMeanwhile, whileTyping, afterwards) => {
  vi.useFakeTimers();
  phone.copied = copied;
  const page = await mount(() => useDynamicClipboard({ maxLength: 30 }));
  const keyboard = (isOpen: boolean) =>
    act(async () => {
      phone.showKeyboard(isOpen);
      await vi.advanceTimersByTimeAsync(499);
    });
  await keyboard(true);
  expect(phone.copied).toBe(copied);
  await act(async () => vi.advanceTimersByTimeAsync(1));
  expect([phone.copied, page.current.clipboardString]).toEqual([whileTyping, whileTyping]);
  if (copiedMeanwhile) phone.copied = copiedMeanwhile;
  await keyboard(false);
  expect(phone.copied).toBe(afterwards);
  await page.unmount();
  vi.useRealTimers();
});
