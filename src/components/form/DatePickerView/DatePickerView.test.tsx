/*
 * Mounts the picker on a day held at 9 March 2026, turns its wheels by key presses and checks the
 * last date and star sign it reported.
 */
import { act } from 'react';
import { afterEach, expect, it, vi } from 'vitest';
import { render } from '@/testing/render';
import { DatePickerView } from '.';

afterEach(() => void vi.useRealTimers());

/** Turns a wheel to an entry, as with the arrow keys. */
async function turn(host: HTMLElement, name: string, wanted: string) {
  // `wanted` must be an entry the wheel can reach, as nothing else ends the loop.
  const wheel = host.querySelector(`[aria-label="${name}"]`);
  const shown = () => wheel?.getAttribute('aria-valuetext') ?? '';
  // The latest stands at the top.
  while (shown() !== wanted) {
    // Both texts are zero-padded to the same length, so they compare like numbers.
    const key = shown() < wanted ? 'ArrowUp' : 'ArrowDown';
    await act(async () => wheel?.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true })));
  }
}

// The turns are made in the order written. In the last case the day goes to 31 while the year is
// 1993; then 2026 cuts May back to March and 31 to 9.
it.each([
  ['begins in 1993', {}, '1993/05/20', '金牛'],
  ['knows leap years', { 年: '1996', 日: '31', 月: '02' }, '1996/02/29', '双鱼'],
  ['knows common years', { 年: '1995', 日: '31', 月: '02' }, '1995/02/28', '双鱼'],
  ['ends with today', { 日: '31', 年: '2026' }, '2026/03/09', '双鱼'],
])('%s', async (_name, turns, date, constellation) => {
  // Only `Date` is faked, so timers keep running for the rendering.
  vi.useFakeTimers({ now: new Date(2026, 2, 9), toFake: ['Date'] });
  const onChange = vi.fn();
  const { host, unmount } = await render(<DatePickerView onChange={onChange} />);
  for (const [name, wanted] of Object.entries(turns)) await turn(host, name, wanted);
  expect(onChange).toHaveBeenLastCalledWith({ date, constellation });
  await unmount();
});
