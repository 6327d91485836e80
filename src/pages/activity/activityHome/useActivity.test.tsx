import { act } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import { apiCatalogue } from '@/services/api';
import type { SaleTicket } from '@/shared/api/types';
import { mount } from '@/testing/render';
import { useActivity } from './useActivity';

vi.mock('@/hooks/useChat', () => ({ useChat: () => ({}) }));
vi.mock('@/fe-design/toast/useToast', () => ({ useToast: () => ({ toastError: vi.fn() }) }));

beforeEach(() => {
  const calls = apiCatalogue as unknown as Record<string, () => Promise<unknown>>;
  for (const name of Object.keys(calls)) vi.spyOn(calls, name).mockResolvedValue(undefined);
});

it('sells no tickets of the session before when those of the chosen one get lost', async () => {
  const page = await mount(() => useActivity({ activityId: 1 }));
  const ticket = { ticketId: 11, ticketName: '早鸟票' } as SaleTicket;
  vi.spyOn(apiCatalogue, 'getActivitySaleTicketList').mockResolvedValueOnce({
    errorCode: 10000,
    msg: '',
    data: [ticket],
  });
  await act(() => page.current.getTicketList());
  expect(page.current.ticketList).toMatchObject([ticket]);

  await act(async () => void page.current.updateMultipleActivity(2));
  await act(() => page.current.getTicketList());
  expect(page.current.ticketList).toEqual([]);
  await page.unmount();
});
