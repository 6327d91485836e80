import { weekdays } from '../../src/shared/weekdays';

const twoDigits = (value: number) => String(value).padStart(2, '0');
const clock = (date: Date) => `${twoDigits(date.getHours())}:${twoDigits(date.getMinutes())}`;
const monthDay = (date: Date) => `${twoDigits(date.getMonth() + 1)}.${twoDigits(date.getDate())}`;

export const MINUTE_MS = 60_000;
export const HOUR_MS = 60 * MINUTE_MS;
export const DAY_MS = 24 * HOUR_MS;

/** The local day of an instant, "YYYY-MM-DD". */
export function dayOf(time: number) {
  const date = new Date(time);
  return `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}`;
}

/** When something takes place: from one moment to the other, or on each of these days between the hours of both. */
export function periodText(from: number, to: number, isDaily = false) {
  const [begin, end] = [new Date(from), new Date(to)];
  if (isDaily && dayOf(from) !== dayOf(to))
    return `${monthDay(begin)} - ${monthDay(end)} 每天 ${clock(begin)}-${clock(end)}`;
  const start = `${monthDay(begin)} ${weekdays[begin.getDay()]} ${clock(begin)}`;
  return dayOf(from) === dayOf(to) ? `${start}-${clock(end)}` : `${start} - ${monthDay(end)} ${clock(end)}`;
}

/** "2026-12-23 08:00" */
export const instantText = (time: number) => `${dayOf(time)} ${clock(new Date(time))}`;

/** A session's day and hours, for a card that shows them under each other. A night that it lasts makes no second day. */
export function monthDayText(from: number, to: number): [day: string, hours: string] {
  const [begin, end] = [new Date(from), new Date(to)];
  const second = to - from < DAY_MS ? ` ${weekdays[begin.getDay()]}` : `-${monthDay(end)}`;
  return [monthDay(begin) + second, `${clock(begin)}-${clock(end)}`];
}

/** When something happened: the time alone today, with the day before. */
export function momentText(time: number) {
  const date = new Date(time);
  if (dayOf(time) === dayOf(Date.now())) return clock(date);
  const isThisYear = date.getFullYear() === new Date().getFullYear();
  return isThisYear ? `${monthDay(date)} ${clock(date)}` : `${date.getFullYear()}.${monthDay(date)}`;
}
