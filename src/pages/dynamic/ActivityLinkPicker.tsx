import { StyleSheet, View } from 'react-native';
import { ActivityCell } from '@/components/cells/ActivityCell';
import { px } from '@/fe-design/px';
import { apiCatalogue } from '@/services/api';
import type { ActivityListItem } from '@/shared/api/types';
import { ExtraInfoType } from './editor/editorState';
import { LinkPicker } from './LinkPicker';

interface ActivityLinkPickerProps {
  placeholder: string;
  notFound: string;
  nothingYet?: string;
  /** Only this community's activities. */
  communityId?: number;
}

/** Links an activity to a post. */
export const ActivityLinkPicker = ({ communityId, ...texts }: ActivityLinkPickerProps) => (
  <LinkPicker<ActivityListItem>
    title="关联活动"
    {...texts}
    load={(request) => apiCatalogue.getActivityPostList({ ...request, communityId })}
    rowKey={({ activityId }) => activityId}
    rowHeight={px(140)}
    renderRow={(activity, searchText, pick) => (
      <View style={styles.row}>
        <ActivityCell
          activityInfo={activity}
          toActivity={pick}
          searchText={searchText}
          isShowActivityEndIcon
          isShowActivityType
          isHideActionBtn
        />
      </View>
    )}
    toExtra={(data) => ({ dataType: ExtraInfoType.Activity, data })}
  />
);

const styles = StyleSheet.create({ row: { paddingBottom: px(15), paddingHorizontal: px(15) } });
