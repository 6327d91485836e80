/*
 * Turns the sale settings of a ticket into two short texts, using a set time where there is one
 * and a fixed phrase for the usual moment otherwise.
 */
import type { ActivityTicket } from '@/shared/api/types';
import { TICKET_DEAD_DATE, TICLKET_START_DATA } from '@/shared/api/types/authoring';

/** "2026-05-01 18:00" as "26.05.01 18:00". */
const shortTime = (time: string) => time.slice(2).replaceAll('-', '.');

/** When a kind of ticket is sold, in two pieces. */
export function saleTexts(ticket: ActivityTicket): [string, string] {
  const isStartSet = ticket.ticketStartDateType === TICLKET_START_DATA.CUSTOMER;
  const isStopSet = ticket.ticketDeadDateType === TICKET_DEAD_DATE.CUSTOMER;
  // Both dates are shortened whatever their type, so both must be strings even where the result
  // goes unused.
  const [start, stop] = [shortTime(ticket.ticketStartDate), shortTime(ticket.ticketDeadDate)];
  // With both times set, one label covers the range: 可售时间：26.05.01 18:00, then the bare end. As
  // the first text always has a label, the two differ even for equal times, which matters where
  // they serve as keys.
  if (isStartSet && isStopSet) return [`可售时间：${start}`, stop];
  return [`开售时间: ${isStartSet ? start : '活动发布时'}`, `停售时间: ${isStopSet ? stop : '活动结束前'}`];
}
