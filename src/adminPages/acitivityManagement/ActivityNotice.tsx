/*
 * Loads the notices of one activity and shows them in groups on a timeline. The organiser can also
 * delete a notice, after a question, or go on to PublishNotice; a partner gets neither. Both ways
 * end in the same load, so the list is fetched again instead of being changed on the spot.
 */
import { StyleSheet, View } from 'react-native';
import { BulletinTimeline, groupsOf } from '@/components/list/BulletinTimeline';
import { Empty } from '@/components/list/Empty';
import { useDialog } from '@/components/overlays/useDialog';
import { useRequest } from '@/components/overlays/useRequest';
import { FootBar, FootButton } from '@/components/page/FootBar';
import { Header } from '@/components/page/Header';
import { RecordState } from '@/components/page/RecordState';
import { colors } from '@/fe-design/colors';
import { useToast } from '@/fe-design/toast/useToast';
import { useRecord } from '@/hooks/useRecord';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import type { ActivityBulletin } from '@/shared/api/types';

export type Params = {
  activityId: number;
  /** The current community organises the activity, which still takes place: it publishes and deletes. */
  isSponsor: boolean;
};

/** What an activity's participants were told, day by day. */
export default function ActivityNotice({ route, navigation }: PageProps<Params>) {
  const { activityId, isSponsor } = route.params;
  const { toastError } = useToast();
  const { dialogShow, dialogHide } = useDialog();
  const { request } = useRequest();
  const { data, load, ...state } = useRecord(
    () => apiCatalogue.getActivityBulletinList({ activityId }),
    toastError,
  );
  // Missing data give no groups either, just like an empty list. The page therefore tests data
  // first and shows RecordState without them; the text for no notices is kept for a list that did
  // arrive.
  const groups = groupsOf(data ?? []);

  // Reaches the timeline only for the organiser; a partner's timeline gets undefined for onDelete.
  const askDeletion = ({ rowId }: ActivityBulletin) =>
    dialogShow({
      IconName: '$icon_tishi',
      title: '是否删除该条公告？',
      decText: '',
      confirmText: '确认',
      comfirm: async () => {
        // The dialog is closed before the request starts, so it doesn't stay open while the answer
        // is awaited.
        dialogHide();
        await request(() => apiCatalogue.delActivityBulletin({ rowId }));
        // Perhaps only the answer got lost.
        await load();
      },
    });
  return (
    <View style={styles.page}>
      <Header title="活动公告" />
      {!data ? (
        <RecordState {...state} load={load} />
      ) : groups.length > 0 ? (
        <BulletinTimeline groups={groups} onDelete={isSponsor ? askDeletion : undefined} />
      ) : (
        <Empty emptyIcon="$icon_find_empty" emptyText="暂无公告" />
      )}
      {isSponsor && (
        <FootBar>
          <FootButton
            title="发布公告"
            onPress={() => navigation.navigate('PublishNotice', { activityId, onPublish: () => void load() })}
          />
        </FootBar>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.groundPage } });
