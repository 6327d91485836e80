import { act, useState } from 'react';
import { expect, it, vi } from 'vitest';
import { mount } from '@/testing/render';
import { useFlatList } from './useFlatList';
import type { PageReply } from './useRefreshService';

const params = { page: 1, size: 2 };

/** An endpoint whose answers the test gives. */
function endpoint() {
  const answers: ((reply?: PageReply<string>) => void)[] = [];
  const call = vi.fn(
    (_request: typeof params) =>
      new Promise<PageReply<string> | undefined>((resolve) => answers.push(resolve)),
  );
  const answer = (reply?: PageReply<string>) => act(async () => answers.shift()?.(reply));
  return { call, answer };
}
const ok = (...data: string[]) => ({ errorCode: 10000, data });

it("never mixes the rows of two tabs, and starts each tab's paging anew", async () => {
  const [first, second] = [endpoint(), endpoint()];
  const list = await mount(() => {
    const [service, setService] = useState(() => first.call);
    return { ...useFlatList(service, params), setService };
  });
  await first.answer(ok('a'));
  expect(list.current).toMatchObject({ data: ['a'], loadedAll: true });

  await act(async () => {
    void list.current.update();
    list.current.setService(() => second.call);
  });
  await first.answer(ok('late'));
  expect(list.current).toMatchObject({ data: [], isFirst: true, loadedAll: false });
  await second.answer(ok('b', 'c'));
  await act(async () => void list.current.loadMore());
  expect(second.call.mock.lastCall?.[0]).toMatchObject({ page: 2 });
  await second.answer();
  expect(list.current).toMatchObject({ data: ['b', 'c'], loading: false });
  await list.unmount();
});

it('keeps its rows while it is loaded anew', async () => {
  const { call, answer } = endpoint();
  const list = await mount(() => useFlatList(call, params));
  await answer(ok('before', 'earlier'));
  await act(async () => void list.current.update());
  expect(call.mock.lastCall?.[0]).toEqual({ page: 1, size: 2 });
  expect(list.current).toMatchObject({ data: ['before', 'earlier'], isFirst: true, refreshing: true });
  await answer(ok('after'));
  expect(list.current).toMatchObject({
    data: ['after'],
    isFirst: false,
    refreshing: false,
    loadedAll: true,
  });
  await list.unmount();
});

it('tells its page that the rights are gone', async () => {
  const { call, answer } = endpoint();
  const onRightsLost = vi.fn();
  const list = await mount(() => useFlatList(call, params, onRightsLost));
  await answer({ errorCode: 51355 });
  expect(onRightsLost).toHaveBeenCalledOnce();
  expect(list.current).toMatchObject({ data: [], isFirst: false });
  await list.unmount();
});
