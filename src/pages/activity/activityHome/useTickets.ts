import { useMemoizedFn } from 'ahooks';
import { useState } from 'react';
import { useToast } from '@/fe-design/toast/useToast';
import { apiCatalogue, isOk, reasonOf } from '@/services/api';
import { type ChosenTicket, chooseTicket, withChoice } from './tickets';
import type { ShownSession } from './useShownSession';

/** The kinds of ticket that the session sells, and the user's choice among them. */
export function useTickets({ shown }: ShownSession) {
  const { toastError } = useToast();
  const [ticketList, setTicketList] = useState<ChosenTicket[]>([]);

  /**
   * Resolves with whether there is something to choose from. An update of a list that is in sight leaves the codes that
   * were typed, and is silent when it fails.
   */
  const getTicketList = useMemoizedFn(async ({ isUpdate = false } = {}) => {
    const activityId = shown.current;
    const reply = await apiCatalogue.getActivitySaleTicketList({ activityId });
    if (activityId !== shown.current) return false;
    if (isOk(reply)) setTicketList((held) => chooseTicket(reply.data, held, isUpdate));
    else if (!isUpdate) toastError(reasonOf(reply));
    return isOk(reply) || ticketList.length > 0;
  });

  const selectTicket = useMemoizedFn((ticketId: number, count?: number, ticketCode?: string) =>
    setTicketList((held) => withChoice(held, ticketId, count, ticketCode)),
  );

  return { ticketList, getTicketList, selectTicket, forgetTickets: () => setTicketList([]) };
}
