import { useMemoizedFn } from 'ahooks';
import { uniqWith } from 'es-toolkit/array';
import { isEqual } from 'es-toolkit/predicate';
import { useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { LoadFailed } from '@/components/list/LoadFailed';
import { useRequest } from '@/components/overlays/useRequest';
import { Header } from '@/components/page/Header';
import { NavigationTopTabBar } from '@/components/page/NavigationTopTabBar';
import { ActivityShareBoard, type ActivityShareHandle } from '@/components/share/ActivityShareBoard';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { deviceWidth } from '@/fe-design/screen';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import { TopTabs } from '@/navigation/TopTabs';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import { ActivityOrder, type LocationInfo, type ReplyOf } from '@/shared/api/types';
import { ActivityScreen } from './ActivityScreen';
import { ConditionTab } from './ConditionTab';
import { type MoreActivities, MyContext } from './moreContext';

export type Params =
  | {
      locations?: Partial<LocationInfo>;
      /** Whether the app may know where the user is. */
      isLocationPermissions?: boolean;
    }
  | undefined;

/** The activities around a place, by their types. */
export default function MorePage({ route }: PageProps<Params>) {
  const { locations } = route.params ?? {};
  const [isLocationPermissions] = useState(!!route.params?.isLocationPermissions);
  const { top } = useSafeAreaInsets();
  const { toast } = useToast();
  const { request } = useRequest();
  const [types, setTypes] = useState<ReplyOf<'getMoreActivityTab'>>([]);
  const [order, setOrder] = useState({ index: 0, orderType: ActivityOrder.BY_TIME as number });
  const shareBoard = useRef<ActivityShareHandle>(null);
  const [hasFailed, setHasFailed] = useState(false);
  const load = useMemoizedFn(async () => {
    const reply = await request(apiCatalogue.getMoreActivityTab, { say: toast, withoutOverlay: true });
    setTypes(uniqWith(reply?.data ?? [], isEqual));
    setHasFailed(!reply);
  });
  useEffect(() => void load(), [load]);

  const { orderType } = order;
  const context = useMemo(
    (): MoreActivities => ({
      orderType,
      locations,
      isLocationPermissions,
      handleShare: (activity) => shareBoard.current?.share(activity),
    }),
    [orderType, locations, isLocationPermissions],
  );
  return (
    <View style={styles.page}>
      <Header title="更多活动" />
      {hasFailed && <LoadFailed style={styles.page} onRetry={() => void load()} />}
      {types.length > 0 && (
        <MyContext value={context}>
          <TopTabs.Navigator
            initialLayout={{ width: deviceWidth }}
            screenOptions={{ lazy: true, sceneStyle: styles.page }}
            tabBar={(props) => (
              <NavigationTopTabBar
                tabBarProps={props}
                tabBarScrollable
                autoScroll
                activeLabel={styles.active}
                inactiveLabel={styles.inactive}
                tabBarItemStyle={styles.item}
                tabBarCaontainerStyle={styles.bar}
                indicatorStyle={styles.indicator}
              />
            )}
          >
            {types.map(({ typeName, activityType }) => (
              <TopTabs.Screen key={typeName} name={typeName}>
                {() => <ActivityScreen activityType={activityType ?? -1} />}
              </TopTabs.Screen>
            ))}
          </TopTabs.Navigator>
          <View style={[styles.order, { top: top + px(87) }]}>
            <Text role="heading" style={styles.title}>
              活动列表
            </Text>
            <ConditionTab
              orderTypeTabIndex={order.index}
              setSearchTypeTabIndex={(index, next) => setOrder({ index, orderType: next })}
            />
          </View>
        </MyContext>
      )}
      <ActivityShareBoard ref={shareBoard} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  bar: { height: px(43), backgroundColor: colors.ground },
  item: { height: px(43), paddingHorizontal: px(10) },
  active: { fontSize: px(18), fontWeight: 'bold', color: colors.text },
  inactive: { fontSize: px(14), color: colors.textMuted },
  indicator: { width: px(18), height: px(4), borderRadius: px(4), backgroundColor: colors.brand },
  order: {
    position: 'absolute',
    right: 0,
    left: 0,
    height: px(48),
    paddingHorizontal: px(15),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: colors.ground,
  },
  title: { ...textStyles.bodySmall, fontWeight: 'bold' },
});
