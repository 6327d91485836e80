import { useIsFocused } from '@react-navigation/native';
import { useContext, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ActivityCell } from '@/components/cells/ActivityCell';
import { useCollect } from '@/components/cells/ActivityCell/useCollect';
import { Empty } from '@/components/list/Empty';
import { Placeholder, shape } from '@/components/list/Placeholder';
import { RecyclerFlatList, ViewTypes } from '@/components/list/RecyclerFlatList';
import { useRefreshService } from '@/components/list/useRefreshService';
import { useHomeHeader } from '@/components/page/useHomeHeader';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToActivity } from '@/pages/activity/activityHome/useToActivity';
import { apiCatalogue } from '@/services/api';
import { type ActivityListItem, ActivityOrder } from '@/shared/api/types';
import { LocationView } from './LocationView';
import { MyContext } from './moreContext';

const PAGE_SIZE = 10;
const WAITING_ROWS = 8;
const header = { type: ViewTypes.HEADER } as const;

const rowShapes = [
  shape(0, 0, 110, 110, 6),
  shape(125, 0, 146, 12, 6),
  shape(125, 22, 207, 21, 10),
  shape(125, 54, 121, 12, 6),
  shape(125, 76, 121, 12, 6),
];
/** Stands for one activity while it loads. */
const DataPlaceholder = () => <Placeholder width={px(345)} height={px(140)} shapes={rowShapes} />;

/** The activities of one type. */
export function ActivityScreen({ activityType }: { activityType: number }) {
  const isFocused = useIsFocused();
  const { orderType, locations, isLocationPermissions, handleShare } = useContext(MyContext);
  const { openPositionSetting } = useHomeHeader();
  // A tab that isn't looked at keeps its order until it is.
  const [shownOrder, setShownOrder] = useState(orderType);
  if (isFocused && shownOrder !== orderType) setShownOrder(orderType);

  const { data, setData, listProps } = useRefreshService({
    service: apiCatalogue.getMoreList,
    optionsFn: () => ({
      size: PAGE_SIZE,
      activityType,
      orderType: shownOrder,
      city: locations?.city,
      latitude: locations?.latitude,
      longitude: locations?.longitude,
    }),
    rowKey: ({ activityId }) => activityId,
    restartOn: shownOrder,
  });
  const collect = useCollect(setData);
  const rows = useMemo(() => [header, ...data], [data]);
  const toActivity = useToActivity();

  if (!isLocationPermissions && shownOrder === ActivityOrder.BY_DISTANCE)
    return <LocationView openLocationPermission={openPositionSetting} />;
  return (
    <View style={styles.page}>
      <RecyclerFlatList<ActivityListItem | typeof header>
        {...listProps}
        data={rows}
        headerHeight={px(58)}
        itemHeight={px(140)}
        renderHeader={() => null}
        placeholderRender={() => Array.from({ length: WAITING_ROWS }, (_, i) => <DataPlaceholder key={i} />)}
        emptyRender={() => <Empty emptyIcon="$img_blank_empty" emptyText="还没有活动" />}
        renderItem={({ item }) => (
          <ActivityCell
            activityInfo={item as unknown as ActivityListItem}
            isShowDistanceStr={shownOrder === ActivityOrder.BY_DISTANCE}
            toActivity={toActivity}
            collect={collect}
            share={handleShare}
          />
        )}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: px(15), backgroundColor: colors.ground },
});
