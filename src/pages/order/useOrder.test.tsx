import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { apiCatalogue } from '@/services/api';
import { OrderStatus, OrderType } from '@/shared/api/types';
import { mount } from '@/testing/render';
import { emitUpdateOrderList } from './orderEvents';
import { useOrder } from './useOrder';

const { UNUSED, QUIT } = OrderStatus;

it('stays in the tab that the user has opened when the order changes, until that tab is gone', async () => {
  const inState = (...codes: number[]) => ({
    errorCode: 10000,
    msg: '',
    data: codes.map((code) => ({ code, msg: '' })),
  });
  const tabs = vi.spyOn(apiCatalogue, 'orderStatusTabList').mockResolvedValue(inState(UNUSED, QUIT));
  vi.spyOn(apiCatalogue, 'ticketOrderInfo').mockResolvedValue(undefined);
  vi.spyOn(apiCatalogue, 'getActivityCommunityInfo').mockResolvedValue(undefined);
  const opened = { joinGroupId: '1', activityId: 1, ticketFolderTab: OrderType.ALL };
  const order = await mount(() => useOrder(opened, { hasTabs: true }));

  act(() => order.current.selectTab(QUIT));
  await act(async () => emitUpdateOrderList());
  expect(order.current.topMenuType).toBe(QUIT);

  tabs.mockResolvedValue(inState(UNUSED));
  await act(async () => emitUpdateOrderList());
  expect(order.current.topMenuType).toBe(UNUSED);
  await order.unmount();
});
