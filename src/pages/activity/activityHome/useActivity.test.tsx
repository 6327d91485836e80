import { act } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import { apiCatalogue } from '@/services/api';
import type { ActivityDetailInfo, ActivityMultipleTab, SaleTicket } from '@/shared/api/types';
import { mount } from '@/testing/render';
import { openCard } from './opening';
import { useActivity } from './useActivity';

vi.mock('@/hooks/useChat', () => ({ useChat: () => ({}) }));
const toastWarn = vi.hoisted(() => vi.fn());
vi.mock('@/fe-design/toast/useToast', () => ({ useToast: () => ({ toastError: vi.fn(), toastWarn }) }));

const ok = <Data,>(data: Data) => ({ errorCode: 10000, msg: '', data });

beforeEach(() => {
  const calls = apiCatalogue as unknown as Record<string, () => Promise<unknown>>;
  for (const name of Object.keys(calls)) vi.spyOn(calls, name).mockReset().mockResolvedValue(undefined);
});

it('sells no tickets of the session before when those of the chosen one get lost', async () => {
  const page = await mount(() => useActivity({ activityId: 1 }));
  const ticket = { ticketId: 11, ticketName: '早鸟票' } as SaleTicket;
  vi.spyOn(apiCatalogue, 'getActivitySaleTicketList').mockResolvedValueOnce(ok([ticket]));
  await act(() => page.current.getTicketList());
  expect(page.current.ticketList).toMatchObject([ticket]);

  await act(async () => void page.current.updateMultipleActivity(2));
  await act(() => page.current.getTicketList());
  expect(page.current.ticketList).toEqual([]);
  await page.unmount();
});

it('begins with what the tapped card shows, and asks no second time for what the tap has asked for', async () => {
  const info = { activityId: 1, activityName: '江边夜跑', activityStatus: 0 } as ActivityDetailInfo;
  let answer = (_reply: ReturnType<typeof ok<ActivityDetailInfo>>) => {};
  const asked = vi.spyOn(apiCatalogue, 'getActivityInfo').mockReturnValue(
    new Promise((resolve) => {
      answer = resolve;
    }),
  );
  const known = openCard({ activityId: 1, activityName: '江边夜跑' });
  const page = await mount(() => useActivity({ activityId: 1, known }));
  const shown = () => [page.current.activityInfo.activityName, page.current.isLoaded];
  expect(shown()).toEqual(['江边夜跑', false]);
  await act(async () => answer(ok(info)));
  await vi.waitFor(() => expect(shown()).toEqual(['江边夜跑', true]));
  expect(asked).toHaveBeenCalledOnce();
  await page.unmount();
});

it('stays with the session before when the chosen one was called off, and loads the sessions anew', async () => {
  vi.spyOn(apiCatalogue, 'getActivityInfo').mockImplementation(async (query) => {
    const activityId = query?.activityId ?? 0;
    return ok({ activityId, activityStatus: activityId === 2 ? 3 : 0 } as ActivityDetailInfo);
  });
  const sessions = vi.spyOn(apiCatalogue, 'getActivityMultipleTab');
  const page = await mount(() => useActivity({ activityId: 1, isMultiple: true }));
  await vi.waitFor(() => expect(sessions).toHaveBeenCalledOnce());
  await act(() => page.current.updateMultipleActivity(2));
  expect(toastWarn.mock.calls).toEqual([['活动已解散']]);
  expect([page.current.activityId, page.current.activityInfo.activityId]).toEqual([1, 1]);
  expect(sessions).toHaveBeenCalledTimes(2);
  await page.unmount();
});

it('goes on with the next session in the same city when the one in sight is called off', async () => {
  let dissolved = 0;
  vi.spyOn(apiCatalogue, 'getActivityInfo').mockImplementation(async (query) => {
    const activityId = query?.activityId ?? 0;
    return ok({ activityId, activityStatus: activityId === dissolved ? 3 : 0 } as ActivityDetailInfo);
  });
  const session = (activityId: number, activityStatus: number) =>
    ({ activityId, activityStatus }) as ActivityMultipleTab['activityMultipleTimes'][number];
  const tabs = (...left: ReturnType<typeof session>[]) => [
    { activityMeetCity: '成都市', activityMultipleTimes: [session(4, 0)] },
    { activityMeetCity: '深圳市', activityMultipleTimes: left },
  ];
  const sessions = vi.spyOn(apiCatalogue, 'getActivityMultipleTab');
  sessions.mockResolvedValue(ok(tabs(session(1, 2), session(2, 0), session(3, 0))));
  const page = await mount(() => useActivity({ activityId: 2, isMultiple: true }));
  await vi.waitFor(() => expect(page.current.multiple).toHaveLength(2));
  dissolved = 2;
  sessions.mockResolvedValue(ok(tabs(session(1, 2), session(3, 0))));
  await act(() => page.current.renew());
  expect([page.current.activityId, page.current.activityInfo.activityId]).toEqual([3, 3]);
  await page.unmount();
});
