/*
 * Puts a popover inside a component that listens for the same back press, then sends Escape twice.
 * The first must close the menu without reaching the outer handler; the second, with the menu
 * gone, must reach it.
 */
import { act, createRef } from 'react';
import { expect, it, vi } from 'vitest';
import { useHardwardPress } from '@/hooks/useHardwardPress';
import { render } from '@/testing/render';
import { Popover, type PopoverHandle } from './Popover';

const menu = createRef<PopoverHandle<{ text: string }>>();
const closeSheet = vi.fn(() => true);
function Sheet() {
  useHardwardPress(closeSheet);
  return <Popover ref={menu} actionHandleClick={() => {}} />;
}

it('is closed by Escape before the sheet in which it stands', async () => {
  const { host, unmount } = await render(<Sheet />);
  // An empty list would draw no menu at all, so one item is passed.
  await act(async () => menu.current?.show({ width: 9, height: 9, pageX: 9, pageY: 99 }, [{ text: '复制' }]));
  const pressEscape = () =>
    act(async () => document.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape' })));
  expect(host.querySelector('[role="menu"]')).not.toBeNull();
  await pressEscape();
  expect([host.querySelector('[role="menu"]'), closeSheet.mock.calls.length]).toEqual([null, 0]);
  await pressEscape();
  expect(closeSheet).toHaveBeenCalledTimes(1);
  await unmount();
});
