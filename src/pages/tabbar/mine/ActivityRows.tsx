import { StackActions, useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { ActivityCell } from '@/components/cells/ActivityCell';
import { Empty } from '@/components/list/Empty';
import { RecyclerFlatList } from '@/components/list/RecyclerFlatList';
import type { PagedList } from '@/components/list/useRefreshService';
import { px } from '@/fe-design/px';
import { useSinglePress } from '@/hooks/useSinglePress';
import type { PageParams } from '@/navigation/params';
import type { ActivityListItem } from '@/shared/api/types';

interface Props {
  activities: Pick<PagedList<ActivityListItem>, 'listProps'>;
  emptyText: string;
  /** Shows the button that collects an activity. */
  collect?: (activity: ActivityListItem) => void;
}

const OPENS_EVERY_MS = 500;

/** Opens an activity on a page of its own, once however often its row is tapped. */
export function useToActivity() {
  const navigation = useNavigation();
  return useSinglePress(
    ({ activityId, communityId, isMultiple }: PageParams['ActivityHome']) =>
      navigation.dispatch(StackActions.push('ActivityHome', { activityId, communityId, isMultiple })),
    OPENS_EVERY_MS,
  );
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
