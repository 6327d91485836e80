import { useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/fe-design/colors';
import type { PageProps } from '@/navigation/types';
import { OrderStatus } from '@/shared/api/types';
import { ActivityView } from './blocks/ActivityView';
import { BottomView } from './blocks/cards';
import { OrderFrame, stateText, WaitingState } from './blocks/OrderFrame';
import { OrderInformationView } from './blocks/OrderInformationView';
import { TicketListView } from './blocks/TicketListView';
import { StepContent, StepIndicatorView } from './deposit/steps';
import { taskNote } from './deposit/taskNote';
import { type PreCharge, Step, usePreCharge } from './deposit/usePreCharge';
import { InsuranceView } from './insurance/InsuranceView';
import { useInsurance } from './insurance/useInsurance';
import { useToOrderedActivity } from './OrderInfoPage';
import { RefundTicketModal, type RefundTicketModalHandle } from './RefundTicketModal';
import type { OrderSimple } from './useOrder';

export type Params = OrderSimple;

const { WAITING, UNUSED, USED } = OrderStatus;
const stepTitles: Record<number, string> = { 1: '待验票', 2: '提交内容', 3: '审核中', 4: '已完成' };

/** Whether the order, once it is there, is still on its way to the deposit's return. */
const hasSteps = ({ activityInfo, topMenuType, hadRefund }: PreCharge) =>
  !!activityInfo.activityId && (topMenuType === UNUSED || topMenuType === USED) && !hadRefund;

function State({ deposit }: { deposit: PreCharge }) {
  const { topMenuType, stepIndex, orderStatusTab, orderDetails } = deposit;
  const text = orderStatusTab[0]?.msg;
  if (hasSteps(deposit)) return <Text style={stateText}>{stepTitles[stepIndex]}</Text>;
  if (!text) return null;
  if (topMenuType !== WAITING) return <Text style={stateText}>{text}</Text>;
  return orderDetails.length > 0 && <WaitingState text={text} rank={orderDetails[0]?.extInfo?.waitRank} />;
}

/** An order with a conditional deposit, and the task that brings it back. */
export default function OrderPreChargePage({ route, navigation }: PageProps<Params>) {
  const deposit = usePreCharge(route.params);
  const { activityInfo, topMenuType, stepIndex, stepResult, orderSimple } = deposit;
  const { activityId, joinGroupId } = orderSimple;
  const { bottom } = useSafeAreaInsets();
  const { launchMiniProgram } = useInsurance();
  const toActivity = useToOrderedActivity(deposit);
  const ticketRef = useRef<RefundTicketModalHandle>(null);

  const isOnItsWay = hasSteps(deposit);
  const isWaiting = topMenuType === WAITING;
  const showsCodes = !isWaiting && (!isOnItsWay || stepIndex === Step.CHECK_IN);
  const canSubmit = isOnItsWay && stepIndex === Step.ANSWER && stepResult.buttonShow !== 0;
  const waitingMenu = stepIndex === Step.CHECK_IN ? UNUSED : USED;

  return (
    <OrderFrame
      order={deposit}
      toActivity={toActivity}
      state={<State deposit={deposit} />}
      bar={
        canSubmit && (
          <View style={[styles.bar, { paddingBottom: bottom }]}>
            <BottomView
              type="preCharge"
              isBusy={deposit.isSubmitting}
              preChargeHistory={stepResult.committedNum > 0}
              history={() =>
                navigation.navigate('PreChargeApplyHistoryPage', { approveId: stepResult.rowId })
              }
              confirm={() => void deposit.handleSubmit()}
            />
          </View>
        )
      }
    >
      <ActivityView
        isPreCharge
        activityInfo={activityInfo}
        toActivity={toActivity}
        preChargeTitle="有条件防鸽"
        preChargeTips={taskNote(deposit.extraInfo.taskDeadline)}
      />
      {isOnItsWay && <StepIndicatorView current={stepIndex} />}
      {activityInfo.enablePurchaseInsurance && deposit.canBuyInsurance && (
        <InsuranceView
          insuranceData={deposit.insuranceData}
          boughtInsuranceNum={deposit.boughtInsuranceNum}
          launchMiniProgram={() => launchMiniProgram(deposit.launchMiniProgramOptions)}
        />
      )}
      {isOnItsWay && <StepContent deposit={deposit} />}
      {deposit.orderDetails.map(
        ({ extInfo, ticketList }) =>
          extInfo && (
            <View key={extInfo.orderId}>
              {showsCodes && ticketList && <TicketListView dataList={ticketList} />}
              <OrderInformationView
                orderInfo={extInfo}
                activityInfo={activityInfo}
                refund={() =>
                  ticketRef.current?.open({
                    menuType: isWaiting ? waitingMenu : topMenuType,
                    joinGroupId: extInfo.joinGroupId,
                  })
                }
              />
            </View>
          ),
      )}
      <RefundTicketModal
        ref={ticketRef}
        activityId={activityId}
        joinGroupId={joinGroupId}
        refund={deposit.handleRefundTickets}
        appeal={(ticketRowIds) => navigation.navigate('OrderRefundPage', { activityId, ticketRowIds })}
      />
    </OrderFrame>
  );
}

const styles = StyleSheet.create({
  bar: { backgroundColor: colors.ground },
});
