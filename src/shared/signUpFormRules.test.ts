import { expect, it } from 'vitest';
import { answerFault, questionFaults } from './signUpFormRules';

const question = (type: number, title: string, ...options: string[]) => ({
  type,
  title,
  option: options.map((content, i) => ({ id: i + 1, content, selected: false })),
});
const tooLong = '最多只可输入20个汉字或者60个字符';

it.each([
  ['a fixed detail', question(1, '', ''), []],
  ['a text question with its empty slot', question(5, '一二三四五六七八九十一二三四五六七八九十', ''), []],
  ['21 Chinese characters', question(5, '一二三四五六七八九十一二三四五六七八九十一', ''), [[-1, tooLong]]],
  ['61 letters with an emoji', question(8, `${'a'.repeat(60)}😊`, ''), [[-1, tooLong]]],
  ['an emoji', question(8, '照片😊', ''), [[-1, '仅支持中英文数字、标点符号']]],
  [
    'a choice without its wording',
    question(6, ' ', '甲', ' ', 'ok😊'),
    [
      [-1, '请完善填写信息'],
      [1, '请完善填写信息'],
      [2, '仅支持中英文数字、标点符号'],
    ],
  ],
])('judges %s', (_name, asked, faults) => {
  expect(questionFaults(asked).map(({ optionIndex, text }) => [optionIndex, text])).toEqual(faults);
});

it.each([
  [0, ['  '], '需要完整填写报名信息才可报名哦'],
  [1, ['11345678901'], '请填写正确的信息'],
  [1, ['13800000001'], undefined],
  [3, ['01234'], '请填写正确的信息'],
  [5, [' '], '需要完整填写报名信息才可报名哦'],
  [6, ['是', '否'], '请选1个选项'],
  [7, ['是', '否'], '请至少选择一个选项'],
  [8, [], '请上传图片'],
  [8, ['file:///a.png'], undefined],
])('takes an answer of type %i: %j → %s', (type, contents, fault) => {
  expect(answerFault(question(type, '', ...contents))).toBe(fault);
});
