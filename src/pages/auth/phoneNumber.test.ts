/*
 * Checks that `phoneDigits` drops separators and +86, cuts to 11 digits and keeps short input.
 */
import { expect, it } from 'vitest';
import { phoneDigits } from './phoneNumber';

it.each([
  ['138 0000 1234', '13800001234'],
  ['+86 138-0000-1234', '13800001234'],
  ['13800001234567', '13800001234'],
  ['861', '861'],
])('%s is taken as %s', (pasted, digits) => {
  expect(phoneDigits(pasted)).toBe(digits);
});
