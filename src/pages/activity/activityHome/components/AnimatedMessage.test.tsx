/*
 * Shows that new messages don't hold up the ticker. Both animation libraries are mocked so that an
 * animation ends and calls back within the same call; the fake timers then decide when a row
 * moves.
 */
import { act, useState } from 'react';
import { Text, View } from 'react-native';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { render } from '@/testing/render';
import { AnimatedMessage } from './AnimatedMessage';

// Each animation ends at once.
vi.mock('react-native-reanimated', () => ({
  default: { View },
  useAnimatedStyle: () => ({}),
  // Keeps one object across renders, as the real hook does, so a value written from a timer is
  // still there later.
  useSharedValue: (value: number) => useState({ value })[0],
  withTiming: (value: number, _config: unknown, done?: (isDone: boolean) => void) => {
    done?.(true);
    return value;
  },
}));
vi.mock('react-native-worklets', () => ({
  scheduleOnRN: <Value,>(act: (value: Value) => void, value: Value) => act(value),
}));

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it('goes on rolling while a new message comes every half a second', async () => {
  const said = (count: number) => Array.from({ length: count }, (_, i) => `第${i + 1}句`);
  const ticker = (count: number) => (
    <AnimatedMessage messages={said(count)} renderItem={(text) => <Text>{text}</Text>} />
  );
  const page = await render(ticker(6));
  expect(document.body.textContent).not.toContain('第6句');
  // Six messages in three seconds: a timer begun anew at each of them would never fire.
  for (let count = 7; count < 13; count++) {
    await act(() => vi.advanceTimersByTimeAsync(500));
    await page.draw(ticker(count));
  }
  expect(document.body.textContent).toContain('第7句');
  await page.unmount();
});
