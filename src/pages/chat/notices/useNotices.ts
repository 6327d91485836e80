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

/** A list of notices, loaded page by page. A page is shown once its rows have their heights. */
export const useNotices = <Row extends object, Fields extends object>({
  load,
  estimate,
  ...options
}: Options<Row, Fields>) =>
  useRefreshService<MeasuredRow<Row>, Fields>({
    ...options,
    service: async (request) => {
      const reply = await load(request);
      return reply && { ...reply, data: reply.data && (await withHeights(reply.data, estimate)) };
    },
  });
