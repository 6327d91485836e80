import { useMemo, useRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { LoadFailed } from '@/components/list/LoadFailed';
import { RecyclerFlatList, ViewTypes } from '@/components/list/RecyclerFlatList';
import { useActionSheet } from '@/components/overlays/useActionSheet';
import { Header, type HeaderHandle, HeaderType } from '@/components/page/Header';
import { PostShareBoard } from '@/components/share/PostShareBoard';
import { ReportType } from '@/components/share/reportTypes';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { Icon } from '@/icons/Icon';
import type { PageProps } from '@/navigation/types';
import { FriendRelation } from '@/shared/api/types';
import { MineHeader, MineHeaderType } from './MineHeader';
import { BottomMenu } from './others/BottomMenu';
import { Logoff } from './others/Logoff';
import { ActivityListCell, CommonFriendCell } from './others/sections';
import { useOtherUser } from './others/useOtherUser';
import { TrackEmpty, TrackTitle } from './track/sections';
import { TrackCell } from './track/TrackCell';
import { type TrackRow, useTrack } from './track/useTrack';

export type Params = {
  userId: number;
  isDelete?: boolean;
  /** The opener shows the user, too, and hears of a new remark. */
  updateUserInfo?: () => void;
};

const HEADER_TARGET = 100;
const header = { type: ViewTypes.HEADER };

/** Another user: who they are, where they have been and what they have posted. */
export default function OthersHomePage({ route, navigation }: PageProps<Params>) {
  const { userId, updateUserInfo } = route.params;
  const { user, hasFailed, load, change, addFriend, askToEndFriendship } = useOtherUser(userId);
  const track = useTrack(userId);
  const { data } = track;
  const bar = useRef<HeaderHandle>(null);
  const { toast } = useToast();
  const { actionSheetShow, actionSheetHide } = useActionSheet();
  const isFriend = user?.addFriendState === FriendRelation.FRIEND;
  const type = isFriend ? MineHeaderType.FRIEND : MineHeaderType.TA;

  const openMenu = () => {
    const closeAnd = (act: () => void) => () => {
      actionSheetHide();
      act();
    };
    actionSheetShow({
      actionItems: [
        ...(isFriend ? [{ id: 1, label: '删除好友', onPress: closeAnd(askToEndFriendship) }] : []),
        { id: 2, label: '拉黑', onPress: closeAnd(() => toast('敬请期待')) },
        {
          id: 3,
          label: '举报',
          onPress: closeAnd(() => navigation.navigate('Report', { type: ReportType.user, id: userId })),
        },
      ],
      actionTextColor: colors.text,
      onCancel: actionSheetHide,
    });
  };
  const setRemarkName = () =>
    navigation.navigate('FriendRemark', {
      userInfoObj: JSON.stringify({ userId, remarkName: user?.remarkName ?? '' }),
      updateRemarkName: (remarkName) => {
        change({ remarkName });
        updateUserInfo?.();
      },
    });

  const retry = () => {
    void load();
    if (track.hasFailed) track.listProps.onRetry();
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: the list draws its rows anew for another array only.
  const rows = useMemo(() => [header, ...data], [data, user]);

  const content = () => {
    if (user?.isDelete) return <Logoff />;
    if (hasFailed) return <LoadFailed onRetry={retry} style={styles.failed} />;
    return (
      <>
        <RecyclerFlatList
          {...track.listProps}
          data={rows}
          headerHeight={px(688)}
          itemHeight={px(100)}
          forceNonDeterministicRendering
          renderHeader={() => (
            <>
              <MineHeader userInfo={user ?? {}} type={type} setRemarkName={setRemarkName} />
              {!!user?.commonFriendNumber && <CommonFriendCell user={user} />}
              {!!user?.attendActivityNumber && !!user.showActivity && <ActivityListCell user={user} />}
              <TrackTitle type={type} />
            </>
          )}
          renderItem={({ item }) => <TrackCell row={item as TrackRow} track={track} />}
          emptyRender={() => <TrackEmpty type={type} />}
          scrollViewProps={{ bounces: false, contentContainerStyle: styles.list }}
          onScroll={({ nativeEvent }) => bar.current?.setOffsetHeight(nativeEvent.contentOffset.y)}
        />
        {user && <BottomMenu user={user} addFriend={() => void addFriend()} />}
      </>
    );
  };

  return (
    <View style={styles.page}>
      <Header
        ref={bar}
        type={HeaderType.FIXED}
        position
        customBgColor="transparent"
        targetOffsetHeight={HEADER_TARGET}
        title={user?.remarkName || user?.userNick}
        rightRender={() => (
          <Pressable role="button" aria-label="更多" hitSlop={px(10)} style={styles.menu} onPress={openMenu}>
            <Icon name="$home_header_menu" size={px(24)} />
          </Pressable>
        )}
      />
      {content()}
      <PostShareBoard ref={track.posts.ShareBoardRef} post={track.posts.shareTarget} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  menu: { alignSelf: 'flex-end' },
  failed: { flex: 1 },
  /** The last post can be scrolled out from under the buttons. */
  list: { paddingBottom: px(80) },
});
