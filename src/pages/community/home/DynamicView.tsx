/*
 * Lists a community's posts page by page and lets the viewer open, like, share, delete and write
 * them. `load` fetches a page and adds row heights, `useFlatList` keeps the rows, and `useDynamic`
 * changes them through the same `setData` that deletion uses. What happens on other pages comes
 * back by callbacks in the navigation parameters, or by the `RefreshList` event, which reloads the
 * list. The list stands in a `SheetDrag`, so it scrolls only while the sheet is at the top.
 */
import { StackActions, useNavigation } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { useAtomValue } from 'jotai';
import { useCallback, useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { Empty } from '@/components/list/Empty';
import { RecyclerFlatList } from '@/components/list/RecyclerFlatList';
import { useFlatList } from '@/components/list/useFlatList';
import { useActionSheet } from '@/components/overlays/useActionSheet';
import { useRequest } from '@/components/overlays/useRequest';
import { ForbiddenView } from '@/components/page/ForbiddenView';
import { DynamicCell, DynamicCellType } from '@/components/posts/DynamicCell';
import { HoverBautton } from '@/components/posts/HoverBautton';
import { useDynamic } from '@/components/posts/useDynamic';
import { type MeasuredRow, useLayoutService, withHeights } from '@/components/posts/useLayoutService';
import { PostShareBoard } from '@/components/share/PostShareBoard';
import { px } from '@/fe-design/px';
import { useAppEvent } from '@/hooks/useAppEvent';
import { apiCatalogue } from '@/services/api';
import { globalAtoms } from '@/services/atoms';
import {
  type CommunityDynamicInfo,
  type CommunityHomeInfo,
  type DynamicInfo,
  PostAuthor,
} from '@/shared/api/types';
import { SheetContext, SheetDrag } from './SheetDrag';
import { listStyles } from './styles';

interface Props {
  communityId: number;
  /**
   * Serves the write button alone, which gets no community while this is missing; the list itself
   * needs just the id.
   */
  communityData?: CommunityHomeInfo;
  /** Hears of a post that has come or gone; missing in a preview. */
  updatePostNum?: () => void;
  /** Rows ignore touches. */
  isPreviewMode?: boolean;
}

const DELETE = 1;

/** A post of the community's own names it in the author's place. */
const withCommunity = (post: CommunityDynamicInfo): CommunityDynamicInfo =>
  post.releaseType === PostAuthor.COMMUNITY
    ? {
        ...post,
        postCommunityInfo: {
          communityId: post.communityId ?? 0,
          communityName: post.communityName ?? '',
          communityProfilePictureUrl: post.communityProfilePictureUrl ?? '',
          officalCommunityFlag: post.officalCommunityFlag,
        },
      }
    : post;

/** What is written in a community. */
export function DynamicView({ communityId, communityData, updatePostNum, isPreviewMode }: Props) {
  const navigation = useNavigation();
  // Undefined where no sheet surrounds the list; the write button then keeps its fixed place,
  // without the shift that follows the sheet.
  const sheet = useContext(SheetContext);
  // Turned into a number where a row compares it with `userId`. A row offers deletion only for the
  // viewer's own post, and not for one released in the community's name: `withCommunity` has given
  // that one a `postCommunityInfo`.
  const ownId = useAtomValue(globalAtoms.UserId);
  const { request } = useRequest();
  const { actionSheetShow, actionSheetHide } = useActionSheet();
  const { getCommunityCellHeight } = useLayoutService();
  // Heights are awaited here, so a page reaches the list with its rows already measured. The
  // callback is kept the same between renders as long as `getCommunityCellHeight` is.
  const load = useCallback(
    async (page: { communityId: number; page: number; size: number }) => {
      const reply = await apiCatalogue.getCommunityDynamicList(page);
      // The card doesn't name the community, which is no part of its height then.
      const estimate = ({ postCommunityInfo: _, ...post }: CommunityDynamicInfo) =>
        getCommunityCellHeight(post);
      // `withCommunity` must run before the rows are measured, as its result is what the rows
      // keep. `estimate` then leaves `postCommunityInfo` out of its own copy only, so the row
      // still has it for the author's place. An empty reply is passed on as it is, and so is a
      // reply without `data`.
      return (
        reply && {
          ...reply,
          data: reply.data && (await withHeights(reply.data.map(withCommunity), estimate)),
        }
      );
    },
    [getCommunityCellHeight],
  );
  // Rows are told apart by `postId`. A change of `communityId` changes the first request, which
  // always begins at page 1 with 10 posts.
  const { listProps, setData, update } = useFlatList<
    MeasuredRow<CommunityDynamicInfo>,
    { communityId: number; page: number; size: number }
  >(load, { communityId, page: 1, size: 10 }, undefined, ({ postId }) => postId);
  // Works on the rows of this list, so a like given here or on a post's own page shows up without
  // a reload.
  const actions = useDynamic(setData);

  // Has the page count its posts anew and reloads the list, neither waiting for the other. The
  // function stays the same between renders, yet calls the latest `updatePostNum`; both the event
  // and the write button use it.
  const refresh = useMemoizedFn(() => {
    updatePostNum?.();
    void update();
  });
  // A post has passed its review, or was deleted on its own page.
  useAppEvent('RefreshList', refresh);

  // Pushes a new page even if another post's page is already open. The two callbacks keep hold of
  // the post as it was when opened.
  const open = useMemoizedFn((dynamicInfo: DynamicInfo) =>
    navigation.dispatch(
      StackActions.push('DynamicDetail', {
        dynamicInfo,
        // Gets the final state of the like from the detail page rather than a toggle, and hands it
        // to `useDynamic` together with the post.
        onLikeGoback: (isLiked: boolean) => actions.onLikeGoback(dynamicInfo, isLiked),
        onCommentGoback: () => actions.onCommentGoback(dynamicInfo),
      }),
    ),
  );
  // A post without an activity has nowhere to lead, so the touch does nothing. `communityId` comes
  // from the props, not from the post.
  const openActivity = useMemoizedFn(({ postActivityInfo }: DynamicInfo) => {
    if (!postActivityInfo) return;
    const { activityId, multiStatus } = postActivityInfo;
    navigation.dispatch(
      StackActions.push('ActivityHome', { activityId, isMultiple: multiStatus, communityId }),
    );
  });
  // Closes the menu first, so it is gone while the request runs. The row is taken out only after
  // the server has agreed: of posts 7, 8 and 9, deleting 8 leaves 7 and 9, with no reload and thus
  // no loss of the pages already fetched.
  const remove = async (postId: number) => {
    actionSheetHide();
    // Without a result the row stays and the count is not touched.
    if (!(await request(() => apiCatalogue.delPost({ postId }), { isQuiet: true }))) return;
    setData((posts) => posts.filter((post) => post.postId !== postId));
    updatePostNum?.();
  };
  // Only asks; nothing is deleted until the menu's item is pressed. The post's id is bound into
  // that item, so the menu acts on the row from which it was opened.
  const askToRemove = useMemoizedFn((postId: number) =>
    actionSheetShow({
      actionItems: [{ id: DELETE, label: '删除', onPress: () => void remove(postId) }],
      onCancel: actionSheetHide,
    }),
  );

  const home = communityData?.communityHome;
  return (
    <>
      <SheetDrag style={listStyles.list}>
        {(scroll) => (
          <RecyclerFlatList
            {...listProps}
            itemHeight={px(300)}
            forceNonDeterministicRendering
            scrollViewProps={scroll}
            emptyRender={() => (
              <Empty emptyIcon="$img_blank_empty_2" emptyText="暂无动态" containerStyle={listStyles.empty} />
            )}
            renderItem={({ item }) => (
              <ForbiddenView Forbidden={isPreviewMode}>
                <View style={styles.row}>
                  <DynamicCell
                    type={DynamicCellType.FEED}
                    dynamic={item}
                    showDynamicCommunity={false}
                    deleteDynamic={item.userId === Number(ownId) && !item.postCommunityInfo}
                    deleteDynamicHandle={askToRemove}
                    toDynamic={open}
                    toActivity={openActivity}
                    onLike={actions.onLike}
                    onShare={actions.onShare}
                  />
                </View>
              </ForbiddenView>
            )}
          />
        )}
      </SheetDrag>
      {!isPreviewMode && (
        <Animated.View style={[styles.floating, sheet?.floating]}>
          <HoverBautton
            style={styles.write}
            isGoback
            unionCommunity={
              home && {
                communityId: home.communityId,
                communityName: home.communityName,
                communityProfilePictureUrl: home.communityProfilePictureUrl,
              }
            }
            updatePostNum={refresh}
          />
        </Animated.View>
      )}
      <PostShareBoard ref={actions.ShareBoardRef as never} post={actions.shareTarget} />
    </>
  );
}

/**
 * `floating` carries the distance from the screen's edges and `write` sets the button's own
 * offsets to zero, so the two don't add up.
 */
const styles = StyleSheet.create({
  row: { paddingHorizontal: px(15) },
  // No larger than its button: what lies beside it can be touched.
  floating: { position: 'absolute', right: px(20), bottom: px(60), width: px(54), height: px(54) },
  write: { right: 0, bottom: 0 },
});
