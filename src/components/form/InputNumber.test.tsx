import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { render } from '@/testing/render';
import { InputNumber } from './InputNumber';

it('holds the count to its range', async () => {
  const changeHandle = vi.fn();
  const { host, unmount } = await render(
    <InputNumber min={1} max={3} countNum={5} changeHandle={changeHandle} />,
  );
  const press = (name: string) =>
    act(async () => host.querySelector<HTMLElement>(`[aria-label="${name}"]`)?.click());
  for (const name of ['增加', '减少', '减少', '减少']) await press(name);
  expect(changeHandle.mock.calls).toEqual([[3], [2], [1]]);
  await unmount();
});
