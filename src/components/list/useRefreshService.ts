import { useLatest, useMemoizedFn } from 'ahooks';
import { useEffect, useRef, useState } from 'react';
import { useToast } from '@/fe-design/toast/useToast';
import { SUCCESS } from '@/services/api/types';

export const INITIAL_PAGE = 1;
const DEFAULT_PAGE_SIZE = 10;

export interface PageReply<Row> {
  errorCode: number;
  data?: Row[] | null;
}

interface Options<Row, Fields> {
  service(request: Fields & { page: number }): Promise<PageReply<Row> | undefined>;
  /** The fields of the next request; its `size` is the page size. Read when a load starts. */
  optionsFn(): Fields;
  /** Tells rows apart: one that comes again with a later page is shown once. */
  rowKey?(row: Row): unknown;
  /** Whether these rows end the list; unless told otherwise, a page with fewer rows than its size does. */
  isLastPage?(rows: Row[]): boolean;
  /** Hears of a refused first page. */
  onRefused?(reply: PageReply<Row>): void;
  /** Says nothing when no reply comes. */
  isQuiet?: boolean;
}

/**
 * A list that loads page by page. One load runs at a time; a new search (`onUpdate`) that comes meanwhile is
 * answered false and made up for when that load ends, so the rows are always those of the latest filters.
 * `listProps` are what `RecyclerFlatList` wants to know of it; one that can be pulled down gets `refreshing` and `onRefresh`, too.
 */
export function useRefreshService<Row, Fields extends object>(options: Options<Row, Fields>) {
  const { toastError } = useToast();
  const latest = useLatest(options);
  const [data, setData] = useState<Row[]>([]);
  const [noData, setNoData] = useState(false);
  const [refreshing, setRefreshing] = useState(false);
  const [loadingMore, setLoadingMore] = useState(false);
  const [isFirst, setIsFirst] = useState(true);
  const [hasFailed, setHasFailed] = useState(false);
  const page = useRef(INITIAL_PAGE);
  /** The load whose answer counts; 0 while none runs. */
  const running = useRef(0);
  const lastLoad = useRef(0);
  const isClosed = useRef(false);
  const missedUpdate = useRef<{ showRefreshing: boolean }>(undefined);

  const append = (earlier: Row[], rows: Row[]) => {
    const { rowKey } = latest.current;
    if (!rowKey) return [...earlier, ...rows];
    const known = new Set(earlier.map(rowKey));
    return [...earlier, ...rows.filter((row) => !known.has(rowKey(row)))];
  };

  const loadPage = async (isWanted: () => boolean) => {
    const { service, optionsFn, onRefused, isQuiet } = latest.current;
    const reply = await Promise.resolve()
      .then(() => service({ ...optionsFn(), page: page.current }))
      .catch(() => undefined);
    // Nobody waits any more for these rows: the screen has closed, or new filters are about to load.
    if (!isWanted() || missedUpdate.current) return;
    const isOpening = page.current === INITIAL_PAGE;
    if (reply?.errorCode !== SUCCESS || !Array.isArray(reply.data)) {
      setHasFailed(isOpening);
      if (!reply && !isQuiet) toastError('服务异常，请联系客服!');
      if (reply && isOpening) onRefused?.(reply);
      return;
    }

    const rows = reply.data;
    setHasFailed(false);
    setData(isOpening ? rows : (earlier) => append(earlier, rows));
    const { size = DEFAULT_PAGE_SIZE } = latest.current.optionsFn() as { size?: number };
    if (latest.current.isLastPage?.(rows) ?? rows.length < size) setNoData(true);
    page.current += 1;
  };

  /** Loads the next page between `begin` and `end`, unless a load is running. Tells whether it did. */
  const load = async (begin: () => void, end: () => void) => {
    if (running.current) return false;
    const thisLoad = ++lastLoad.current;
    running.current = thisLoad;
    begin();
    await loadPage(() => !isClosed.current && running.current === thisLoad);
    if (running.current !== thisLoad) return true;
    end();
    running.current = 0;

    const missed = missedUpdate.current;
    missedUpdate.current = undefined;
    if (missed && !isClosed.current) void onUpdate(missed.showRefreshing);
    return true;
  };

  const onRefresh = useMemoizedFn(() =>
    load(
      () => {
        page.current = INITIAL_PAGE;
        setRefreshing(true);
        setNoData(false);
      },
      () => setRefreshing(false),
    ),
  );

  const onLoadMore = useMemoizedFn(async () => {
    if (page.current === INITIAL_PAGE || noData) return false;
    return load(
      () => setLoadingMore(true),
      () => setLoadingMore(false),
    );
  });

  const onUpdate = useMemoizedFn(async (showRefreshing = true): Promise<boolean> => {
    if (running.current) {
      missedUpdate.current = { showRefreshing };
      return false;
    }
    return load(
      () => {
        page.current = INITIAL_PAGE;
        setNoData(false);
        setRefreshing(showRefreshing);
        setData([]);
        setIsFirst(true);
      },
      () => {
        setRefreshing(false);
        setIsFirst(false);
      },
    );
  });

  /** Begins another list at once: what the former one still loads no longer counts. */
  const restart = useMemoizedFn(() => {
    running.current = 0;
    missedUpdate.current = undefined;
    setLoadingMore(false);
    return onUpdate(false);
  });

  const loadFirst = useMemoizedFn(() =>
    load(
      () => {},
      () => setIsFirst(false),
    ),
  );

  useEffect(() => {
    isClosed.current = false;
    void loadFirst();
    return () => {
      isClosed.current = true;
    };
  }, [loadFirst]);

  const onRetry = useMemoizedFn(() => void onUpdate(false));
  return {
    data,
    noData,
    refreshing,
    loadingMore,
    isFirst,
    hasFailed,
    setData,
    onRefresh,
    onLoadMore,
    onUpdate,
    restart,
    listProps: { data, noData, loadingMore, isFirst, hasFailed, onEndReached: onLoadMore, onRetry },
  };
}
