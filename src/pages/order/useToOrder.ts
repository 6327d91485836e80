import { useNavigation } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { FeeMode, OrderStatus, type TicketFolderOrder } from '@/shared/api/types';

/** The page of an order: a conditional deposit has one of its own. */
export const orderPageOf = (feeMode?: number) =>
  feeMode === FeeMode.CONDITIONAL ? 'OrderPreChargePage' : 'OrderInfoPage';

/** Opens an order from a list, or its payment while that is missing. `ticketFolderTab` is an `OrderType`. */
export function useToOrder(ticketFolderTab: number) {
  const navigation = useNavigation();
  return useMemoizedFn((order: TicketFolderOrder) => {
    const { joinGroupId, activityId } = order;
    if (order.ticketOrderStatus === OrderStatus.UNPAID)
      return navigation.navigate('ActivityPayInfo', {
        activityId,
        ticketName: '',
        orderTicketNum: order.boughtNum,
        joinGroupId,
        orderTotalAmount: order.orderAmount,
        waitingPay: true,
      });
    navigation.navigate(orderPageOf(order.activityCategory), { joinGroupId, activityId, ticketFolderTab });
  });
}
