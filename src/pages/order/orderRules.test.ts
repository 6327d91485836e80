/*
 * Tests the rules behind signing up, refunding and insuring without drawing a page: how a tap or a
 * text changes an answer, how kept answers return to a form, which tickets a refund covers and
 * which path the insurer gets. Small helpers build questions and tickets with plain defaults, so
 * that a test names only the facts it is about.
 */
import { expect, test } from 'vitest';
import { storageService } from '@/services/storage/storageService';
import { unsent } from '@/services/storage/unsent';
import type { CustomQuestion } from '@/shared/api/types';
import { insurancePath } from './insurance/useInsurance';
import { answered, refilled } from './pay/answers';
import { type ChoosableTicket, refundChoice } from './refundChoice';

/**
 * Options are numbered by position and start unselected. The id is 1 for each question, so a test
 * with two of them has to override one: kept answers are matched by id.
 */
const ask = (type: number, ...contents: string[]): CustomQuestion => ({
  id: 1,
  type,
  title: '',
  option: contents.map((content, id) => ({ content, id, selected: false })),
});

test('one choice moves, several are taken and released, and a text loses the blanks around it', () => {
  const taken = ({ option }: CustomQuestion) => option.map(({ selected }) => selected);
  // Applies the taps in turn, each to the result of the one before. Taps on 0, 1, 1 end as [false,
  // true] for type 6, where tapping a choice again keeps it, and as [true, false] for type 7,
  // where it releases it.
  const tap = (question: CustomQuestion, ...options: number[]) =>
    options.reduce((known, radioIndex) => answered(known, { radioIndex }), question);
  expect(taken(tap(ask(6, 'a', 'b'), 0, 1, 1))).toEqual([false, true]);
  expect(taken(tap(ask(7, 'a', 'b'), 0, 1, 1))).toEqual([true, false]);
  expect(answered(ask(5, ''), { text: ' 一只 大碗 ' }).option[0]?.content).toBe('一只 大碗');
});

test('a form begun before is filled in again, but not after signing out', () => {
  const [name, level] = [ask(0, ''), { ...ask(6, '第一次', '很熟练'), id: 2 }];
  const filled = [answered(name, { text: '何一帆' }), answered(level, { radioIndex: 1 })];
  unsent.keep('signUp', 7, filled);
  expect(refilled([name, level], unsent.of('signUp', 7))).toEqual(filled);

  // The organiser has changed the form since.
  const other = { ...name, title: '领队' };
  // Choices are found again by their text and not by their position: "很熟练" was second and is first
  // here, yet stays chosen. The other question has a new title, so it counts as a different one
  // and stays blank.
  const reordered = { ...level, option: level.option.toReversed() };
  const [blank, chosen] = refilled([other, reordered], unsent.of('signUp', 7));
  expect(blank).toEqual(other);
  expect(chosen?.option.filter(({ selected }) => selected).map(({ content }) => content)).toEqual(['很熟练']);

  storageService.signOut();
  expect(unsent.of('signUp', 7)).toBeUndefined();
});

const ticket = (rowId: number, facts: Partial<ChoosableTicket> = {}) => ({
  rowId,
  ticketNumber: '',
  canRefund: false,
  canApply: false,
  refundStatusStr: '',
  selected: true,
  ...facts,
});

test('tickets with a refund of their own are never given up, and one to be applied for makes it an application', () => {
  const toRefund = [
    ticket(1, { canRefund: true }),
    ticket(2, { canRefund: true, selected: false }),
    ticket(3, { refundStatusStr: '已退款' }),
  ];
  // Ticket 3 is selected but can be neither refunded nor applied for, so it counts nowhere. That
  // leaves two eligible tickets, of which only ticket 1 is selected.
  const refund = refundChoice(toRefund, 'refund');
  expect(refund).toMatchObject({ count: 1, eligibleNumber: 2, isAllSelected: false, toGiveUp: [1] });
  expect(refundChoice(refund.allToggled(), 'refund')).toMatchObject({
    isAllSelected: true,
    toGiveUp: [1, 2],
  });

  const appeal = refundChoice([...toRefund, ticket(4, { canApply: true })], 'refund');
  expect(appeal).toMatchObject({ isAppeal: true, toAppeal: [4] });
});

test('the insurer gets its facts in its own order and unencoded', () => {
  // The remark is stringified by itself and again as part of the facts, which is why its quotes
  // come out escaped twice. The insureds and the order are undefined here, and JSON.stringify
  // drops such keys.
  const path = insurancePath({ holder: { 姓名: '林' }, remark: '"a"', productId: 'P1' });
  expect(path).toBe(
    String.raw`/pages/order/index/index?ChannelId=0&ProductId=P1&t=40&oinfo={"PolicyHolder":{"姓名":"林"},"Remark":"\"\\\"a\\\"\""}&Source=IOSApp`,
  );
});
