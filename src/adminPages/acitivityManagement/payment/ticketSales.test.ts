import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { apiCatalogue } from '@/services/api';
import type { ActivityTicketSale } from '@/shared/api/types';
import { mount } from '@/testing/render';
import { editedOver, endBeside, formOf, requestOf } from './ticketSales';
import { useHandleTicket } from './useHandleTicket';

const sale: ActivityTicketSale = {
  activityId: 1006,
  ticketId: 7,
  ticketName: '标准票',
  ticketPrice: 99,
  ticketNum: 60,
  ticketNumberLimit: false,
  ticketBuyLimit: 4,
  ticketShelvesStatus: true,
  ticketHasCode: false,
  ticketStartDateType: 0,
  ticketStartDateStr: '',
  ticketDeadDateType: 1,
  ticketDeadDateStr: '2027-01-06 11:00',
  ticketSaleStatus: 1,
  ticketSaleTime: '',
  inventoryNum: 55,
};

it('saves what the form hands back, with the local times as instants and none as 0', () => {
  const edited = { ...formOf(sale), ticketNum: '80', activityId: 0 };
  expect(requestOf(sale, edited)).toMatchObject({
    activityId: 1006,
    ticketNum: '80',
    ticketStartTime: 0,
    ticketDeadTime: new Date(2027, 0, 6, 11).getTime(),
  });
});

it.each([
  ['ends before the session', new Date(2027, 0, 6, 3).getTime(), '13:30'],
  ['ends with the session', undefined, '11:00'],
])('bounds a sale that %s by that end on a phone in another time zone, too', (_case, ticketDeadDate, end) => {
  const activityEnd = new Date(2027, 0, 6, 5, 30).getTime();
  expect(endBeside({ ...sale, ticketDeadDate }, activityEnd)).toEqual({
    activityFinishDateStr: '2027-01-06',
    activityFinishTimeStr: end,
  });
});

it('leaves withdrawn what a colleague has withdrawn since, whatever else is edited', () => {
  const edited = { ...formOf(sale), ticketNum: 80 };
  const latest = { ...sale, ticketShelvesStatus: false, ticketBuyLimit: 2 };
  expect(editedOver(latest, sale, edited)).toMatchObject({
    ticketNum: 80,
    ticketShelvesStatus: false,
    ticketBuyLimit: 2,
  });
});

/** The back end, which holds one kind of ticket; `isAnswerLost` keeps what it says of a change from the phone. */
function sell({ isAnswerLost = false } = {}) {
  let stored = sale;
  vi.spyOn(apiCatalogue, 'editActivityTicket').mockImplementation(async () => {
    stored = { ...sale, ticketNum: 80 };
    return isAnswerLost ? undefined : { errorCode: 10000, msg: '', data: undefined };
  });
  return vi.spyOn(apiCatalogue, 'getActivityTicketSaleList').mockImplementation(async (query) => ({
    errorCode: 10000,
    msg: '',
    data: query?.isOnlineTicket ? [stored] : [],
  }));
}

it('shows what was saved although the answer got lost', async () => {
  sell({ isAnswerLost: true });
  const page = await mount(() => useHandleTicket(1006, () => {}));
  await act(() => page.current.updateTicketInfo(sale, { ...formOf(sale), ticketNum: 80 }));
  expect(page.current.onSale).toMatchObject([{ ticketNum: 80 }]);
  await page.unmount();
});

it('takes nothing back by an answer from before it was saved', async () => {
  const ask = sell();
  const page = await mount(() => useHandleTicket(1006, () => {}));
  let arrive = () => {};
  const late = new Promise<void>((resolve) => {
    arrive = resolve;
  }).then(() => ({ errorCode: 10000, msg: '', data: [sale] }));
  ask.mockReturnValueOnce(late).mockReturnValueOnce(late);
  await act(async () => void page.current.retry());
  await act(() => page.current.updateTicketInfo(sale, { ...formOf(sale), ticketNum: 80 }));
  await act(async () => arrive());
  expect(page.current.onSale).toMatchObject([{ ticketNum: 80 }]);
  await page.unmount();
});
