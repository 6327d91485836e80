import { useLatest, useMemoizedFn } from 'ahooks';
import { useRequest } from '@/components/overlays/useRequest';
import { useToast } from '@/fe-design/toast/useToast';
import { useRecord } from '@/hooks/useRecord';
import { apiCatalogue, isOk } from '@/services/api';
import type { ActivityTicket, ActivityTicketSale } from '@/shared/api/types';
import { editedOver, formOf, requestOf } from './ticketSales';

/** The kinds of tickets of an activity, on sale and withdrawn. `onSaved` hears when there may be other figures. */
export function useHandleTicket(activityId: number, onSaved: () => void) {
  const { request } = useRequest();
  const { toastSuccess } = useToast();

  const read = async () => {
    const ask = (isOnlineTicket: boolean) =>
      apiCatalogue.getActivityTicketSaleList({ activityId, isOnlineTicket });
    const [onSale, withdrawn] = await Promise.all([ask(true), ask(false)]);
    if (!isOk(onSale) || !isOk(withdrawn)) return isOk(onSale) ? withdrawn : onSale;
    return { ...onSale, data: [...onSale.data, ...withdrawn.data] };
  };
  const { data: kinds = [], hasFailed, load, replace } = useRecord(read);
  const known = useLatest(kinds);

  const save = useMemoizedFn(async (sale: ActivityTicketSale, edited: ActivityTicket) => {
    const { ticketId, ticketShelvesStatus: wasOnSale } = sale;
    const isSame = (kind: ActivityTicketSale) => kind.ticketId === ticketId;
    const isSaved = await request(async () => {
      const reply = await read();
      if (!isOk(reply)) return reply;
      const latest = reply.data.find(isSame) ?? sale;
      return apiCatalogue.editActivityTicket(requestOf(latest, editedOver(latest, sale, edited)));
    });
    onSaved();
    if (!isSaved) {
      // Perhaps only the answer got lost.
      void load();
      return false;
    }
    // When it can be had, and whether now, follows from more than what was sent.
    const { ticketShelvesStatus } = edited;
    const saved = (await read())?.data?.find(isSame) ?? { ...sale, ticketShelvesStatus };
    replace(
      saved.ticketShelvesStatus === wasOnSale
        ? known.current.map((kind) => (isSame(kind) ? saved : kind))
        : // What has just been put on sale or withdrawn stands last among its like.
          [...known.current.filter((kind) => !isSame(kind)), saved],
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
