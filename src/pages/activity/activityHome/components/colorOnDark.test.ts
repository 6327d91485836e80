import { expect, it } from 'vitest';
import { colorOnDark } from './colorOnDark';

it.each([
  ['black', undefined],
  ['#333', undefined],
  ['rgb(0, 0, 0)', undefined],
  ['rgba(255, 255, 255, 0.05)', undefined],
  ['windowtext', undefined],
  ['#ff8d1a', '#ff8d1a'],
  ['rgb(0, 0, 255)', 'rgb(0, 0, 255)'],
  ['white', 'white'],
])('keeps the colour %s only where it can be read on the dark page', (color, shown) => {
  expect(colorOnDark(color)).toBe(shown);
});
