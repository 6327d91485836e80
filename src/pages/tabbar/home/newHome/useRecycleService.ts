import { useLatest, useMemoizedFn } from 'ahooks';
import { useEffect, useRef, useState } from 'react';
import { followRows } from '@/components/list/followRows';
import { useOnReturn } from '@/hooks/useOnReturn';
import { isOk } from '@/services/api';
import type { ApiResult } from '@/shared/api/types';

interface Options<Query extends { page: number; size?: number }, Data, Row> {
  service: (query: Query) => Promise<ApiResult<Data> | undefined>;
  /** The request as it is now; `page` is the number of the first page. */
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
  const firstPage = config.options.page;
  const pageSize = config.options.size ?? 10;
  const isLast = (rows: Row[], pages = 1) => rows.length < pageSize * pages;
  const [firstRows] = useState(() => (isOk(config.first) ? config.dataProvider(config.first) : undefined));
  const [data, setData] = useState(firstRows ?? []);
  const [loadedAll, setLoadedAll] = useState(!!firstRows && isLast(firstRows));
  const [load, setLoad] = useState<Load>(firstRows ? 'none' : 'first');
  const [isStale, setIsStale] = useState(false);
  const [beginning, setBeginning] = useState(0);
  const progress = useRef({
    // A list reports its end as soon as it is drawn, before the first load has begun.
    load: (firstRows ? 'none' : 'first') as Load,
    number: 0,
    page: firstPage,
    isStale: false,
    isRefused: false,
    isDone: loadedAll,
    /** How often something has changed, and how much of that the rows show. */
    changes: 0,
    shownChanges: 0,
    /** The keys of rows with which further pages began, since all were asked for. */
    seams: new Set<unknown>(),
  });

  const run = useMemoizedFn(async (kind: Exclude<Load, 'none'>, page: number) => {
    const now = progress.current;
    const thisLoad = ++now.number;
    const { changes } = now;
    noteLoad();
    now.load = kind;
    setLoad(kind);
    const { service, options, dataProvider, rowKey } = latest.current;
    const reply = await service({ ...options, page }).catch(() => undefined);
    if (thisLoad !== now.number) return;
    now.load = 'none';
    setLoad('none');

    const rows = isOk(reply) ? dataProvider(reply) : undefined;
    // Rows of a former request stay on the screen, but nothing may be added to them.
    now.isRefused = !rows;
    now.isStale = !rows && (now.isStale || page === firstPage);
    setIsStale(now.isStale);
    if (!rows) return;
    now.page = page;
    now.isDone = isLast(rows);
    setLoadedAll(now.isDone);
    if (page === firstPage) {
      Object.assign(now, { shownChanges: changes, seams: new Set() });
      setData(rows);
      setBeginning(thisLoad);
    } else if (rows[0]) {
      now.seams.add(rowKey(rows[0]));
      setData((known) => {
        const keys = new Set(known.map(rowKey));
        return [...known, ...rows.filter((row) => !keys.has(rowKey(row)))];
      });
    }
    if (now.shownChanges !== now.changes) void follow();
  });

  const follow = useMemoizedFn(async () => {
    const now = progress.current;
    const lastLoad = now.number;
    const changes = ++now.changes;
    if (now.load !== 'none' || now.isRefused) return;
    const isCurrent = noteLoad();
    const { service, options, dataProvider, rowKey, isNext } = latest.current;
    const pages = now.page - firstPage + 1;
    const reply = await service({ ...options, size: pageSize * pages }).catch(() => undefined);
    const rows = isOk(reply) ? dataProvider(reply) : undefined;
    if (!rows || lastLoad !== now.number || !isCurrent()) return;
    const { seams } = now;
    Object.assign(now, { shownChanges: changes, seams: new Set() });
    now.isDone = isLast(rows, pages);
    setLoadedAll(now.isDone);
    setData((known) => followRows(known, rows, rowKey, !now.isDone, seams, isNext));
  });
  const noteLoad = useOnReturn(follow);

  useEffect(() => {
    if (!firstRows) void run('first', firstPage);
    return () => {
      // Nobody waits for an answer any more.
      progress.current.number++;
    };
  }, [run, firstPage, firstRows]);

  const onRefresh = useMemoizedFn(() => run('refresh', firstPage));
  /** Asks again for rows that the last load didn't bring. */
  const retry = useMemoizedFn(async () => {
    const { load: current, page, isStale: isBehind, isRefused } = progress.current;
    if (current !== 'none' || !isRefused) return;
    await (isBehind ? run('refresh', firstPage) : run('more', page + 1));
  });
  const upLoadMore = useMemoizedFn(async () => {
    const { load: current, page, isRefused, isDone } = progress.current;
    if (isRefused) await retry();
    else if (current === 'none' && !isDone) await run('more', page + 1);
  });
  const updateData = useMemoizedFn((rows: Row[]) => setData(structuredClone(rows)));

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
    updateData,
  };
}
