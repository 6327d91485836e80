import { useRefreshService } from '@/components/list/useRefreshService';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import { ActivityRows } from './ActivityRows';

export type Params = { userId: number };

/** The activities that somebody took part in. */
export default function ActivityList({ route }: PageProps<Params>) {
  const activities = useRefreshService({
    service: apiCatalogue.getAttendActivity,
    optionsFn: () => ({ otherUserId: route.params.userId, size: 10 }),
    rowKey: ({ activityId }) => activityId,
  });
  return (
    <Container backgroundColor={colors.ground}>
      <Header title="TA去过的活动" />
      <ActivityRows activities={activities} emptyText="还没有活动" />
    </Container>
  );
}
