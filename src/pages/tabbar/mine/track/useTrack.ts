/*
 * Feeds a user's track to a list, fetching pages that mix days and posts. Each reply passes
 * through `service`, which remembers the last post's id for the next request and adds heights to
 * the rows before the list gets them. The post actions work on the same list through its
 * `setData`, and the result joins the list, those actions and the two ways to other pages.
 */
import { StackActions, useNavigation } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { useRef } from 'react';
import { useRefreshService } from '@/components/list/useRefreshService';
import type { ListedPost } from '@/components/posts/DynamicCell';
import { useDynamic } from '@/components/posts/useDynamic';
import { type MeasuredRow, useLayoutService, withHeights } from '@/components/posts/useLayoutService';
import { useToActivity } from '@/pages/activity/activityHome/useToActivity';
import { apiCatalogue, isOk } from '@/services/api';
import type { DynamicInfo, TrackDate } from '@/shared/api/types';

export type TrackRow = MeasuredRow<DynamicInfo | TrackDate>;

const PAGE_SIZE = 10;

/** A user's posts below their days, page by page; the signed-in user's own without an id. */
export function useTrack(userId?: number) {
  const navigation = useNavigation();
  const { getTrackCellHeight } = useLayoutService();
  // A ref, because a new value needs no render and `optionsFn` must read the latest one when it is
  // called.
  const lastPostId = useRef(0);
  const list = useRefreshService<TrackRow, { size: number; userId?: number; lastPostId: number }>({
    service: async (request) => {
      const reply = await apiCatalogue.getTrack(request);
      // A failed request leaves the cursor alone, so the next attempt asks from the same place.
      if (!isOk(reply)) return undefined;
      // A page may end with a day, which has no id, so the search goes backwards for a post: day,
      // post 12, post 9, day gives 9. A page without posts keeps the earlier id.
      lastPostId.current = reply.data.findLast(({ postId }) => postId)?.postId ?? lastPostId.current;
      return { ...reply, data: await withHeights(reply.data, getTrackCellHeight) };
    },
    optionsFn: () => ({ size: PAGE_SIZE, userId, lastPostId: lastPostId.current }),
    // A day is known by its date, such as "2024-5-3", so the same day must not come as two rows.
    rowKey: (row) =>
      row.postId ?? `${(row as TrackDate).year}-${(row as TrackDate).month}-${(row as TrackDate).date}`,
    isQuiet: true,
  });
  const posts = useDynamic<TrackRow>(list.setData);

  // Users, their posts and activities lead to each other: going back passes each of them again.
  const toDynamic = useMemoizedFn((post: ListedPost) =>
    navigation.dispatch(StackActions.push('DynamicDetail', { dynamicInfo: post })),
  );
  const openActivity = useToActivity();
  // Does nothing for a post without an activity; otherwise it renames the post's fields to those
  // `openActivity` takes.
  const toActivity = useMemoizedFn(({ postActivityInfo: activity }: ListedPost) => {
    if (!activity) return;
    const { activityId, multiStatus: isMultiple, activityCommunityId: communityId } = activity;
    openActivity({ activityId, isMultiple, communityId });
  });
  return { ...list, posts, toDynamic, toActivity };
}

export type Track = ReturnType<typeof useTrack>;
