import { describe, expect, it } from 'vitest';
import type { SaleTicket } from '@/shared/api/types';
import { inSlots } from './components/tickerRules';
import { joinButton } from './joinButton';
import { toCells } from './memberCells';
import { chooseTicket, totalOf, withChoice } from './tickets';

describe('the button at the foot of an activity', () => {
  const button = (facts: Record<string, unknown>) => {
    const { isFrozen = false, joined = false, status = 0, mode = 20, enableWait = false, ...bought } = facts;
    return joinButton({
      isFrozen: !!isFrozen,
      activityInfo: {
        activityStatus: Number(status),
        activityPaymentType: Number(mode),
        enableWait: !!enableWait,
      },
      activityCurrentUserInfo: { activityMemberStatusId: joined ? 2 : 0 },
      boughtTicketInfo: { minPrice: 39, maxPrice: 39, ...bought },
    })?.text;
  };
  it.each([
    [{ isFrozen: true }, '活动已被冻结'],
    [{ isFrozen: true, mode: 10, minPrice: 0, maxPrice: 0 }, '￥0  立即报名'],
    [{ status: 2, joined: true }, '活动已结束'],
    [{ soldOut: true }, '已售罄'],
    [{ soldOut: true, enableWait: true, isWaiting: true }, '已加入候补'],
    [{ soldOut: true, enableWait: true }, '已售罄，加入候补'],
    [{}, '￥39  立即报名'],
    [{ maxPrice: 128 }, '￥39 - 128  立即报名'],
    [{ minPrice: undefined, maxPrice: undefined }, '立即报名'],
    [{ joined: true, mode: 10, soldOut: true }, '已报名'],
    [{ joined: true, mode: 31 }, '已报名'],
    [{ joined: true }, '再次购买'],
    [{ joined: true, mySoldOut: true }, '已达购买上限'],
    [{ joined: true, soldOut: true, mySoldOut: true, enableWait: true }, '已售罄'],
    [{ joined: true, soldOut: true }, '已售罄'],
    [{ joined: true, soldOut: true, enableWait: true, isWaiting: true }, '已加入候补'],
    [{ joined: true, soldOut: true, enableWait: true }, '已售罄，加入候补'],
    [{ status: 3 }, undefined],
  ])('%o: %s', (facts, text) => expect(button(facts)).toBe(text));
});

describe('the kinds of tickets', () => {
  const kind = (ticketId: number, ticketSaleStatus = 1) => ({ ticketId, ticketSaleStatus }) as SaleTicket;
  const chosen = (list: { ticketId: number; select: boolean }[]) =>
    list.find(({ select }) => select)?.ticketId;

  it.each([
    ['the first that can be had', [kind(1, 2), kind(2, 3), kind(3)], [], 2],
    ['the first of all when none can', [kind(1, 4), kind(2, 0)], [], 1],
    ['the one chosen before', [kind(1), kind(2, 2)], chooseTicket([kind(2)], []), 2],
    ['the first after a change of session', [kind(7, 2), kind(8)], chooseTicket([kind(2)], []), 7],
  ])('begin with %s', (_name, loaded, held, expected) =>
    expect(chosen(chooseTicket(loaded, held))).toBe(expected),
  );

  it('keep their counts when they load again, and an invite code only in an open sheet', () => {
    const held = withChoice(chooseTicket([kind(1), kind(2)], []), 2, 3, '1234');
    const loaded = [
      { ...kind(2), select: true, buyNUm: 3 },
      { ...kind(1), select: false, buyNUm: 1 },
    ];
    expect(chooseTicket([kind(2), kind(1)], held)).toEqual(loaded);
    expect(chooseTicket([kind(2), kind(1)], held, true)[0]).toEqual({ ...loaded[0], ticketCode: '1234' });
  });

  it('cost what they cost, to the cent', () => expect(totalOf({ ticketPrice: 19.9, buyNUm: 3 })).toBe(59.7));
});

it.each([
  [0, 0],
  [3, 5],
  [5, 5],
  [7, 10],
  [10, 10],
])('%i members fill %i places', (count, places) => {
  const cells = toCells(Array.from({ length: count }, (_, userId) => ({ userId }) as never));
  expect(cells).toHaveLength(places);
  expect(cells.at(-1)?.type).toBe(count === 10 ? 'more' : undefined);
});

it.each([
  ['begins with the oldest', 'abcdefg', 0, 4, 'abcde'],
  ['goes on from the last to the first', 'abcdefg', 3, 0, 'defga'],
  ['keeps the order when a message comes while it rolls', 'abcdefgh', 3, 0, 'efgha'],
  ['shows a few from the top after it has rolled', 'ab', 3, 6, 'ab'],
])('the ticker of a discussion %s', (_name, messages, steps, last, rows) => {
  const slots = inSlots([...messages], { steps, last });
  expect(slots.map((_, row) => slots[(row + steps) % slots.length]).join('')).toBe(rows);
});
