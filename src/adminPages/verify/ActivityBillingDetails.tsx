import { useRef } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { MenuListCell } from '@/components/cells/MenuListCell';
import { Image } from '@/components/media/Image';
import { useRequest } from '@/components/overlays/useRequest';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { RecordState } from '@/components/page/RecordState';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import { useRecord } from '@/hooks/useRecord';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import { getImageURI_square } from '@/services/upload';
import { type BillingDetailInfo, CHARGE_PERCENT } from '@/shared/api/types';
import { BillAmountType } from './bills/amounts';
import { FeeTags } from './bills/FeeTags';
import { ScreeningsSelection } from './bills/ScreeningsSelection';

export interface Params {
  activityId: number;
}

const EventDetailCard = (bill: BillingDetailInfo) => (
  <View style={styles.card}>
    <View style={styles.event}>
      <Image
        source={{ uri: getImageURI_square(bill.activityPosterUrl, 90) }}
        resizeMode="cover"
        style={styles.poster}
      />
      <View style={styles.facts}>
        <Text numberOfLines={2} style={textStyles.heading}>
          {bill.activityName}
        </Text>
        <Text numberOfLines={1} style={textStyles.note}>
          {bill.activityTimeStr}
        </Text>
        <Text numberOfLines={1} style={textStyles.note}>
          {bill.activityMeetLocation}
        </Text>
      </View>
    </View>
    <View style={styles.publisher}>
      <Image source={{ uri: getImageURI_square(bill.userAvatarUrl, 90) }} style={styles.avatar} />
      <Text numberOfLines={1} style={styles.nick}>
        {bill.userNick}
      </Text>
      <Text style={textStyles.note}>发布</Text>
      <FeeTags activityCategory={bill.activityCategory} isMultiple={bill.isMultiple} />
    </View>
    {!!bill.total && (
      <View style={styles.total}>
        <Text style={textStyles.body}>总结算</Text>
        <Text style={textStyles.strong}>¥{bill.total}</Text>
      </View>
    )}
  </View>
);

/** What an activity, or one of its sessions, has brought in, and what became of it. */
export default function ActivityBillingDetails({ navigation, route }: PageProps<Params>) {
  const { activityId } = route.params;
  const shownSession = useRef(activityId);
  const {
    data: bill,
    hasFailed,
    load,
    replace,
  } = useRecord(() => apiCatalogue.queryActivityBillDetail({ activityId: shownSession.current }));
  const { data: sessions = [] } = useRecord(() =>
    apiCatalogue.getActivityMultipleTab({ activityId, cityName: '' }),
  );
  const lastChoice = useRef(0);
  const { request } = useRequest();
  const { toast } = useToast();

  const toggleActivity = async (session: number) => {
    lastChoice.current = session;
    const call = () => apiCatalogue.queryActivityBillDetail({ activityId: session });
    const reply = await request(call, { say: toast });
    if (!reply || lastChoice.current !== session) return;
    shownSession.current = session;
    replace(reply.data);
  };
  const openFlow = (name: string, type: BillAmountType) => () =>
    navigation.navigate('ActivityFlowDetails', { name, type, activityId: bill?.activityId ?? activityId });

  if (!bill)
    return (
      <Container>
        <Header title="账单明细" />
        <RecordState hasFailed={hasFailed} load={load} />
      </Container>
    );

  const amounts: { left: string; right: number; name?: string; type: BillAmountType }[] = [
    { left: '活动流水', right: bill.activityFlow, name: '活动流水', type: BillAmountType.FLOW },
    { left: '待结算', right: bill.toSettle, name: '待结算', type: BillAmountType.TO_SETTLE },
    { left: '已退款', right: bill.refund, name: '活动退款', type: BillAmountType.REFUND },
    {
      left: '退款申请中',
      right: bill.refundApplying,
      name: '退款申请中',
      type: BillAmountType.REFUND_APPLYING,
    },
    { left: `手续费(${CHARGE_PERCENT}%)`, right: bill.serviceCharge, type: BillAmountType.CHARGE },
  ];
  return (
    <Container>
      <Header title="账单明细" />
      <ScrollView contentContainerStyle={styles.content}>
        <EventDetailCard {...bill} />
        {bill.isMultiple && (
          <ScreeningsSelection
            groups={sessions}
            activityId={bill.activityId}
            toggleActivity={(session) => void toggleActivity(session)}
          />
        )}
        <View style={styles.amounts}>
          <MenuListCell
            title="实际结算"
            titleStyle={textStyles.title}
            isLink
            showBorder
            value={`￥${bill.totalFee || 0}`}
            valueStyle={styles.settled}
            onClick={openFlow('实际结算', BillAmountType.SETTLED)}
          />
          {amounts.map(({ left, right, name, type }) => (
            <MenuListCell
              key={left}
              title={left}
              isLink={!!name}
              value={`¥${right || 0}`}
              valueStyle={[styles.amount, !name && styles.withoutLink]}
              onClick={name ? openFlow(name, type) : undefined}
            />
          ))}
        </View>
      </ScrollView>
    </Container>
  );
}

const styles = StyleSheet.create({
  content: { padding: px(15), gap: px(12) },
  card: { padding: px(15), borderRadius: px(10), backgroundColor: colors.ground },
  event: { flexDirection: 'row', gap: px(12) },
  poster: { width: px(90), height: px(90), borderRadius: px(8) },
  facts: { flex: 1, justifyContent: 'space-between', paddingVertical: px(4) },
  publisher: { marginTop: px(12), flexDirection: 'row', alignItems: 'center', gap: px(6) },
  avatar: { width: px(18), height: px(18), borderRadius: px(9) },
  nick: { ...textStyles.note, flexShrink: 1, fontWeight: 'bold', color: colors.text },
  total: {
    marginTop: px(12),
    paddingTop: px(12),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
  },
  amounts: { borderRadius: px(10), backgroundColor: colors.ground },
  settled: { fontSize: px(18), fontWeight: 'bold', color: colors.text },
  amount: { color: colors.text },
  /** Its amount stands in the column of the others, which have an arrow. */
  withoutLink: { marginRight: px(21) },
});
