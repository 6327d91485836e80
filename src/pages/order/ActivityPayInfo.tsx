import { useMemoizedFn } from 'ahooks';
import { useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ActivityCell, ActivityCellType } from '@/components/cells/ActivityCell';
import { TicketView } from '@/components/cells/TicketView';
import { LoadFailed } from '@/components/list/LoadFailed';
import type { ModalSheetHandle } from '@/components/overlays/ModalSheet';
import { useDialog } from '@/components/overlays/useDialog';
import { useRequest } from '@/components/overlays/useRequest';
import { FormScroll } from '@/components/page/FormScroll';
import type { HeaderHandle } from '@/components/page/Header';
import { HeaderReanimated } from '@/components/page/HeaderReanimated';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { screenWidth } from '@/fe-design/screen';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import { usePreventSwipeBack } from '@/hooks/usePreventSwipeBack';
import type { PageProps } from '@/navigation/types';
import { LinearGradient } from '@/platform/gradient';
import { apiCatalogue } from '@/services/api';
import { type ActivityListItem, FeeMode, PAY_MS } from '@/shared/api/types';
import { ActivityNotes } from './blocks/ActivityNotes';
import { cardStyle, LinkMenuCell, SplitView } from './blocks/cards';
import { BACKDROP, HEADER_ICONS, stateText, ToActivityButton } from './blocks/OrderFrame';
import { Fact } from './blocks/OrderInformationView';
import { taskNote } from './deposit/taskNote';
import { emitUpdateOrderList } from './orderEvents';
import { ActivityForm } from './pay/ActivityForm';
import { ActivityFormBtn } from './pay/ActivityFormBtn';
import { CountdownTimer } from './pay/CountdownTimer';
import { activityPayInfoCreateContextProps, usePayInfo } from './pay/context';
import { DuringPayment } from './pay/DuringPayment';
import { useJoin } from './pay/useJoin';
import { useService } from './pay/useService';

export interface ActivityPayInfoParams {
  activityId: number;
  ticketName: string;
  orderTicketNum: number;
  joinGroupId: string;
  orderTotalAmount: number;
  /** The order has been made before, and can be paid for a while. */
  waitingPay?: boolean;
}
export type Params = ActivityPayInfoParams;

const notes: Record<number, string> = {
  [FeeMode.DEPOSIT]: '防鸽费用为活动押金，为确保到场率，缴纳的费用在扫码后将原路返还。',
  [FeeMode.CONDITIONAL]: taskNote(),
};

/** The price of one ticket, without more digits than money has. */
export const unitPrice = (total: number, count: number) => Number((total / Math.max(1, count)).toFixed(2));

/** The activity, and what a place costs. */
export function ActivityInfoTicketView({ orderTicketNum, orderTotalAmount }: Params) {
  const { activityInfo, orderInfo } = usePayInfo();
  const { activityPaymentType = 0, activityRefundTypeStr } = activityInfo;
  const isFree = activityPaymentType === FeeMode.FREE;
  const labels: Record<number, string | undefined> = {
    [FeeMode.FREE]: '报名费用',
    [FeeMode.PAID]: orderInfo?.ticketName,
    [FeeMode.DEPOSIT]: '防鸽费用',
    [FeeMode.CONDITIONAL]: '有条件防鸽费用',
  };
  const shown = {
    ...activityInfo,
    isMultiple: Number(activityInfo.isMultiple ?? 0),
  } as unknown as ActivityListItem;
  return (
    <TicketView showDot outSize={16} dotStyle={{ dotSize: 5, dotColor: colors.groundPicture }}>
      <View style={styles.activity}>
        <ActivityCell type={ActivityCellType.IN_ORDER} activityInfo={shown} toActivity={() => {}} />
      </View>
      <View style={styles.fees}>
        <View style={styles.row}>
          <Text numberOfLines={1} style={[styles.title, styles.shrinking]}>
            {labels[activityPaymentType]}
          </Text>
          <Text style={styles.price}>
            {isFree ? '免费' : `¥${unitPrice(orderTotalAmount, orderTicketNum)}/张`}
          </Text>
        </View>
        {!!notes[activityPaymentType] && <Text style={styles.note}>{notes[activityPaymentType]}</Text>}
        <View style={styles.row}>
          <Text style={styles.title}>数量</Text>
          <Text style={styles.count}>x{orderTicketNum}</Text>
        </View>
        {!isFree && (
          <>
            <SplitView />
            <Text style={styles.title}>退款政策</Text>
            <Text style={styles.note}>{activityRefundTypeStr}</Text>
          </>
        )}
      </View>
    </TicketView>
  );
}

