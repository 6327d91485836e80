import { useLatest, useMemoizedFn } from 'ahooks';
import { startTransition, useRef } from 'react';
import { useRefreshService } from '@/components/list/useRefreshService';
import { useAppEvent } from '@/hooks/useAppEvent';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { apiCatalogue, isOk } from '@/services/api';
import { isLetter, withoutFan, withPage } from './fanRows';

const PAGE_SIZE = 50;
/** A page that didn't come is asked for again after so long. */
const RETRY_MS = 3000;

/**
 * The community's fans, under their letters. The list has a row for everybody from the beginning, so that each letter
 * stands in its place; who they are comes page by page, where somebody looks.
 */
export function useFans(keyword: string) {
  const { communityId } = useCurrentCommunity();
  const latestKeyword = useLatest(keyword);
  const running = useRef(new Set<string>());

  const load = (word: string, page: number) =>
    apiCatalogue.selectCommunityFansList({ communityId, keyword: word, page, size: PAGE_SIZE });
  const placeOf = (word: string, page: number) => ({ from: (page - 1) * PAGE_SIZE, isSearch: word !== '' });

  const { data, setData, listProps } = useRefreshService({
    service: async (asked: { keyword: string; page: number }) => {
      const reply = await load(asked.keyword, asked.page);
      if (!isOk(reply)) return reply && { errorCode: reply.errorCode };
      return { ...reply, data: withPage([], reply.data, placeOf(asked.keyword, asked.page)) };
    },
    optionsFn: () => ({ keyword }),
    rowKey: (row) => (isLetter(row) ? row.categoryName : (row.userId ?? row)),
    restartOn: keyword,
    // Its pages come where somebody looks, not one after the other.
    isKept: true,
  });

  /**
   * Finds out who stands in this row, and in those around it. A list that may be scrolled on meanwhile draws them bit by
   * bit.
   */
  const identify = useMemoizedFn(async (index: number, isAwaited = false) => {
    const row = data[index];
    if (!row || isLetter(row) || row.userId !== undefined) return;
    const fansBefore = data.slice(0, index).filter((row) => !isLetter(row)).length;
    const page = Math.floor(fansBefore / PAGE_SIZE) + 1;
    const request = `${page} ${keyword}`;
    if (running.current.has(request)) return;
    running.current.add(request);
    const reply = await load(keyword, page);
    setTimeout(() => running.current.delete(request), isOk(reply) ? 0 : RETRY_MS);
    if (!isOk(reply) || latestKeyword.current !== keyword) return;
    const show = () => setData((rows) => withPage(rows, reply.data, placeOf(keyword, page)));
    if (isAwaited) show();
    else startTransition(show);
  });

  const remove = useMemoizedFn((userId: number) => setData((rows) => withoutFan(rows, userId)));
  useAppEvent('PLEASE_LEAVE_FANS', ({ userId }) => remove(userId));

  return { data, listProps, identify, remove };
}
