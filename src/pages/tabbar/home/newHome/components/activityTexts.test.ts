import { expect, test } from 'vitest';
import { formateActivityTime, formatedNumView } from './activityTexts';

test.each([
  [3, 5000, '3人参加'],
  [2, 1000, '999+浏览'],
  [2, 999, '999人浏览'],
  [0, 0, '0人浏览'],
])('%i people and %i views read %s', (memberNum, viewNum, text) => {
  expect(formatedNumView(viewNum, memberNum)).toBe(text);
});

test('a time names its weekday', () => {
  expect(formateActivityTime(new Date(2024, 4, 20, 19).getTime())).toBe('05.20 周一 19:00');
  expect(formateActivityTime(new Date(2024, 4, 19, 9, 5).getTime())).toBe('05.19 周日 09:05');
});
