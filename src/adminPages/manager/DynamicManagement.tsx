import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Empty } from '@/components/list/Empty';
import { RecyclerFlatList } from '@/components/list/RecyclerFlatList';
import { useRefreshService } from '@/components/list/useRefreshService';
import { useDialog } from '@/components/overlays/useDialog';
import { useRequest } from '@/components/overlays/useRequest';
import { Header } from '@/components/page/Header';
import { DynamicCell, DynamicCellType } from '@/components/posts/DynamicCell';
import { ReviewStatusBar } from '@/components/posts/ReviewStatusBar';
import { useDynamic } from '@/components/posts/useDynamic';
import { useLayoutService, withHeights } from '@/components/posts/useLayoutService';
import { ShareBoard } from '@/components/share/ShareBoard';
import { useShareDynamic_B } from '@/components/share/shareActions';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { useAppEvent } from '@/hooks/useAppEvent';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { LinearGradient } from '@/platform/gradient';
import { apiCatalogue, isOk } from '@/services/api';
import { globalAtoms } from '@/services/atoms';
import type { ApiResult, DynamicInfo, RequestOf } from '@/shared/api/types';

export type Params = undefined;

const PAGE_SIZE = 10;

/** The posts that are shown in the community: its own, and those of users. */
export default function DynamicManagement() {
  const { communityId } = useCurrentCommunity();
  const { toast } = useToast();
  const { dialogShow, dialogHide } = useDialog();
  const { request } = useRequest();
  const { getDynamicListHeight } = useLayoutService();
  const load = useMemo(
    () => async (page: NonNullable<RequestOf<'getCommunityBusinessPost'>>) => {
      const reply = await apiCatalogue.getCommunityBusinessPost(page);
      if (!isOk(reply)) return reply && { errorCode: reply.errorCode };
      // The card draws its business side.
      const posts = reply.data.map((post) => ({ ...post, activeB: true }));
      return { ...reply, data: await withHeights(posts, getDynamicListHeight) };
    },
    [getDynamicListHeight],
  );
  const { listProps, setData, refreshing, onRefresh } = useRefreshService({
    service: load,
    optionsFn: (last) => ({ communityId, size: PAGE_SIZE, maxRowId: last?.postId }),
    rowKey: ({ postId }) => postId,
    isQuiet: true,
  });
  const { onShare, ShareBoardRef, shareTarget } = useDynamic(setData);
  const share = useShareDynamic_B(shareTarget);
  useAppEvent('RefreshList', onRefresh);

  /** Asks, and takes the post out of the list once it has left the community. */
  const remove = (
    { postId }: DynamicInfo,
    { title, done, call }: { title: string; done: string; call: () => Promise<ApiResult | undefined> },
  ) =>
    dialogShow({
      title,
      overlayClose: false,
      comfirm: async () => {
        dialogHide();
        if (!(await request(call, { say: toast, withoutOverlay: true, row: postId }))) return;
        setData((posts) => posts.filter((post) => post.postId !== postId));
        toast(done);
      },
    });
  const unbind = (post: DynamicInfo) =>
    remove(post, {
      title: '该动态将不在你的圈子展示，是否解绑？',
      done: '解绑成功',
      call: () => apiCatalogue.postUnbindPost({ communityId, postId: post.postId }),
    });
  const deletePost = (post: DynamicInfo) =>
    remove(post, {
      title: '是否删除该动态',
      done: '删除成功',
      call: () => apiCatalogue.delPost({ postId: post.postId }),
    });

  return (
    <View style={styles.page}>
      <LinearGradient colors={['rgba(255, 141, 26, 0.25)', 'rgba(255, 141, 26, 0)']} style={styles.fade} />
      <Header title="动态列表" customBgColor="rgba(0,0,0,0)" />
      <ReviewStatusBar review={globalAtoms.dynamicReviewAtomB} />
      <RecyclerFlatList
        {...listProps}
        itemHeight={px(100)}
        forceNonDeterministicRendering
        refreshing={refreshing}
        onRefresh={() => void onRefresh()}
        emptyRender={() => <Empty emptyIcon="$img_blank_empty" emptyText="暂无动态" />}
        renderItem={({ item }) => (
          <View style={styles.row}>
            <DynamicCell
              type={DynamicCellType.ORGANISERS}
              dynamic={item}
              onUnbind={unbind}
              onDelete={deletePost}
              onShare={onShare}
            />
          </View>
        )}
      />
      <ShareBoard ref={ShareBoardRef} {...share} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  fade: { position: 'absolute', top: 0, right: 0, left: 0, height: px(208) },
  row: { paddingHorizontal: px(15) },
});
