import {
  type ActivityParamModel,
  type ActivitySession,
  ActivitySize,
  ActivityTimeType,
  FeeMode,
} from './api/types';
import { validate } from './validate';

// What an organiser's activity must keep to, in his forms and in the back end. A rule named `…Fault` gives the reason
// why something can't be, and nothing for what can. Amounts and counts may be the text that was typed.

const { isEmpty } = validate;

const MINUTE_MS = 60_000;
const SHORTEST_MS = 10 * MINUTE_MS;
const MOST_MONTHS_AHEAD = 6;
const SHORT_MONTHS = 1;
const LONG_MONTHS = 6;

export const MOST_MONEY = 99_999;
export const MOST_TICKETS = 99_999;
export const MOST_FOR_ONE = 10;
export const MOST_KINDS = 20;
export const MOST_SESSIONS = 20;
export const MOST_PARTNERS = 9;
export const MOST_DRAFTS = 999;

export const NAME_BYTES = 60;
export const PLACE_BYTES = 60;
export const TASK_BYTES = 150;
/** Of its text; pictures don't count. */
export const INTRODUCTION_BYTES = 3000;

/** The local instant that a text "YYYY-MM-DD HH:mm" names; NaN for one that names none. */
export function instantOf(text: string): number {
  const [year = Number.NaN, month = Number.NaN, day, hour, minute] = text.split(/[- :]/).map(Number);
  return new Date(year, month - 1, day, hour, minute).getTime();
}

/** Whether the second instant lies no more than so many calendar months after the first one. */
function completeDate(from: number, to: number, months: number): boolean {
  const [a, b] = [new Date(from), new Date(to)];
  const passed = (b.getFullYear() - a.getFullYear()) * 12 + b.getMonth() - a.getMonth();
  if (passed !== months) return passed >= 0 && passed < months;
  const days = b.getDate() - a.getDate();
  const secondOfDay = (date: Date) => date.getHours() * 3600 + date.getMinutes() * 60 + date.getSeconds();
  return days < 0 || (days === 0 && secondOfDay(b) <= secondOfDay(a));
}

export const nameFault = (name: string) =>
  validate.emoji(name) ? '活动名仅支持中英文数字、标点符号' : undefined;

/** A session's number of people, as it was typed. */
export function peopleFault(activitySizeType: number | undefined, people: string) {
  if (!/^\d+$/.test(people)) return '活动人数应为整数';
  const number = Number(people);
  if (activitySizeType === ActivitySize.LAEGE && (number < 200 || number > 10_000))
    return '活动人数范围为200-10000人';
  if (activitySizeType === ActivitySize.SMALL && (number < 2 || number > 199)) return '活动人数范围为2-199人';
  return undefined;
}

/** How many places one person may take, out of a number of places that is known or not. */
export function buyLimitFault(limit: number | string | undefined, people: number | string = 0) {
  if (!Number(limit)) return '请设置限购数量';
  if (Number(limit) < 1 || Number(limit) > MOST_FOR_ONE) return '每人限购数范围为1~10';
  if (Number(people) > 0 && Number(limit) > Number(people)) return '每人限购不能大于活动人数';
  return undefined;
}

/** What somebody pays. "1,000" reads well, but is no number to reckon with. */
export function amountFault(amount: number | string) {
  const number = Number(amount);
  if (number < 1 || number > MOST_MONEY) return '费用范围为1~99999元';
  if (Number.isNaN(number) || !validate.amount(String(amount))) return '请输入正确金额，且小数点后最多两位';
  return undefined;
}

/** The deposit. */
export const feeFault = (fee: number | string) =>
  Number(fee) === 0 ? '报名费用不可为0元' : amountFault(fee);

const beginFault = (begin: number, now: number) => {
  if (begin < now) return '活动开始时间不得早于当前时间';
  return completeDate(now, begin, MOST_MONTHS_AHEAD) ? undefined : '不能设置6个月后的活动';
};

/** An activity with one begin and one end, both "YYYY-MM-DD HH:mm". */
export function shortTimeFault(start: string, end: string, now = Date.now()) {
  const [begin, finish] = [instantOf(start), instantOf(end)];
  if (Number.isNaN(begin + finish)) return '请完善填写信息';
  const fault = beginFault(begin, now);
  if (fault) return fault;
  if (finish < begin) return '活动结束时间不能早于开始时间';
  if (finish - begin < SHORTEST_MS) return '不能设置间隔小于10分钟的活动';
  return completeDate(begin, finish, SHORT_MONTHS) ? undefined : '不能设置间隔超过1个月的活动';
}

/** An activity that is open every day between two hours, from one day to another. */
export function longTimeFault(
  startDay: string,
  startTime: string,
  endDay: string,
  endTime: string,
  now = Date.now(),
) {
  const [begin, finish] = [instantOf(`${startDay} ${startTime}`), instantOf(`${endDay} ${endTime}`)];
  if ([startDay, startTime, endDay, endTime].some(isEmpty) || Number.isNaN(begin + finish))
    return '请完善填写信息';
  const fault = beginFault(begin, now);
  if (fault) return fault;
  // The hours of one and the same day.
  const openMs = instantOf(`${startDay} ${endTime}`) - begin;
  if (finish < begin || openMs < 0) return '活动结束时间不能早于开始时间';
  if (openMs < SHORTEST_MS) return '不能设置间隔小于10分钟的活动';
  return completeDate(begin, finish, LONG_MONTHS) ? undefined : '不能设置间隔超过6个月的活动';
}

/** How a fault calls a session: only one among several needs a name. */
export const namer = (sessions: readonly ActivitySession[]) => (place: number) =>
  sessions.length > 1 ? `场次${place + 1}：` : '';

/** When a session of an activity takes place. */
export function timeFault(
  { multiStatus, activityTimeType }: Pick<ActivityParamModel, 'multiStatus' | 'activityTimeType'>,
  session: ActivitySession,
) {
  const { activityMeetDateStr: startDay, activityMeetTimeStr: startTime } = session;
  const { activityFinishDateStr: endDay, activityFinishTimeStr: endTime } = session;
  const [start, end] = [`${startDay} ${startTime}`, `${endDay} ${endTime}`];
  if (!multiStatus)
    return activityTimeType === ActivityTimeType.SHORT_TIME
      ? shortTimeFault(start, end)
      : longTimeFault(startDay, startTime, endDay, endTime);
  const [begin, finish] = [instantOf(start), instantOf(end)];
  if (Number.isNaN(begin + finish)) return '请设置开始时间和结束时间';
  if (begin < Date.now()) return '活动开始时间不得早于当前时间';
  return finish > begin ? undefined : '活动结束时间不能早于开始时间';
}

/** Whether a session has its days and its place, and its number of people unless that depends on the tickets. */
export const isSessionComplete = (session: ActivitySession, activityPaymentType: number) =>
  (activityPaymentType === FeeMode.PAID || Number(session.activityTicketInfo[0]?.ticketNum) > 0) &&
  !isEmpty(session.activityFinishDateStr) &&
  !isEmpty(session.activityMeetDateStr) &&
  !isEmpty(session.activityMeetLocation);
