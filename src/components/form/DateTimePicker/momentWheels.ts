import type { WheelEntry } from '@/components/form/WheelPicker';

export type PickerMode = 'date' | 'time' | 'dateTime';

const units = ['年', '月', '日', '时', '分'];
const firsts = [0, 1, 1, 0, 0];
const DAY = 3;

/** Year, month, day, hour and minute on the local calendar. */
const partsOf = (moment: number) => {
  const date = new Date(moment);
  return [date.getFullYear(), date.getMonth() + 1, date.getDate(), date.getHours(), date.getMinutes()];
};

const lastsOf = ([year = 0, month = 0]: number[]) => [0, 12, new Date(year, month, 0).getDate(), 23, 59];

/** The wheels on which each mode chooses: the first of them, and the one after the last. */
const spans: Record<PickerMode, [from: number, to: number]> = {
  date: [0, DAY],
  time: [DAY, units.length],
  dateTime: [0, units.length],
};

const nameOf = (value: number, wheel: number) =>
  `${wheel < DAY ? value : String(value).padStart(2, '0')}${units[wheel]}`;

/** The names at which the wheels stand for a moment. */
export const toWheels = (moment: number, mode: PickerMode) =>
  partsOf(moment)
    .map(nameOf)
    .slice(...spans[mode]);

/** The moment at which the wheels stand. What they don't choose stays as it was in `before`. */
export function fromWheels(names: readonly string[], mode: PickerMode, before: number) {
  const parts = partsOf(before);
  names.forEach((name, i) => {
    parts[spans[mode][0] + i] = Number.parseInt(name, 10);
  });
  const [year = 0, month = 0, day, hour, minute] = parts;
  return new Date(year, month - 1, day, hour, minute).getTime();
}

/**
 * Every moment from the earliest to the latest one. They are millions, so each wheel is worked out when it is turned to.
 * Where only the time is chosen, `day` tells for which day.
 */
export function momentWheels(earliest: number, latest: number, mode: PickerMode, day: number): WheelEntry[] {
  const [from, to] = spans[mode];
  /** A limit counts only below the entries that it has itself: the earliest hour on the earliest day alone. */
  const entries = (chosen: number[], low?: number[], high?: number[]): WheelEntry[] => {
    const wheel = chosen.length;
    const first = low?.[wheel] ?? firsts[wheel] ?? 0;
    const last = high?.[wheel] ?? lastsOf(chosen)[wheel] ?? 0;
    return Array.from({ length: Math.max(0, last - first + 1) }, (_, i) => {
      const value = first + i;
      const below = () =>
        entries([...chosen, value], value === first ? low : undefined, value === last ? high : undefined);
      return { name: nameOf(value, wheel), children: wheel + 1 < to ? below : [] };
    });
  };
  const chosen = partsOf(day).slice(0, from);
  const onThatDay = (limit: number[]) => (chosen.every((part, i) => part === limit[i]) ? limit : undefined);
  return entries(chosen, onThatDay(partsOf(earliest)), onThatDay(partsOf(latest)));
}
