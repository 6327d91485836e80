import { act, useState } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { eventBus } from '@/services/eventBus';
import { openPage } from '@/testing/openPage';
import { mount } from '@/testing/render';
import { type PageReply, useRefreshService } from './useRefreshService';

const toastError = vi.fn();
vi.mock('@/fe-design/toast/useToast', () => ({ useToast: () => ({ toastError }) }));

interface Request {
  size: number;
  keyword: string;
  after?: string;
  page: number;
}

/** The calls that the list has made, each with its answer still to come. */
let calls: {
  request: Request;
  answer: (reply?: PageReply<string>) => Promise<void>;
  fail: () => Promise<void>;
}[];
let unmount = async () => {};

const ok = (...data: string[]) => ({ errorCode: 10000, data });
const lastCall = () => calls.at(-1)!;
const pages = () => calls.map(({ request }) => request.page);

const service = (request: Request) =>
  new Promise<PageReply<string> | undefined>((resolve, reject) => {
    calls.push({
      request,
      answer: (reply) => act(async () => resolve(reply)),
      fail: () => act(async () => reject(new Error('offline'))),
    });
  });

async function openList(tellsRefusals?: boolean) {
  const page = await mount(() => {
    const [keyword, setKeyword] = useState('');
    const list = useRefreshService({
      service,
      optionsFn: (after) => ({ size: 2, keyword, after }),
      rowKey: (row) => row,
      restartOn: keyword,
      tellsRefusals,
    });
    return { ...list, setKeyword };
  });
  unmount = page.unmount;
  return page;
}

beforeEach(() => {
  calls = [];
  toastError.mockClear();
});
afterEach(() => unmount());

it('appends page after page, and is complete after a short one', async () => {
  const list = await openList();
  expect(list.current.isFirst).toBe(true);
  await act(async () => expect(await list.current.onLoadMore()).toBe(false));

  await lastCall().answer(ok('a', 'b'));
  expect(list.current).toMatchObject({ data: ['a', 'b'], isFirst: false, noData: false });

  vi.useFakeTimers({ toFake: ['setTimeout'] });
  await act(async () => void list.current.onLoadMore());
  expect(list.current.loadingMore).toBe(false);
  await act(async () => vi.runAllTimers());
  vi.useRealTimers();
  expect(list.current.loadingMore).toBe(true);
  await lastCall().answer(ok('c'));
  expect(list.current).toMatchObject({ data: ['a', 'b', 'c'], loadingMore: false, noData: true });

  await act(async () => void list.current.onLoadMore());
  expect(pages()).toEqual([1, 2]);
});

it('shows only the rows of the latest search, however the answers come', async () => {
  const list = await openList();
  await act(async () => list.current.setKeyword('run'));
  await act(async () => list.current.setKeyword('running'));
  expect(calls.map(({ request }) => request.keyword)).toEqual(['', 'run', 'running']);

  await calls[1]!.answer(ok('run'));
  expect(list.current).toMatchObject({ data: [], isFirst: true });
  await calls[2]!.answer(ok('marathon'));
  await calls[0]!.fail();
  expect(list.current).toMatchObject({ data: ['marathon'], isFirst: false, hasFailed: false });
  expect(toastError).not.toHaveBeenCalled();
});

it('asks for the same page again after a failure', async () => {
  const list = await openList();
  await lastCall().answer(ok('a', 'b'));
  await act(async () => void list.current.onLoadMore());
  await lastCall().fail();
  expect(toastError).toHaveBeenCalledWith('服务异常，请联系客服!');

  await act(async () => void list.current.onLoadMore());
  await lastCall().answer({ errorCode: 500 });
  expect(toastError).toHaveBeenCalledTimes(1);

  await act(async () => void list.current.onLoadMore());
  await lastCall().answer(ok('c'));
  expect(pages()).toEqual([1, 2, 2, 2]);
  expect(list.current.data).toEqual(['a', 'b', 'c']);
});

it.each([true, false])(
  'says of a refused page that it failed, where that is wanted: %s',
  async (isWanted) => {
    await openList(isWanted);
    await lastCall().answer({ errorCode: 500 });
    expect(toastError).toHaveBeenCalledTimes(Number(isWanted));
  },
);

it('says of a first page that it failed until it comes', async () => {
  const list = await openList();
  await lastCall().answer({ errorCode: 500 });
  expect(list.current).toMatchObject({ hasFailed: true, isFirst: false });
  await act(async () => list.current.listProps.onRetry());
  expect(list.current.isFirst).toBe(true);
  await lastCall().answer(ok());
  expect(list.current).toMatchObject({ hasFailed: false, noData: true });
});

