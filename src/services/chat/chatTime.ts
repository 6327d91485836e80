/*
 * Names times relative to now by the device's clock: day checks, dates and divider labels. Nothing
 * is cached, so a label made before midnight must be made again to stay right.
 */
import dayjs from 'dayjs';
import isoWeek from 'dayjs/plugin/isoWeek';
import { weekdays } from '@/shared/weekdays';

dayjs.extend(isoWeek);

/**
 * Both sides are cut to midnight, so calendar days count: 23:50 yesterday, seen at 00:10, gives
 * -1.
 */
const daysFromToday = (time: number) => dayjs(time).startOf('day').diff(dayjs().startOf('day'), 'day');

export const isToday = (time: number) => daysFromToday(time) === 0;
export const isYesterday = (time: number) => daysFromToday(time) === -1;
export const isTomorrow = (time: number) => daysFromToday(time) === 1;

export const getMonthAndDay = () => dayjs().format('MM月DD日');

/** Today and the six days after it. */
export const getLast7Days = () =>
  Array.from({ length: 7 }, (_, i) => {
    const day = dayjs().add(i, 'day');
    return {
      month: day.format('MM'),
      day: day.format('DD'),
      week: weekdays[day.day()],
      dateStr: day.format('YYYY-MM-DD'),
    };
  });

/** The label of a time divider. */
export function timeIntervalParsing(time: number): string | undefined {
  const moment = dayjs(time);
  if (!moment.isValid()) return undefined;
  if (moment.year() !== dayjs().year()) return moment.format('YYYY-MM-DD HH:mm');
  // ISO weeks start on Monday, so on a Monday the Sunday before gets its date here.
  if (!moment.isSame(dayjs(), 'isoWeek')) return moment.format('MM-DD HH:mm');
  const clock = moment.format('HH:mm');
  if (isToday(time)) return `今天 ${clock}`;
  if (isYesterday(time)) return `昨天 ${clock}`;
  return `${weekdays[moment.day()]} ${clock}`;
}
