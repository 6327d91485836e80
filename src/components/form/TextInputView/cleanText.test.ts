/*
 * Checks, case by case, which text `cleanText` hands to the page and which it leaves in the field.
 */
import { expect, it } from 'vitest';
import { cleanText } from './cleanText';

// Budgets are in bytes: three Chinese characters fill 9, so a fourth is cut, and the space typed
// after it goes too.
it.each([
  ['keeps the space after a word, for the next one', 'hello ', 45, false, 'hello', 'hello '],
  ['hands on no spaces around the text', '  hello world ', 45, false, 'hello world', '  hello world '],
  ['leaves a text of exactly the budget whole', '一二三', 9, false, '一二三', '一二三'],
  ['cuts what goes beyond the budget', '一二三四 ', 9, false, '一二三', '一二三'],
  ['never keeps half an emoji', 'a🎈', 6, false, 'a', 'a'],
  ['takes out emoji, not the space before them', '北京 🎈', 60, true, '北京', '北京'],
  ['lets a space stand alone', ' ', 45, false, '', ' '],
])('%s', (_name, typed, budget, withoutSymbols, accepted, shown) => {
  expect(cleanText(typed, budget, withoutSymbols)).toEqual({ accepted, shown });
});
