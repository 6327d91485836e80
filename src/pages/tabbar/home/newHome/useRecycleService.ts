import { useLatest, useMemoizedFn } from 'ahooks';
import { useEffect, useRef, useState } from 'react';
import { PagedRows } from '@/components/list/PagedRows';
import { useOnReturn } from '@/hooks/useOnReturn';
import { isOk } from '@/services/api';
import type { ApiResult } from '@/shared/api/types';

interface Options<Query extends { page: number; size?: number }, Data, Row> {
  service: (query: Query) => Promise<ApiResult<Data> | undefined>;
  /** The request as it is now. */
  options: Query;
  dataProvider: (reply: ApiResult<Data>) => Row[] | undefined;
  /** What was published meanwhile moves rows on into the next page; each is shown once. */
  rowKey: (row: NoInfer<Row>) => unknown;
  /** Whether a row goes on with one that is gone, and so takes its place. */
  isNext?: (gone: NoInfer<Row>, row: NoInfer<Row>) => boolean;
  /** The answer for the first page, if it is there before the list is drawn. */
  first?: ApiResult<Data>;
}

type Load = 'none' | 'first' | 'refresh' | 'more';

/**
 * Rows page by page. They always belong to the newest request: an answer to an older one is dropped. Once something has
 * changed elsewhere they follow quietly.
 */
export function useRecycleService<Query extends { page: number; size?: number }, Data, Row>(
  config: Options<Query, Data, Row>,
) {
  const latest = useLatest(config);
  const [list] = useState(() => {
    const rows = new PagedRows<Row, { rows?: Row[] }>(() => {
      const { options, rowKey, isNext } = latest.current;
      return {
        async ask(page, size) {
          const { service, options, dataProvider } = latest.current;
          const reply = await service({ ...options, page, size }).catch(() => undefined);
          return { rows: isOk(reply) ? dataProvider(reply) : undefined };
        },
        pageSize: options.size,
        keyOf: rowKey,
        isNext,
        noteLoad: () => noteLoad(),
      };
    });
    const first = isOk(config.first) && config.dataProvider(config.first);
    if (first) rows.begin(first);
    return rows;
  });
  const [{ data, loadedAll }, draw] = useState({ data: list.rows, loadedAll: list.isComplete });
  const show = () => draw({ data: list.rows, loadedAll: list.isComplete });
  const [load, setLoad] = useState<Load>(list.isOpen ? 'none' : 'first');
  const [isStale, setIsStale] = useState(false);
  const [beginning, setBeginning] = useState(0);
  // A list reports its end as soon as it is drawn, before the first load has begun.
  const progress = useRef({ load, isStale: false, isRefused: false });

  const run = useMemoizedFn(async (kind: Exclude<Load, 'none'>) => {
    const now = progress.current;
    now.load = kind;
    setLoad(kind);
    const answer = await (kind === 'more' ? list.more() : list.refresh());
    if (!answer) return;
    now.load = 'none';
    setLoad('none');

    // Rows of a former request stay on the screen, but nothing may be added to them.
    now.isRefused = !answer.rows;
    now.isStale = !answer.rows && (now.isStale || kind !== 'more');
    setIsStale(now.isStale);
    if (!answer.rows) return;
    show();
    if (kind !== 'more') setBeginning((number) => number + 1);
    if (list.isOutdated) void follow();
  });

  const follow = useMemoizedFn(async () => {
    list.noteChange();
    const { load: current, isRefused } = progress.current;
    if (current !== 'none' || isRefused) return;
    const answer = await list.follow();
    if (answer?.rows) show();
  });
  const noteLoad = useOnReturn(follow);

  useEffect(() => {
    if (!list.isOpen) void run('first');
    // Nobody waits for an answer any more.
    return () => list.stop();
  }, [run, list]);

  const onRefresh = useMemoizedFn(() => run('refresh'));
  /** Asks again for rows that the last load didn't bring. */
  const retry = useMemoizedFn(async () => {
    const { load: current, isStale: isBehind, isRefused } = progress.current;
    if (current === 'none' && isRefused) await run(isBehind ? 'refresh' : 'more');
  });
  const upLoadMore = useMemoizedFn(async () => {
    const { load: current, isRefused } = progress.current;
    if (isRefused) await retry();
    else if (current === 'none' && !list.isComplete) await run('more');
  });
  const setData = useMemoizedFn((change: (rows: Row[]) => Row[]) => {
    list.change(change(list.rows));
    show();
  });

  return {
    data,
    setData,
    /** Changes when other rows take the place of all. */
    beginning,
    loadedAll,
    firstLoading: load === 'first',
    refreshing: load === 'refresh',
    loadingMore: load === 'more',
    /** The first page couldn't be loaded: the rows are those of a former request. */
    isStale,
    onRefresh,
    retry,
    upLoadMore,
  };
}
