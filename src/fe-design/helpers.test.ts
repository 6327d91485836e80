/*
 * Checks hexToRgba with short and long colours, with and without an alpha.
 */
import { expect, it } from 'vitest';
import { hexToRgba } from './helpers';

it.each([
  ['#f00', undefined, 'rgba(255,0,0,1)'],
  ['#FF923C', 0.5, 'rgba(255,146,60,0.5)'],
  ['#f0a', 1, 'rgba(255,0,170,1)'],
])('%s with the alpha %s is %s', (hex, alpha, rgba) => {
  expect(hexToRgba(hex, alpha)).toBe(rgba);
});

// No hash, five digits, letters beyond f, a trailing space.
it.each(['FF923C', '#ff923', '#ggg', '#ff923c '])('refuses "%s"', (hex) => {
  expect(() => hexToRgba(hex)).toThrow('Bad Hex');
});
