import { useLatest, useMemoizedFn, useUpdateEffect } from 'ahooks';
import { type SetStateAction, useEffect, useRef, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { useToast } from '@/fe-design/toast/useToast';
import { useOnReturn } from '@/hooks/useOnReturn';
import { SUCCESS } from '@/shared/api/types';
import { PagedRows } from './PagedRows';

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
  /** The first page holds all rows; unless told so, a page with fewer rows than its size ends the list. */
  isOnePage?: boolean;
  /** Hears of a refused first page. */
  onRefused?(reply: PageReply<NoInfer<Row>>): void;
  /** Says of a refused page, too, that it failed. */
  tellsRefusals?: boolean;
  /** Says nothing when no reply comes. */
  isQuiet?: boolean;
  /** Leaves the rows as they are when somebody comes back who has changed something elsewhere. */
  isKept?: boolean;
  /** Whether rows that are new at the top may come in by themselves now; else they wait until the list is back there. */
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
  const [{ data, noData }, draw] = useState<{ data: Row[]; noData: boolean }>({ data: [], noData: false });
  const [hasFailed, setHasFailed] = useState(false);
  const [loading, setLoading] = useState<Load | undefined>('open');
  const isClosed = useRef(false);
  /** The load that the user waits for. */
  const running = useRef<Promise<unknown>>(undefined);
  const [list] = useState(
    () =>
      new PagedRows<Row, { reply?: PageReply<Row>; rows?: Row[] }>(() => {
        const { optionsFn, rowKey = wholeRow, isOnePage, canGrowAtTop } = latest.current;
        return {
          async ask(page, size, last) {
            // What a tap has just chosen is drawn first, and asked for then.
            await Promise.resolve();
            const request = { ...latest.current.optionsFn(last), ...(size && { size }), page };
            const reply = await latest.current.service(request).catch(() => undefined);
            return { reply, rows: (reply?.errorCode === SUCCESS && reply.data) || undefined };
          },
          pageSize: sizeIn(optionsFn()),
          isOnePage,
          keyOf: rowKey,
          canGrow: () => rowKey === wholeRow || !!canGrowAtTop?.(),
          noteLoad: () => noteLoad(),
        };
      }),
  );
  const show = () => draw({ data: list.rows, noData: list.isComplete });

  const load = useMemoizedFn(async (kind: Load) => {
    if (isClosed.current) return false;
    const isFirstPage = kind !== 'more';
    const begin = () => (kind === 'refresh' ? list.refresh() : list.reload(kind === 'renew'));
    const loaded = isFirstPage ? begin() : list.more();
    running.current = loaded;
    const tell = () => {
      if (running.current === loaded) setLoading(kind);
    };
    if (isFirstPage) tell();
    else setTimeout(tell, PATIENCE_MS);
    const answer = await loaded;
    if (!answer) return false;
    running.current = undefined;
    setLoading(undefined);

    const { reply, rows } = answer;
    if (rows) {
      setHasFailed(false);
      show();
      if (list.isOutdated) void follow();
      return true;
    }
    const { onRefused, tellsRefusals, isQuiet } = latest.current;
    if (kind !== 'renew') {
      setHasFailed(isFirstPage);
      if ((!reply || tellsRefusals) && !isQuiet) toastError('服务异常，请联系客服!');
    }
    if (reply && isFirstPage) onRefused?.(reply);
    return true;
  });

  /** Shows what has changed, as far as the list was loaded. */
  const follow = useMemoizedFn(async () => {
    list.noteChange();
    if (running.current) return;
    // Its beginning never came: the network may be back.
    if (!list.isOpen) return void load('renew');
    if (latest.current.isKept) return;
    const answer = await list.follow();
    if (answer?.rows) show();
  });
  const noteLoad = useOnReturn(follow);

  const onRefresh = useMemoizedFn(async () => !running.current && load('refresh'));
  const onLoadMore = useMemoizedFn(
    async () => !running.current && list.isOpen && !list.isComplete && load('more'),
  );

  /** Empties the list and loads it anew. */
  const onUpdate = useMemoizedFn((showRefreshing = true) => {
    list.clear();
    show();
    return load(showRefreshing ? 'update' : 'open');
  });
  /**
   * Loads the list anew, as far as it was loaded, while its rows stay and can be scrolled. Nothing tells of it but
   * `hasSign`.
   */
  const renew = useMemoizedFn((hasSign = false) => load(hasSign ? 'update' : 'renew'));

  const setData = useMemoizedFn((change: SetStateAction<Row[]>) => {
    const rows = change instanceof Function ? change(list.rows) : change;
    if (rows === list.rows) return;
    // The user has deleted every row that was loaded, but there are more.
    const isUsedUp = rows.length === 0 && list.rows.length > 0 && !list.isComplete;
    list.change(rows);
    show();
    if (isUsedUp && !running.current) void onUpdate(false);
  });

  useEffect(() => {
    isClosed.current = false;
    void load('open');
    return () => {
      isClosed.current = true;
      list.stop();
    };
  }, [load, list]);
  useUpdateEffect(() => void onUpdate(false), [options.restartOn]);

  const onScroll = useMemoizedFn(({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    const isNearEnd = layoutMeasurement.height + contentOffset.y >= contentSize.height - END_DISTANCE;
    if (contentOffset.y > 0 && isNearEnd) void onLoadMore();
  });
  const onTopReached = useMemoizedFn(() => {
    if (list.hasWaiting && latest.current.canGrowAtTop?.()) void follow();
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
    listProps: {
      data,
      noData,
      loadingMore,
      isFirst,
      hasFailed,
      onTopReached,
      onEndReached: onLoadMore,
      onRetry,
    },
  };
}

/** The list as a component takes it that draws somebody else's rows. */
export type PagedList<Row> = Pick<
  ReturnType<typeof useRefreshService<Row, object>>,
  'data' | 'listProps' | 'onUpdate'
>;

const wholeRow = (row: unknown) => JSON.stringify(row);
const sizeIn = (request: { size?: number } | object) => ('size' in request ? request.size : undefined);