it('keeps its rows while it refreshes, and goes on from them when that fails', async () => {
  const list = await openList();
  await lastCall().answer(ok('old', 'older'));
  await act(async () => void list.current.onRefresh());
  expect(list.current).toMatchObject({ data: ['old', 'older'], refreshing: true });
  await lastCall().answer();
  expect(list.current).toMatchObject({ data: ['old', 'older'], refreshing: false });
  await act(async () => void list.current.onLoadMore());
  expect(lastCall().request).toMatchObject({ page: 2, after: 'older' });
  await lastCall().answer(ok('oldest'));

  await act(async () => void list.current.onRefresh());
  expect(lastCall().request).toMatchObject({ page: 1, after: undefined });
  await lastCall().answer(ok('new'));
  expect(list.current).toMatchObject({ data: ['new'], noData: true });
});

it('keeps its length, and can be read on, while it is loaded anew', async () => {
  const list = await openList();
  await lastCall().answer(ok('a', 'b'));
  await act(async () => void list.current.onLoadMore());
  await lastCall().answer(ok('c', 'd'));
  await act(async () => void list.current.renew());
  expect(lastCall().request).toMatchObject({ page: 1, size: 4 });
  expect(list.current).toMatchObject({ data: ['a', 'b', 'c', 'd'], isFirst: false, refreshing: false });
  await lastCall().answer(ok('a', 'b', 'd', 'e'));
  expect(list.current.data).toEqual(['a', 'b', 'd', 'e']);
  await act(async () => void list.current.onLoadMore());
  expect(lastCall().request).toMatchObject({ page: 3, size: 2 });
  await act(async () => void list.current.renew());
  await lastCall().answer(ok('a'));
  expect(list.current).toMatchObject({ data: ['a'], noData: true });
});

it('shows a row once that new ones have pushed into the next page', async () => {
  const list = await openList();
  await lastCall().answer(ok('a', 'b'));
  await act(async () => void list.current.onLoadMore());
  await lastCall().answer(ok('b', 'c'));
  expect(list.current.data).toEqual(['a', 'b', 'c']);
});

it('begins anew when the user has deleted every row, but there are more', async () => {
  const list = await openList();
  await lastCall().answer(ok('a', 'b'));
  await act(async () => list.current.setData([]));
  expect(list.current.isFirst).toBe(true);
  await lastCall().answer(ok('c'));
  expect(list.current.data).toEqual(['c']);
  await act(async () => list.current.setData([]));
  expect(calls).toHaveLength(2);
});

it('says nothing after its page has closed', async () => {
  const list = await openList();
  await unmount();
  await lastCall().fail();
  await act(async () => expect(await list.current.onUpdate()).toBe(false));
  expect(toastError).not.toHaveBeenCalled();
  expect(calls).toHaveLength(1);
});

/** A list on a page, where it follows what others change. */
async function openFollowing(fields: Partial<Request>, rowKey?: (row: string) => unknown) {
  const page = await openPage(() =>
    useRefreshService({ service, optionsFn: () => fields as Request, rowKey }).data.join(''),
  );
  unmount = page.unmount;
  return {
    shown: () => page.host.textContent,
    changeByOthers: () => act(async () => eventBus.emit('changedByOthers')),
  };
}
const letter = (row: string) => row[0];

it('shows all of a page that came without a size', async () => {
  const list = await openFollowing({}, letter);
  expect(lastCall().request).toEqual({ page: 1 });
  await lastCall().answer(ok(...'abcdefghijkl'));
  expect(list.shown()).toBe('abcdefghijkl');
});

it('keeps a row without an id that others have changed', async () => {
  const list = await openFollowing({ size: 10 });
  await lastCall().answer(ok('活动已报名', '集合点在北门'));
  await list.changeByOthers();
  await lastCall().answer(ok('活动已报名', '集合点在南门'));
  expect(list.shown()).toBe('活动已报名集合点在南门');
});

it('loads by itself what never came, without a word about another failure', async () => {
  const list = await openFollowing({ size: 2 });
  await lastCall().fail();
  toastError.mockClear();
  await list.changeByOthers();
  await lastCall().fail();
  expect(toastError).not.toHaveBeenCalled();
  await list.changeByOthers();
  await lastCall().answer(ok('a'));
  expect(list.shown()).toBe('a');
});

it('asks once more when something has changed while its beginning was on the way', async () => {
  const list = await openFollowing({ size: 2 }, letter);
  await list.changeByOthers();
  await lastCall().answer(ok('a1', 'b1'));
  await lastCall().answer(ok('b1'));
  expect(list.shown()).toBe('b1');
  expect(calls).toHaveLength(2);
});
