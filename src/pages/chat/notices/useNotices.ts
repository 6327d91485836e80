import { useRef } from 'react';
import type { RecyclerFlatListRef } from '@/components/list/RecyclerFlatList';
import { useRefreshService } from '@/components/list/useRefreshService';
import { type MeasuredRow, withHeights } from '@/components/posts/useLayoutService';
import type { ApiResult } from '@/shared/api/types';

interface Options<Row extends object, Fields extends object> {
  load: (request: Fields & { page: number }) => Promise<ApiResult<Row[]> | undefined>;
  /** The height at which the list first lays a row out. */
  estimate: (row: NoInfer<Row>) => Promise<number | undefined>;
  optionsFn(last?: NoInfer<Row>): Fields;
  rowKey?: (row: NoInfer<Row>) => unknown;
}

/**
 * A list of notices, loaded page by page. A page is shown once its rows have their heights. Where the list rests at its
 * top, new notices come in by themselves.
 */
export function useNotices<Row extends object, Fields extends object>({
  load,
  estimate,
  ...options
}: Options<Row, Fields>) {
  const ref = useRef<RecyclerFlatListRef>(null);
  const notices = useRefreshService<MeasuredRow<Row>, Fields>({
    ...options,
    canGrowAtTop: () => ref.current?.getCurrentScrollOffset() === 0,
    service: async (request) => {
      const reply = await load(request);
      return reply && { ...reply, data: reply.data && (await withHeights(reply.data, estimate)) };
    },
  });
  return { ...notices, listProps: { ...notices.listProps, ref } };
}
