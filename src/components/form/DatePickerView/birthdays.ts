const YEARS = 100;

const twoDigits = (value: number) => String(value).padStart(2, '0');

/** From `last` down to `first`, as two-digit texts. */
const downTo = (last: number, first = 1) =>
  Array.from({ length: last - first + 1 }, (_, i) => twoDigits(last - i));

export interface BirthDate {
  year: string;
  month: string;
  day: string;
}

/** What the three wheels offer for a date: newest first, and never a day after today. */
export function birthDateLists({ year, month }: BirthDate, today = new Date()) {
  const thisYear = today.getFullYear();
  const isThisYear = Number(year) === thisYear;
  const isThisMonth = isThisYear && Number(month) === today.getMonth() + 1;
  return {
    years: downTo(thisYear, thisYear - YEARS + 1),
    months: downTo(isThisYear ? today.getMonth() + 1 : 12),
    days: downTo(isThisMonth ? today.getDate() : new Date(Number(year), Number(month), 0).getDate()),
  };
}

/** The nearest date that the wheels can show: a month or day they lack becomes the latest they have. */
export function withinLists(date: BirthDate, today = new Date()): BirthDate {
  const { months } = birthDateLists(date, today);
  const month = months.includes(date.month) ? date.month : (months[0] ?? '01');
  const { days } = birthDateLists({ ...date, month }, today);
  return { year: date.year, month, day: days.includes(date.day) ? date.day : (days[0] ?? '01') };
}
