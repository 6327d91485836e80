/*
 * Shows a participant's attempts at a deposit's task, each with its number, the answer and, if it
 * was refused, the reason. The person comes with the route and only the history is loaded, so the
 * card with the name is there from the start, even if loading fails. Below it stands RecordState
 * or the note that nothing was handed in, depending on what the load gave.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Empty } from '@/components/list/Empty';
import { Header } from '@/components/page/Header';
import { RecordState } from '@/components/page/RecordState';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useRecord } from '@/hooks/useRecord';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import type { ConditionApproveInfo } from '@/shared/api/types';
import { MissionAnswer } from './approvals/MissionDetail';
import { Card } from './Card';
import { PersonLine } from './PersonLine';

export type Params = {
  approveId: number;
  userInfo: Pick<ConditionApproveInfo, 'userNick' | 'userAvatarUrl' | 'verified' | 'fenloCode'>;
};

/** Everything that a participant has handed in for a deposit's task. */
export default function ApproveDetail({ route }: PageProps<Params>) {
  const { approveId, userInfo } = route.params;
  // Undefined means that there is no answer, and [] that nothing was handed in. The two displays
  // below exclude each other: without an answer history?.length is undefined, not 0, so the empty
  // text doesn't appear.
  const { data: history, ...state } = useRecord(() => apiCatalogue.getHistoryInfo({ approveId }));
  // Apart from the number and the reason, all of an entry goes on to MissionAnswer. The number is
  // the key as well, so it has to differ between entries. The double negation turns an empty
  // reason into false, since React Native doesn't allow a bare string, even '', directly in a
  // View.
  return (
    <View style={styles.page}>
      <Header title="审批详情" />
      <ScrollView contentContainerStyle={styles.content}>
        <Card>
          <PersonLine {...userInfo} size={px(40)} />
          {history?.map(({ committedNum, reason, ...answer }) => (
            <View key={committedNum} style={styles.section}>
              <Text style={styles.count}>第{committedNum}次提交</Text>
              <MissionAnswer {...answer} />
              {!!reason && (
                <>
                  <Text style={styles.label}>拒绝原因</Text>
                  <Text style={styles.reason}>{reason}</Text>
                </>
              )}
            </View>
          ))}
        </Card>
        {!history && <RecordState {...state} />}
        {history?.length === 0 && <Empty emptyIcon="$icon_find_empty" emptyText="暂未提交审批内容" />}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundPage },
  content: { padding: px(15), gap: px(60) },
  section: {
    marginTop: px(15),
    paddingTop: px(15),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
  },
  count: { ...textStyles.strong, color: colors.brand },
  label: { ...textStyles.hint, marginTop: px(12) },
  reason: { ...textStyles.body, marginTop: px(8), lineHeight: px(20) },
});
