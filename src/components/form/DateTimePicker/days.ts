/** Calendar days as profiles and applications write them, "YYYY/MM/DD", and as moments for the wheels. */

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
