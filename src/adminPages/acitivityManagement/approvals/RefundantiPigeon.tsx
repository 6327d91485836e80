import { useNavigation } from '@react-navigation/native';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { MessageCell } from '@/components/cells/MessageCell';
import { Empty } from '@/components/list/Empty';
import { RecyclerFlatList, type RecyclerFlatListRef } from '@/components/list/RecyclerFlatList';
import { useRefreshService } from '@/components/list/useRefreshService';
import { px } from '@/fe-design/px';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { apiCatalogue } from '@/services/api';
import { ApplicationType, type ApplyActivityState, FeeMode } from '@/shared/api/types';
import { useRenewal } from './useDecision';

const ROW_HEIGHT = px(66);

interface Props {
  kind: typeof ApplicationType.REFUND | typeof ApplicationType.DEPOSIT_TASK;
}

/** The activities in which refunds, or deposits after a task, are or were applied for. */
export function RefundantiPigeon({ kind }: Props) {
  const navigation = useNavigation();
  const { communityId } = useCurrentCommunity();
  const isRefund = kind === ApplicationType.REFUND;
  const list = useRef<RecyclerFlatListRef>(null);
  const { data, listProps, refreshing, onRefresh, renew } = useRefreshService({
    service: apiCatalogue.getApplyActivityStateList,
    optionsFn: () => ({ applicationType: kind, communityId, size: 20 }),
    rowKey: ({ activityId }) => activityId,
    canGrowAtTop: () => list.current?.getCurrentScrollOffset() === 0,
  });
  useRenewal(renew, 'refund', 'task');

  const open = ({ activityId, activityCategory }: ApplyActivityState) => {
    if (!isRefund)
      return navigation.navigate('ApprovalList', {
        screen: 'QuitRequestPage',
        activityId,
        isConditional: true,
      });
    const isConditional = activityCategory === FeeMode.CONDITIONAL;
    navigation.navigate('ApprovalList', { screen: 'RefundPage', activityId, isConditional });
  };

  return (
    <RecyclerFlatList
      {...listProps}
      ref={list}
      refreshing={refreshing}
      onRefresh={onRefresh}
      itemHeight={ROW_HEIGHT}
      scrollViewProps={{ contentContainerStyle: styles.content }}
      emptyRender={() => <Empty emptyIcon="$img_blank_empty" emptyText="暂无申请" />}
      renderItem={({ item, index }) => {
        const { activityName, activityPosterUrl, applyCount, createTimeStr } = item;
        const waiting = isRefund ? '用户退款申请待处理' : '用户提交了任务回答';
        return (
          <View style={[styles.row, index === 0 && styles.first, index === data.length - 1 && styles.last]}>
            <MessageCell
              userInfo={{
                userAvatarUrl: activityPosterUrl,
                num: px(4),
                userNick: activityName,
                applyContent: applyCount > 0 ? waiting : '处理完成',
                createTimeStr,
                subscript: applyCount,
              }}
              onClickUser={() => open(item)}
            />
          </View>
        );
      }}
    />
  );
}

const corner = px(10);

const styles = StyleSheet.create({
  content: { paddingTop: px(15) },
  row: { marginHorizontal: px(15), overflow: 'hidden' },
  first: { borderTopLeftRadius: corner, borderTopRightRadius: corner },
  last: { borderBottomLeftRadius: corner, borderBottomRightRadius: corner },
});
