import { useMemoizedFn } from 'ahooks';
import { useRequest } from '@/components/overlays/useRequest';
import { useToast } from '@/fe-design/toast/useToast';
import { apiCatalogue, isOk } from '@/services/api';
import { OrderStatus } from '@/shared/api/types';
import { emitUpdateOrderList } from './orderEvents';

interface ChosenTickets {
  activityId: number;
  /** The order to which they belong. */
  joinGroupId: string;
  ticketRowIds: number[];
  /** Nothing was said of a fee that doesn't come back. */
  expectsMoney?: boolean;
}

/** Without an answer the tickets themselves tell whether they are gone: whoever tried again would give up others. */
async function giveUp({ activityId, joinGroupId, ticketRowIds, expectsMoney }: ChosenTickets) {
  const reply = await apiCatalogue.refundTicket({ activityId, ticketRowIds, expectsMoney });
  if (reply) return reply;
  const left = await apiCatalogue.getGroupTicketStatusList({ joinGroupId, tabCode: OrderStatus.UNUSED });
  const areGone = isOk(left) && !left.data.some(({ rowId }) => ticketRowIds.includes(rowId));
  return areGone ? { ...left, data: undefined } : undefined;
}

/** Gives tickets up, from wherever their order is shown. */
export function useGiveUpTickets() {
  const { request } = useRequest();
  const { toast } = useToast();
  return useMemoizedFn(async (chosen: ChosenTickets) => {
    if (chosen.ticketRowIds.length === 0) return;
    if (await request(() => giveUp(chosen))) toast('退票成功');
    emitUpdateOrderList();
  });
}
