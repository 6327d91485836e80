import { act, useState } from 'react';
import { expect, test } from 'vitest';
import { eventBus } from '@/services/eventBus';
import type { ApiResult } from '@/shared/api/types';
import { openPage } from '@/testing/openPage';
import { mount } from '@/testing/render';
import { useRecycleService } from './useRecycleService';

interface Query {
  page: number;
  size: number;
  area: string;
}

/** A feed whose requests are answered by hand, each with rows that tell what they belong to. */
async function openFeed(first?: ApiResult<string[]>) {
  const asked: { query: Query; answer: (reply?: ApiResult<string[]>) => Promise<void> }[] = [];
  const service = (query: Query) =>
    new Promise<ApiResult<string[]> | undefined>((resolve) => {
      asked.push({ query, answer: (reply) => act(async () => resolve(reply)) });
    });
  const feed = await mount(() => {
    const [area, setArea] = useState('A');
    const rows = useRecycleService({
      service,
      options: { page: 1, size: 2, area },
      dataProvider: (reply) => reply.data,
      rowKey: (row) => row,
      first,
    });
    return { ...rows, setArea };
  });
  const rowsOf = ({ area, page }: Query, count = 2) => ({
    errorCode: 10000,
    msg: '',
    data: Array.from({ length: count }, (_, i) => `${area}${page}${i}`),
  });
  const answer = async (index: number, count?: number) => {
    const { query, answer: reply } = asked[index]!;
    await reply(rowsOf(query, count));
  };
  const refuse = (index: number) => asked[index]!.answer({ errorCode: 500, msg: '忙' });
  const choose = async (area: string) => {
    await act(async () => feed.current.setArea(area));
    await act(async () => void feed.current.onRefresh());
  };
  const reachEnd = () => act(async () => void feed.current.upLoadMore());
  return { feed, asked, answer, refuse, choose, reachEnd };
}

test('appends pages until a short one', async () => {
  const { feed, asked, answer, reachEnd } = await openFeed();
  await answer(0);
  await reachEnd();
  await reachEnd();
  expect(asked).toHaveLength(2);
  await answer(1, 1);
  expect(feed.current.data).toEqual(['A10', 'A11', 'A20']);
  await reachEnd();
  expect(asked).toHaveLength(2);
  expect(feed.current.loadedAll).toBe(true);
});

test('a filter chosen while the next page loads counts at once, and the older page is dropped', async () => {
  const { feed, answer, choose, reachEnd } = await openFeed();
  await answer(0);
  await reachEnd();
  await choose('B');
  await answer(2);
  await answer(1);
  expect(feed.current.data).toEqual(['B10', 'B11']);
});

test('after a refused reload the next end of the list asks for the first page again', async () => {
  const { feed, asked, answer, refuse, choose, reachEnd } = await openFeed();
  await answer(0);
  await choose('B');
  await refuse(1);
  expect(feed.current.data).toEqual(['A10', 'A11']);
  await reachEnd();
  expect(asked[2]!.query).toEqual({ page: 1, size: 2, area: 'B' });
  await answer(2);
  expect(feed.current.data).toEqual(['B10', 'B11']);
});

test('a first page that is there already is shown at once, and the next one follows it', async () => {
  const { feed, asked, answer, reachEnd } = await openFeed({
    errorCode: 10000,
    msg: '',
    data: ['A10', 'A11'],
  });
  expect(feed.current.data).toEqual(['A10', 'A11']);
  expect(asked).toHaveLength(0);
  await reachEnd();
  await answer(0);
  expect(feed.current.data).toEqual(['A10', 'A11', 'A20', 'A21']);
});

test.each(['reachEnd', 'touch'] as const)('a refused page is asked for again: %s', async (way) => {
  const { feed, asked, answer, refuse, reachEnd } = await openFeed();
  await answer(0);
  await reachEnd();
  await refuse(1);
  // A list that lies at its end reports it no more.
  await { reachEnd, touch: () => act(async () => void feed.current.retry()) }[way]();
  expect(asked[2]!.query.page).toBe(2);
  await answer(2);
  expect(feed.current.data).toHaveLength(4);
});

let letters = ['a', 'b', 'c', 'd', 'e'];
let [loadMore, refresh] = [async () => {}, async () => {}];
const Letters = () => {
  const { data, beginning, upLoadMore, onRefresh } = useRecycleService({
    service: async ({ page, size }: { page: number; size: number }) => ({
      errorCode: 10000,
      msg: '',
      data: letters.slice((page - 1) * size, page * size),
    }),
    options: { page: 1, size: 2 },
    dataProvider: (reply) => reply.data,
    rowKey: (row) => row,
  });
  [loadMore, refresh] = [upLoadMore, onRefresh];
  return `${beginning} ${data.join('')}`;
};

test('follows what others change, as far as it was loaded, and has no new beginning', async () => {
  const { host, unmount } = await openPage(Letters);
  await act(() => loadMore());
  expect(host.textContent).toBe('1 abcd');
  letters = ['a', 'c', 'd', 'e'];
  await act(async () => eventBus.emit('changedByOthers'));
  expect(host.textContent).toBe('1 acde');

  // Also while the next page is on its way.
  letters = ['a', 'c', 'd', 'e', 'f', 'g'];
  await act(async () => eventBus.emit('changedByOthers'));
  await act(async () => {
    void loadMore();
    letters = ['c', 'd', 'e', 'f', 'g'];
    eventBus.emit('changedByOthers');
  });
  expect(host.textContent).toBe('1 cdefg');

  // And while all are loaded anew.
  await act(async () => {
    void refresh();
    letters = ['d', 'e'];
    eventBus.emit('changedByOthers');
  });
  expect(host.textContent).toMatch(/ de$/);
  await unmount();
});
