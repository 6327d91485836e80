import { useMemoizedFn } from 'ahooks';
import { useRef } from 'react';
import type { RecyclerFlatListRef } from '@/components/list/RecyclerFlatList';
import { ErrorCode } from '@/shared/api/types';
import { type PageReply, useRefreshService } from './useRefreshService';

/**
 * A paged list without toasts. Each new `service` is a new list, so pass one that stays the same while the page is
 * drawn again; `params` are read at each load. `rowKey` tells rows apart, as for `useRefreshService`. Where the list rests
 * at its top, new rows come in by themselves, as the count above it tells of them.
 */
export function useFlatList<Row, Fields extends { page: number; size: number }>(
  service: (request: Fields) => Promise<PageReply<Row> | undefined>,
  params: Fields,
  onRightsLost?: (reply: PageReply<NoInfer<Row>>) => void,
  rowKey?: (row: NoInfer<Row>) => unknown,
) {
  const ref = useRef<RecyclerFlatListRef>(null);
  const { onLoadMore, renew, ...list } = useRefreshService<Row, Fields>({
    service,
    optionsFn: () => params,
    rowKey,
    restartOn: service,
    canGrowAtTop: () => ref.current?.getCurrentScrollOffset() === 0,
    onRefused: (reply) => {
      if (reply.errorCode === ErrorCode.RIGHTS_LOST) onRightsLost?.(reply);
    },
    isQuiet: true,
  });

  return {
    data: list.data,
    setData: list.setData,
    loadMore: onLoadMore,
    loadedAll: list.noData,
    loading: list.isFirst || list.loadingMore,
    refreshing: list.refreshing,
    isFirst: list.isFirst,
    /** Loads the list anew while its rows stay. */
    update: useMemoizedFn(() => renew(true)),
    onScroll: list.onScroll,
    listProps: { ...list.listProps, ref },
  };
}
