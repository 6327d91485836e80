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
}

/**
 * A list that loads page by page. One load runs at a time; a new search (`onUpdate`) that comes meanwhile is
 * answered false and made up for when that load ends, so the rows are always those of the latest filters.
 */
export function useRefreshService<Row, Fields extends object>({ service, optionsFn }: Options<Row, Fields>) {
  const { toastError } = useToast();
  const latest = useLatest({ service, optionsFn });
  const [data, setData] = useState<Row[]>([]);
  const [noData, setNoData] = useState(false);
  const [refreshing, setRefreshing] = useState(false);
  const [loadingMore, setLoadingMore] = useState(false);
  const [isFirst, setIsFirst] = useState(true);
  const page = useRef(INITIAL_PAGE);
  const isLoading = useRef(false);
  const isClosed = useRef(false);
  const missedUpdate = useRef<{ showRefreshing: boolean }>(undefined);

  const loadPage = async () => {
    const reply = await Promise.resolve()
      .then(() => latest.current.service({ ...latest.current.optionsFn(), page: page.current }))
      .catch(() => undefined);
    // Nobody waits any more for these rows: the screen has closed, or new filters are about to load.
    if (isClosed.current || missedUpdate.current) return;
    if (!reply) return toastError('服务异常，请联系客服!');
    if (reply.errorCode !== SUCCESS || !Array.isArray(reply.data)) return;

    const rows = reply.data;
    setData(page.current === INITIAL_PAGE ? rows : (earlier) => [...earlier, ...rows]);
    const { size } = latest.current.optionsFn() as { size?: number };
    if (rows.length < (size ?? DEFAULT_PAGE_SIZE)) setNoData(true);
    page.current += 1;
  };

  /** Loads the next page between `begin` and `end`, unless a load is running. Tells whether it did. */
  const load = async (begin: () => void, end: () => void) => {
    if (isLoading.current) return false;
    isLoading.current = true;
    begin();
    await loadPage();
    end();
    isLoading.current = false;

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
    if (isLoading.current) {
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

  return { data, setData, noData, refreshing, loadingMore, isFirst, onRefresh, onLoadMore, onUpdate };
}
