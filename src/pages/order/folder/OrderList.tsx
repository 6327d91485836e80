/*
 * Lists the orders of one tab and leads from a row to the order, its evaluation, customer service
 * or a refund. App events keep it current: one updates it, the other renews it while the screen is
 * not in focus. A refund takes two steps: the tapped order goes into state, then an effect opens
 * the sheet, whose callbacks either give up the tickets or go on to the refund page.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { Empty } from '@/components/list/Empty';
import { RecyclerFlatList } from '@/components/list/RecyclerFlatList';
import { useRefreshService } from '@/components/list/useRefreshService';
import { px } from '@/fe-design/px';
import { useAppEvent } from '@/hooks/useAppEvent';
import { apiCatalogue } from '@/services/api';
import { serviceInfoOf } from '@/services/serviceInfo';
import type { TicketFolderOrder } from '@/shared/api/types';
import { RefundTicketModal, type RefundTicketModalHandle } from '../RefundTicketModal';
import { useGiveUpTickets } from '../useGiveUpTickets';
import { useToOrder } from '../useToOrder';
import { OrderCell } from './OrderCell';

interface OrderListProps {
  /** An `OrderType`. */
  tab: number;
  /** Tells customer service from where the user comes. */
  scene: string;
}

/**
 * Sent as `size` with the request for each page.
 */
const PAGE_SIZE = 10;

/** One tab of the ticket folder. */
export function OrderList({ tab, scene }: OrderListProps) {
  const navigation = useNavigation();
  const toInfo = useToOrder(tab);
  const giveUpTickets = useGiveUpTickets();
  const sheet = useRef<RefundTicketModalHandle>(null);
  // The order whose tickets the sheet offers. A row passes in a copy, because setting the same
  // object again would change nothing for React: the effect would not run, and a second tap on the
  // same order would not reopen the sheet.
  const [refunded, setRefunded] = useState<TicketFolderOrder>();
  const { listProps, refreshing, onRefresh, onUpdate, renew } = useRefreshService<
    TicketFolderOrder,
    { size: number; ticketFolderTab: number }
  >({
    service: apiCatalogue.myTicketFolder,
    optionsFn: () => ({ size: PAGE_SIZE, ticketFolderTab: tab }),
    // Must differ between the orders of a tab, as it tells the rows apart.
    rowKey: ({ joinGroupId }) => joinGroupId,
    tellsRefusals: true,
  });
  useAppEvent('UpdateOrderList', () => onUpdate());
  // An order that an organiser has called off moves to another tab.
  useAppEvent('changedByOthers', () => navigation.isFocused() || renew());

  // The sheet lists the tickets of the order that it has been given by then.
  useEffect(() => {
    // The check skips the first render, when no order has been chosen yet.
    if (refunded) sheet.current?.open({ menuType: refunded.ticketOrderStatus });
  }, [refunded]);

  // `itemHeight` has to match the height of the row in `OrderCell`. The fallbacks 0 and '' fill
  // the sheet's values until an order is chosen, which happens before the effect opens it.
  return (
    <>
      <RecyclerFlatList
        {...listProps}
        refreshing={refreshing}
        onRefresh={onRefresh}
        itemHeight={px(254)}
        emptyRender={() => <Empty emptyIcon="$img_blank_empty_2" emptyText="还没有订单" />}
        renderItem={({ item, index }) => (
          <OrderCell
            orderInfo={item}
            orderIndex={index}
            toInfo={toInfo}
            refund={(order) => setRefunded({ ...order })}
            toEvaluate={({ commentId }) =>
              navigation.navigate('CommentDetail', { commentId, updateList: () => void renew() })
            }
            connectService={(order) =>
              navigation.navigate('ServiceWebView', { fromInfo: serviceInfoOf(order, scene) })
            }
          />
        )}
      />
      <RefundTicketModal
        ref={sheet}
        activityId={refunded?.activityId}
        joinGroupId={refunded?.joinGroupId ?? ''}
        refund={(ticketRowIds, joinGroupId, expectsMoney) =>
          void giveUpTickets({
            activityId: refunded?.activityId ?? 0,
            joinGroupId,
            ticketRowIds,
            expectsMoney,
          })
        }
        appeal={(ticketRowIds) =>
          navigation.navigate('OrderRefundPage', { activityId: refunded?.activityId ?? 0, ticketRowIds })
        }
      />
    </>
  );
}
