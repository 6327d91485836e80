import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { ApiResult } from '@/shared/api/types';
import { mount } from '@/testing/render';
import { useRequest } from './useRequest';

const said = vi.fn();
const toastHide = vi.fn();
vi.mock('@/fe-design/toast/useToast', () => ({ useToast: () => ({ toastError: said, toastHide }) }));
const overlay = { loadingShow: vi.fn(), loadingHide: vi.fn() };
vi.mock('./useLoading', () => ({ useLoading: () => overlay }));

let page: Awaited<ReturnType<typeof mount<ReturnType<typeof useRequest>>>>;
const done = vi.fn();

/** Sends a request, and hands out its answer. */
async function send(options?: Parameters<typeof page.current.request>[1]) {
  let resolve: (reply?: ApiResult<number>) => void = () => {};
  const call = vi.fn(
    () =>
      new Promise<ApiResult<number> | undefined>((settle) => {
        resolve = settle;
      }),
  );
  await act(async () => void page.current.request(call, options).then(done));
  return { call, answer: (reply?: ApiResult<number>) => act(async () => resolve(reply)) };
}

beforeEach(async () => {
  vi.clearAllMocks();
  page = await mount(useRequest);
});
afterEach(() => page.unmount());

it('sends once behind the overlay, however often the user taps', async () => {
  const first = await send();
  const second = await send();
  expect([page.current.isBusy, second.call.mock.calls.length, overlay.loadingHide.mock.calls.length]).toEqual(
    [true, 0, 0],
  );
  const reply = { errorCode: 10000, msg: '', data: 7 };
  await first.answer(reply);
  expect(done.mock.calls).toEqual([[undefined], [reply]]);
  expect([page.current.isBusy, overlay.loadingShow.mock.calls.length]).toEqual([false, 1]);
  expect(overlay.loadingHide).toHaveBeenCalled();
});

it('takes back that it failed once it has succeeded', async () => {
  await (await send()).answer();
  expect([said.mock.calls.length, toastHide.mock.calls.length]).toEqual([1, 0]);
  await (await send()).answer({ errorCode: 10000, msg: '', data: 7 });
  await (await send()).answer({ errorCode: 10000, msg: '', data: 7 });
  expect(toastHide).toHaveBeenCalledOnce();
});

it('leaves no overlay behind for what is sent once the page has gone', async () => {
  const { request } = page.current;
  await page.unmount();
  await request(async () => ({ errorCode: 10000, msg: '' }));
  expect(overlay.loadingShow).not.toHaveBeenCalled();
});

it.each([
  ['a refusal with its text', { errorCode: 50000, msg: '票已售罄' }, {}, ['票已售罄']],
  ['that no reply came', undefined, {}, ['网络异常，请稍后重试']],
  ['nothing where the page wants silence', undefined, { isQuiet: true }, []],
])('tells %s', async (_name, reply, options, texts) => {
  const { answer } = await send(options);
  await answer(reply as ApiResult<number>);
  expect(said.mock.calls.flat()).toEqual(texts);
  expect(done).toHaveBeenCalledWith(undefined);
});

it('lets a tap through while the page loads something without the overlay', async () => {
  await send({ withoutOverlay: true });
  expect(overlay.loadingShow).not.toHaveBeenCalled();
  expect((await send()).call).toHaveBeenCalledOnce();
});

it('takes the overlay along when the page goes, and does nothing more', async () => {
  const { answer } = await send();
  await page.unmount();
  expect(overlay.loadingHide).toHaveBeenCalled();
  await answer({ errorCode: 10000, msg: '', data: 7 });
  expect(done).toHaveBeenCalledWith(undefined);
});
