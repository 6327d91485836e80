/*
 * Checks the wheels' limits and the way from names to a moment and back. `stand` runs
 * `momentWheels` through `linkedWheels`, as a turned picker would, and joins the names at which
 * the wheels come to rest.
 */
import { expect, it } from 'vitest';
import { linkedWheels } from '@/components/form/WheelPicker/linkedWheels';
import { fromWheels, momentWheels, type PickerMode, toWheels } from './momentWheels';

/**
 * Takes months from 1, unlike `Date`.
 */
const at = (...[year, month, ...rest]: [number, number, number, number, number]) =>
  new Date(year, month - 1, ...rest).getTime();
/**
 * Late in its month, day and hour, so that each wheel below the year has entries cut off at its
 * start.
 */
const earliest = at(2024, 1, 31, 15, 40);
const latest = at(2025, 2, 10, 9, 5);

/** Where the wheels come to stand when they are turned to these names. */
const stand = (names: string[], mode: PickerMode = 'dateTime', day = earliest) => {
  // `day` matters in `time` mode only, where no wheel chooses the day.
  const wheels = linkedWheels(momentWheels(earliest, latest, mode, day), names, 'nearest');
  return wheels.map(({ labels, index }) => labels[index]).join('');
};

// A wheel is settled before the one below it: on the first day 08时 moves up to 15时, and there 30分
// moves up to 40分. A day later the same names would stand.
it.each([
  ['stays within the first hour', ['2024年', '1月', '31日', '15时', '10分'], '2024年1月31日15时40分'],
  ['comes back to the first hour', ['2024年', '1月', '31日', '08时', '30分'], '2024年1月31日15时40分'],
  ['has every minute of the next hour', ['2024年', '1月', '31日', '16时', '00分'], '2024年1月31日16时00分'],
  ['knows a short month', ['2024年', '2月', '31日', '08时', '30分'], '2024年2月29日08时30分'],
  ['ends with the last minute', ['2025年', '12月', '31日', '23时', '59分'], '2025年2月10日09时05分'],
])('%s', (_name, names, shown) => expect(stand(names)).toBe(shown));

it('keeps to the earliest hour on its own day only', () => {
  expect(stand(['08时', '00分'], 'time')).toBe('15时40分');
  // 1 February isn't the day of either limit, so the hours begin at 00.
  expect(stand(['08时', '00分'], 'time', at(2024, 2, 1, 0, 0))).toBe('08时00分');
});

// What a mode doesn't choose comes from `earliest`: `date` keeps 15:40 and `time` keeps 31
// January.
it.each<[PickerMode, string[], number]>([
  ['dateTime', ['2024年', '3月', '5日', '07时', '09分'], at(2024, 3, 5, 7, 9)],
  ['date', ['2024年', '3月', '5日'], at(2024, 3, 5, 15, 40)],
  ['time', ['07时', '09分'], at(2024, 1, 31, 7, 9)],
])('gives back the moment that was chosen by %s', (mode, names, moment) => {
  expect(fromWheels(names, mode, earliest)).toBe(moment);
  expect(toWheels(moment, mode)).toEqual(names);
});
