/*
 * Sends a tap to a button, changes the screen by a menu or a toast, and looks for the box that
 * catches a second tap. Each case is a list of steps, run one after another on fake timers.
 */
import { act } from 'react';
import { Text } from 'react-native';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { render } from '@/testing/render';
import { Portal } from './Portal';
import { Toast } from './toast/Toast';

vi.mock('@/platform/textSize', () => ({ measureText: async () => ({ height: 20, numberofLine: 1 }) }));

let page: Awaited<ReturnType<typeof render>>;
beforeEach(async () => {
  // The age of a tap is reckoned with Date.now(), so the date has to move along with the timers.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'] });
  page = await render(
    <Portal.Host>
      <Text role="button">获取验证码</Text>
    </Portal.Host>,
  );
});
afterEach(async () => {
  // Longer than the 600 ms for which a tap counts or is caught, so that neither reaches the next
  // case.
  await act(() => vi.advanceTimersByTimeAsync(1000));
  await page.unmount();
  vi.useRealTimers();
});

const X = 187;
const send = (...types: string[]) => {
  for (const type of types)
    page.host.querySelector('button')?.dispatchEvent(new MouseEvent(type, { bubbles: true, clientX: X }));
};
const down = () => send('pointerdown', 'mousedown');
const up = () => send('pointerup', 'mouseup');
const openMenu = () => Portal.add(<Text>菜单</Text>);
const wait = (ms: number) => () => vi.advanceTimersByTimeAsync(ms);
const toast = () => Toast.middle({ content: '已保存' });

it.each([
  ['catches the second tap where the first has changed the screen', [down, up, openMenu], true],
  [
    'catches it also half a second later, before anybody has read the menu',
    [down, up, openMenu, wait(500)],
    true,
  ],
  ['lets the menu be pressed then', [down, up, openMenu, wait(600)], false],
  ['takes no press from its button when the screen changes meanwhile', [down, openMenu], false],
  ['lets further taps through a toast', [down, up, toast], false],
])('%s', async (_name, steps, isCaught) => {
  for (const step of steps) await act(async () => void (await step()));
  // The box begins 30 points left of the tap: 187 - 30 gives "left: 157px".
  const catcher = page.host.querySelector(`[style*="left: ${X - 30}px"]`);
  expect(catcher !== null).toBe(isCaught);
});
