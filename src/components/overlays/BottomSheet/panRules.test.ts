/*
 * Runs the grab band, the sheet's rest and the page's rest on plain numbers, with no gesture and
 * no drawn sheet. A table row gives only the fields of a pan that matter to it, and the rest come
 * from a pan that stands still. The rows sit on both sides of the limits, so a changed comparison
 * shows at once.
 */
import { expect, it, vi } from 'vitest';
import { screenWidth } from '@/fe-design/screen';
import { isInGrabBand, type Pan, pageRest, sheetRest } from './panRules';

// Only the size of the screen is fixed; the rest of the module stays real.
vi.mock('@/platform/device', async (original) => ({
  ...(await original<object>()),
  screenWidth: 375,
  screenHeight: 667,
}));

const still = { absoluteX: 200, absoluteY: 0, translationX: 0, translationY: 0, velocityX: 0, velocityY: 0 };
const heights = { alwaysOpen: 80, modalHeight: 500 };
/**
 * The sheet's offsets count upwards from the screen's bottom as negative numbers, so the fuller
 * place is the smaller one.
 */
const [LOW, FULL] = [-80, -500];

// The limits themselves don't count: from -80, an offset of -180 is exactly 100 away and falls
// back, while -181 goes on to -500.
it.each<[string, Partial<Pan>, number, number]>([
  ['a fast upward fling', { velocityY: -1001, translationY: 30 }, -200, FULL],
  ['a fast downward fling', { velocityY: 1001, translationY: -30 }, -200, LOW],
  ['a drag up by 100 from the low rest', { translationY: -100 }, -180, LOW],
  ['a longer drag up', { translationY: -101 }, -181, FULL],
  ['a drag down by 100 from the full height', { translationY: 100 }, -400, FULL],
  ['a longer drag down', { translationY: 101 }, -399, LOW],
  ['a touch that did not move', {}, LOW, FULL],
])('%s brings the sheet to its place', (_name, pan, translateY, rest) => {
  expect(sheetRest({ ...still, ...pan }, translateY, heights)).toBe(rest);
});

// Start and result are counted in screen widths, so -1 is the second page and -2 the third.
it.each<[string, Partial<Pan>, number, number | undefined]>([
  ['a fling left turns to the next page', { velocityX: -801 }, 0, -1],
  ['the last page is the third', { velocityX: -801 }, -2, -2],
  ['the first page has none before it', { velocityX: 801 }, 0, 0],
  ['a short drag left returns', { translationX: -screenWidth / 6 }, -1, -1],
  ['a drag right that ends near the left edge returns', { translationX: 50, absoluteX: 50 }, -1, -1],
  ['a drag right that ends further on turns back', { translationX: 50, absoluteX: 200 }, -1, 0],
  ['no movement turns nothing', {}, -1, undefined],
])('%s', (_name, pan, start, page) => {
  const rest = pageRest({ ...still, ...pan }, start * screenWidth);
  expect(rest === undefined ? undefined : rest / screenWidth).toBe(page);
});

it('takes a touch just under the edge of either place of rest', () => {
  const at = (y: number) => isInGrabBand(y, heights, 667);
  // On a height of 667 the upper edges lie at 167 and 587. Each band leaves out both of its ends,
  // so 168 to 216 and 588 to 636 count.
  expect([167, 168, 216, 217, 400, 588].map(at)).toEqual([false, true, true, false, false, true]);
});
