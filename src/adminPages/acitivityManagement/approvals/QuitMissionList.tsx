import { useNavigation } from '@react-navigation/native';
import { Pressable, StyleSheet, Text } from 'react-native';
import { Empty } from '@/components/list/Empty';
import { RecyclerFlatList } from '@/components/list/RecyclerFlatList';
import { useRefreshService } from '@/components/list/useRefreshService';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { apiCatalogue } from '@/services/api';
import { type ConditionApproveInfo, FILTER_TYPE } from '@/shared/api/types';
import { RefundType } from '../ApproveRefuse';
import { PersonLine } from '../PersonLine';
import { ApplicantCard, CardButtons } from './ApplicantCard';
import { useFilter } from './filter';
import { MissionDetail } from './MissionDetail';
import { useDecision, useMoves, useRenewal } from './useDecision';

interface MissionProps {
  mission: ConditionApproveInfo;
}

function ToApproveMission({ mission }: MissionProps) {
  const { approveId, messageId } = mission;
  const navigation = useNavigation();
  const { toastSuccess } = useToast();
  const decide = useDecision('task');

  const agree = async () => {
    const decision = { approveId, messageId, approveResult: true };
    if (!(await decide(() => apiCatalogue.handleConditionApprove(decision)))) return;
    toastSuccess('同意成功');
  };
  return (
    <ApplicantCard applicant={mission}>
      <MissionDetail {...mission} />
      <CardButtons
        onRefuse={() =>
          navigation.navigate('ApproveRefuse', {
            approveInfo: mission,
            refundType: RefundType.CONDITION_MISSION,
          })
        }
        onAgree={() => void agree()}
      />
    </ApplicantCard>
  );
}

/** Opens everything that a participant has handed in. */
function useHistoryOf({ approveId, userNick, userAvatarUrl, verified, fenloCode }: ConditionApproveInfo) {
  const navigation = useNavigation();
  const userInfo = { userNick, userAvatarUrl, verified, fenloCode };
  return () => navigation.navigate('ApproveDetail', { approveId, userInfo });
}

function PassedMission({ mission }: MissionProps) {
  const open = useHistoryOf(mission);
  return (
    <ApplicantCard applicant={mission} fenloCode={mission.fenloCode} note="已通过" onPress={open}>
      <MissionDetail {...mission} />
    </ApplicantCard>
  );
}

function ToSubmitMission({ mission }: MissionProps) {
  const { userNick, userAvatarUrl, verified, fenloCode, surplusNum, surplusNumStr } = mission;
  const open = useHistoryOf(mission);
  return (
    <Pressable role="button" aria-label={userNick} style={styles.row} onPress={open}>
      <PersonLine
        userAvatarUrl={userAvatarUrl}
        userNick={userNick}
        verified={verified}
        fenloCode={fenloCode}
        size={px(50)}
        note={<Text style={[textStyles.bodySmall, surplusNum === 0 && styles.over]}>{surplusNumStr}</Text>}
      />
    </Pressable>
  );
}

const missions = {
  [FILTER_TYPE.TO_APPROVE]: ToApproveMission,
  [FILTER_TYPE.PASSED]: PassedMission,
  [FILTER_TYPE.TO_SUBMIT]: ToSubmitMission,
};

/** What participants have handed in to get a conditional deposit back, or still have to. */
export function QuitMissionList({ activityId }: { activityId: number }) {
  const { communityId } = useCurrentCommunity();
  const { id: status } = useFilter();
  const { listProps, refreshing, onRefresh, renew } = useRefreshService({
    service: apiCatalogue.selectActivityConditionApprove,
    optionsFn: () => ({ communityId, activityId, status, size: 10 }),
    rowKey: ({ approveId }) => approveId,
    restartOn: status,
    isQuiet: true,
  });
  useRenewal(renew, 'task');
  useMoves(listProps.data.map(({ approveId }) => approveId));

  const Mission = missions[status];
  return (
    <RecyclerFlatList
      {...listProps}
      refreshing={refreshing}
      onRefresh={onRefresh}
      itemHeight={status === FILTER_TYPE.TO_SUBMIT ? px(74) : px(280)}
      forceNonDeterministicRendering
      emptyRender={() => <Empty emptyIcon="$img_blank_empty" emptyText="暂无审批" />}
      renderItem={({ item }) => <Mission mission={item} />}
    />
  );
}

const styles = StyleSheet.create({
  row: {
    paddingVertical: px(12),
    paddingHorizontal: px(15),
    backgroundColor: colors.ground,
  },
  over: { color: colors.alert },
});
