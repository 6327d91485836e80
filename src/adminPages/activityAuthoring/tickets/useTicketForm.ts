import dayjs from 'dayjs';
import { isEqual } from 'es-toolkit/predicate';
import { useState } from 'react';
import { useToast } from '@/fe-design/toast/useToast';
import type { ActivityTicket } from '@/shared/api/types';
import { type TicketCircumstances, type TicketField, ticketFaults, ticketRules } from '@/shared/ticketRules';
import { emptyTicket } from '../record/blank';

/** The steppers know numbers alone, not the text of one. */
const formOf = (ticket: ActivityTicket): ActivityTicket => ({
  ...ticket,
  ticketNum: Number(ticket.ticketNum) || 0,
  ticketBuyLimit: Number(ticket.ticketBuyLimit) || 0,
});

/** A kind of ticket while its form is filled in, and what is wrong with it. */
export function useTicketForm(ticketToEdit: ActivityTicket | undefined, circumstances: TicketCircumstances) {
  const { toast } = useToast();
  const [initial] = useState(() => formOf(ticketToEdit ?? { ...emptyTicket, ticketCode: '' }));
  const [ticket, setTicket] = useState(initial);
  /** The fields at which it is shown when something is wrong. */
  const [checked, setChecked] = useState<readonly TicketField[]>([]);
  const faults = ticketFaults(ticket, circumstances);

  const change = (fields: Partial<ActivityTicket>) => setTicket((known) => ({ ...known, ...fields }));
  const refuses = (field: TicketField, value: string | number) => {
    const fault = ticketRules[field]({ ...ticket, [field]: value }, circumstances);
    if (fault) toast(fault);
    return !!fault;
  };

  return {
    ticket,
    isChanged: !isEqual(ticket, initial),
    change,
    /** The field takes the value, and it is said at once what is wrong with it. An emptied field is left in peace. */
    enter(field: TicketField, value: string | number) {
      change({ [field]: value });
      const isSilent = typeof value === 'number' ? value === ticket[field] : !value.trim();
      setChecked(isSilent ? checked.filter((other) => other !== field) : [...checked, field]);
      if (!isSilent) refuses(field, value);
    },
    /** A moment that can't be leaves the former one. */
    enterTime(field: 'ticketStartDate' | 'ticketDeadDate', moment: number) {
      const time = dayjs(moment).format('YYYY-MM-DD HH:mm');
      if (!refuses(field, time)) change({ [field]: time });
    },
    isWrong: (field: TicketField) => checked.includes(field) && faults.some((fault) => fault.field === field),
    /** From now on all that is wrong is shown at its field. Gives the first fault. */
    check() {
      setChecked(Object.keys(ticketRules) as TicketField[]);
      return faults[0];
    },
  };
}
