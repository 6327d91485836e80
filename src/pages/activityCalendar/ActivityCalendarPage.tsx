import { useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ActivityCell } from '@/components/cells/ActivityCell';
import { useCollect } from '@/components/cells/ActivityCell/useCollect';
import { useCalendar } from '@/components/form/useCalendar';
import { Empty } from '@/components/list/Empty';
import { RecyclerFlatList, ViewTypes } from '@/components/list/RecyclerFlatList';
import { useRefreshService } from '@/components/list/useRefreshService';
import { Header, HeaderType } from '@/components/page/Header';
import { ActivityShareBoard, type ActivityShareHandle } from '@/components/share/ActivityShareBoard';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import type { PageProps } from '@/navigation/types';
import { useToActivity } from '@/pages/activity/activityHome/useToActivity';
import { apiCatalogue } from '@/services/api';
import type { ActivityListItem } from '@/shared/api/types';
import { CalendarDateModal } from './CalendarDateModal';
import { DayStrip } from './DayStrip';

export type Params = { city?: string } | undefined;

const PAGE_SIZE = 10;
const DEFAULT_CITY = '深圳市';

/** What takes place in a city on the days that the user chooses. */
export default function ActivityCalendarPage({ route }: PageProps<Params>) {
  const { dates, dateModal } = useCalendar();
  const [dateStr, setDateStr] = useState(dates[0]?.dateStr ?? '');
  const shareBoard = useRef<ActivityShareHandle>(null);
  const { data, setData, listProps } = useRefreshService({
    service: apiCatalogue.getCalendarActivityList,
    optionsFn: () => ({ size: PAGE_SIZE, dateStr, city: route.params?.city || DEFAULT_CITY }),
    rowKey: ({ activityId }) => activityId,
    restartOn: dateStr,
    tellsRefusals: true,
  });
  const collect = useCollect(setData);
  const toActivity = useToActivity();

  // Another choice draws the strip anew.
  const rows = useMemo(() => [{ type: ViewTypes.HEADER, dateStr }, ...data], [data, dateStr]);
  return (
    <View style={styles.page}>
      <Header title="活动日历" type={HeaderType.FIXED} />
      <RecyclerFlatList<ActivityListItem | { type: 'HEADER' }>
        {...listProps}
        data={rows}
        headerHeight={px(133)}
        itemHeight={px(140)}
        forceNonDeterministicRendering
        renderHeader={() => (
          <DayStrip
            days={dates}
            chosen={dateStr}
            choose={(day) => setDateStr(day.dateStr)}
            showMore={() => dateModal.current?.open()}
          />
        )}
        renderItem={({ item }) => (
          <View style={styles.row}>
            <ActivityCell
              activityInfo={item as unknown as ActivityListItem}
              toActivity={toActivity}
              collect={collect}
              share={(activity) => shareBoard.current?.share(activity)}
            />
          </View>
        )}
        emptyRender={() => <Empty emptyIcon="$img_blank_empty_2" emptyText="还没有活动" />}
      />
      <CalendarDateModal ref={dateModal} confirm={(days) => setDateStr(days.join(','))} />
      <ActivityShareBoard ref={shareBoard} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundPage },
  row: { padding: px(15), backgroundColor: colors.ground },
});
