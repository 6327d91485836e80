import { type SaleTicket, TICKET_SALES_STATUS } from '@/shared/api/types';

/** A kind of ticket, with what the user has chosen of it. */
export interface ChosenTicket extends SaleTicket {
  select: boolean;
  buyNUm: number;
  /** The invite code that was typed. */
  ticketCode?: string;
}

const { NOT_BEGIN, SOLD_OUT, STOP_SELLING } = TICKET_SALES_STATUS;

/** Nobody can buy or wait for it now. */
export const isClosed = ({ ticketSaleStatus }: Pick<SaleTicket, 'ticketSaleStatus'>) =>
  [NOT_BEGIN, SOLD_OUT, STOP_SELLING].some((status) => status === ticketSaleStatus);

/** The kinds as they were just loaded: counts stay, codes only when told so, and one kind is always chosen. */
export function chooseTicket(loaded: SaleTicket[], held: ChosenTicket[], keepsCodes = false): ChosenTicket[] {
  const before = held.find(({ select }) => select);
  const chosen = before
    ? loaded.find(({ ticketId }) => ticketId === before.ticketId)
    : loaded.find((ticket) => !isClosed(ticket));
  const { ticketId } = chosen ?? loaded[0] ?? {};
  return loaded.map((ticket) => {
    const known = held.find((one) => one.ticketId === ticket.ticketId);
    return {
      ...ticket,
      select: ticket.ticketId === ticketId,
      buyNUm: known?.buyNUm || 1,
      ticketCode: keepsCodes ? known?.ticketCode : undefined,
    };
  });
}

/** The list after a kind was chosen, or its number or code changed. */
export function withChoice(held: ChosenTicket[], ticketId: number, count?: number, ticketCode?: string) {
  if (!held.some((ticket) => ticket.ticketId === ticketId)) return held;
  return held.map((ticket) => {
    if (ticket.ticketId !== ticketId) return { ...ticket, select: false };
    const buyNUm = count || ticket.buyNUm || 1;
    return { ...ticket, select: true, buyNUm, ticketCode: ticketCode ?? ticket.ticketCode };
  });
}

/** Yuan with at most two decimals: a computer's 3 × 19.9 is 59.699999999999996. */
export const totalOf = ({ ticketPrice, buyNUm }: Pick<ChosenTicket, 'ticketPrice' | 'buyNUm'>) =>
  Math.round(ticketPrice * buyNUm * 100) / 100;
