import { act, type ComponentProps } from 'react';
import { expect, it, vi } from 'vitest';
import { render } from '@/testing/render';
import type { Star } from './components/Star';
import { SwipeRating } from './SwipeRating';
import { TapRating } from './TapRating';
import { ratingOf } from './useSwipeRating';

type StarProps = ComponentProps<typeof Star>;
// Without its bounce, for which there is no screen here.
vi.mock('./components/Star', () => ({
  Star: ({ position, fill, disabled, onSelectStarInPosition }: StarProps) => (
    <input
      type="checkbox"
      readOnly
      aria-label={`${position}星`}
      checked={fill}
      disabled={disabled}
      onClick={() => onSelectStarInPosition(position)}
    />
  ),
}));

const chosen = () => document.querySelectorAll('input:checked').length;
const tap = (level: number) =>
  act(async () => document.querySelector<HTMLElement>(`[aria-label="${level}星"]`)?.click());

it('names the level that was tapped, tells of each tap, and follows its caller', async () => {
  const onFinishRating = vi.fn();
  const page = await render(<TapRating rating={0} showReview onFinishRating={onFinishRating} />);
  expect([chosen(), document.body.textContent]).toEqual([0, '']);
  await tap(4);
  await tap(4);
  expect([chosen(), document.body.textContent]).toEqual([4, '很不错哟']);
  expect(onFinishRating.mock.calls).toEqual([[4], [4]]);
  await page.draw(<TapRating rating={2} showReview disabled onFinishRating={onFinishRating} />);
  await tap(5);
  expect([chosen(), onFinishRating.mock.calls.length]).toEqual([2, 2]);
  await page.unmount();
});

it.each([
  [92, 2, 2.3],
  [92, 0, 3],
  [100, 2, 2.5],
  [1, 0, 1],
  [0, 0, 0],
])('reads %d points with %d decimal places as %d', (width, fractions, rating) => {
  expect(ratingOf(width, 40, fractions)).toBe(rating);
});

it('refuses stars that are too large, and nothing else', async () => {
  const report = vi.spyOn(console, 'error').mockImplementation(() => {});
  const page = await render(
    <>
      <SwipeRating size={81} />
      <p>下一行</p>
    </>,
  );
  expect(document.body.textContent).toBe('下一行');
  expect(String(report.mock.calls[0]?.[0])).toContain('评分组件最大size不能超过80');
  report.mockRestore();
  await page.unmount();
});
