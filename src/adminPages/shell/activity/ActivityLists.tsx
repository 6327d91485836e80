import { useMemoizedFn } from 'ahooks';
import { xor } from 'es-toolkit/array';
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Empty } from '@/components/list/Empty';
import { RecyclerFlatList } from '@/components/list/RecyclerFlatList';
import { madeOf } from '@/components/list/rowIdentity';
import { useFlatList } from '@/components/list/useFlatList';
import { px } from '@/fe-design/px';
import { useAppEvent } from '@/hooks/useAppEvent';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { apiCatalogue } from '@/services/api';
import { eventBus } from '@/services/eventBus';
import { type ActivityGroup, ActivityTab } from '@/shared/api/types';
import { useKickOut } from '../useKickOut';
import { ActivityInfoCard, cardHeight } from './ActivityInfoCard';
import { useCardActions } from './useCardActions';

function ActivityList({ tab }: { tab: number }) {
  const { communityId, isChecker } = useCurrentCommunity();
  const onRightsLost = useKickOut();
  const { data, update, refreshing, listProps } = useFlatList<ActivityGroup, ListRequest>(
    apiCatalogue.getActivityList,
    { communityId, page: 1, size: 10, tabCode: tab },
    onRightsLost,
    ({ groupId }) => groupId,
  );
  const reload = useMemoizedFn(() => void update());
  /** Whoever wants to see the list anew wants the numbers above it, too. */
  const withCounts = (load: () => void) => () => {
    eventBus.emit('RefreshActivityCount');
    load();
  };
  const isHistory = tab === ActivityTab.PAST;
  useAppEvent('RefreshActivityList', () => isHistory || reload());
  /** The `groupId` of each activity of which all sessions are shown, also when its card loads anew. */
  const [unfolded, setUnfolded] = useState<readonly number[]>([]);
  const toggle = useMemoizedFn((groupId: number) => setUnfolded((known) => xor(known, [groupId])));
  const actions = useCardActions({ hasTopped: !!data[0]?.toppingStatus, onSetToppting: reload });
  const rows = useMemo(
    () =>
      data.map((group) => {
        const isUnfolded = unfolded.includes(group.groupId);
        const __itemHeight = cardHeight(group, isUnfolded, isChecker);
        return madeOf(group, { group, isUnfolded, __itemHeight });
      }),
    [data, unfolded, isChecker],
  );

  return (
    <RecyclerFlatList
      {...listProps}
      data={rows}
      refreshing={refreshing}
      onRefresh={withCounts(reload)}
      onRetry={withCounts(listProps.onRetry)}
      renderItem={({ item: { group, isUnfolded } }) => (
        <ActivityInfoCard
          key={group.groupId}
          data={group}
          isUnfolded={isUnfolded}
          isHistory={isHistory}
          isChecker={isChecker}
          actions={actions}
          onToggle={toggle}
        />
      )}
      scrollViewProps={{ contentContainerStyle: styles.list }}
      emptyHeight={px(400)}
      emptyRender={() => (
        <View style={styles.empty}>
          <Empty emptyIcon="$img_blank_empty" emptyText="暂无活动" />
        </View>
      )}
    />
  );
}

interface ListRequest {
  communityId: number;
  page: number;
  size: number;
  tabCode: number;
}

/** What is still to come or going on. */
export const CurrentActivity = () => <ActivityList tab={ActivityTab.CURRENT} />;

export const HistoryActivity = () => <ActivityList tab={ActivityTab.PAST} />;

const styles = StyleSheet.create({
  // The last card can be scrolled clear of the button that lies over the list.
  list: { paddingBottom: px(80) },
  empty: { height: px(250) },
});
