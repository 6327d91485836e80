import { useLatest, useMemoizedFn } from 'ahooks';
import { useEffect, useRef, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { SUCCESS } from '@/services/api/types';
import type { PageReply } from './useRefreshService';

/** The signed-in user no longer has rights in the community. */
const RIGHTS_LOST = 51355;
const END_DISTANCE = 100;

/**
 * A smaller paged list: it loads its first page when shown and for each new `service`. Of two services only the
 * newer one's replies count, and an `update` that comes during a load is made up for when that load ends.
 */
export function useFlatList<Row, Fields extends { page: number; size: number }>(
  service: (request: Fields) => Promise<PageReply<Row> | undefined>,
  params: Fields,
  onRightsLost?: (reply: PageReply<Row>) => void,
) {
  const latest = useLatest({ service, params, onRightsLost });
  const [data, setData] = useState<Row[]>([]);
  const [loadedAll, setLoadedAll] = useState(false);
  const [loading, setLoading] = useState(false);
  const [refreshing, setRefreshing] = useState(false);
  const [isFirst, setIsFirst] = useState(true);
  const page = useRef(params.page);
  // Read by the guards: state would lag behind two calls in a row.
  const isLoading = useRef(false);
  const isComplete = useRef(false);
  const lastList = useRef(0);
  const missedUpdate = useRef<{ extraFields?: Partial<Fields> }>(undefined);

  const setComplete = (complete: boolean) => {
    isComplete.current = complete;
    setLoadedAll(complete);
  };

  /** Asks for one page. `take` hears of its rows, unless they belong to an earlier list or an update is waiting. */
  const load = async (
    request: Fields,
    take: (rows: Row[]) => void,
    refuse?: (reply: PageReply<Row>) => void,
  ) => {
    const list = lastList.current;
    isLoading.current = true;
    setLoading(true);
    const reply = await latest.current.service(request).catch(() => undefined);
    if (list !== lastList.current) return;

    if (reply && !missedUpdate.current) {
      if (reply.errorCode === SUCCESS && Array.isArray(reply.data)) take(reply.data);
      else refuse?.(reply);
    }
    isLoading.current = false;
    setLoading(false);
    setRefreshing(false);
    setIsFirst(false);

    const missed = missedUpdate.current;
    missedUpdate.current = undefined;
    if (missed) await update(missed.extraFields);
  };

  const loadFirst = useMemoizedFn(() => {
    page.current = latest.current.params.page;
    missedUpdate.current = undefined;
    setComplete(false);
    setData([]);
    setIsFirst(true);
    return load(
      latest.current.params,
      (rows) => {
        setData(rows);
        setComplete(rows.length < latest.current.params.size);
      },
      (reply) => {
        if (reply.errorCode === RIGHTS_LOST) latest.current.onRightsLost?.(reply);
      },
    );
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new service is a new list.
  useEffect(() => {
    void loadFirst();
    return () => {
      lastList.current += 1;
    };
  }, [service, loadFirst]);

  const loadMore = useMemoizedFn(async () => {
    if (isLoading.current || isComplete.current) return;
    await load({ ...latest.current.params, page: page.current + 1 }, (rows) => {
      page.current += 1;
      setData((earlier) => [...earlier, ...rows]);
      setComplete(rows.length < latest.current.params.size);
    });
  });

  /** Loads the list anew; `extraFields` go with this one request. */
  const update = useMemoizedFn(async (extraFields?: Partial<Fields>): Promise<void> => {
    if (isLoading.current) {
      missedUpdate.current = { extraFields };
      return;
    }
    setRefreshing(true);
    setIsFirst(true);
    await load({ ...latest.current.params, page: 1, ...extraFields }, (rows) => {
      page.current = 1;
      setData(rows);
      setComplete(false);
    });
  });

  const onScroll = useMemoizedFn(({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    const isNearEnd = layoutMeasurement.height + contentOffset.y >= contentSize.height - END_DISTANCE;
    if (contentOffset.y > 0 && isNearEnd) void loadMore();
  });

  return { data, setData, loadMore, loadedAll, loading, refreshing, isFirst, update, onScroll };
}
