import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { Empty } from '@/components/list/Empty';
import { RecyclerFlatList } from '@/components/list/RecyclerFlatList';
import { useRefreshService } from '@/components/list/useRefreshService';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { apiCatalogue } from '@/services/api';
import { type RefundApplyInfo, RefundStatus } from '@/shared/api/types';
import { RefundType } from '../ApproveRefuse';
import { ApplicantCard, CardButtons } from './ApplicantCard';
import { useDecision, useRenewal } from './useDecision';

const results: Record<number, string> = {
  [RefundStatus.AGREEED]: '已同意',
  [RefundStatus.REJECTED]: '已拒绝',
};

function RefundInfo({ apply }: { apply: RefundApplyInfo }) {
  const { stateGroupId, activityId, status } = apply;
  const navigation = useNavigation();
  const { toastSuccess } = useToast();
  const decide = useDecision('refund');

  const agree = async () => {
    const decision = { stateGroupId, activityId, agree: 1, reason: '' };
    if (!(await decide(() => apiCatalogue.approveRefund(decision)))) return;
    toastSuccess('同意成功');
  };
  const lines = [
    ['申述时间', apply.createTimeStr],
    ['退票张数', `${apply.applyCount}张`],
    ['退票金额', `¥ ${apply.refundAmount}`],
    ['退票原因', apply.reason],
  ] as const;

  return (
    <ApplicantCard applicant={apply}>
      {lines.map(([label, value]) => (
        <View key={label} style={styles.line}>
          <Text style={textStyles.hint}>{label}</Text>
          <Text style={styles.value}>{value}</Text>
        </View>
      ))}
      {status === RefundStatus.WAITING ? (
        <CardButtons
          onRefuse={() =>
            navigation.navigate('ApproveRefuse', { refundInfo: apply, refundType: RefundType.NORMAL_REFUND })
          }
          onAgree={() => void agree()}
        />
      ) : (
        results[status] && <Text style={styles.result}>{results[status]}</Text>
      )}
    </ApplicantCard>
  );
}

/** Who asks for money back that the rules of an activity don't give by themselves. */
export function RefundList({ activityId }: { activityId: number }) {
  const { communityId } = useCurrentCommunity();
  const { listProps, refreshing, onRefresh, renew } = useRefreshService({
    service: apiCatalogue.getExamineList,
    optionsFn: () => ({ communityId, activityId, size: 10 }),
    rowKey: ({ stateGroupId }) => stateGroupId,
    isQuiet: true,
  });
  useRenewal(renew, 'refund');

  return (
    <RecyclerFlatList
      {...listProps}
      refreshing={refreshing}
      onRefresh={onRefresh}
      itemHeight={px(250)}
      forceNonDeterministicRendering
      emptyRender={() => <Empty emptyIcon="$img_blank_empty" emptyText="暂无审批" />}
      renderItem={({ item }) => <RefundInfo apply={item} />}
    />
  );
}

const styles = StyleSheet.create({
  line: { marginTop: px(12), flexDirection: 'row', justifyContent: 'space-between', gap: px(20) },
  value: { ...textStyles.bodySmall, flex: 1, textAlign: 'right', lineHeight: px(19) },
  result: { marginTop: px(15), fontSize: px(13), color: colors.textMuted, textAlign: 'right' },
});
