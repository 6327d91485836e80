import { expect, it } from 'vitest';
import { foldLines } from './foldText';

it.each([
  ['seven Chinese characters', ['一\n', '二二', '三三三三三三三三三三'], '一\n二二三三三'],
  ['fifteen Latin letters', ['abcdefghijklmnopqrst\n'], 'abcde'],
  ['no more than all but the first character', ['好的\n'], '好'],
  ['whole emoji', [`山${'👨‍👩‍👧'.repeat(8)}`], '山👨‍👩‍👧'],
  ['whole flags and skin colours', [`${'🇨🇳'.repeat(5)}${'👍🏽'.repeat(4)}`], '🇨🇳🇨🇳'],
])('makes room for the label by %s', (_case, lines, folded) => {
  expect(foldLines(lines)).toBe(folded);
});
