import { useNavigation } from '@react-navigation/native';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { serviceInfoOf } from '@/services/serviceInfo';
import { type OrderActivityInfo, type OrderExtInfo, RefundButtonStatus } from '@/shared/api/types';
import { cardStyle, SplitView } from './cards';

interface OrderInformationViewProps {
  orderInfo: OrderExtInfo;
  activityInfo: Partial<OrderActivityInfo>;
  refund: () => void;
  communityName?: string;
}

const actions: Record<number, { text: string; isActive: boolean }> = {
  [RefundButtonStatus.GIVE_UP]: { text: '退票', isActive: true },
  [RefundButtonStatus.APPLY]: { text: '申请退款', isActive: true },
  [RefundButtonStatus.AUDIT]: { text: '申诉中', isActive: false },
  [RefundButtonStatus.REJECT]: { text: '申诉失败', isActive: false },
};

/** One fact of an order. */
export const Fact = ({ label, value }: { label: string; value?: string }) => (
  <View style={styles.fact}>
    <Text style={styles.label}>{label}</Text>
    <Text selectable style={styles.value}>
      {value}
    </Text>
  </View>
);

/** The facts of one order, and what can be done with it. */
export function OrderInformationView(props: OrderInformationViewProps) {
  const { orderInfo: order, activityInfo, refund, communityName } = props;
  const navigation = useNavigation();
  const action = actions[order.buttonStatus];
  const askService = () => {
    const { activityStatus, activityName } = activityInfo;
    const { membershipStatusStr } = order;
    const asked = { activityStatus, activityName, communityName, membershipStatusStr };
    navigation.navigate('ServiceWebView', { fromInfo: serviceInfoOf(asked, '订单详情页') });
  };
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <Text style={styles.title}>订单信息</Text>
        <Text style={styles.title}>{order.refundStatusStr}</Text>
      </View>
      <SplitView />
      <View style={styles.facts}>
        <Fact label="订单号" value={order.orderId} />
        <Fact label="创建时间" value={order.createTimeStr} />
        <Fact label="付款时间" value={order.payTimeStr} />
      </View>
      <SplitView />
      <View style={styles.facts}>
        <Text style={styles.title}>退款政策</Text>
        <Text style={styles.policy}>{order.activityRefundTypeStr}</Text>
      </View>
      <SplitView />
      <View style={styles.amountRow}>
        <Text style={styles.currency}>￥</Text>
        <Text style={styles.amount}>{order.orderAmount}</Text>
        <Text style={styles.number}>/共{order.ticketNum}张</Text>
        <View style={styles.gap} />
        {action && (
          <Pressable role="button" disabled={!action.isActive} style={styles.action} onPress={refund}>
            <Text style={styles.label}>{action.text}</Text>
          </Pressable>
        )}
      </View>
      <SplitView />
      <Text style={styles.footer}>
        对订单仍有疑问？联系
        <Text role="link" style={styles.service} onPress={askService}>
          芬洛平台
        </Text>
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  card: cardStyle,
  head: { height: px(44), flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: textStyles.strong,
  facts: { paddingVertical: px(12), gap: px(10) },
  fact: { flexDirection: 'row', justifyContent: 'space-between', gap: px(20) },
  label: { ...textStyles.hint, lineHeight: px(18) },
  value: { ...textStyles.bodySmall, flexShrink: 1, lineHeight: px(18), textAlign: 'right' },
  policy: { ...textStyles.note, lineHeight: px(18) },
  amountRow: { height: px(56), flexDirection: 'row', alignItems: 'center' },
  currency: { marginTop: px(5), fontSize: px(12), fontWeight: 'bold', color: colors.alert },
  amount: { fontSize: px(22), fontWeight: 'bold', color: colors.alert },
  number: { ...textStyles.note, marginTop: px(5) },
  gap: { flex: 1 },
  action: {
    minWidth: px(70),
    height: px(28),
    paddingHorizontal: px(12),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: px(14),
    borderWidth: 1,
    borderColor: colors.line,
  },
  footer: { ...textStyles.note, paddingVertical: px(14), textAlign: 'center' },
  service: { color: colors.brand },
});
