import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { render } from '@/testing/render';
import { InputNumber } from './InputNumber';

it('holds the count to its range, and says where it ends', async () => {
  const changeHandle = vi.fn();
  const { host, unmount } = await render(
    <InputNumber min={1} max={3} countNum={5} changeHandle={changeHandle} />,
  );
  const button = (name: string) => host.querySelector<HTMLElement>(`[aria-label="${name}"]`);
  const press = (name: string) => act(async () => button(name)?.click());
  for (const name of ['增加', '减少', '减少', '减少']) await press(name);
  expect(changeHandle.mock.calls).toEqual([[3], [2], [1]]);
  expect(['减少', '增加'].map((name) => button(name)?.getAttribute('aria-disabled'))).toEqual(['true', null]);
  await unmount();
});
