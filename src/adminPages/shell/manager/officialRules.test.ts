import { expect, it } from 'vitest';
import { answerOfBadge, answerOfNotice, answerOfReserved } from './officialRules';

const result = (certified: number, applymentsAble = false, hadApplyments = true) => ({
  certified,
  applymentsAble,
  hadApplyments,
});

it.each([
  ['an official community', true, result(3), undefined],
  ['one that may apply, whatever else is said', false, result(0, true), { page: 'OfficialApplymentPage' }],
  [
    'one of which nothing is known yet',
    false,
    result(0, false, false),
    { text: expect.stringContaining('客服') },
  ],
  ["an owner's second one", false, result(0), { text: expect.stringContaining('已有一个官V圈子') }],
  ['one with an application', false, result(3), { page: 'OfficialApplyResult' }],
])('answers a tap on the badge of %s', (_name, isOfficial, applyResult, answer) => {
  expect(answerOfBadge(isOfficial, applyResult)).toEqual(answer);
});

it('opens the application from its notice, also where the server has never heard of one', () => {
  expect([1, 2, 3].map((certified) => Object.keys(answerOfNotice(result(certified)))[0])).toEqual([
    'text',
    'page',
    'page',
  ]);
});

it.each([
  ['lets an official community go on', true, 3, undefined, undefined],
  ['stops even an official one while it is frozen', true, 3, 'FROZEN', { text: '官V认证审核中' }],
  [
    'says that another community applies already',
    false,
    1,
    'REJECTED',
    { text: expect.stringContaining('申请中') },
  ],
  ['invites the others to apply', false, 2, undefined, { invites: true }],
])('%s to what is reserved', (_name, isOfficial, certified, state, answer) => {
  expect(answerOfReserved(isOfficial, result(certified), state)).toEqual(answer);
});
