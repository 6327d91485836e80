import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { render } from '@/testing/render';
import { useEscapeKey } from './index.web';

function Overlay({ onEscape }: { onEscape: () => boolean }) {
  useEscapeKey(onEscape);
  return null;
}

it.each([
  ['closes only the overlay on top', true, 0],
  ['reaches the overlay below one that lets it through', false, 1],
])('Escape %s', async (_name, isConsumed, timesBelow) => {
  const [below, above] = [vi.fn(() => true), vi.fn(() => isConsumed)];
  const { unmount } = await render(
    <>
      <Overlay onEscape={below} />
      <Overlay onEscape={above} />
    </>,
  );
  const press = () =>
    act(async () => document.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape' })));
  await press();
  await unmount();
  await press();
  expect(above).toHaveBeenCalledTimes(1);
  expect(below).toHaveBeenCalledTimes(timesBelow);
});
