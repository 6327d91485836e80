import { StyleSheet, View } from 'react-native';
import { BulletinTimeline, groupsOf } from '@/components/list/BulletinTimeline';
import { Header } from '@/components/page/Header';
import { RecordState } from '@/components/page/RecordState';
import { colors } from '@/fe-design/colors';
import { useToast } from '@/fe-design/toast/useToast';
import { useRecord } from '@/hooks/useRecord';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';

export type Params = { activityId: number };

/** What the organiser has announced, day by day. */
export default function ActivityAnnouncement({ route }: PageProps<Params>) {
  const { activityId } = route.params;
  const { toastError } = useToast();
  const { data, ...state } = useRecord(
    () => apiCatalogue.getActivityBulletinList({ activityId }),
    toastError,
  );
  return (
    <View style={styles.page}>
      <Header title="活动公告" />
      {data ? <BulletinTimeline groups={groupsOf(data)} /> : <RecordState {...state} />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundPage },
});