export function ActivityOrderInfo() {
  const { orderInfo } = usePayInfo();
  return (
    <View style={styles.card}>
      <Text style={styles.title}>订单信息</Text>
      <Fact label="订单号" value={orderInfo?.orderId} />
      <Fact label="创建时间" value={orderInfo?.createOrderDateStr} />
    </View>
  );
}

/** Completes a sign-up: its form, its payment. An order that is still unpaid comes back here. */
export default function ActivityPayInfo({ route, navigation }: PageProps<Params>) {
  const { activityId, joinGroupId, waitingPay } = route.params;
  const { top, bottom } = useSafeAreaInsets();
  const { toast } = useToast();
  const { dialogShow, dialogHide } = useDialog();
  const { request } = useRequest();
  const header = useRef<HeaderHandle>(null);
  const notesSheet = useRef<ModalSheetHandle>(null);
  const { ScrollViewRef, ...service } = useService({ activityId, joinGroupId });
  const { isLoading, isLoaded, load, activityInfo, orderInfo, customQuestions } = service;
  const join = useJoin({ ...service, ScrollViewRef });
  usePreventSwipeBack();

  const cancel = async () => {
    dialogHide();
    // What can't be cancelled may have been paid.
    if (!(await request(() => apiCatalogue.cancelOrder({ activityId, joinGroupId }))))
      return join.askResult();
    emitUpdateOrderList();
    toast('取消成功');
    navigation.goBack();
  };
  const goBack = useMemoizedFn(() =>
    dialogShow({
      title: '是否放弃报名？',
      cancelText: '放弃',
      confirmText: '继续报名',
      onCancel: () => void cancel(),
      comfirm: dialogHide,
    }),
  );
  const cancelOrder = () =>
    dialogShow({ title: '是否放弃该笔订单？', decText: '', comfirm: () => void cancel() });

  return (
    <activityPayInfoCreateContextProps.Provider value={{ ...service, ...join, goBack }}>
      <View style={styles.page}>
        <LinearGradient colors={BACKDROP} style={styles.backdrop} />
        <HeaderReanimated
          ref={header}
          title="活动报名"
          targetOffsetHeight={150}
          goBack={goBack}
          iconColors={HEADER_ICONS}
        />
        <FormScroll
          ref={ScrollViewRef}
          showsVerticalScrollIndicator={false}
          scrollEventThrottle={16}
          contentContainerStyle={styles.content}
          onScroll={({ nativeEvent }) => header.current?.setOffsetHeight(nativeEvent.contentOffset.y)}
        >
          <View style={{ height: top + px(44) }} />
          {waitingPay && (
            <View style={[styles.row, styles.unpaid]}>
              <View>
                <Text style={stateText}>待支付</Text>
                {orderInfo && (
                  <Text style={styles.timeLeft}>
                    剩余时间{' '}
                    <CountdownTimer
                      targetDate={orderInfo.createOrderDate + PAY_MS}
                      finish={join.handleTimeout}
                    />
                  </Text>
                )}
              </View>
              <ToActivityButton
                onPress={() => {
                  const { isMultiple, communityId } = activityInfo;
                  navigation.navigate('ActivityHome', { activityId, isMultiple, communityId });
                }}
              />
            </View>
          )}
          <ActivityInfoTicketView {...route.params} />
          {!isLoading && !isLoaded && (
            <LoadFailed style={styles.missing} onRetry={() => void load({ isAsked: true })} />
          )}
          {customQuestions.length > 0 && <ActivityForm />}
          <ActivityOrderInfo />
          <LinkMenuCell title="报名须知" onPress={() => notesSheet.current?.open()} />
          <View style={{ height: bottom + screenWidth / 2 }} />
        </FormScroll>
        <ActivityFormBtn waitingPay={waitingPay} cancelOrder={cancelOrder} />
        {join.isPaying && <DuringPayment />}
        <ActivityNotes ref={notesSheet} />
      </View>
    </activityPayInfoCreateContextProps.Provider>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundBox },
  backdrop: { position: 'absolute', top: 0, right: 0, left: 0, height: px(530) },
  content: { paddingHorizontal: px(15) },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: px(12) },
  unpaid: { paddingBottom: px(12) },
  timeLeft: { fontSize: px(13), color: colors.textOnDark },
  missing: { ...cardStyle, height: px(140) },
  activity: { paddingTop: px(15), paddingHorizontal: px(12), paddingBottom: px(10) },
  fees: { paddingTop: px(6), paddingHorizontal: px(15), paddingBottom: px(15), gap: px(10) },
  title: textStyles.strong,
  shrinking: { flexShrink: 1 },
  price: { fontSize: px(14), fontWeight: 'bold', color: colors.alert },
  count: textStyles.body,
  note: { ...textStyles.note, lineHeight: px(18) },
  card: { ...cardStyle, paddingVertical: px(14), gap: px(10) },
});
