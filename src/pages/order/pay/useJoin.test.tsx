/*
 * Tests that a free sign-up keeps asking for its result until it gets one. The hook runs with
 * navigation and API calls replaced and with faked time, so that the polls pass without real
 * waiting.
 */
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { apiCatalogue } from '@/services/api';
import { FeeMode } from '@/shared/api/types';
import { mount } from '@/testing/render';
import { useJoin } from './useJoin';
import type { useService } from './useService';

/**
 * vi.mock is moved to the top of the module, so the function its factory refers to is hoisted
 * along with it.
 */
const dispatch = vi.hoisted(() => vi.fn());
vi.mock('@react-navigation/native', async (original) => ({
  ...(await original<object>()),
  useNavigation: () => ({ dispatch, getState: () => undefined }),
  useRoute: () => ({ key: 'pay', params: { activityId: 1, joinGroupId: '1', orderTicketNum: 1 } }),
}));

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it('asks for the result until it has one, also when an answer gets lost', async () => {
  const ok = <Data,>(data: Data) => ({ errorCode: 10000, msg: '', data });
  vi.spyOn(apiCatalogue, 'joinActivity').mockResolvedValue(ok({ isPassVerify: true }));
  vi.spyOn(apiCatalogue, 'getPayResult')
    .mockResolvedValueOnce(undefined)
    .mockResolvedValueOnce({ errorCode: 50000, msg: '支付结果确认中，请稍后', data: undefined })
    .mockResolvedValue(ok({ code: 'SUCCESS', isWaitUser: false, waitRank: 0 }));
  const service = { orderInfo: { orderId: 'FL1' }, activityInfo: { activityPaymentType: FeeMode.FREE } };
  const page = await mount(() => useJoin(service as ReturnType<typeof useService>));
  await act(() => page.current.join());
  // The polls come 15 s apart: no reply at 15 s, an error at 30 s, the result at 45 s. The rest of
  // the minute shows that nothing follows, since the whole list of dispatched actions is compared.
  await act(() => vi.advanceTimersByTimeAsync(60_000));
  expect(dispatch.mock.calls).toMatchObject([[{ type: 'REPLACE', payload: { name: 'ActivityPayResult' } }]]);
  await page.unmount();
});
