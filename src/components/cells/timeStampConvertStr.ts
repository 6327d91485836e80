import dayjs from 'dayjs';
import { serverNow } from '@/services/serverClock';

const MINUTE_MS = 60_000;
const HOUR_MS = 60 * MINUTE_MS;
const DAY_MS = 24 * HOUR_MS;

/** How long ago a message came, as its row tells it. Within 24 hours the calendar day doesn't matter. */
export function timeStampConvertStr(time: number) {
  const elapsed = serverNow() - time;
  if (elapsed < MINUTE_MS) return '刚刚';
  if (elapsed < HOUR_MS) return `${Math.floor(elapsed / MINUTE_MS)}分钟前`;
  if (elapsed < DAY_MS) return `${Math.floor(elapsed / HOUR_MS)}小时前`;
  const date = dayjs(time);
  return date.format(date.year() === dayjs().year() ? 'MM.DD' : 'YYYY.MM.DD');
}
