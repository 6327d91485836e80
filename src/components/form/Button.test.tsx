import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { render } from '@/testing/render';
import { Button } from './Button';

vi.mock('@/components/overlays/LoadingRotation', () => ({ LoadingRotation: () => null }));

it.each([
  // A browser takes the focus away from a disabled button, and nobody gives it back.
  ['that is busy keeps the focus', { loading: true }, false],
  ["that can't be pressed says so", { disabled: true }, true],
])('a button %s, and does nothing', async (_name, state, isDisabled) => {
  const press = vi.fn();
  const { host, unmount } = await render(<Button title="提交" {...state} onPress={press} />);
  const button = host.querySelector('button');
  await act(async () => button?.click());
  expect([button?.disabled, press.mock.calls.length]).toEqual([isDisabled, 0]);
  await unmount();
});
