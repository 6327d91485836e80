import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { render } from '@/testing/render';
import { AuthCodeInput } from './';

const field = () => document.querySelector('input') as HTMLInputElement;
const type = (text: string) =>
  act(async () => {
    Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')?.set?.call(field(), text);
    field().dispatchEvent(new Event('input', { bubbles: true }));
  });

it('reports the code each time it becomes complete, and only its digits', async () => {
  const callback = vi.fn();
  const { unmount } = await render(<AuthCodeInput callback={callback} />);
  expect(document.activeElement).toBe(field());

  await type('12-3');
  expect([field().value, callback.mock.calls.length]).toEqual(['123', 0]);
  await type('1234');
  expect(callback).toHaveBeenLastCalledWith('1234');
  expect(document.activeElement).not.toBe(field());
  await type('123');
  await type('1235');
  expect(callback.mock.calls).toEqual([['1234'], ['1235']]);
  await unmount();
});
