/** Calendar days as the application writes them, "YYYY/MM/DD", and as moments for the wheels. */

const twoDigits = (value: number) => String(value).padStart(2, '0');

export function dayText(moment: number) {
  const date = new Date(moment);
  return `${date.getFullYear()}/${twoDigits(date.getMonth() + 1)}/${twoDigits(date.getDate())}`;
}

/** The day's begin here, wherever the phone is: read as UTC, a day would move in western time zones. */
export function momentOf(day: string): number | undefined {
  const [, year, month, date] = /^(\d{4})[/-](\d{1,2})[/-](\d{1,2})/.exec(day) ?? [];
  return year ? new Date(Number(year), Number(month) - 1, Number(date)).getTime() : undefined;
}

/** From when until when an identity document is valid. */
export interface Period {
  begin: string;
  end: string;
}

/** What is wrong with a day that was picked for one end of a period; the begin lies at least a day before the end. */
export function periodFault(which: keyof Period, picked: string, { begin, end }: Period): string | undefined {
  if (which === 'begin' && end && picked >= end) return '开始日期必须早于截止日期';
  if (which === 'end' && begin && begin >= picked) return '截止日期必须晚于开始日期';
  return undefined;
}
