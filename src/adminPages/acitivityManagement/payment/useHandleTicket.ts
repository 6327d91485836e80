import { useMemoizedFn } from 'ahooks';
import { useState } from 'react';
import { useRequest } from '@/components/overlays/useRequest';
import { useToast } from '@/fe-design/toast/useToast';
import { useRecord } from '@/hooks/useRecord';
import { apiCatalogue, isOk } from '@/services/api';
import type { ActivityTicket, ActivityTicketSale } from '@/services/api/types';
import { formOf, requestOf } from './ticketSales';

/** The kinds of tickets of an activity, on sale and withdrawn. `onSaved` hears when there may be other figures. */
export function useHandleTicket(activityId: number, onSaved: () => void) {
  const { request } = useRequest();
  const { toastSuccess } = useToast();
  const [kinds, setKinds] = useState<ActivityTicketSale[]>([]);

  const { hasFailed, load } = useRecord(async () => {
    const ask = (isOnlineTicket: boolean) =>
      apiCatalogue.getActivityTicketSaleList({ activityId, isOnlineTicket });
    const [onSale, withdrawn] = await Promise.all([ask(true), ask(false)]);
    if (!isOk(onSale)) return onSale;
    if (isOk(withdrawn)) setKinds([...onSale.data, ...withdrawn.data]);
    return withdrawn;
  });

  const save = useMemoizedFn(async (sale: ActivityTicketSale, edited: ActivityTicket) => {
    const { ticketId, ticketShelvesStatus: wasOnSale } = sale;
    const { ticketShelvesStatus } = edited;
    if (!(await request(() => apiCatalogue.editActivityTicket(requestOf(sale, edited))))) return false;
    onSaved();
    // When it can be had, and whether now, follows from more than what was sent.
    const reply = await apiCatalogue.getActivityTicketSaleList({
      activityId,
      isOnlineTicket: ticketShelvesStatus,
    });
    const saved = reply?.data?.find((kind) => kind.ticketId === ticketId) ?? { ...sale, ticketShelvesStatus };
    setKinds((known) =>
      ticketShelvesStatus === wasOnSale
        ? known.map((kind) => (kind.ticketId === ticketId ? saved : kind))
        : // What has just been put on sale or withdrawn stands last among its like.
          [...known.filter((kind) => kind.ticketId !== ticketId), saved],
    );
    return true;
  });

  return {
    hasFailed,
    retry: useMemoizedFn(async () => {
      // Whatever else this page shows may be missing as well.
      onSaved();
      await load();
    }),
    onSale: kinds.filter(({ ticketShelvesStatus }) => ticketShelvesStatus),
    withdrawn: kinds.filter(({ ticketShelvesStatus }) => !ticketShelvesStatus),
    /** Puts a kind on sale, or withdraws it. */
    updateTicketShelves: useMemoizedFn((sale: ActivityTicketSale) =>
      save(sale, { ...formOf(sale), ticketShelvesStatus: !sale.ticketShelvesStatus }),
    ),
    updateTicketInfo: useMemoizedFn(async (sale: ActivityTicketSale, edited: ActivityTicket) => {
      if (await save(sale, edited)) toastSuccess('保存成功');
    }),
  };
}
