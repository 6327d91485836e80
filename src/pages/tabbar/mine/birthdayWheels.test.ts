import { expect, it } from 'vitest';
import { linkedWheels } from '@/components/form/WheelPicker/linkedWheels';
import { birthdayWheels, fromWheels, toWheels } from './birthdayWheels';

const wheels = birthdayWheels(new Date(2024, 2, 5));

it.each([
  ['ends with today', '2024/03/01', ['2024年', '3月', '5日']],
  ['ends a month before this one whole', '2024/02/01', ['2024年', '3月', '29日']],
  ['knows the common years', '2023/02/01', ['2024年', '12月', '28日']],
])('%s', (_name, birthday, last) => {
  expect(linkedWheels(wheels, toWheels(birthday)).map(({ labels }) => labels.at(-1))).toEqual(last);
});

it('stands on a birthday and gives it back as it was', () => {
  const shown = linkedWheels(wheels, toWheels('1996/05/09')).map(({ labels, index }) => labels[index] ?? '');
  expect(fromWheels(shown)).toBe('1996/05/09');
});

it.each([
  ['a shorter month', ['2023年', '2月', '31日'], '2023/02/28'],
  ['the running year', ['2024年', '12月', '31日'], '2024/03/05'],
])('comes to the last day that there is in %s', (_name, names, day) => {
  const shown = linkedWheels(wheels, names, 'nearest').map(({ labels, index }) => labels[index] ?? '');
  expect(fromWheels(shown)).toBe(day);
});
