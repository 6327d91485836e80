import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Textarea } from '@/components/form/Textarea';
import { useLeaveQuestion } from '@/components/overlays/useLeaveQuestion';
import { Header } from '@/components/page/Header';
import { HeaderButton } from '@/components/page/HeaderButton';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import type { ConditionApproveInfo, RefundApplyInfo } from '@/shared/api/types';
import { useDecision } from './approvals/useDecision';
import { Card } from './Card';

export const RefundType = { NORMAL_REFUND: 0, CONDITION_MISSION: 1 } as const;

export type Params =
  | { refundType: typeof RefundType.NORMAL_REFUND; refundInfo: RefundApplyInfo }
  | { refundType: typeof RefundType.CONDITION_MISSION; approveInfo: ConditionApproveInfo };

const MOST_BYTES = 150;

/** Refuses a refund, or what was handed in for a deposit, with a reason. */
export default function ApproveRefuse({ route: { params }, navigation }: PageProps<Params>) {
  const { toastSuccess } = useToast();
  const [reason, setReason] = useState('');
  const { leave } = useLeaveQuestion(reason.trim() !== '');
  const kind = params.refundType === RefundType.CONDITION_MISSION ? 'task' : 'refund';
  const decide = useDecision(kind, navigation.goBack);

  const refuse = async () => {
    const call = () => {
      if (params.refundType === RefundType.NORMAL_REFUND) {
        const { stateGroupId, activityId } = params.refundInfo;
        return apiCatalogue.approveRefund({ stateGroupId, activityId, agree: 0, reason });
      }
      const { approveId, messageId } = params.approveInfo;
      const decision = { approveId, messageId, approveResult: false, approveReason: reason };
      return apiCatalogue.handleConditionApprove(decision);
    };
    if (!(await decide(call))) return;
    navigation.goBack();
    toastSuccess('拒绝成功');
  };

  return (
    <View style={styles.page}>
      <Header
        title="请填写拒绝原因"
        goBack={leave}
        rightRender={() => (
          <HeaderButton
            title="确定"
            disabled={!reason}
            look={reason ? 'full' : 'grey'}
            onPress={() => void refuse()}
          />
        )}
      />
      <Card style={styles.card}>
        <Text style={textStyles.strong}>请填写拒绝退款申请原因</Text>
        <View style={styles.divider} />
        <Textarea
          maxLength={MOST_BYTES}
          placeHolder="请具体描述拒绝退款的原因"
          value={reason}
          onChangeText={setReason}
        />
      </Card>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundPage },
  card: { margin: px(15) },
  divider: { height: StyleSheet.hairlineWidth, marginVertical: px(12), backgroundColor: colors.line },
});
