import { useLatest, useMemoizedFn, useUpdateEffect } from 'ahooks';
import { useEffect, useRef, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { useToast } from '@/fe-design/toast/useToast';
import { useOnReturn } from '@/hooks/useOnReturn';
import { SUCCESS } from '@/shared/api/types';
import { followRows } from './followRows';

export const INITIAL_PAGE = 1;
const DEFAULT_PAGE_SIZE = 10;
const END_DISTANCE = 100;
/** A next page that comes sooner is never told of: a list that is swiped quickly would be drawn twice for each. */
const PATIENCE_MS = 200;

export interface PageReply<Row> {
  errorCode: number;
  data?: Row[] | null;
}

interface Options<Row, Fields extends object> {
  service(request: Fields & { page: number }): Promise<PageReply<Row> | undefined>;
  /**
   * The fields of the next request; its `size` is the page size. For endpoints that go on after a row rather than by
   * `page`, `last` is the last one that the list holds; a first page comes after none.
   */
  optionsFn(last?: NoInfer<Row>): Fields;
  /** Tells rows apart: one that comes again with a later page is shown once. Rows without an id need none. */
  rowKey?(row: NoInfer<Row>): unknown;
  /** What the rows are found by: a searched word, a filter, a tab. Another one begins the list anew. */
  restartOn?: unknown;
  /** Whether these rows end the list; unless told otherwise, a page with fewer rows than its size does. */
  isLastPage?(rows: NoInfer<Row>[]): boolean;
  /** Hears of a refused first page. */
  onRefused?(reply: PageReply<NoInfer<Row>>): void;
  /** Says of a refused page, too, that it failed. */
  tellsRefusals?: boolean;
  /** Says nothing when no reply comes. */
  isQuiet?: boolean;
  /** Leaves the rows as they are when somebody comes back who has changed something elsewhere. */
  isKept?: boolean;
  /** Whether rows that are new at the top may come in by themselves now; else they wait for the next refresh. */
  canGrowAtTop?(): boolean;
}

/** A list's beginning, without or with the sign of a refresh; its first page again, below that sign; all again; its next page. */
type Load = 'open' | 'update' | 'refresh' | 'renew' | 'more';

/**
 * A list that loads page by page. Its rows are always those of the newest request.
 *
 * ```
 * const { listProps } = useRefreshService({
 *   service: apiCatalogue.followedCommunityList,
 *   optionsFn: () => ({ keyword, size: 15 }),
 *   rowKey: ({ communityId }) => communityId,
 *   restartOn: keyword,
 * });
 * return <RecyclerFlatList {...listProps} itemHeight={px(99)} renderItem={…} />;
 * ```
 *
 * Whoever comes back after changing something elsewhere finds it in the rows.
 *
 * One that can be pulled down gets `refreshing` and `onRefresh`, too. Rows in a scroll view of the page's own take
 * `onScroll` there, and `<ListState {...listProps} />` below the last row.
 */
export function useRefreshService<Row, Fields extends object>(options: Options<Row, Fields>) {
  const { toastError } = useToast();
  const latest = useLatest(options);
  const [data, setData] = useState<Row[]>([]);
  const [noData, setNoData] = useState(false);
  const [hasFailed, setHasFailed] = useState(false);
  const [loading, setLoading] = useState<Load | undefined>('open');
  const rows = useLatest(data);
  const progress = useRef({
    isClosed: false,
    isLoading: false,
    /** The load whose answer counts. */
    load: 0,
    /** The last page that came, and how many rows the list held then. */
    page: 0,
    rowCount: 0,
    /** How often something has changed, and how much of that the rows show. */
    changes: 0,
    shownChanges: 0,
    /** The keys of rows with which further pages began, since all were asked for. */
    seams: new Set<unknown>(),
  });

  /** What to ask for next, and how many pages that brings. */
  const requestOf = (kind: Load, once?: Partial<Fields>) => {
    const { page, rowCount } = progress.current;
    if (kind !== 'more') {
      const first = { ...latest.current.optionsFn(), page: INITIAL_PAGE };
      // Whoever has scrolled down keeps their place in a list whose rows stay meanwhile.
      if (kind !== 'refresh' && page > 1 && 'size' in first && !sizeIn(once))
        return { request: { ...first, ...once, size: sizeOf(first) * page }, pages: page };
      return { request: { ...first, ...once }, pages: 1 };
    }
    const fields = latest.current.optionsFn(rows.current.at(-1));
    // Rows that were deleted since have let later ones move up into pages that are loaded already.
    const deleted = Math.max(0, rowCount - rows.current.length);
    const next = page + 1 - Math.ceil(deleted / sizeOf(fields));
    return { request: { ...fields, page: Math.max(INITIAL_PAGE, next) }, pages: 1 };
  };

  const load = useMemoizedFn(async (kind: Load, once?: Partial<Fields>) => {
    const now = progress.current;
    if (now.isClosed) return false;
    const thisLoad = ++now.load;
    const { changes } = now;
    noteLoad();
    now.isLoading = true;
    const tell = () => {
      if (thisLoad === now.load && now.isLoading) setLoading(kind);
    };
    if (kind === 'more') setTimeout(tell, PATIENCE_MS);
    else tell();
    // What a tap has just chosen is drawn first, and asked for then.
    await Promise.resolve();
    const { request, pages } = requestOf(kind, once);
    const reply = await latest.current.service(request).catch(() => undefined);
    if (thisLoad !== now.load) return false;
    now.isLoading = false;
    setLoading(undefined);

    const { rowKey = wholeRow, isLastPage, onRefused, tellsRefusals, isQuiet } = latest.current;
    const isFirstPage = kind !== 'more';
    if (reply?.errorCode !== SUCCESS || !Array.isArray(reply.data)) {
      if (kind !== 'renew') {
        setHasFailed(isFirstPage);
        if ((!reply || tellsRefusals) && !isQuiet) toastError('服务异常，请联系客服!');
      }
      if (reply && isFirstPage) onRefused?.(reply);
      return true;
    }

    const known = new Set(isFirstPage ? [] : rows.current.map(rowKey));
    const fresh = reply.data.filter((row) => !known.has(rowKey(row)) && known.add(rowKey(row)));
    now.page = request.page - 1 + pages;
    now.rowCount = known.size;
    setHasFailed(false);
    setData((earlier) => (isFirstPage ? fresh : [...earlier, ...fresh]));
    // A request of its own may have asked for another number of rows: the next page tells whether there are more.
    setNoData(!sizeIn(once) && (isLastPage?.(reply.data) ?? reply.data.length < sizeOf(request)));
    if (isFirstPage) Object.assign(now, { shownChanges: changes, seams: new Set() });
    else if (fresh[0]) now.seams.add(rowKey(fresh[0]));
    if (now.shownChanges !== now.changes) void follow();
    return true;
  });

  const onRefresh = useMemoizedFn(async () => {
    if (progress.current.isLoading) return false;
    setNoData(false);
    return load('refresh');
  });

  const onLoadMore = useMemoizedFn(async () => {
    const { isLoading, page } = progress.current;
    return isLoading || page === 0 || noData ? false : load('more');
  });

  /** Empties the list and loads it anew. */
  const onUpdate = useMemoizedFn((showRefreshing = true) => {
    Object.assign(progress.current, { page: 0, rowCount: 0 });
    setData([]);
    setNoData(false);
    return load(showRefreshing ? 'update' : 'open');
  });
  /**
   * Loads the list anew, as far as it was loaded, while its rows stay and can be scrolled; `once` are fields for this one
   * request. Nothing tells of it but `hasSign`.
   */
  const renew = useMemoizedFn((once: Partial<Fields> = {}, hasSign = false) =>
    load(hasSign ? 'update' : 'renew', once),
  );

  /** Shows what has changed, as far as the list was loaded. */
  const follow = useMemoizedFn(async () => {
    const now = progress.current;
    const thisLoad = now.load;
    const changes = ++now.changes;
    if (now.isLoading) return;
    // Its beginning never came: the network may be back.
    if (now.page === 0) return void load('renew');
    if (latest.current.isKept) return;
    const isCurrent = noteLoad();
    const { request, pages } = requestOf('renew');
    // An endpoint that takes no size gives page by page.
    const replies = await Promise.all(
      Array.from({ length: now.page / pages }, (_, i) =>
        latest.current.service({ ...request, page: INITIAL_PAGE + i }).catch(() => undefined),
      ),
    );
    const hasCome = replies.every((reply) => reply?.errorCode === SUCCESS && reply.data);
    if (!hasCome || thisLoad !== now.load || !isCurrent()) return;
    const { seams } = now;
    Object.assign(now, { shownChanges: changes, seams: new Set() });
    const fresh = replies.flatMap((reply) => reply?.data ?? []);
    const last = replies.at(-1)?.data ?? [];
    const { rowKey, isLastPage, canGrowAtTop } = latest.current;
    const isAnew = !rowKey || canGrowAtTop?.();
    const isWhole = isLastPage?.(last) ?? last.length < sizeOf(request);
    setData((known) => (isAnew ? fresh : followRows(known, fresh, rowKey, !isWhole, seams)));
    setNoData(isWhole);
  });
  const noteLoad = useOnReturn(follow);

  useEffect(() => {
    const now = progress.current;
    now.isClosed = false;
    void load('open');
    return () => {
      now.isClosed = true;
      now.load++;
    };
  }, [load]);
  useUpdateEffect(() => void onUpdate(false), [options.restartOn]);

  // The user has deleted every row that was loaded, but there are more.
  const isUsedUp = data.length === 0 && !loading && !noData && progress.current.rowCount > 0;
  useEffect(() => {
    if (isUsedUp) void onUpdate(false);
  }, [isUsedUp, onUpdate]);

  const onScroll = useMemoizedFn(({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    const isNearEnd = layoutMeasurement.height + contentOffset.y >= contentSize.height - END_DISTANCE;
    if (contentOffset.y > 0 && isNearEnd) void onLoadMore();
  });
  const onRetry = useMemoizedFn(() => void onUpdate(false));

  const isFirst = loading === 'open' || loading === 'update';
  const loadingMore = loading === 'more';
  return {
    data,
    setData,
    noData,
    isFirst,
    loadingMore,
    refreshing: loading === 'refresh' || loading === 'update',
    hasFailed,
    onRefresh,
    onLoadMore,
    onUpdate,
    renew,
    onScroll,
    listProps: { data, noData, loadingMore, isFirst, hasFailed, onEndReached: onLoadMore, onRetry },
  };
}

/** The list as a component takes it that draws somebody else's rows. */
export type PagedList<Row> = Pick<
  ReturnType<typeof useRefreshService<Row, object>>,
  'data' | 'listProps' | 'onUpdate'
>;

const wholeRow = (row: unknown) => JSON.stringify(row);
const sizeIn = (request: { size?: number } | object = {}) => ('size' in request ? request.size : undefined);
const sizeOf = (request: object) => sizeIn(request) || DEFAULT_PAGE_SIZE;
