/*
 * Draws a page with one sound layer and one that throws, and checks that the broken one alone goes
 * while the user and its opener are told.
 */
import { act } from 'react';
import { Text } from 'react-native';
import { afterEach, expect, it, vi } from 'vitest';
import { render } from '@/testing/render';
import { Portal } from './Portal';
import { lightTheme, ThemeProvider } from './ThemeProvider';

vi.mock('@/platform/textSize', () => ({ measureText: async () => ({ height: 20, numberofLine: 1 }) }));
afterEach(() => vi.restoreAllMocks());

const Broken = (): never => {
  throw new Error('a field is missing');
};

it('takes away a layer that cannot be drawn, and keeps the page and what else lies above it', async () => {
  // React logs even an error that a boundary has caught.
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const close = vi.fn();
  const { unmount } = await render(
    <ThemeProvider theme={lightTheme}>
      <Text>活动</Text>
      <Portal>
        <Text>菜单</Text>
      </Portal>
      <Portal onFailed={close}>
        <Broken />
      </Portal>
    </ThemeProvider>,
  );
  await act(async () => {});
  // Page, sound layer and failure toast, in this order; the broken layer adds nothing.
  expect(document.body.textContent).toBe('活动菜单打开失败，请稍后重试');
  expect(close).toHaveBeenCalledTimes(1);
  await unmount();
});
