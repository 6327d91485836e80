import { useMemoizedFn } from 'ahooks';
import { useMemo, useRef, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { RecyclerFlatList, ViewTypes } from '@/components/list/RecyclerFlatList';
import { useAccountActions } from '@/components/overlays/useAccountActions';
import { Header, type HeaderHandle, HeaderType } from '@/components/page/Header';
import { PostShareBoard } from '@/components/share/PostShareBoard';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useAppEvent } from '@/hooks/useAppEvent';
import { useGetUserInfo } from '@/hooks/useGetUserInfo';
import { useLoadInFront } from '@/hooks/useLoadInFront';
import { useRecord } from '@/hooks/useRecord';
import { useSinglePress } from '@/hooks/useSinglePress';
import { Icon } from '@/icons/Icon';
import type { PageProps } from '@/navigation/types';
import { LinearGradient } from '@/platform/gradient';
import { apiCatalogue, isOk } from '@/services/api';
import { OrderType, type TicketFolderOrder, type UserMineVO } from '@/shared/api/types';
import { ActivityComment } from './ActivityCommentCard';
import { MineCalendarView } from './MineCalendarView';
import { MineHeader, MineHeaderType } from './MineHeader';
import { TrackEmpty, TrackTitle } from './track/sections';
import { TrackCell } from './track/TrackCell';
import { type TrackRow, useTrack } from './track/useTrack';
import { useRightMenu } from './useRightMenu';

export type Params = undefined;

const HEADER_TARGET = 100;
const header = { type: ViewTypes.HEADER };
/** What lies ahead of the user, and no more than fits on a strip. */
const CALENDAR_QUERY = { page: 1, size: 30, ticketFolderTab: OrderType.AHEAD };
/** The upper edge of the header's picture goes on above it, where the page is pulled down. */
const abovePicture = {
  colors: ['#FFD3A3', '#FFDAB2', '#FFEAD4'],
  locations: [0, 0.5, 0.8],
  start: { x: 0, y: 0 },
  end: { x: 1, y: 0 },
} as const;

/** The signed-in user's own profile, and the menu that leads to everything about the account. */
export default function Mine({ navigation }: PageProps<Params>) {
  const [profile, setProfile] = useState<Partial<UserMineVO>>({});
  const {
    data: pendingNum = 0,
    load: updatePendingNum,
    replace: setPendingNum,
  } = useRecord(() => apiCatalogue.getPendingNum());
  const [orderList, setOrderList] = useState<TicketFolderOrder[]>([]);
  const track = useTrack();
  const { data, renew } = track;
  const bar = useRef<HeaderHandle>(null);
  const { getUserInfo } = useGetUserInfo();
  const { rightMenuShow, rightMenuHide } = useRightMenu();

  const updateInfo = useMemoizedFn(async () => {
    const reply = await getUserInfo();
    if (isOk(reply)) setProfile({ ...reply.data });
  });
  const updateOrders = useMemoizedFn(async () => {
    const reply = await apiCatalogue.myTicketFolder(CALENDAR_QUERY);
    if (isOk(reply)) setOrderList(reply.data);
  });
  useAppEvent('UpdateDynamicEvent', () => renew());
  // The post that was just published is the user's own.
  useAppEvent('RefreshList', () => renew());
  const account = useAccountActions(rightMenuHide);
  useLoadInFront(() => {
    void updateInfo();
    void updateOrders();
  });

  const refresh = () => {
    void updateInfo();
    void updateOrders();
    void track.onRefresh();
  };

  /** Whatever kept the posts from coming may have kept everything else, too. */
  const retry = () => {
    void updateInfo();
    void updateOrders();
    void updatePendingNum();
    track.listProps.onRetry();
  };

  const openMenu = useSinglePress(() =>
    rightMenuShow({
      userInfo: profile,
      onCancel: rightMenuHide,
      ...account,
      updateInfo,
    }),
  );

  // biome-ignore lint/correctness/useExhaustiveDependencies: the list draws its rows anew for another array only.
  const rows = useMemo(() => [header, ...data], [data, profile, pendingNum, orderList]);

  return (
    <View style={styles.page}>
      <Header
        ref={bar}
        type={HeaderType.HIDEBACK}
        position
        targetOffsetHeight={HEADER_TARGET}
        title={profile.userNick}
        rightRender={() => (
          <View style={styles.buttons}>
            <Pressable
              role="button"
              aria-label="客服"
              hitSlop={px(10)}
              onPress={() => navigation.navigate('CustomerServicePage')}
            >
              <Icon name="$service_black" size={px(24)} />
            </Pressable>
            <Pressable role="button" aria-label="菜单" hitSlop={px(10)} onPress={openMenu}>
              <Icon name="$mine_hamburger" size={px(24)} />
            </Pressable>
          </View>
        )}
      />
      <LinearGradient {...abovePicture} style={styles.abovePicture} />
      <RecyclerFlatList
        {...track.listProps}
        data={rows}
        headerHeight={px(688)}
        itemHeight={px(100)}
        forceNonDeterministicRendering
        renderHeader={() => (
          <>
            <MineHeader userInfo={profile} type={MineHeaderType.MINE} />
            <ActivityComment pendingNum={pendingNum} updateActivityComment={() => setPendingNum(0)} />
            {orderList.length > 0 && <MineCalendarView orderList={orderList} />}
            {data.length > 0 && <TrackTitle type={MineHeaderType.MINE} />}
          </>
        )}
        renderItem={({ item }) => <TrackCell row={item as TrackRow} track={track} />}
        emptyRender={() => (
          <TrackEmpty
            type={MineHeaderType.MINE}
            publishDynamic={() => navigation.navigate('PublishDynamic')}
          />
        )}
        scrollViewProps={{ style: styles.list }}
        refreshing={track.refreshing}
        onRefresh={refresh}
        onRetry={retry}
        onScroll={({ nativeEvent }) => bar.current?.setOffsetHeight(nativeEvent.contentOffset.y)}
      />
      <PostShareBoard ref={track.posts.ShareBoardRef} post={track.posts.shareTarget} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  abovePicture: { position: 'absolute', top: 0, left: 0, right: 0, height: px(200) },
  list: { backgroundColor: colors.ground },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: px(18) },
});
