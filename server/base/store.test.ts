import { expect, it, onTestFinished, vi } from 'vitest';
import { paged } from './store';

it('gives no number again after a restart: phones keep what belonged to its former owner', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const idAfterStart = async () => {
    vi.resetModules();
    return (await import('./store')).newId();
  };
  const former = await idAfterStart();
  vi.advanceTimersByTime(2000);
  expect(await idAfterStart()).toBeGreaterThan(former);
});

it('gives no more than a thousand rows at once, however many a call asks for', () => {
  const rows = Array.from({ length: 2500 }, (_, i) => i);
  const pages = [1, 2, 3].map((page) => paged(rows, { page, size: 1e9 }));
  expect(pages.map(({ length }) => length)).toEqual([1000, 1000, 500]);
});
