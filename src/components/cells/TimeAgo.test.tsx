/*
 * Checks that TimeAgo reads the clock again while it stays mounted.
 */
import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { render } from '@/testing/render';
import { TimeAgo } from './TimeAgo';

it('goes on counting while its list stays open', async () => {
  vi.useFakeTimers();
  const page = await render(<TimeAgo time={Date.now()} />);
  expect(page.host.textContent).toBe('刚刚');
  // The fake timers move Date.now() along with the interval, which ticks three times here.
  await act(() => vi.advanceTimersByTimeAsync(3 * 60_000));
  expect(page.host.textContent).toBe('3分钟前');
  await page.unmount();
  vi.useRealTimers();
});
