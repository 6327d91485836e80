import { useNavigation } from '@react-navigation/native';
import { useMemoizedFn, useUpdateEffect } from 'ahooks';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CommunityCell } from '@/components/cells/CommunityCell';
import { SearchInput } from '@/components/form/SearchInput';
import { Empty } from '@/components/list/Empty';
import { RecyclerFlatList } from '@/components/list/RecyclerFlatList';
import { redAction } from '@/components/list/redAction';
import { SwipeableRow } from '@/components/list/SwipeableRow';
import { type PageReply, useRefreshService } from '@/components/list/useRefreshService';
import { useSwipeRows } from '@/components/list/useSwipeRows';
import { useDialog } from '@/components/overlays/useDialog';
import { useRequest } from '@/components/overlays/useRequest';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { useAppEvent } from '@/hooks/useAppEvent';
import { useTyped } from '@/hooks/useTyped';
import { followCommunity } from '@/services/followCommunity';
import type { CommunityRow } from '@/shared/api/types';

interface Props {
  service(request: {
    keyword?: string;
    size: number;
    page: number;
  }): Promise<PageReply<CommunityRow> | undefined>;
  /** How long the typing pauses before a search. */
  searchRestMs?: number;
  /** Somebody else's list can only be read. */
  isOwn?: boolean;
  /** In place of the usual picture, when a search finds nothing. */
  nothingFound?: ReactNode;
}

const PAGE_SIZE = 15;

/** The communities that somebody follows; swiped aside, one of one's own can be given up. */
export function FollowedCommunities({ service, searchRestMs, isOwn = true, nothingFound }: Props) {
  const navigation = useNavigation();
  const { dialogShow, dialogHide } = useDialog();
  const { toast } = useToast();
  const { request } = useRequest();
  const { swipeRow, closeRows, closeOnScroll } = useSwipeRows();
  const [keyword, setKeyword] = useTyped(searchRestMs);
  const { listProps, setData, renew } = useRefreshService({
    service,
    optionsFn: () => ({ keyword: keyword || undefined, size: PAGE_SIZE }),
    rowKey: ({ communityId }) => communityId,
    restartOn: keyword,
  });
  useAppEvent('follow', () => navigation.isFocused() || renew());
  useUpdateEffect(closeRows, [keyword]);

  const open = useMemoizedFn(({ communityId }: CommunityRow) => {
    setData((rows) =>
      rows.map((row) => (row.communityId === communityId ? { ...row, updateNewsNum: 0 } : row)),
    );
    closeRows();
    navigation.navigate('Community', { communityId });
  });
  const unfollow = async (communityId: number) => {
    dialogHide();
    const call = () => followCommunity({ communityId, follow: false, answer: '' });
    if (!(await request(call, { say: toast, withoutOverlay: true, row: communityId }))) return;
    setData((rows) => rows.filter((row) => row.communityId !== communityId));
    closeRows();
    toast('关注已取消');
  };
  const askToUnfollow = (communityId: number) =>
    dialogShow({
      title: '确认不再关注？',
      overlayClose: false,
      onCancel: closeRows,
      comfirm: () => void unfollow(communityId),
    });

  return (
    <Container backgroundColor={colors.ground}>
      <Header title="关注" />
      <View style={styles.search}>
        <SearchInput placeholderText="搜索圈子" onChangeText={setKeyword} />
      </View>
      <RecyclerFlatList
        {...listProps}
        itemHeight={px(99)}
        onScroll={closeOnScroll}
        scrollViewProps={{ bounces: false }}
        emptyRender={() =>
          (keyword && nothingFound) || <Empty emptyIcon="$img_blank_empty" emptyText="没有关注的圈子" />
        }
        renderItem={({ item, index }) => {
          const row = (
            <View style={styles.row}>
              <CommunityCell
                communityInfo={item}
                searchText={keyword}
                toCommunity={() => open(item as unknown as CommunityRow)}
              />
            </View>
          );
          // Who owns a community can't give it up here.
          if (!isOwn || item.isOwner) return row;
          return (
            <SwipeableRow
              key={item.communityId}
              {...swipeRow(index)}
              {...redAction('不再关注', () => askToUnfollow(item.communityId))}
            >
              {row}
            </SwipeableRow>
          );
        }}
      />
    </Container>
  );
}

const styles = StyleSheet.create({
  search: { height: px(59), paddingHorizontal: px(15), justifyContent: 'center' },
  row: { height: px(69), paddingHorizontal: px(15), backgroundColor: colors.ground },
});
