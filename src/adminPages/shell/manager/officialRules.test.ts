/*
 * Checks the rules that turn a community's standing into the answer to a tap on its badge, its
 * notice or a reserved function. The rules are plain functions, so a row needs just a standing and
 * an answer, and long texts are recognised by a telling part.
 */
import { expect, it } from 'vitest';
import { answerOfBadge, answerOfNotice, answerOfReserved } from './officialRules';

/**
 * By default no application is possible but there has been one, so `standing(0)` takes its text
 * from the table of reasons and not the general refusal.
 */
const standing = (certified: number, applymentsAble = false, hadApplyments = true) => ({
  certified,
  applymentsAble,
  hadApplyments,
});

it.each([
  ['one that may apply, whatever else is said', standing(0, true), { page: 'OfficialApplymentPage' }],
  ['one whose owner alone can apply', standing(0, false, false), { text: expect.stringContaining('客服') }],
  ["an owner's second one", standing(0), { text: expect.stringContaining('已有一个官V圈子') }],
  ['one with an application', standing(3), { page: 'OfficialApplyResult' }],
])('answers a tap on the badge of %s', (_name, known, answer) => {
  expect(answerOfBadge(known)).toEqual(answer);
});

// Only the key of each answer is compared: 1 has a reason and gives a text, while 2 and 3 have
// none and fall through to the page.
it('opens the application from its notice, also where the server has never heard of one', () => {
  expect([1, 2, 3].map((certified) => Object.keys(answerOfNotice(standing(certified)))[0])).toEqual([
    'text',
    'page',
    'page',
  ]);
});

it.each([
  ['says that another community applies already', standing(1), { text: expect.stringContaining('申请中') }],
  [
    "doesn't tell an administrator of communities that aren't there",
    standing(0, false, false),
    { text: expect.stringContaining('客服') },
  ],
  ['invites the others to apply', standing(2), { invites: true }],
])('%s at what is reserved', (_name, known, answer) => {
  expect(answerOfReserved(known)).toEqual(answer);
});
