import type { GroupTicketStatus } from '@/shared/api/types';

export interface ChoosableTicket extends GroupTicketStatus {
  selected: boolean;
}

/** Giving tickets up, or asking for a refund of them. */
export type RefundMode = 'refund' | 'appeal';

const isOpen = ({ refundStatusStr }: ChoosableTicket) => !refundStatusStr;

/** The tickets that a refund sheet lists, and what is chosen of them. */
export function refundChoice(tickets: ChoosableTicket[], mode: RefundMode) {
  const open = tickets.filter(isOpen);
  const chosen = open.filter(({ selected }) => selected);
  const isAllSelected = chosen.length === open.length;
  const flag = mode === 'refund' ? 'canRefund' : 'canApply';
  const eligibleNumber = tickets.filter((ticket) => ticket[flag]).length;
  return {
    count: chosen.length,
    isAllSelected,
    eligibleNumber,
    toggled: (rowId: number) =>
      tickets.map((ticket) =>
        ticket.rowId === rowId && (ticket.canRefund || ticket.canApply)
          ? { ...ticket, selected: !ticket.selected }
          : ticket,
      ),
    allToggled: () =>
      eligibleNumber === 0 ? tickets : tickets.map((ticket) => ({ ...ticket, selected: !isAllSelected })),
    /** One ticket that must be applied for makes all of it an application. */
    isAppeal: tickets.some(({ canApply }) => canApply),
    toAppeal: tickets.flatMap(({ selected, canApply, rowId }) => (selected && canApply ? [rowId] : [])),
    toGiveUp: chosen.map(({ rowId }) => rowId),
  };
}
