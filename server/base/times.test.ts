import { expect, it } from 'vitest';
import { monthDayText, periodText } from './times';

it.each([
  ['an afternoon', '2026-05-01T14:00', '2026-05-01T17:30', ['05.01 周五', '14:00-17:30']],
  ['a night', '2026-05-01T20:00', '2026-05-02T06:00', ['05.01 周五', '20:00-06:00']],
  ['three days', '2026-05-01T08:00', '2026-05-03T17:00', ['05.01-05.03', '08:00-17:00']],
])('tells the days of %s', (_name, from, to, texts) => {
  expect(monthDayText(Date.parse(from), Date.parse(to))).toEqual(texts);
});

it.each([
  ['in one go', false, '12.26 周六 18:00 - 02.02 20:00'],
  ['every day', true, '12.26 - 02.02 每天 18:00-20:00'],
])('tells when something takes place %s', (_name, isDaily, text) => {
  expect(periodText(Date.parse('2026-12-26T18:00'), Date.parse('2027-02-02T20:00'), isDaily)).toBe(text);
});
