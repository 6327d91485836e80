import { StyleSheet, View } from 'react-native';
import { BulletinTimeline, groupsOf } from '@/components/list/BulletinTimeline';
import { LoadFailed } from '@/components/list/LoadFailed';
import { useRequest } from '@/components/overlays/useRequest';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { useRecord } from '@/hooks/useRecord';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';

export type Params = { activityId: number };

/** What the organiser has announced, day by day. */
export default function ActivityAnnouncement({ route }: PageProps<Params>) {
  const { activityId } = route.params;
  const { request } = useRequest();
  const { data, hasFailed, load } = useRecord(() =>
    request(() => apiCatalogue.getActivityBulletinList({ activityId })),
  );
  return (
    <View style={styles.page}>
      <Header title="活动公告" />
      {hasFailed ? (
        <LoadFailed style={styles.failed} onRetry={() => void load()} />
      ) : (
        <BulletinTimeline groups={groupsOf(data ?? [])} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundPage },
  failed: { flex: 1 },
});
