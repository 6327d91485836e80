/*
 * Checks the pure calculations behind the data page: font sizes, texts of figures, empty time axes
 * and chart scales. Fixed dates are passed in, so the results don't depend on the day of the run.
 */
import { expect, it, vi } from 'vitest';
import { adaptiveFont, todayFigures } from './figures';
import { emptyTimes, type Shown, trendOption, trends } from './trends';

// Vitest hoists this above the imports. The trends pick up undefined service functions when they
// are built, which does no harm as no test loads a trend.
vi.mock('@/services/api', () => ({ apiCatalogue: {}, isOk: () => true }));

// 123456.78 has 9 characters, 5 beyond the short length, hence 16 - 5 = 11; the 15 characters of
// the last amount would give 5 and stop at 8.
it.each([
  [0, 16],
  [1234, 16],
  [123456.78, 11],
  [123456789012345, 8],
])('writes an amount of %d in size %d', (amount, size) => expect(adaptiveFont(amount)).toBe(size));

it('tells a day without sales from a day without anything', () => {
  const values = todayFigures({ volumeOfTrade: 12.5, refundNumber: 0, saleNum: 0 }).map(({ value }) => value);
  expect(values.slice(0, 3)).toEqual([0, '¥ 12.5', '-']);
});

it.each([
  ['2024-03-05', '2023.8', '2024.2'],
  ['2024-01-31', '2023.6', '2023.12'],
  ['2024-08-01', '2024.1', '2024.7'],
])('shows in %s the months from %s to %s', (today, first, last) => {
  // Noon without a zone is read as local time, which keeps the local date equal to the one
  // written.
  const times = emptyTimes(true, new Date(`${today}T12:00:00`));
  expect([times.length, times[0], times.at(-1)]).toEqual([7, first, last]);
});

it('shows thirty days up to today without zeros before them', () => {
  const times = emptyTimes(false, new Date('2024-12-05T12:00:00'));
  expect([times.length, times[0], times.at(-1)]).toEqual([30, '11.6', '12.5']);
});

const sales = (bought: number[]): Shown => ({
  ...trends.SalesChart.blank,
  isYear: false,
  lines: [
    { name: '购买量', values: bought },
    { name: '购买人数', values: [] },
  ],
});

it.each<[string, number[], object]>([
  ['scales itself by a single sale', [0, 1], { minInterval: 1 }],
  ['has a scale of its own where nothing was sold', [0, 0], { min: 0, max: 20, interval: 5 }],
])('%s', (_name, bought, scale) => {
  const { yAxis, series } = trendOption(sales(bought), true) as {
    yAxis: object;
    series: { data: number[] }[];
  };
  expect(yAxis).toMatchObject(scale);
  // A computed scale must not carry a max, which the partial match above wouldn't notice.
  expect('max' in yAxis).toBe('max' in scale);
  // The second line has no values and gets the 30 zeros of the daily axis.
  expect(series.map(({ data }) => data.length)).toEqual([2, 30]);
});
