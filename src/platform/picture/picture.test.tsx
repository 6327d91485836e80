/*
 * Drives the browser's picture view through a flying list and through a lost network, and reads
 * the outcome from styles and attributes in the page. Fake timers stop the clock, so a picture
 * that waits for the end of a flight appears only when a test runs them.
 */
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { render } from '@/testing/render';
import { fly } from '../flight';
import { Picture } from './index.web';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

it('asks for pictures that fly by only once the list has slowed down', async () => {
  const { host, draw, unmount } = await render(<Picture alt="头像" source={{ uri: 'seen' }} />);
  const shown = () => host.querySelector<HTMLElement>('[role=img]')?.style.backgroundImage;
  const show = async (uri?: string) => {
    await draw(<Picture alt="头像" source={{ uri }} />);
    return shown();
  };
  expect(shown()).toContain('seen');
  fly();
  expect(await show('new')).toBe('');
  // Asked for before the flight, so it is known and needn't wait.
  expect(await show('seen')).toContain('seen');
  expect(await show('new')).toBe('');
  await act(() => vi.runAllTimers());
  expect(shown()).toContain('new');

  // A view that is reused shows nothing of the row before.
  fly();
  expect(await show('next')).toBe('');
  await act(() => vi.runAllTimers());
  fly();
  expect(await show('last')).toBe('');
  // The row loses its address while 'last' still waits. Its box has to leave the queue, or the
  // timer would paint 'last' into it.
  expect(await show()).toBe('');
  await act(() => vi.runAllTimers());
  expect(shown()).toBe('');
  await unmount();
});

it('asks again for what could not be loaded as soon as the network is back', async () => {
  const { host, unmount } = await render(
    <>
      <Picture alt="头像" source={{ uri: 'seen' }} />
      <Picture source={{ uri: 'lost' }} onLoad={() => {}} />
    </>,
  );
  const image = host.querySelector('img')!;
  await act(async () => image.dispatchEvent(new Event('error')));
  expect(image.style.visibility).toBe('hidden');
  window.dispatchEvent(new Event('online'));
  // The added # makes the address a different one to the page, though a fragment is never sent to
  // the server.
  expect(host.querySelector<HTMLElement>('[role=img]')?.style.backgroundImage).toBe('url("seen#")');
  expect([image.style.visibility, image.getAttribute('src')]).toEqual(['', expect.stringMatching(/lost#$/)]);
  await unmount();
});
