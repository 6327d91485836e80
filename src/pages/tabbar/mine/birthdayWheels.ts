import type { WheelEntry } from '@/components/form/WheelPicker';

const FIRST_YEAR = 1949;

const upTo = (last: number, unit: string, first = 1) =>
  Array.from({ length: last - first + 1 }, (_, i) => `${first + i}${unit}`);

/** Every day from 1949 to today, as wheels of years, months and days. */
export function birthdayWheels(today = new Date()): WheelEntry[] {
  const [thisYear, thisMonth] = [today.getFullYear(), today.getMonth() + 1];
  return upTo(thisYear, '年', FIRST_YEAR).map((name, i) => {
    const year = FIRST_YEAR + i;
    const months = upTo(year === thisYear ? thisMonth : 12, '月');
    const daysOf = (month: number) =>
      year === thisYear && month === thisMonth ? today.getDate() : new Date(year, month, 0).getDate();
    return {
      name,
      children: months.map((label, j) => ({ name: label, children: upTo(daysOf(j + 1), '日') })),
    };
  });
}

/** "1996/05/20" as the wheels name it, and back. */
export const toWheels = (birthday: string) =>
  birthday.split('/').map((part, i) => `${Number(part)}${'年月日'[i]}`);
export const fromWheels = (names: string[]) =>
  names.map((name) => String(Number.parseInt(name, 10)).padStart(2, '0')).join('/');
