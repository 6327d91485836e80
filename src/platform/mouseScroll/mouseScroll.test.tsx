import { useRef } from 'react';
import type { ScrollView } from 'react-native';
import { expect, it } from 'vitest';
import { render } from '@/testing/render';
import { useMouseScroll } from './index.web';

function Strip({ element }: { element: HTMLElement }) {
  useMouseScroll(useRef({ getScrollableNode: () => element } as unknown as ScrollView));
  return null;
}

it.each([
  ['turns a strip that stands alone', 'hidden', 40],
  ['moves the list around a strip, also when that was loading at first', 'auto', 0],
])('the wheel %s', async (_what, overflowY, moved) => {
  const list = document.body.appendChild(document.createElement('div'));
  const strip = list.appendChild(document.createElement('div'));
  list.style.overflowY = 'hidden';
  const page = await render(<Strip element={strip} />);
  list.style.overflowY = overflowY;
  strip.dispatchEvent(new WheelEvent('wheel', { deltaY: 40 }));
  expect(strip.scrollLeft).toBe(moved);
  await page.unmount();
  list.remove();
});

it('a list that is dragged stays with the rows that it has followed meanwhile', async () => {
  const list = document.body.appendChild(document.createElement('div'));
  list.scrollTop = 500;
  const page = await render(<Strip element={list} />);
  const mouse = (type: string, clientY: number) =>
    list.dispatchEvent(new MouseEvent(type, { clientY, bubbles: true }));
  mouse('mousedown', 300);
  mouse('mousemove', 280);
  expect(list.scrollTop).toBe(520);
  list.scrollTop -= 200;
  mouse('mousemove', 270);
  expect(list.scrollTop).toBe(330);
  mouse('mouseup', 270);
  await page.unmount();
  list.remove();
});
