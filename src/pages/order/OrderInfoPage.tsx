import { useNavigation } from '@react-navigation/native';
import { useRef } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { SidewaysScroll } from '@/components/list/SidewaysScroll';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useSocket } from '@/hooks/useSocket';
import type { PageProps } from '@/navigation/types';
import { OrderStatus, type OrderStatusTab } from '@/shared/api/types';
import { ActivityView } from './blocks/ActivityView';
import { ApplyView } from './blocks/cards';
import { OrderFrame, stateText, WaitingState } from './blocks/OrderFrame';
import { OrderInformationView } from './blocks/OrderInformationView';
import { TicketListView } from './blocks/TicketListView';
import { InsuranceView } from './insurance/InsuranceView';
import { useInsurance } from './insurance/useInsurance';
import { emitUpdateOrderList } from './orderEvents';
import { RefundTicketModal, type RefundTicketModalHandle } from './RefundTicketModal';
import { type Order, type OrderSimple, useOrder } from './useOrder';

export type Params = OrderSimple;

/** Opens the activity that an order is for. */
export function useToOrderedActivity({ activityInfo }: Order) {
  const navigation = useNavigation();
  return () => {
    const { activityId, isMultiple, communityId = 0 } = activityInfo;
    if (activityId)
      navigation.navigate('ActivityHome', { activityId, isMultiple: !!isMultiple, communityId });
  };
}

function useOrderInfo(opened: OrderSimple) {
  const order = useOrder(opened, { hasTabs: true });
  useSocket({
    type: ['TYPE_CHECK_TICKET'],
    onmessage: ({ msgData }) => msgData && emitUpdateOrderList(),
  });
  return order;
}

/** The states that the order's tickets are in. */
function StatusTabs({ order }: { order: Order }) {
  const { orderStatusTab, topMenuType, orderDetails, selectTab } = order;
  const rank = orderDetails[0]?.extInfo?.waitRank;
  const tab = ({ code, msg }: OrderStatusTab) => {
    if (code === OrderStatus.WAITING) return <WaitingState key={code} text={msg} rank={rank} />;
    const isSelected = code === topMenuType;
    return (
      <Pressable
        key={code}
        role="tab"
        aria-selected={isSelected}
        hitSlop={px(8)}
        style={styles.tab}
        onPress={() => selectTab(code)}
      >
        <Text style={[stateText, !isSelected && styles.unselected]}>{msg}</Text>
        {isSelected && orderStatusTab.length > 1 && <View style={styles.underline} />}
      </Pressable>
    );
  };
  return <SidewaysScroll contentContainerStyle={styles.tabs}>{orderStatusTab.map(tab)}</SidewaysScroll>;
}

/** What a user has ordered for one activity: tickets, facts, refunds. */
export default function OrderInfoPage({ route, navigation }: PageProps<Params>) {
  const order = useOrderInfo(route.params);
  const { activityInfo, topMenuType, orderSimple } = order;
  const { launchMiniProgram } = useInsurance();
  const toActivity = useToOrderedActivity(order);
  const ticketRef = useRef<RefundTicketModalHandle>(null);

  return (
    <OrderFrame order={order} toActivity={toActivity} state={<StatusTabs order={order} />}>
      <ActivityView activityInfo={activityInfo} toActivity={toActivity} />
      {order.orderDetails.map(({ extInfo, ticketList }) => {
        if (!extInfo) return null;
        const { appealReason, refuseReason } = extInfo;
        return (
          <View key={extInfo.orderId}>
            {activityInfo.enablePurchaseInsurance && order.canBuyInsurance && (
              <InsuranceView
                insuranceData={order.insuranceData}
                boughtInsuranceNum={order.boughtInsuranceNum}
                launchMiniProgram={() => launchMiniProgram(order.launchMiniProgramOptions)}
              />
            )}
            {ticketList && topMenuType !== OrderStatus.WAITING && <TicketListView dataList={ticketList} />}
            <OrderInformationView
              orderInfo={extInfo}
              activityInfo={activityInfo}
              communityName={order.communityName}
              refund={() =>
                ticketRef.current?.open({ menuType: topMenuType, joinGroupId: extInfo.joinGroupId })
              }
            />
            {!!appealReason && <ApplyView title="申诉原因" reason={appealReason} />}
            {!!refuseReason && <ApplyView title="主办方处理结果" reason={refuseReason} />}
          </View>
        );
      })}
      <RefundTicketModal
        ref={ticketRef}
        activityId={orderSimple.activityId}
        joinGroupId={orderSimple.joinGroupId}
        refund={order.handleRefundTickets}
        appeal={(ticketRowIds) =>
          navigation.navigate('OrderRefundPage', { activityId: orderSimple.activityId, ticketRowIds })
        }
      />
    </OrderFrame>
  );
}

const styles = StyleSheet.create({
  tabs: { alignItems: 'center', gap: px(18) },
  tab: { height: px(40), justifyContent: 'center', alignItems: 'center' },
  unselected: { opacity: 0.6 },
  underline: {
    position: 'absolute',
    bottom: px(2),
    width: px(18),
    height: px(3),
    borderRadius: px(2),
    backgroundColor: colors.ground,
  },
});
