import { afterEach, expect, it, vi } from 'vitest';
import { storeFrame } from './storeFrame';

vi.mock('@/platform/videoCover', () => ({ videoCover: () => new Promise(() => {}) }));
afterEach(() => vi.useRealTimers());

it('gives up a video that never comes, so that no page waits for it behind its overlay', async () => {
  vi.useFakeTimers();
  const frame = storeFrame('http://localhost/sunrise.mp4');
  await vi.runAllTimersAsync();
  expect(await frame).toBeUndefined();
});
