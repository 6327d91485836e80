import dayjs from 'dayjs';

const WEEK = 7;
const WEEKS = 6;

/** The day numbers of six weeks from Monday on, with the month's first day in the first of them. */
export function monthGrid(year: number, month: number): number[][] {
  const first = dayjs(new Date(year, month - 1, 1));
  const daysBefore = (first.day() + 6) % WEEK;
  return Array.from({ length: WEEKS }, (_, week) =>
    Array.from({ length: WEEK }, (_, day) => first.add(week * WEEK + day - daysBefore, 'day').date()),
  );
}
