/*
 * Lists posts page by page as feed cells, and leads from each to its detail page, its activity or
 * its community. The loaded rows belong to useNotices, whose setter goes to useDynamic, which in
 * turn supplies the like and share handlers of the cells. A shared post reaches the board below
 * the list through shareTarget.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { Empty } from '@/components/list/Empty';
import { RecyclerFlatList } from '@/components/list/RecyclerFlatList';
import { DynamicCell, DynamicCellType } from '@/components/posts/DynamicCell';
import { useDynamic } from '@/components/posts/useDynamic';
import { useLayoutService } from '@/components/posts/useLayoutService';
import { PostShareBoard } from '@/components/share/PostShareBoard';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { apiCatalogue } from '@/services/api';
import { useNotices } from './useNotices';

/** The posts that the user likes. */
export function LikedByMe() {
  const navigation = useNavigation();
  const { getCommunityCellHeight } = useLayoutService();
  const { listProps, refreshing, onRefresh, setData } = useNotices({
    load: apiCatalogue.getMyLikeData,
    // The estimate gets the post itself and not the row around it, because the cell below draws
    // only the post.
    estimate: ({ postInfo }) => getCommunityCellHeight(postInfo),
    // The last row is not used here, so these fields are the same for every page and only the page
    // number in the request moves on.
    optionsFn: () => ({ size: 10 }),
    // The key is the post's id, and undefined for a row that has no post.
    rowKey: ({ postInfo }) => postInfo?.postId,
  });
  // The setter lets the handlers work on the rows already loaded, without a new request for the
  // list.
  const { onLikeMe, onShare, ShareBoardRef, shareTarget } = useDynamic(setData);

  // A row without a post draws nothing. The activity and community handlers navigate only if the
  // post carries that object. One share board stands outside the list and serves all rows, so it
  // does not depend on a row staying mounted.
  return (
    <>
      <RecyclerFlatList
        {...listProps}
        refreshing={refreshing}
        onRefresh={() => void onRefresh()}
        itemHeight={1}
        forceNonDeterministicRendering
        renderItem={({ item: { postInfo } }) =>
          postInfo && (
            <View style={styles.row}>
              <DynamicCell
                type={DynamicCellType.FEED}
                dynamic={postInfo}
                toDynamic={({ postId }) => navigation.navigate('DynamicDetail', { postId })}
                toActivity={({ postActivityInfo: activity }) =>
                  activity &&
                  navigation.navigate('ActivityHome', {
                    activityId: activity.activityId,
                    isMultiple: activity.multiStatus,
                    communityId: activity.activityCommunityId,
                  })
                }
                toCommunity={({ postCommunityInfo: community }) =>
                  community && navigation.navigate('Community', { communityId: community.communityId })
                }
                onLike={onLikeMe}
                onShare={onShare}
              />
            </View>
          )
        }
        emptyRender={() => <Empty emptyIcon="$img_blank_empty" emptyText="没有点赞" />}
      />
      <PostShareBoard ref={ShareBoardRef} post={shareTarget} />
    </>
  );
}

const styles = StyleSheet.create({ row: { paddingHorizontal: px(15), backgroundColor: colors.ground } });
