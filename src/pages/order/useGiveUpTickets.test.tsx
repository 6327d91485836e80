import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { apiCatalogue } from '@/services/api';
import type { GroupTicketStatus } from '@/shared/api/types';
import { mount } from '@/testing/render';
import { useGiveUpTickets } from './useGiveUpTickets';

it.each([
  ['says so when the chosen ticket is gone', [12], '退票成功'],
  ['says that nothing happened when it is still there', [11, 12], '网络异常，请稍后重试'],
])('after a lost answer %s', async (_name, left, expected) => {
  vi.spyOn(apiCatalogue, 'refundTicket').mockResolvedValue(undefined);
  vi.spyOn(apiCatalogue, 'getGroupTicketStatusList').mockResolvedValue({
    errorCode: 10000,
    msg: '',
    data: left.map((rowId) => ({ rowId }) as GroupTicketStatus),
  });
  const page = await mount(useGiveUpTickets);
  await act(() => page.current({ activityId: 1, joinGroupId: '1', ticketRowIds: [11] }));
  expect(document.body.textContent).toContain(expected);
  await page.unmount();
});
