/*
 * Lists a community's activities page by page inside a draggable sheet. The list hook calls the
 * loader and hands its rows to the cells, which open, collect or share an activity through
 * callbacks made here. A follow event makes the list update, and a single share board serves all
 * rows through a ref.
 */
import { useMemoizedFn } from 'ahooks';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { ActivityCell } from '@/components/cells/ActivityCell';
import { useCollect } from '@/components/cells/ActivityCell/useCollect';
import { Empty } from '@/components/list/Empty';
import { RecyclerFlatList } from '@/components/list/RecyclerFlatList';
import { useFlatList } from '@/components/list/useFlatList';
import { ForbiddenView } from '@/components/page/ForbiddenView';
import { ActivityShareBoard, type ActivityShareHandle } from '@/components/share/ActivityShareBoard';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { useAppEvent } from '@/hooks/useAppEvent';
import { useToActivity } from '@/pages/activity/activityHome/useToActivity';
import { apiCatalogue } from '@/services/api';
import type { ActivityListItem, LocationInfo, RequestOf } from '@/shared/api/types';
import { SheetDrag } from './SheetDrag';
import { listStyles } from './styles';

interface Props {
  communityId: number;
  /** Whether the community has barred the viewer. */
  communityBlackStatus: boolean;
  /**
   * Without it the request carries an empty city name and no coordinates.
   */
  location?: LocationInfo;
  /** Rows ignore touches. */
  isPreviewMode?: boolean;
}

/**
 * The paging fields, which are joined to the endpoint's own request type.
 */
type Page = { page: number; size: number };

/** The list keeps rows of this type as they are, and draws no known one again for a further page. */
async function loadActivities(request: NonNullable<RequestOf<'getCommunityActivityList'>> & Page) {
  const reply = await apiCatalogue.getCommunityActivityList(request);
  // A missing reply is passed on as it is, and a reply without data keeps its other fields, so the
  // list still sees how the request went. The constant type narrows 'ITEM' to a literal instead of
  // a plain string.
  return reply && { ...reply, data: reply.data?.map((row) => ({ ...row, type: 'ITEM' as const })) };
}

/** A community's activities. */
export function ActivityView({ communityId, communityBlackStatus, location, isPreviewMode }: Props) {
  const { toastWarn } = useToast();
  const shareBoard = useRef<ActivityShareHandle>(null);
  // The object is the first request, for ten rows of page 1. The last argument tells rows apart by
  // their activity's id.
  const { listProps, setData, update } = useFlatList(
    loadActivities,
    {
      communityId,
      page: 1,
      size: 10,
      cityName: location?.city ?? '',
      latitude: location?.latitude,
      longitude: location?.longitude,
    },
    undefined,
    ({ activityId }) => activityId,
  );
  // Some activities are for fans alone.
  useAppEvent('follow', () => void update());
  // Gets the list's setter, since the rows live in the list's state and not in the cells.
  const collect = useCollect(setData);
  const toActivity = useToActivity();
  // A barred viewer still sees the rows, but a press brings a warning instead of the activity.
  // Otherwise the community's id goes along to the activity's page.
  const open = useMemoizedFn((activity: ActivityListItem) =>
    communityBlackStatus
      ? toastWarn('您已被该圈子设置了查看权限，无法查看或报名该活动。')
      : toActivity(activity, { uniteCommunityId: communityId }),
  );

  // The share board stands beside the sheet and not in a row, so it doesn't depend on the row that
  // opened it staying mounted. The sheet passes its scroll props through the render function, and
  // the list has to receive them.
  return (
    <>
      <SheetDrag style={listStyles.list}>
        {(scroll) => (
          <RecyclerFlatList
            {...listProps}
            itemHeight={px(125)}
            scrollViewProps={scroll}
            emptyRender={() => (
              <Empty
                emptyIcon="$img_blank_empty_2"
                emptyText="还没有活动"
                containerStyle={listStyles.empty}
              />
            )}
            renderItem={({ item }) => (
              <ForbiddenView Forbidden={isPreviewMode}>
                <View style={styles.row}>
                  <ActivityCell
                    activityInfo={item}
                    isShowActivityType
                    isShowActivityEndIcon
                    toActivity={open}
                    collect={collect}
                    share={(activity) => shareBoard.current?.share(activity)}
                  />
                </View>
              </ForbiddenView>
            )}
          />
        )}
      </SheetDrag>
      <ActivityShareBoard ref={shareBoard} />
    </>
  );
}

/**
 * The row's height must equal the list's itemHeight, px(125) in both places, or rows would be
 * placed where they don't belong. The padding counts within the height, so 110 of the 125 units
 * are left for the cell.
 */
const styles = StyleSheet.create({
  row: { height: px(125), paddingTop: px(15), paddingHorizontal: px(15) },
});
