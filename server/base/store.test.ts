import { expect, it, onTestFinished, vi } from 'vitest';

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
