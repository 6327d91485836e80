// @vitest-environment node

import { expect, it } from 'vitest';
import { monthDayText } from './times';

it.each([
  ['an afternoon', '2026-05-01T14:00', '2026-05-01T17:30', ['05.01 周五', '14:00-17:30']],
  ['a night', '2026-05-01T20:00', '2026-05-02T06:00', ['05.01 周五', '20:00-06:00']],
  ['three days', '2026-05-01T08:00', '2026-05-03T17:00', ['05.01-05.03', '08:00-17:00']],
])('tells the days of %s', (_name, from, to, texts) => {
  expect(monthDayText(Date.parse(from), Date.parse(to))).toEqual(texts);
});
