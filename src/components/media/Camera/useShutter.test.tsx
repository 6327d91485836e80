/*
 * Presses the shutter at set times on a fake clock and compares what it did, and when, with a
 * list. A small component state stands for the recording, so the hook sees it change between
 * presses as it would on the camera screen.
 */
import { act, useState } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { mount } from '@/testing/render';
import { useShutter } from './useShutter';

// The hook reads Date.now() as well as setting a timeout, so both have to follow the same clock.
beforeEach(() => void vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'] }));
afterEach(() => void vi.useRealTimers());

it.each([
  ['ends a film after its first second when it was to end sooner', true, [0, 400], ['0 shoot', '1000 stop']],
  [
    'ends a film at once later on, and begins none by a double tap',
    true,
    [0, 3000, 3200],
    ['0 shoot', '3000 stop'],
  ],
  ['takes one photo for a double tap', false, [0, 200], ['0 shoot']],
])('%s', async (_name, isFilm, presses, expected) => {
  const start = Date.now();
  const done: string[] = [];
  const note = (what: string) => done.push(`${Date.now() - start} ${what}`);
  const press = await mount(() => {
    const [isRecording, setIsRecording] = useState(false);
    return useShutter({
      isRecording,
      shoot() {
        note('shoot');
        setIsRecording(isFilm);
      },
      stop() {
        note('stop');
        setIsRecording(false);
      },
    });
  });
  for (const at of presses) {
    // The times count from the start, so only the rest is advanced.
    await act(() => vi.advanceTimersByTimeAsync(start + at - Date.now()));
    await act(async () => press.current());
  }
  // Lets a postponed stop still happen, such as the one from 400 ms, due at 1000.
  await act(() => vi.advanceTimersByTimeAsync(2000));
  expect(done).toEqual(expected);
  await press.unmount();
});
