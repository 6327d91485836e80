import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { mount } from '@/testing/render';
import { type PageReply, useRefreshService } from './useRefreshService';

const toastError = vi.fn();
vi.mock('@/fe-design/toast/useToast', () => ({ useToast: () => ({ toastError }) }));

interface Request {
  size: number;
  keyword: string;
  page: number;
}
type Answer = (reply: PageReply<string> | undefined) => Promise<void>;

/** The calls that the list has made, each with its answer still to come. */
let calls: { request: Request; answer: Answer; fail: () => Promise<void> }[];
let keyword: string;
let unmount = async () => {};

const ok = (...data: string[]) => ({ errorCode: 10000, data });
const lastCall = () => calls.at(-1)!;

async function openList() {
  const page = await mount(() =>
    useRefreshService({
      service: (request: Request) =>
        new Promise<PageReply<string> | undefined>((resolve, reject) => {
          calls.push({
            request,
            answer: (reply) => act(async () => resolve(reply)),
            fail: () => act(async () => reject(new Error('offline'))),
          });
        }),
      optionsFn: () => ({ size: 2, keyword }),
    }),
  );
  unmount = page.unmount;
  return page;
}

beforeEach(() => {
  calls = [];
  keyword = '';
  toastError.mockClear();
});
afterEach(() => unmount());

it('appends page after page, and is complete after a short one', async () => {
  const list = await openList();
  expect(list.current.isFirst).toBe(true);
  await act(async () => expect(await list.current.onLoadMore()).toBe(false));

  await lastCall().answer(ok('a', 'b'));
  expect(list.current).toMatchObject({ data: ['a', 'b'], isFirst: false, noData: false });

  await act(async () => void list.current.onLoadMore());
  expect(list.current.loadingMore).toBe(true);
  await lastCall().answer(ok());
  expect(list.current).toMatchObject({ data: ['a', 'b'], loadingMore: false, noData: true });

  await act(async () => void list.current.onLoadMore());
  expect(calls.map(({ request }) => request.page)).toEqual([1, 2]);
});

it('shows only the rows of the latest search, however the answers come', async () => {
  const list = await openList();
  keyword = 'run';
  await act(async () => expect(await list.current.onUpdate()).toBe(false));
  keyword = 'running';
  await act(async () => expect(await list.current.onUpdate(false)).toBe(false));
  await lastCall().answer(ok('everything'));

  expect(calls.map(({ request }) => request.keyword)).toEqual(['', 'running']);
  expect(list.current).toMatchObject({ data: [], isFirst: true, refreshing: false });
  await lastCall().answer(ok('marathon'));
  expect(list.current).toMatchObject({ data: ['marathon'], isFirst: false });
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
  expect(calls.map(({ request }) => request.page)).toEqual([1, 2, 2, 2]);
  expect(list.current.data).toEqual(['a', 'b', 'c']);
});

it('keeps its rows while it refreshes, and when that fails', async () => {
  const list = await openList();
  await lastCall().answer(ok('old', 'older'));
  await act(async () => void list.current.onRefresh());
  expect(list.current).toMatchObject({ data: ['old', 'older'], refreshing: true });
  await lastCall().answer(undefined);
  expect(list.current).toMatchObject({ data: ['old', 'older'], refreshing: false });

  await act(async () => void list.current.onRefresh());
  await lastCall().answer(ok('new'));
  expect(list.current).toMatchObject({ data: ['new'], noData: true });
});

it('says nothing after its page has closed', async () => {
  const list = await openList();
  await act(async () => void list.current.onUpdate());
  await unmount();
  await lastCall().fail();
  expect(toastError).not.toHaveBeenCalled();
  expect(calls).toHaveLength(1);
});
