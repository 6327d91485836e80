import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { apiCatalogue } from '@/services/api';
import type { TicketCheckInfo } from '@/shared/api/types';
import { mount, press } from '@/testing/render';
import { useTicketCheck } from './useTicketCheck';

const navigation = { navigate: vi.fn(), goBack: vi.fn(), canGoBack: () => true };
vi.mock('@react-navigation/native', async (original) => ({
  ...(await original<typeof import('@react-navigation/native')>()),
  useNavigation: () => navigation,
}));

const checkTicket = vi.spyOn(apiCatalogue, 'checkTicket');
const verdict = (data: Partial<TicketCheckInfo>) =>
  checkTicket.mockResolvedValueOnce({ errorCode: 10000, msg: '', data: data as TicketCheckInfo });
const refuse = () => checkTicket.mockResolvedValueOnce({ errorCode: 50000, msg: '无效的票码' });

const openScanner = () => mount(() => useTicketCheck({ activityId: 1 }));
let scanner: Awaited<ReturnType<typeof openScanner>>;
/** The camera reports a code again and again while it is in view. */
const hold = (code: string) =>
  act(async () => {
    for (let frame = 0; frame < 5; frame++) scanner.current.take(code);
  });
const wait = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
const sent = () => checkTicket.mock.calls.map(([data]) => [data?.qrCode, data?.isForceCheck]);

beforeEach(async () => {
  vi.useFakeTimers();
  vi.clearAllMocks();
  scanner = await openScanner();
});
afterEach(async () => {
  await scanner.unmount();
  vi.useRealTimers();
});

it('judges a code once while it is held in view, and takes the next one a second after the scanner is back', async () => {
  verdict({ checkTicketSuccess: true, isForceCheck: true });
  await hold('first');
  expect(navigation.navigate).toHaveBeenCalledWith('CheckTicketResult', {
    data: { checkTicketSuccess: true, isForceCheck: true },
  });
  await wait(5000);
  await hold('first');
  scanner.current.goOn();
  await wait(900);
  await hold('first');
  expect(sent()).toEqual([['first', false]]);
  await wait(200);
  verdict({});
  await hold('second');
  expect(sent()).toEqual([
    ['first', false],
    ['second', false],
  ]);
});

it('goes on by itself a second after a refusal', async () => {
  refuse();
  await hold('poster');
  expect(document.body.textContent).toContain('无效的票码');
  await wait(900);
  await hold('ticket');
  expect(sent()).toHaveLength(1);
  await wait(200);
  verdict({ checkTicketSuccess: true });
  await hold('ticket');
  expect(sent()).toHaveLength(2);
  expect(document.body.textContent).not.toContain('无效的票码');
});

it('repeats an attempt whose verdict nobody has seen as the same one, and no other', async () => {
  checkTicket.mockResolvedValueOnce(undefined);
  await hold('ticket');
  await wait(1100);
  verdict({ checkTicketSuccess: true });
  act(() => void scanner.current.take('ticket'));
  await scanner.unmount();
  scanner = await openScanner();
  verdict({ checkTicketSuccess: true });
  await hold('ticket');
  scanner.current.goOn();
  await wait(1100);
  verdict({});
  await hold('ticket');
  const [first, ...later] = checkTicket.mock.calls.map(([data]) => data?.attemptId);
  expect(later.map((attemptId) => attemptId === first)).toEqual([true, true, false]);
});

it("asks before it checks another activity's ticket, and sends the same code again", async () => {
  verdict({ isForceCheck: true });
  await hold('foreign');
  await wait(5000);
  await hold('another');
  verdict({ checkTicketSuccess: true });
  await press('确定');
  expect(sent()).toEqual([
    ['foreign', false],
    ['foreign', true],
  ]);
  expect(navigation.navigate).toHaveBeenCalledOnce();
});

it('leaves the door when the ticket of another activity is turned down', async () => {
  verdict({ isForceCheck: true });
  await hold('foreign');
  await press('取消');
  expect([sent().length, navigation.goBack.mock.calls.length]).toEqual([1, 1]);
});
