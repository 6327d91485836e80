/*
 * Checks that questions survive the way into rows and back, and that removing an option renumbers
 * the rest while outer blanks are trimmed.
 */
import { expect, it } from 'vitest';
import type { CustomQuestion } from '@/shared/api/types';
import { fromRows, newQuestion, reworded, toRows, withOption, withoutOption } from './questions';

it('hands questions back as they came, without the keys of their rows', () => {
  const stored: CustomQuestion[] = [
    { id: 7, type: 6, title: '吃什么', option: [{ id: 1, content: '面', selected: false }] },
  ];
  expect(fromRows(toRows(stored))).toEqual(stored);
});

it('counts the options anew when one is removed, and trims what was typed', () => {
  // One option is added so that there are three to fill in the loop and two are left after the
  // removal.
  let question = withOption(newQuestion(7));
  for (const [i, content] of ['甲', '乙', ' 丙 丁 '].entries())
    question = reworded(question, content, question.option[i]?.rowId);
  // 乙 goes, so 丙 丁 moves from id 3 to id 2. It loses its outer blanks but keeps the one inside.
  const [changed] = fromRows([withoutOption(question, question.option[1]!.rowId)]);
  expect(changed?.option).toEqual([
    { id: 1, content: '甲', selected: false },
    { id: 2, content: '丙 丁', selected: false },
  ]);
});
