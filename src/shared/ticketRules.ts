import { amountFault, buyLimitFault, instantOf, MOST_MONEY, MOST_TICKETS } from './activityRules';
import { type ActivityTicket, TICKET_DEAD_DATE, TICKET_SALES_STATUS, TICLKET_START_DATA } from './api/types';
import { validate } from './validate';

// What a kind of ticket must keep to, in the organiser's form and in the back end. Each rule gives the reason why
// something can't be, and nothing for what can. Amounts and counts may be the text that was typed.

export const KIND_NAME_BYTES = 30;

/** What is known of the kind beside itself. */
export interface TicketCircumstances {
  /** It belongs to a published activity: its name and its price stay, whatever they are. */
  isPublished?: boolean;
  /** How many of the kind are sold. */
  soldTicketNum?: number;
  /** When the activity ends, in ms. */
  activityEnd?: number;
  /** The end of its sale as it is published. That may have passed; a new one may not. */
  publishedDeadDate?: string;
}

type Rule = (ticket: ActivityTicket, circumstances?: TicketCircumstances) => string | undefined;

const startOf = ({ ticketStartDateType, ticketStartDate }: ActivityTicket) =>
  ticketStartDateType === TICLKET_START_DATA.CUSTOMER ? instantOf(ticketStartDate) : Number.NaN;
const stopOf = ({ ticketDeadDateType, ticketDeadDate }: ActivityTicket) =>
  ticketDeadDateType === TICKET_DEAD_DATE.CUSTOMER ? instantOf(ticketDeadDate) : Number.NaN;

/** By the field at which a fault is shown, in the order in which the form asks for them. */
export const ticketRules = {
  ticketName({ ticketName }, { isPublished } = {}) {
    if (isPublished) return undefined;
    if (validate.isEmpty(ticketName)) return '请输入票种名';
    if (!validate.chOrEnOrNumber(ticketName)) return '票种名仅支持中英文数字';
    const isTooLong = validate.getByteLen(ticketName) > KIND_NAME_BYTES;
    return isTooLong ? '票种名最多只可输入10个汉字或者30个字符' : undefined;
  },
  ticketPrice({ ticketPrice }, { isPublished } = {}) {
    if (isPublished) return undefined;
    if (validate.isEmpty(ticketPrice)) return '请填写费用';
    return amountFault(ticketPrice);
  },
  ticketNum({ ticketNumberLimit, ticketNum, ticketBuyLimit }, { soldTicketNum = 0 } = {}) {
    if (ticketNumberLimit) return undefined;
    const number = Number(ticketNum);
    if (!number) return '请设置限购数量';
    if (number < 1 || number > MOST_TICKETS) return '可售数量范围为1~99999';
    if (number < Number(ticketBuyLimit)) return '可售数量不能小于每人限购';
    return number < soldTicketNum ? '可售数量不能小于已售数量' : undefined;
  },
  ticketBuyLimit({ ticketNumberLimit, ticketNum, ticketBuyLimit }) {
    const fault = buyLimitFault(ticketBuyLimit);
    if (fault) return fault;
    const isMoreThanAll =
      !ticketNumberLimit && Number(ticketNum) > 0 && Number(ticketBuyLimit) > Number(ticketNum);
    return isMoreThanAll ? '可售数量不能小于每人限购' : undefined;
  },
  ticketStartDate(ticket, { activityEnd = Number.NaN } = {}) {
    if (ticket.ticketStartDateType !== TICLKET_START_DATA.CUSTOMER) return undefined;
    if (validate.isEmpty(ticket.ticketStartDate)) return '请设置开售时间';
    const start = startOf(ticket);
    if (start >= activityEnd) return '开售时间不能晚于活动结束时间';
    return start >= stopOf(ticket) ? '开售时间不能晚于停售时间' : undefined;
  },
  ticketDeadDate(ticket, { activityEnd = Number.NaN, publishedDeadDate } = {}) {
    if (ticket.ticketDeadDateType !== TICKET_DEAD_DATE.CUSTOMER) return undefined;
    if (validate.isEmpty(ticket.ticketDeadDate)) return '请设置停售时间';
    const stop = stopOf(ticket);
    const isOver = stop <= Date.now() && ticket.ticketDeadDate !== publishedDeadDate;
    if (isOver) return '停售时间不能早于当前时间';
    if (stop >= activityEnd) return '停售时间不能晚于活动结束时间';
    return stop <= startOf(ticket) ? '停售时间不能早于开售时间' : undefined;
  },
  ticketCode({ ticketHasCode, ticketCode = '' }) {
    if (!ticketHasCode) return undefined;
    if (!ticketCode) return '请设置邀请码';
    if (ticketCode.length !== 4) return '请设置4位邀请码';
    return validate.isPureNumber(ticketCode) ? undefined : '邀请码只能含数字';
  },
} satisfies Record<string, Rule>;

export type TicketField = keyof typeof ticketRules;

/** All that is wrong with a kind of ticket, in the order of the form. */
export const ticketFaults = (ticket: ActivityTicket, circumstances?: TicketCircumstances) =>
  (Object.entries(ticketRules) as [TicketField, Rule][]).flatMap(([field, rule]) => {
    const text = rule(ticket, circumstances);
    return text ? [{ field, text }] : [];
  });

/** Why nobody could buy a ticket of a session that takes place later now. */
export function postponedFault(tickets: ActivityTicket[]) {
  const onSale = tickets.filter(({ ticketShelvesStatus }) => ticketShelvesStatus);
  const isOver = onSale.length > 0 && onSale.every((ticket) => stopOf(ticket) <= Date.now());
  return isOver ? '票种的停售时间已过，请重新设置或下架票种' : undefined;
}

/** Why nobody could buy a ticket of a session that takes place sooner now. */
export function advancedFault(tickets: ActivityTicket[], activityEnd: number) {
  const onSale = tickets.filter(({ ticketShelvesStatus }) => ticketShelvesStatus);
  const isTooLate = onSale.length > 0 && onSale.every((ticket) => startOf(ticket) >= activityEnd);
  return isTooLate ? '票种的开售时间晚于活动结束时间，请重新设置或下架票种' : undefined;
}

const isWithin = (value: number | string, most: number) => Number(value) > 0 && Number(value) <= most;

/** Whether a kind of ticket is complete, and its numbers within their ranges. */
export const isTicketValid = (ticket: ActivityTicket) =>
  !validate.isEmpty(ticket.ticketName) &&
  isWithin(ticket.ticketPrice, MOST_MONEY) &&
  (ticket.ticketNumberLimit || isWithin(ticket.ticketNum, MOST_TICKETS)) &&
  (ticket.ticketStartDateType !== TICLKET_START_DATA.CUSTOMER || !validate.isEmpty(ticket.ticketStartDate)) &&
  (ticket.ticketDeadDateType !== TICKET_DEAD_DATE.CUSTOMER || !validate.isEmpty(ticket.ticketDeadDate)) &&
  !buyLimitFault(ticket.ticketBuyLimit);

/** Why places of a kind can't be given away, by its `TICKET_SALES_STATUS`. */
export const whyNotGiven: Record<number, string> = {
  [TICKET_SALES_STATUS.NOT_BEGIN]: '该票种还未开售，不能添加免费成员',
  [TICKET_SALES_STATUS.SOLD_OUT]: '该票种已售罄，不能添加免费成员',
  [TICKET_SALES_STATUS.SOLD_OUT_WAITING]: '该票种已售罄，不能添加免费成员',
  [TICKET_SALES_STATUS.STOP_SELLING]: '该票种已停售，不能添加免费成员',
};
