/*
 * Draws the strip twice on one page, first with two days outside it and then with one of its own,
 * and checks how the text of the button for more dates changes.
 */
import { expect, it } from 'vitest';
import { getLast7Days } from '@/services/chat/chatTime';
import { render } from '@/testing/render';
import { DayStrip } from './DayStrip';

it('names the chosen days unless one of its own is chosen', async () => {
  const days = getLast7Days();
  const strip = (chosen = '') => (
    <DayStrip days={days} chosen={chosen} choose={() => {}} showMore={() => {}} />
  );
  const page = await render(strip('2099-01-05,2099-02-06'));
  expect(page.host.textContent).toContain('更多日期：01月05日、02月06日');
  // The pattern ends in $, so names left over from the first draw would fail it.
  await page.draw(strip(days[2]?.dateStr));
  expect(page.host.textContent).toMatch(/更多日期$/);
  await page.unmount();
});
