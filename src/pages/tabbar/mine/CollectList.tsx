import { useCollect } from '@/components/cells/ActivityCell/useCollect';
import { useRefreshService } from '@/components/list/useRefreshService';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { useAppEvent } from '@/hooks/useAppEvent';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import { storageService } from '@/services/storage/storageService';
import { ActivityRows } from './ActivityRows';

export type Params = { otherUserId: number };

/** The activities that somebody collected; one's own can be taken out. */
export default function CollectList({ navigation, route }: PageProps<Params>) {
  const { otherUserId } = route.params;
  const activities = useRefreshService({
    service: apiCatalogue.userInterestList,
    optionsFn: (last) => ({ otherUserId, size: 10, activityId: last?.activityId }),
    rowKey: ({ activityId }) => activityId,
  });
  // What is taken out here stays in its place, to be put back by a second tap.
  useAppEvent('collect', () => navigation.isFocused() || activities.renew());
  const collect = useCollect(activities.setData);
  const isOwn = otherUserId === storageService.userId;
  return (
    <Container backgroundColor={colors.ground}>
      <Header title="收藏" />
      <ActivityRows
        activities={activities}
        emptyText="没有收藏"
        collect={isOwn ? (activity) => void collect(activity) : undefined}
      />
    </Container>
  );
}
