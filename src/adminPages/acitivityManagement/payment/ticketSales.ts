import dayjs from 'dayjs';
import { pickBy } from 'es-toolkit/object';
import type { ActivityTicket, ActivityTicketSale, EditActivityTicketParam } from '@/shared/api/types';

const TYPED_TIME = 'YYYY-MM-DD HH:mm';

/** The instant of a typed local time; 0 for none. */
const instantOf = (typed: string) => (typed ? dayjs(typed, TYPED_TIME).valueOf() : 0);

/** A kind of ticket as its form takes it. */
export const formOf = (sale: ActivityTicketSale): ActivityTicket => ({
  activityId: sale.activityId,
  ticketId: sale.ticketId,
  ticketName: sale.ticketName,
  ticketPrice: sale.ticketPrice,
  ticketNum: sale.ticketNum,
  ticketNumberLimit: sale.ticketNumberLimit,
  ticketBuyLimit: sale.ticketBuyLimit,
  ticketHasCode: sale.ticketHasCode,
  ticketCode: sale.ticketCode,
  ticketShelvesStatus: sale.ticketShelvesStatus,
  ticketStartDateType: sale.ticketStartDateType,
  ticketStartDate: sale.ticketStartDateStr,
  ticketDeadDateType: sale.ticketDeadDateType,
  ticketDeadDate: sale.ticketDeadDateStr,
  isSoldTicket: !!sale.soldTicketNum,
});

/**
 * When a session ends, as its kinds' sale times are written: in the back end's time zone, which need not be the phone's. The
 * end of the sale is known both ways.
 */
export function endBeside({ ticketDeadDateStr, ticketDeadDate }: ActivityTicketSale, activityEnd: number) {
  const end = dayjs(ticketDeadDateStr, TYPED_TIME).add(activityEnd - (ticketDeadDate ?? activityEnd));
  return { activityFinishDateStr: end.format('YYYY-MM-DD'), activityFinishTimeStr: end.format('HH:mm') };
}

/** What was edited of a kind since it was `shown`, over its latest state: a colleague may have changed the rest. */
export function editedOver(
  latest: ActivityTicketSale,
  shown: ActivityTicketSale,
  edited: ActivityTicket,
): ActivityTicket {
  const before = formOf(shown);
  return { ...formOf(latest), ...pickBy(edited, (value, name) => value !== before[name]) };
}

/** What saves a kind as its form has handed it back. */
export const requestOf = (
  { activityId, ticketId }: ActivityTicketSale,
  { isSoldTicket: _, ...kind }: ActivityTicket,
): EditActivityTicketParam => ({
  ...kind,
  activityId,
  ticketId,
  ticketStartTime: instantOf(kind.ticketStartDate),
  ticketDeadTime: instantOf(kind.ticketDeadDate),
});
