import dayjs from 'dayjs';
import { weekdays } from '@/shared/weekdays';

/** A moment as "05.20 周一 19:00". */
export function formateActivityTime(time: number) {
  const moment = dayjs(time);
  return `${moment.format('MM.DD')} ${weekdays[moment.day()]} ${moment.format('HH:mm')}`;
}

/** Who takes part counts from three people on; before that, how often the activity was looked at. */
export function formatedNumView(viewNum: number, memberNum: number) {
  if (memberNum > 2) return `${memberNum}人参加`;
  return viewNum > 999 ? '999+浏览' : `${viewNum}人浏览`;
}
