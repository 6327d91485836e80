import { expect, it, vi } from 'vitest';
import { mount } from '@/testing/render';
import { useSwipeable } from './useSwipeable';

it('closes a row that has moved when the one that came in its place is opened', async () => {
  const page = await mount(useSwipeable);
  const { saveSwipeableRefs, closeSwipeable, setActiveIndex } = page.current;
  const open = (close: () => void, index: number) => {
    closeSwipeable(index);
    saveSwipeableRefs({ close }, index);
    setActiveIndex(index);
  };
  const [closeFirst, closeNext] = [vi.fn(), vi.fn()];
  open(closeFirst, 2);
  open(closeNext, 2);
  expect(closeFirst).toHaveBeenCalledOnce();
  expect(closeNext).not.toHaveBeenCalled();
  await page.unmount();
});
