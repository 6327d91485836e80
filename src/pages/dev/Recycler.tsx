import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { UserCell } from '@/components/cells/UserCell';
import { RecyclerFlatList, type RecyclerFlatListProps, ViewTypes } from '@/components/list/RecyclerFlatList';
import { useRefreshService } from '@/components/list/useRefreshService';
import { BottomSheet } from '@/components/overlays/BottomSheet';
import { Header } from '@/components/page/Header';
import { px } from '@/fe-design/px';
import { screenHeight, screenWidth } from '@/fe-design/screen';
import { apiCatalogue } from '@/services/api';
import { SUCCESS, type UserRow } from '@/shared/api/types';
import IconShareIconBlack from './IconShareIconBlack';

export type Params = undefined;

const USERS = 3;

/** A list in each tab of a sheet, under a header that floats over the page. */
export default function Recycler() {
  const { top, bottom } = useSafeAreaInsets();
  const { listProps, setData } = useRefreshService({
    service: async (request) => {
      const users = (await apiCatalogue.searchByType(request))?.data?.resultList as UserRow[] | undefined;
      return users && { errorCode: SUCCESS, data: users };
    },
    optionsFn: () => ({ keyword: '1', type: USERS, size: 15 }),
    rowKey: ({ userId }) => userId,
  });
  const rows = useMemo(() => [{ type: ViewTypes.HEADER }, ...listProps.data], [listProps.data]);

  const toggleFriend = ({ userId }: { userId?: number }) =>
    setData((users) =>
      users.map((user) => (user.userId === userId ? { ...user, isFriend: !user.isFriend } : user)),
    );
  const list = (onScroll: RecyclerFlatListProps<unknown>['onScroll']) => (
    <RecyclerFlatList
      {...listProps}
      data={rows}
      headerHeight={px(300)}
      itemHeight={100}
      renderHeader={() => <View style={styles.header} />}
      renderItem={({ item }) => (
        <UserCell userInfo={item as unknown as UserRow} searchText="" addFriend={toggleFriend} />
      )}
      onScroll={onScroll}
      scrollViewProps={{ bounces: false }}
    />
  );

  return (
    <View style={styles.page}>
      <Header
        title="列表"
        position
        targetOffsetHeight={px(100)}
        rightRender={(color) => <IconShareIconBlack size={24} color={color} style={styles.share} />}
      />
      <BottomSheet
        alwaysOpen={bottom + px(60)}
        modalHeight={screenHeight - top - px(44)}
        gestureEnabled
        tabs={['删除', '不显示', '置顶'].map((text) => ({ text, width: px(30), component: list }))}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  header: { width: screenWidth, height: 300, backgroundColor: '#f60' },
  share: { alignSelf: 'flex-end' },
});
