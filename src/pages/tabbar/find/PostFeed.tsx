import { useNavigation } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Empty } from '@/components/list/Empty';
import { RecyclerFlatList } from '@/components/list/RecyclerFlatList';
import { useRefreshService } from '@/components/list/useRefreshService';
import { DynamicCell, DynamicCellType, type ListedPost } from '@/components/posts/DynamicCell';
import { useDynamic } from '@/components/posts/useDynamic';
import { type MeasuredRow, useLayoutService, withHeights } from '@/components/posts/useLayoutService';
import { PostShareBoard } from '@/components/share/PostShareBoard';
import { px } from '@/fe-design/px';
import { useAppEvent } from '@/hooks/useAppEvent';
import { apiCatalogue, isOk } from '@/services/api';
import { eventBus } from '@/services/eventBus';
import type { DynamicInfo } from '@/shared/api/types';
import { HotTopicBar } from './HotTopicBar';

type Row = MeasuredRow<DynamicInfo>;

const PAGE_SIZE = 10;
const header = { type: 'HEADER' } as const;

/** One of the Find tab's lists of posts. */
function PostFeed({ isFriend }: { isFriend: boolean }) {
  const navigation = useNavigation();
  const { getCommunityCellHeight } = useLayoutService();
  const { data, setData, listProps, refreshing, onRefresh, onUpdate, renew } = useRefreshService<
    Row,
    { size: number; isFriend: boolean }
  >({
    service: async (request) => {
      const reply = await apiCatalogue.findInFollowedAndRecommend(request);
      return isOk(reply)
        ? { ...reply, data: await withHeights(reply.data, getCommunityCellHeight) }
        : undefined;
    },
    optionsFn: () => ({ size: PAGE_SIZE, isFriend }),
    rowKey: ({ postId }) => postId,
  });
  const posts = useDynamic<Row>(setData);
  useAppEvent('follow', () => {
    if (isFriend && !navigation.isFocused()) void renew();
  });
  useAppEvent('RefreshList', () => {
    if (!isFriend) void onUpdate();
  });

  const refresh = useMemoizedFn(() => {
    if (!isFriend) eventBus.emit('refreshTopic');
    void onRefresh();
  });
  const toDynamic = useMemoizedFn((post: ListedPost) =>
    navigation.navigate('DynamicDetail', {
      dynamicInfo: post,
      onLikeGoback: (isLiked: boolean) => posts.onLikeGoback(post, isLiked),
      onCommentGoback: () => posts.onCommentGoback(post),
    }),
  );
  const toActivity = useMemoizedFn(({ postActivityInfo: activity }: ListedPost) => {
    if (!activity) return;
    const { activityId, multiStatus: isMultiple, activityCommunityId: communityId } = activity;
    navigation.navigate('ActivityHome', { activityId, isMultiple, communityId });
  });
  const toCommunity = useMemoizedFn(({ postCommunityInfo }: ListedPost) =>
    navigation.navigate('Community', { communityId: postCommunityInfo?.communityId }),
  );

  const rows = useMemo(() => (isFriend ? data : [header, ...data]), [isFriend, data]);
  return (
    <View style={[styles.list, isFriend && styles.lower]}>
      <RecyclerFlatList<Row | typeof header>
        {...listProps}
        data={rows}
        refreshing={refreshing}
        onRefresh={refresh}
        headerHeight={px(178)}
        itemHeight={100}
        forceNonDeterministicRendering
        renderHeader={() => <HotTopicBar />}
        renderItem={({ item }) => (
          <View style={styles.row}>
            <DynamicCell
              type={DynamicCellType.FEED}
              dynamic={item as unknown as ListedPost}
              toDynamic={toDynamic}
              toActivity={toActivity}
              toCommunity={toCommunity}
              onLike={posts.onLike}
              onShare={posts.onShare}
            />
          </View>
        )}
        emptyRender={() =>
          isFriend ? <Empty emptyIcon="$img_blank_empty" emptyText="暂无关注列表" /> : <Empty />
        }
      />
      <PostShareBoard ref={posts.ShareBoardRef} post={posts.shareTarget} />
    </View>
  );
}

export const Subscribe = () => <PostFeed isFriend />;
export const Recommend = () => <PostFeed isFriend={false} />;

const styles = StyleSheet.create({
  list: { flex: 1 },
  lower: { paddingTop: px(10) },
  row: { paddingHorizontal: px(15) },
});
