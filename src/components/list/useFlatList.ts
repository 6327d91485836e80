import { useLatest, useMemoizedFn, useUpdateEffect } from 'ahooks';
import { useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { type PageReply, useRefreshService } from './useRefreshService';

/** The signed-in user no longer has rights in the community. */
const RIGHTS_LOST = 51355;
const END_DISTANCE = 100;

/**
 * A paged list without toasts, for pages with a scroll view of their own. Each new `service` is a new list: only the
 * newer one's replies count.
 */
export function useFlatList<Row, Fields extends { page: number; size: number }>(
  service: (request: Fields) => Promise<PageReply<Row> | undefined>,
  params: Fields,
  onRightsLost?: (reply: PageReply<Row>) => void,
) {
  const latest = useLatest({ service, params });
  /** What goes with the next load alone. */
  const extra = useRef<Partial<Fields>>(undefined);
  const isUpdate = useRef(false);

  const list = useRefreshService<Row, Fields>({
    service: (request) => {
      const once = extra.current;
      extra.current = undefined;
      return latest.current.service({ ...request, ...once });
    },
    optionsFn: () => latest.current.params,
    // An update may have asked for another number of rows: the next page tells whether there are more.
    isLastPage: (rows) => {
      const isShort = !isUpdate.current && rows.length < latest.current.params.size;
      isUpdate.current = false;
      return isShort;
    },
    onRefused: (reply) => {
      if (reply.errorCode === RIGHTS_LOST) onRightsLost?.(reply);
    },
    isQuiet: true,
  });
  const { data, setData, noData, refreshing, loadingMore, isFirst, onLoadMore, onUpdate, restart } = list;

  useUpdateEffect(() => {
    extra.current = undefined;
    isUpdate.current = false;
    void restart();
  }, [service]);

  /** Loads the list anew; `extraFields` go with this one request. */
  const update = useMemoizedFn(async (extraFields?: Partial<Fields>) => {
    extra.current = extraFields;
    isUpdate.current = true;
    await onUpdate();
  });

  const onScroll = useMemoizedFn(({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    const isNearEnd = layoutMeasurement.height + contentOffset.y >= contentSize.height - END_DISTANCE;
    if (contentOffset.y > 0 && isNearEnd) void onLoadMore();
  });

  return {
    data,
    setData,
    loadMore: onLoadMore,
    loadedAll: noData,
    loading: isFirst || loadingMore,
    refreshing,
    isFirst,
    update,
    onScroll,
    listProps: list.listProps,
  };
}
