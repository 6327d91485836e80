import { StyleSheet, View } from 'react-native';
import { ActivityCell } from '@/components/cells/ActivityCell';
import { Empty } from '@/components/list/Empty';
import { RecyclerFlatList } from '@/components/list/RecyclerFlatList';
import type { PagedList } from '@/components/list/useRefreshService';
import { px } from '@/fe-design/px';
import { useToActivity } from '@/pages/activity/activityHome/useToActivity';
import type { ActivityListItem } from '@/shared/api/types';

interface Props {
  activities: Pick<PagedList<ActivityListItem>, 'listProps'>;
  emptyText: string;
  /** Shows the button that collects an activity. */
  collect?: (activity: ActivityListItem) => void;
}

/** What somebody collected or took part in, page by page. */
export function ActivityRows({ activities, emptyText, collect }: Props) {
  const toActivity = useToActivity();
  return (
    <RecyclerFlatList
      {...activities.listProps}
      itemHeight={px(146)}
      forceNonDeterministicRendering
      scrollViewProps={{ bounces: false }}
      emptyRender={() => <Empty emptyIcon="$img_blank_empty" emptyText={emptyText} />}
      renderItem={({ item }) => (
        <View style={styles.row}>
          <ActivityCell
            activityInfo={item as ActivityListItem}
            isShowActivityType
            isShowActivityEndIcon
            isHideShareBtn
            isHideActionBtn={!collect}
            collect={collect}
            toActivity={toActivity}
          />
        </View>
      )}
    />
  );
}

const styles = StyleSheet.create({ row: { paddingVertical: px(9), paddingHorizontal: px(15) } });
