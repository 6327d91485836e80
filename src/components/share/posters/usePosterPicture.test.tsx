import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { mount } from '@/testing/render';
import { usePosterPicture } from './usePosterPicture';

const said = vi.fn();
vi.mock('@/fe-design/toast/useToast', () => ({ useToast: () => ({ toastError: said }) }));
vi.mock('@/platform/capture', () => ({ captureView: () => Promise.reject(new Error('no memory left')) }));

it('says that a poster could not be photographed, and waits no longer', async () => {
  vi.useFakeTimers();
  const page = await mount(() => usePosterPicture(['code'], 500));
  await act(async () => page.current.arrive('code'));
  await act(() => vi.advanceTimersByTimeAsync(500));
  expect(page.current.hasFailed).toBe(true);
  expect(said.mock.calls).toEqual([['海报生成失败']]);
  await page.unmount();
  vi.useRealTimers();
});
