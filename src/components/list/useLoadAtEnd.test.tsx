import { expect, it, vi } from 'vitest';
import { mount } from '@/testing/render';
import { useLoadAtEnd } from './useLoadAtEnd';

it('asks at the end, and there again with each touch', async () => {
  const loadMore = vi.fn();
  const view = await mount(() => useLoadAtEnd(loadMore));
  const scrollTo = (y: number) =>
    view.current.watchEnd({
      contentOffset: { x: 0, y },
      layoutMeasurement: { width: 375, height: 600 },
      contentSize: { width: 375, height: 1000 },
    } as never);

  view.current.onTouchStart();
  scrollTo(300);
  expect(loadMore).not.toHaveBeenCalled();
  scrollTo(399.6);
  view.current.onTouchStart();
  expect(loadMore).toHaveBeenCalledTimes(2);
  scrollTo(300);
  view.current.onTouchStart();
  expect(loadMore).toHaveBeenCalledTimes(2);
});
