/*
 * Checks that a restart by the app itself skips the question that a mounted page would otherwise
 * ask.
 */
import { expect, it, vi } from 'vitest';
import { mount } from '@/testing/render';
import { useReloadQuestion } from '../reload/index.web';
import { restartApp } from './index.web';

/**
 * dispatchEvent returns false once a listener has cancelled the event, hence the negation.
 */
const asks = () => !window.dispatchEvent(new Event('beforeunload', { cancelable: true }));

it('begins anew without the question that a page with a text asks before a reload', async () => {
  vi.stubGlobal('location', { reload: vi.fn() });
  const { unmount } = await mount(() => useReloadQuestion(() => true));
  expect(asks()).toBe(true);
  restartApp();
  expect([vi.mocked(location.reload).mock.calls.length, asks()]).toEqual([1, false]);
  await unmount();
});
